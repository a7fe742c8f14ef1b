import {Image, TouchableOpacity} from 'react-native';
import {type DtPlanOverview, queryJijinDingtouOverview} from '../../core/api/portfolios';
import {Images} from '../../core/Images';
import type {ListDone} from '../../tessara/CommonListView';
import {Toast} from '../../tessara/Toast';
import {AllJjzc} from './AllJjzcPage';
import {DtPlanCard} from './ClientAssetsTab/AssetCards';
import {MAX_PLANS} from './ClientAssetsTab/DingtouPlanSection';
import {openDTSelectFundPage} from './open';
import {withPortfolio} from './withPortfolio';

/** All of a client's plans to buy funds periodically: those that run, and those that have ended. */
class AllDtjh extends AllJjzc {
  protected override titles = ['进行中计划', '已终止计划'];
  /** Whether as many plans are running as can run, so that no other one can be added. */
  private overSix = false;

  override request(isLeft: boolean, page: number, size: number, done: ListDone<DtPlanOverview>) {
    if (!this.client_id) {
      done(true, []);
      return;
    }
    const states = isLeft ? 'processing,pending' : 'finished';
    queryJijinDingtouOverview(this.client_id, states, page, size, (isSucc, plans) => {
      if (done(isSucc, plans) && isSucc && isLeft && page === 1) {
        this.overSix = plans.length >= MAX_PLANS;
      }
    });
  }

  override renderItem(plan: DtPlanOverview) {
    return <DtPlanCard plan={plan} navigation={this.props.navigation} client_id={this.client_id} />;
  }

  private add = () => {
    if (this.overSix) {
      Toast.show('最多为客户添加6个进行中的定投计划');
    } else {
      const funds = this.getParam('zuheCodeList', []);
      openDTSelectFundPage(this.push, this.client_id, funds, this.zuhe_code);
    }
  };

  override renderTopRightView() {
    return (
      <TouchableOpacity hitSlop={10} accessibilityRole="button" accessibilityLabel="添加定投计划" onPress={this.add}>
        <Image source={Images.icon_add_dt} style={{width: 25, height: 25}} />
      </TouchableOpacity>
    );
  }
}

export const AllDtjhPage = withPortfolio(AllDtjh);
