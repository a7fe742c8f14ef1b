import {WholePage} from '../../commonView/BrowserPage/WholePage';
import {queryInstitutionalCertification} from '../../core/api/institution';

/** The products that the manager shows: members of an institution have its own. */
export class MineProductPage extends WholePage {
  override componentDidMount() {
    super.componentDidMount();
    queryInstitutionalCertification((isSucc, record) => {
      const type = isSucc && record?.state === 'pass' ? 'org' : 'news';
      this.choosePage('managerproduct', {module_name: 'report', type});
      this.update();
    });
  }
}
