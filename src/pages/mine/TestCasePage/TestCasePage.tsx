import {ScrollView} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {CropImageCase} from './CropImageCase';
import {RulerCase} from './RulerCase';
import {SpeechSynthesisCase} from './SpeechSynthesisCase';
import {UrlSchemeCase} from './UrlSchemeCase';

/** What a developer has to see, hear or touch to know that it works on a phone. */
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
