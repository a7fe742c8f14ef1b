import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {isRecord, recordOf} from '../../../core/texts/json';
import {Boundary} from '../../../tessara/Boundary';
import {ArcContainerWithAnim} from '../../charts/ArcContainerWithAnim';
import {MoreView} from '../../charts/MoreView';
import {VASectionTitle} from '../../charts/titles';
import {pxToDim} from '../../language/VALayoutUtils';
import {BonusMoreUrl, FTenBasicUrl} from '../../language/VAUrls';
import {useAnswer} from '../answerContext';
import {FenHongView} from './FenHongView';
import {FTenManagerTable} from './FTenManagerTable';
import {GaiNianView} from './GaiNianView';
import {MainIndexTable} from './MainIndexTable';
import {PositionCodeInfoTable} from './PositionCodeInfoTable';

type Section = {
  title: string;
  view: (map: any, place: string) => ReactNode;
  /** The address of a page that tells more. The company's code stands between its two parts. */
  more: [base: string, page: string];
};

/** What is known about a company, by the names of the server's fields. */
const SECTIONS: Partial<Record<string, Section>> = {
  manager: {
    title: '公司高管',
    view: (managers, place) => <FTenManagerTable managers={managers} place={place} />,
    more: [FTenBasicUrl, 'managern.html'],
  },
  main: {
    title: '主要指标',
    view: (map) => <MainIndexTable map={map} type="main" />,
    more: [FTenBasicUrl, 'mainn.html'],
  },
  remind: {
    title: '大事提醒',
    view: (map) => <MainIndexTable map={map} type="remind" />,
    more: [FTenBasicUrl, 'reminddetailn.html'],
  },
  holder: {
    title: '股东股本',
    view: (map) => <MainIndexTable map={map} type="holder" />,
    more: [FTenBasicUrl, 'holdern.html'],
  },
  position: {
    title: '主力持仓',
    view: (map) => <PositionCodeInfoTable map={map} />,
    more: [FTenBasicUrl, 'positionn.html'],
  },
  concept: {
    title: '概念题材',
    view: (map) => <GaiNianView map={map} />,
    more: [BonusMoreUrl, 'conceptn.html'],
  },
  bonus: {
    title: '分红融资',
    view: (map) => <FenHongView map={map} />,
    more: [BonusMoreUrl, 'bonusn.html'],
  },
};

type Props = {
  data: unknown;
  place: string;
  /** Shows the name of each section, and a link to more about it. */
  isWhole?: boolean;
};

/** What is known about a company, section by section. If the answer has a profile, only this is shown. */
export const FTenSections = ({data, place, isWhole = false}: Props) => {
  const {stockCode} = useAnswer();
  const known = recordOf(data);
  if (isRecord(known.profile)) {
    return (
      <>
        {isWhole ? null : <View style={styles.space} />}
        <ArcContainerWithAnim map={known.profile} needFTenTitle={isWhole} />
      </>
    );
  }
  return Object.entries(known).map(([name, map]) => {
    const section = SECTIONS[name];
    if (!section || map == null) {
      return null;
    }
    const {
      title,
      view,
      more: [base, page],
    } = section;
    return (
      <Boundary key={name}>
        {isWhole ? <VASectionTitle title={title} style={styles.title} /> : <View style={styles.space} />}
        {view(map, place)}
        {isWhole ? <MoreView url={`${base}${encodeURIComponent(stockCode)}/${page}`} /> : null}
      </Boundary>
    );
  });
};

const styles = StyleSheet.create({
  title: {marginHorizontal: pxToDim(32)},
  space: {height: pxToDim(32)},
});
