import {WholePage} from '../../commonView/BrowserPage/WholePage';
import {queryInstitutionalCertification} from '../../core/api/institution';
import {mayPass} from '../../core/asking/keepAsking';

/** The products that the manager shows: members of an institution have its own. */
export class MineProductPage extends WholePage {
  private load = this.need(
    () => queryInstitutionalCertification(),
    ({state}) => this.show(state === 'pass' ? 'org' : 'news'),
    (failure) => mayPass(failure) || this.show('news'),
  );

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  /** Whoever has begun to work on one isn't taken to the other. */
  private show(type: 'org' | 'news') {
    if (!this.url) {
      this.choosePage('managerproduct', {module_name: 'report', type});
      this.update();
    }
  }
}
