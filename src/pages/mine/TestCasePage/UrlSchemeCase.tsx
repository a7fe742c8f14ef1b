import {urlWrapScheme} from '../../../core/addresses';
import settings from '../../../core/settings';
import {Text} from '../../../tessara/Text';
import {TestCaseBase} from './TestCaseBase';

const PICTURE = `${settings.staticHost}/m/ventaro/share_white.png`;

/** The address of a picture as servers send it: sometimes the beginning is missing. */
const SAMPLES = [`://${PICTURE}`, `//${PICTURE}`, PICTURE];

export class UrlSchemeCase extends TestCaseBase {
  override caseName = '链接协议补全';

  override renderCaseView() {
    return SAMPLES.map((sample) => (
      <Text key={sample}>
        {sample} =&gt; {urlWrapScheme(sample)}
      </Text>
    ));
  }
}
