import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {TabbedPager} from '../../../commonView/bars/TabbedPager';
import {TypeChoosePopup} from '../../../commonView/sheets/TypeChoosePopup';
import {Colors} from '../../../core/Colors';
import {CommonStyles} from '../../../core/CommonStyles';
import {PageView} from '../../../core/PageView';
import {ID_RENYUAN2, PAGE_VENTARO_CHENJIAOYIXIANG_MAIN} from '../../../core/StatIds';
import {onePx, windowWidth} from '../../../tessara/ScreenMetrics';
import type {IntentionUserList} from '../IntentionUserList';
import {PotentialIntentionList} from './PotentialIntentionList';
import {allFunds, fundKinds, potentialKinds} from './potentialKinds';

/** Visitors who may become interested in a kind of product, as far as their reading tells. */
export class PotentialIntentionView extends PageView<{fundKind: typeof allFunds}> {
  override isPage = false;
  override state = {fundKind: allFunds};

  private lists: (IntentionUserList | null)[] = [];
  private dialog = createRef<TypeChoosePopup>();
  /** The rows of the dialog. It sets `selected` itself when the user chooses one. */
  private choices = fundKinds.map((kind) => ({
    date: kind.name,
    type: kind.name,
    id: kind.code,
    selected: kind === allFunds,
  }));

  override getPageName() {
    return PAGE_VENTARO_CHENJIAOYIXIANG_MAIN;
  }

  private show = (index: number) => {
    this.postEvent(potentialKinds[index]?.eventId ?? '');
    this.lists[index]?.refresh();
  };

  private chooseFundKind = () =>
    this.dialog.current?.showWithData((_name, index = -1) => {
      const fundKind = fundKinds[index];
      if (fundKind) {
        this.postEvent(fundKind.eventId);
        this.setState({fundKind});
      }
    });

  override render() {
    return (
      <View style={CommonStyles.flexContainer}>
        <TabbedPager
          titles={potentialKinds.map(({name}) => name)}
          bar={{itemWidth: (windowWidth() - 44) / 5}}
          band={<View style={styles.line} />}
          onSelected={this.show}
        >
          {potentialKinds.map((kind, index) => (
            <PotentialIntentionList
              key={kind.name}
              ref={(list) => {
                this.lists[index] = list;
              }}
              kind={index === 0 ? this.state.fundKind : kind}
              selectCallBack={index === 0 ? this.chooseFundKind : undefined}
              press={() => this.postEvent(ID_RENYUAN2)}
              navigation={this.props.navigation}
            />
          ))}
        </TabbedPager>
        <TypeChoosePopup
          ref={this.dialog}
          isPopup={false}
          useModal
          topHeight={0}
          title="选择类型"
          data={this.choices}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({line: {height: onePx, backgroundColor: Colors.gray_EBEBEB}});
