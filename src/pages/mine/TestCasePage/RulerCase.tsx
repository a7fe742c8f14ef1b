import {Logger} from '../../../core/Logger';
import {RulerView} from '../../../tessara/RulerView';
import {TestCaseBase} from './TestCaseBase';

export class RulerCase extends TestCaseBase {
  override caseName = '刻度尺';

  override renderCaseView() {
    return (
      <RulerView
        style={{height: 50}}
        defaultValue={50}
        boundary={[0, 100, 1000, 10000]}
        steps={[0.1, 1, 10]}
        onValueChange={(value) => Logger.log('RulerCase', `onValueChange value=${value}`)}
      />
    );
  }
}
