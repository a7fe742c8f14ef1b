import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {webAddress} from '../../commonView/BrowserPage/pageTrust';
import {giveUpAfter} from '../../core/api/giveUpAfter';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Logger} from '../../core/Logger';
import {downloadPdf, MSG_UPDATE_PROGRESS, stopDownloadPdf} from '../../core/native/FileManagerModule';
import {getNativeResultMsg} from '../../core/native/getNativeResultMsg';
import {
  DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED,
  DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS,
  DOWNLOAD_PDF_RESULT_CODE_UNKNOWN_ERROR,
} from '../../core/native/NativeResultCodes';
import {openDownloadedPdf} from '../../core/showPdf';
import {trans} from '../../core/texts/TextAndColorUtils';
import {whileInSight} from '../../core/whileInSight';
import {windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';

const SIZE_PATIENCE_MS = 5000;
const MARGIN = 15;
const FAILURES = [DOWNLOAD_PDF_RESULT_CODE_UNKNOWN_ERROR, DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED];

/** The downloads that run now, of all open screens. */
const downloads = new Set<object>();

type Progress = {loaded: number; total: number};

type State = {
  /** The size of the file. 0 until it is known. */
  size: number;
  /** How much has been downloaded. Undefined while no download runs. */
  progress?: Progress;
};

type Params = {
  url: string;
  title: string;
};

/** Fetches a PDF file, and opens it once it is there. */
export class DownloadPdfPage extends BasePage<State, Params> {
  override isPage = false;
  override pageTitle = '公告内容';
  override state: State = {size: 0};

  private url = webAddress(this.getParam('url'));
  /** The current download. A stopped download still answers, and that answer must not end the next one. */
  private running?: object;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_UPDATE_PROGRESS, this.setDownloadProgress);
    this.whenGone(() => this.stop());
    if (this.url) {
      this.fetchFileSize();
    }
  }

  override isHalfDone() {
    return this.running !== undefined || super.isHalfDone();
  }

  private async fetchFileSize() {
    Logger.log('DownloadPdfPage', this.url);
    try {
      const ask = (signal: AbortSignal) => fetch(this.url, {method: 'HEAD', signal});
      const {headers} = await giveUpAfter(SIZE_PATIENCE_MS, ask);
      const size = Number(headers.get('content-length'));
      if (!size) {
        throw new Error('no size');
      }
      this.setState({size});
    } catch (error) {
      Logger.log('DownloadPdfPage', `error: ${error}`);
      if (!this.isUnmount) {
        Toast.show('文件大小获取失败');
      }
    }
  }

  private end() {
    downloads.delete(this.running as object);
    this.running = undefined;
  }

  private stop() {
    if (this.running) {
      this.end();
      stopDownloadPdf(this.url);
    }
  }

  private press = () => {
    if (this.running) {
      this.stop();
      this.setState({progress: undefined});
      return;
    }
    const running = {};
    this.running = running;
    downloads.add(running);
    this.setState(({size}) => ({progress: {loaded: 0, total: size}}));
    downloadPdf(this.url, (code) => {
      if (this.running === running) {
        this.onDownFinished(code);
      }
    });
  };

  private onDownFinished(code: number) {
    if (code === DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS) {
      this.end();
      // If another screen is in front, the file opens only when the user comes back.
      this.whenGone(whileInSight(this.props.navigation, this.showFile));
    } else if (FAILURES.includes(code)) {
      this.end();
      this.setState({progress: undefined});
      Toast.show(getNativeResultMsg(code));
    }
  }

  private showFile = () => {
    this.closePage();
    openDownloadedPdf(this.url);
    return undefined;
  };

  /**
   * "loaded/total", with -1 for what isn't known. It doesn't tell which file has come so far. While several are on their way, each
   * screen knows its own by the size.
   */
  private setDownloadProgress = (text: unknown) => {
    if (this.running && typeof text === 'string') {
      const [loaded = 0, total = 0] = text.split('/').map((part) => Math.max(0, Number.parseInt(part, 10) || 0));
      if (downloads.size === 1 || (total > 0 && total === this.state.size)) {
        this.setState({progress: {loaded, total}});
      }
    }
  };

  override renderPage() {
    const {size, progress} = this.state;
    if (!this.url) {
      return null;
    }
    const width = windowWidth() - 2 * MARGIN;
    const part = progress?.total ? Math.min(1, progress.loaded / progress.total) : 0;
    const label = progress ? `已下载${progress.total ? `${Math.floor(part * 100)}%` : ''}` : '下载PDF报告';
    return (
      <View style={styles.page}>
        <Image source={Images.pdf} style={styles.picture} />
        <Text style={styles.title}>{this.getParam('title', '')}</Text>
        <Text style={styles.size}>{progress ? `正在下载... (${amountOf(progress)})` : trans(size)}</Text>
        <TouchableOpacity
          style={[styles.button, progress && styles.running]}
          accessibilityRole="button"
          accessibilityLabel={label}
          onPress={this.press}
        >
          <Text style={[styles.label, progress && styles.runningLabel]}>{label}</Text>
          {progress ? (
            // The bar has a white copy of the label, which is cut off where the bar ends.
            <View style={[styles.bar, {width: Math.floor(part * width)}]} aria-hidden>
              <Text style={[styles.label, {width}]}>{label}</Text>
            </View>
          ) : null}
        </TouchableOpacity>
      </View>
    );
  }
}

const amountOf = ({loaded, total}: Progress) => (total ? `${trans(loaded)}/${trans(total)}` : trans(loaded));

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', paddingHorizontal: MARGIN, backgroundColor: Colors.white},
  picture: {marginTop: 80},
  title: {marginTop: 24, fontSize: 16, lineHeight: 24, textAlign: 'center', color: Colors.black_262626},
  size: {marginTop: 8, marginBottom: 48, fontSize: 13, color: Colors.gray_9FA9BA},
  button: {
    alignSelf: 'stretch',
    height: 50,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: Colors.blue_1379FF,
  },
  running: {backgroundColor: Colors.gray_EFEFEF},
  label: {lineHeight: 50, fontSize: 17, textAlign: 'center', color: Colors.white},
  runningLabel: {color: Colors.black_333333},
  bar: {position: 'absolute', top: 0, left: 0, bottom: 0, overflow: 'hidden', backgroundColor: Colors.blue_1379FF},
});
