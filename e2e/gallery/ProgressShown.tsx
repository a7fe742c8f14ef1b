/*
 * Shows circular, wave and bar progress indicators, a loading animation and a popup banner. Most
 * take fixed values; the first wave follows state, and the animated circle and the banner are
 * driven through refs by the actions. The banner and the loading bar stay outside the ScrollView,
 * so they do not scroll away with the rest.
 */
import {createRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {AnimatedCircleProgress} from '../../src/tessara/AnimatedCircleProgress';
import {ArtCircleProgress} from '../../src/tessara/ArtCircleProgress';
import {CircleWaveProgress} from '../../src/tessara/CircleWaveProgress';
import {HLoadingProgress} from '../../src/tessara/HLoadingProgress';
import {LoadingAnim} from '../../src/tessara/LoadingAnim';
import {PopupView} from '../../src/tessara/PopupView';
import {Action} from './Action';

/**
 * Spread into both circle components, so a change here affects all six circles. Each adds its own
 * progress.
 */
const ring = {radius: 30, strokeWidth: 4, progressColor: '#3377ff', backColor: '#E2E4EA', isShowProgress: true};
/**
 * Goes to one circle only, the one that turns on isShowSmallCircle.
 */
const knob = {
  smallCircleRadius: 6,
  smallCircleStrokeWidth: 2,
  smallCircleColor: '#fff',
  smallCircleStrokeColor: '#3377ff',
};
/**
 * Module-level refs hold one instance each, so a single Shown can be mounted at a time. They are
 * empty until it mounts, hence the optional calls.
 */
const recording = createRef<AnimatedCircleProgress>();
const banner = createRef<PopupView>();

export const Shown = () => {
  // The action switches between 0.5 and 1, so the first wave can be seen changing level beside the
  // two fixed at 0.05 and 1.
  const [ratio, setRatio] = useState(0.5);
  return (
    <View style={{flex: 1}}>
      <HLoadingProgress />
      <ScrollView contentContainerStyle={{padding: 40, gap: 12}}>
        <View style={{flexDirection: 'row', flexWrap: 'wrap', gap: 12}}>
          {[0, 25, 60, 100].map((progress) => (
            <ArtCircleProgress key={progress} {...ring} progress={progress} isShowText />
          ))}
          <ArtCircleProgress {...ring} {...knob} progress={40} isShowSmallCircle />
          <AnimatedCircleProgress {...ring} ref={recording} progress={100} animateDuration={3000} stopNeedClear />
        </View>
        <Action label="开始" run={() => recording.current?.startAnimation()} />
        <Action label="停止" run={() => recording.current?.stopAnimation()} />
        <View style={{flexDirection: 'row', flexWrap: 'wrap', gap: 12}}>
          <CircleWaveProgress ratio={ratio} width={80} />
          <CircleWaveProgress ratio={0.05} width={80} />
          <CircleWaveProgress ratio={1} width={80} />
        </View>
        <Action label="水位" run={() => setRatio(ratio === 0.5 ? 1 : 0.5)} />
        <LoadingAnim imgStyle={{width: 20, height: 20}} />
        <Action label="刷新成功" run={() => banner.current?.showPopup('已显示最新内容')} />
        <Action label="刷新失败" run={() => banner.current?.showPopup('数据加载失败，请重试', false)} />
      </ScrollView>
      <PopupView ref={banner} />
    </View>
  );
};
