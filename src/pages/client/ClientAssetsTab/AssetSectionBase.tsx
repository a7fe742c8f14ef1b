import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {PageView} from '../../../core/PageView';
import {LoadingAnim} from '../../../tessara/LoadingAnim';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REFRESH_FAILED, REQUEST_STATE_REQUEST_SUCCESS_WITHOUT_DATA} from '../../../tessara/requestStates';
import {Text} from '../../../tessara/Text';

type SectionProps = {client_id: Id; portfolio_code: string};

type SectionState = 'init' | 'loading' | 'nodata' | 'hasdata' | 'failed';

/**
 * A part of the client's assets that loads its data by itself. The old data stays in sight while new data is loading, and if that
 * fails. A subclass loads the data in `load` and draws it in `renderHasDataView`.
 */
export abstract class AssetSectionBase<Props extends object = object> extends PageView<
  object,
  object,
  SectionProps & Props
> {
  override isPage = false;

  private sectionState: SectionState = 'init';

  /** Asks the servers for the data, and ends with `changeToDataState` or `changeToFailState`. */
  protected abstract load: () => void;

  refresh = () => {
    if (this.sectionState !== 'hasdata') {
      this.changeTo('loading');
    }
    this.load();
  };

  renderHasDataView(): ReactNode {
    return null;
  }

  private changeTo(state: SectionState) {
    this.sectionState = state;
    this.forceUpdate();
  }

  changeToDataState(hasData: boolean) {
    this.changeTo(hasData ? 'hasdata' : 'nodata');
  }

  changeToFailState = () => {
    if (this.sectionState === 'loading') {
      this.changeTo('failed');
    }
  };

  renderContentView(emptyText: string): ReactNode {
    switch (this.sectionState) {
      case 'hasdata':
        return this.renderHasDataView();
      case 'loading':
        return (
          <View style={styles.place}>
            <LoadingAnim imgStyle={styles.spinner} />
          </View>
        );
      case 'init':
        return <View style={styles.place} />;
      default: {
        const isFailed = this.sectionState === 'failed';
        const state = isFailed ? REQUEST_STATE_REFRESH_FAILED : REQUEST_STATE_REQUEST_SUCCESS_WITHOUT_DATA;
        return (
          <View style={styles.place}>
            {renderEmptyComponent(state, emptyText, null, isFailed ? this.refresh : null)}
          </View>
        );
      }
    }
  }
}

type TitleProps = {title: string; link?: string; onPress?: () => void};

/** The title of a section, with a link to the whole list. */
export const SectionTitle = ({title, link = '全部', onPress}: TitleProps) => (
  <View style={styles.top}>
    <Text style={styles.title}>{title}</Text>
    {onPress ? (
      <TouchableOpacity
        style={styles.link}
        accessibilityRole="button"
        accessibilityLabel={`${title}${link}`}
        onPress={onPress}
      >
        <Text style={styles.linkText}>{link}</Text>
        <Image source={Images.gray_right_arrow} />
      </TouchableOpacity>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  place: {height: 250, alignItems: 'center', justifyContent: 'center'},
  spinner: {width: 20, height: 20},
  top: {height: 52, paddingLeft: 15, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  link: {height: 52, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center', gap: 4},
  linkText: {fontSize: 14, color: Colors.gray_9FA9BA},
});
