import {Image, StyleSheet, View} from 'react-native';
import {Logger} from '../../../core/Logger';
import type {CropResult} from '../../../core/native/host.types';
import {chooseImage, cropImage} from '../../../core/native/UserModule';
import {Toast} from '../../../tessara/Toast';
import {CaseButton} from './CaseButton';
import {TestCaseBase} from './TestCaseBase';

const RATIOS = [
  {text: '选择图片1:1', width: 10, height: 10},
  {text: '选择图片16:9', width: 16, height: 9},
  {text: '选择图片4:3', width: 40, height: 30},
  {text: '选择图片9:16', width: 9, height: 16},
  {text: '选择图片3:4', width: 30, height: 40},
  {text: '选择图片9:10', width: 9, height: 10},
];

/** A PNG picture. */
const SAMPLE =
  'iVBORw0KGgoAAAANSUhEUgAAADwAAABACAMAAABxwuT6AAAABGdBTUEAALGPC/xhBQAAACBjSFJNAAB6JgAAgIQAAPoAAACA6AAAdTAAAOpgAAA6mAAAF3CculE8AAAAGFBMVEVEd91Vd8x3d6q7qrvu7u6Zd4jdd1Xdd0TEUesZAAAAB3RJTUUH6gwXDSwYUbBwyAAAAe5JREFUSMftldlSBCEMRUPohP//Y8kKjL3gaPmid3qqIeTkJlgqwL/+iIp/Y1diOxZlJJUBWXLxcFFZrsftxBZ2Cp5ikQiCk/HyeFIlBJGfIYdPdH6wwO8oYNSnjN0sfEnCAeNyjGNdj65aX6tgFoKp3MQVBVPVz4e/rgGnbfSAKxp4P4g01DTQt3/dHI8zodvlW2D3xfSvx7lqjIaRD4hTM/K5Yjs9seacM1AhKneseYet3jbqqi9JJiE87oTkIKogFj3czctxL23Sx9SZfWiST32AK6atOi86nrRkr/CTsVlfwI/sav1dmPSy5Xm8ry5CJwR2lGhrZIXJAQJ/636D7TdmuFBAo9DOyGIt2dqpw7KhLefDjQQBmrQHu7rlOzBG/gLv3Had8n8O3uk7c/lNmIczy0Yf3vitylyBOXog5g1rczVWYI5Afx7/knA23b3AXeMWnidmwayGtM1sAen73tpy8pLAV5zv26YT1XZjZo4CNzdeM4esT8imKQao16z/UOxR55iX3f3i1thyIktWwOve6JP/z9bXyDaYBkpZ/QWvTlGW8NvmQYx1/1Yv0EdtozTPnQLTDC1VTO1T+VzCmmnx1sUneg0D72RlmJ/hxpfO7QKWk+av1sKnebF2BjcXt69JSsEXmUX/8G/CH0GWNlskp0RCAAAAJXRFWHRkYXRlOmNyZWF0ZQAyMDI2LTEyLTIzVDEzOjQ0OjI0KzAwOjAwvddY3gAAACV0RVh0ZGF0ZTptb2RpZnkAMjAyNi0xMi0yM1QxMzo0NDoyNCswMDowMMyK4GIAAAAASUVORK5CYII=';

type State = {uri?: string; width: number; height: number};

export class CropImageCase extends TestCaseBase<State> {
  override caseName = '图片裁剪';
  override state: State = {width: 100, height: 100};

  private choose(width: number, height: number) {
    chooseImage(1, 1, 0, ([path] = []) => {
      if (path) {
        cropImage('', path, '', width, height, false, (result) => this.show(result, width * 10, height * 10));
      }
    });
  }

  private show({statusCode, statusMsg, imageData, imagePath}: CropResult, width: number, height: number) {
    Logger.log('CropImageCase', `path ${imagePath}`);
    if (statusCode === 0) {
      this.setState({uri: imageData, width, height});
    } else {
      Toast.show(statusMsg ?? '');
    }
  }

  override renderCaseView() {
    const {uri, width, height} = this.state;
    return (
      <>
        <View style={styles.buttons}>
          {RATIOS.map((ratio) => (
            <CaseButton key={ratio.text} text={ratio.text} onPress={() => this.choose(ratio.width, ratio.height)} />
          ))}
          <CaseButton
            text="base64图片裁剪"
            onPress={() => cropImage('', '', SAMPLE, 1, 1, false, (result) => this.show(result, 100, 100))}
          />
        </View>
        {uri ? <Image source={{uri}} style={{width, height}} /> : null}
      </>
    );
  }
}

const styles = StyleSheet.create({buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 8}});
