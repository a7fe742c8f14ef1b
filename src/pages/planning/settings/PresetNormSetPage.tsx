import {PresetNormItem} from '../editors/PresetNormItem';
import {checkPreseNormInfo} from '../records/checks';
import {matchPresetNormInfo} from '../records/convert';
import type {WealthInfo} from '../records/wealthInfo';
import {type EditorSettings, PlanningSetPage} from './PlanningSetPage';

/** What the diagnosis assumes of prices, wages and houses. */
export class PresetNormSetPage extends PlanningSetPage {
  protected moduleName = 'ECONOMIC_INDEX';

  protected hasFault({economic_index}: WealthInfo, showsMessage: boolean) {
    return checkPreseNormInfo(economic_index, showsMessage);
  }

  protected sectionOf({economic_index}: WealthInfo) {
    return {economic_index: matchPresetNormInfo(economic_index)};
  }

  protected renderEditor({economic_index}: WealthInfo, settings: EditorSettings) {
    return <PresetNormItem data={economic_index} {...settings} />;
  }
}
