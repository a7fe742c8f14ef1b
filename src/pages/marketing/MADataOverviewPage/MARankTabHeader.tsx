/*
 * Draws a bar of tabs whose titles keep the order of `RANKS`, so that a tab's position is also the
 * index of its list, and hands `ref` on to the bar itself.
 */
import type {Ref} from 'react';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {Colors} from '../../../core/Colors';
import {RANKS} from './ranks';

type Props = {ref: Ref<TypeTabBar>; onSelected: (index: number) => void};

/** A tab for each list. */
export const MARankTabHeader = ({ref, onSelected}: Props) => (
  <TypeTabBar
    ref={ref}
    typeArray={RANKS.map(({title}) => title)}
    itemHeight={44}
    textSize={16}
    selectTextSize={17}
    selLineWidth={48}
    selLineColor={Colors.blue_3377FF}
    topBgColor={Colors.white}
    onSelected={onSelected}
  />
);
