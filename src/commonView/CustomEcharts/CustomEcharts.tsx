import {Component, createRef} from 'react';
import {type ColorValue, StyleSheet, View} from 'react-native';
import {GlobalData} from '../../core/GlobalData';
import {LAYER_TYPE_HARDWARE, LAYER_TYPE_SOFTWARE} from '../BrowserPage/pageSettings';
import {VAWebView} from '../BrowserPage/VAWebView';
import type {PageMessageEvent} from '../BrowserPage/VAWebView.types';
import {chartPage} from './chartPage';
import {type ChartProps, DEFAULT_HEIGHT, renderChart, updateOption} from './chartScripts';

type Props = ChartProps & {
  /** Without it the chart is as wide as its place. */
  width?: number;
  backgroundColor?: ColorValue;
  /** Hears of each tap on a data point ("click") and of each point that the tooltip moves to ("showtip"). */
  onPress?: (event: {type: string; dataIndex?: number} & Record<string, unknown>) => void;
};

/** A chart, drawn by the chart library in a page of its own. */
export class CustomEcharts extends Component<Props> {
  private webView = createRef<VAWebView>();
  private hasLoaded = false;

  override componentDidUpdate({option}: Props) {
    if (option !== this.props.option && this.hasLoaded) {
      this.webView.current?.injectJavaScript(updateOption(this.props));
    }
  }

  private draw = () => {
    this.hasLoaded = true;
    this.webView.current?.injectJavaScript(renderChart(this.props, this.props.onPress !== undefined));
  };

  private hear = ({nativeEvent}: PageMessageEvent) => this.props.onPress?.(JSON.parse(nativeEvent.data));

  override render() {
    const {height = DEFAULT_HEIGHT, width, backgroundColor = 'transparent'} = this.props;
    return (
      <View style={[styles.row, {width}]}>
        <View style={[styles.chart, {height}]}>
          <VAWebView
            ref={this.webView}
            source={chartPage}
            style={{backgroundColor}}
            scrollEnabled={false}
            scalesPageToFit
            layerType={GlobalData.isSimulator ? LAYER_TYPE_SOFTWARE : LAYER_TYPE_HARDWARE}
            onLoad={this.draw}
            onMessage={this.hear}
          />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  chart: {flex: 1},
});
