/*
 * Searches the themes by name and opens a hit in the same way as the list of themes does. The base
 * class supplies the word and the list, this class the request, the settings and the rows.
 */
import {StyleSheet, TouchableOpacity} from 'react-native';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {queryThemeList, type ThemeRecord} from '../../../core/api/products';
import {text} from '../../../core/api/shapes';
import {Colors} from '../../../core/Colors';
import {getSearchKeyText} from '../../../core/texts/getSearchKeyText';
import type {CommonListViewProps, ListRequest} from '../../../tessara/CommonListView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {nothingFound} from './nothingFound';
import {openTheme} from './ThemeFundListPage';
import {WEEK} from './themes';

type Params = {
  /** The version of the server's list that the screen below shows. */
  version: string;
};

/** Finds themes by their names. */
export class ThemeFundSearchPage extends SearchBasePage<ThemeRecord, Params> {
  override placeholder = '主题基金名称';
  /**
   * Continues with the version of the list below, or with an empty one if the parameter is
   * unusable.
   */
  private version = text(this.getParam('version')) ?? '';

  override request: ListRequest<ThemeRecord> = (page, size, done) => {
    // The sorting and the period are fixed here, whatever was chosen on the list screen.
    queryThemeList(this.searchedWord, page, size, 1, 'change', WEEK, this.version, (isSucc, answer) => {
      // The version is renewed only after a success that the list has accepted.
      if (done(isSucc, isSucc ? (answer.themes ?? []) : undefined) && isSucc) {
        this.version = answer.version || this.version;
      }
    });
  };

  override listSettings(): Partial<CommonListViewProps<ThemeRecord>> {
    return {pageStart: 1, pageSize: 20, emptyView: nothingFound(this.searchedWord, '主题基金')};
  }

  override renderSearchItem({item}: {item: ThemeRecord}) {
    // The theme opens with the week, the same period as in the request, not with the one selected
    // in the list.
    return (
      <TouchableOpacity style={styles.row} accessibilityRole="link" onPress={() => openTheme(this.push, item, WEEK)}>
        {getSearchKeyText(item.theme_name, this.searchedWord, styles.name)}
      </TouchableOpacity>
    );
  }
}

/**
 * The rows hold just a name, so a fixed height is enough.
 */
const styles = StyleSheet.create({
  row: {
    height: 52,
    paddingHorizontal: 16,
    justifyContent: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  name: {fontSize: 15, color: Colors.black_262626},
});
