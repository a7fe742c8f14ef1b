import {WholePage} from '../../commonView/BrowserPage/WholePage';
import {queryInstitutionalCertification} from '../../core/api/institution';
import {mayPass} from '../../core/asking/keepAsking';

/** The web page with the manager's products. Members of an institution get the page with the institution's. */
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

  /** Opens the page, unless one is open already: the user may have begun to work on it. */
  private show(type: 'org' | 'news') {
    if (!this.url) {
      this.choosePage('managerproduct', {module_name: 'report', type});
      this.update();
    }
  }
}
