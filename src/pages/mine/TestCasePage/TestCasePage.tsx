import {ScrollView} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {CropImageCase} from './CropImageCase';
import {RulerCase} from './RulerCase';
import {SpeechSynthesisCase} from './SpeechSynthesisCase';
import {UrlSchemeCase} from './UrlSchemeCase';

/** For developers: things that have to be seen, heard or touched on a phone to know whether they work. */
export class TestCasePage extends BasePage {
  override isPage = false;
  override pageTitle = '测试功能页面';

  override renderPage() {
    return (
      <ScrollView>
        <RulerCase />
        <SpeechSynthesisCase navigation={this.props.navigation} />
        <CropImageCase />
        <UrlSchemeCase />
      </ScrollView>
    );
  }
}
