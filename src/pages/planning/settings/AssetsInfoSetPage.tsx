import {AssetsInfoContent} from '../editors/AssetsInfoContent';
import {checkAssetsInfo, checkPerson} from '../records/checks';
import {matchAssetsInfo} from '../records/convert';
import {sumOfHouses, type WealthInfo} from '../records/wealthInfo';
import {type EditorSettings, PlanningSetPage} from './PlanningSetPage';

/** The settings for the client's person, assets and debts. */
export class AssetsInfoSetPage extends PlanningSetPage {
  protected moduleName = 'BASIC';

  protected override spread({client, assets}: WealthInfo) {
    client.existing_house_value = sumOfHouses(assets);
    client.investible_assets = assets.investableAssets;
  }

  protected hasFault({client, assets}: WealthInfo, showsMessage: boolean) {
    return checkPerson(client, showsMessage) || checkAssetsInfo(assets, showsMessage);
  }

  protected sectionOf({assets}: WealthInfo) {
    return {assets: matchAssetsInfo(assets)};
  }

  protected renderEditor(wealthInfo: WealthInfo, settings: EditorSettings) {
    return <AssetsInfoContent data={wealthInfo.assets} wealthInfo={wealthInfo} {...settings} />;
  }
}
