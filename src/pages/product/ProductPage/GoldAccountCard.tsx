/*
 * Shows an entry card only while the permission is granted, and reads the permission again
 * whenever the event about changed powers is raised.
 */
import {useEffect, useState} from 'react';
import {ORG_POWER_CHANGE} from '../../../core/EventNames';
import {hearEvent} from '../../../core/events';
import {hasFuncPermission} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {renderFuncItem} from './renderFuncItem';

const isGranted = () => hasFuncPermission('YCZH');

/** Opens the calculator for gold accounts. Only users whose institution has such accounts see it. */
export const GoldAccountCard = ({onPress}: {onPress: () => void}) => {
  const [showYCZH, setShowYCZH] = useState(isGranted);
  useEffect(() => {
    // Removing the listener on unmount keeps it from setting the state of a card that is gone.
    const listener = hearEvent(ORG_POWER_CHANGE, () => setShowYCZH(isGranted()));
    return () => listener.remove();
  }, []);
  return showYCZH
    ? renderFuncItem(Images.product_jzh_bg, '金账户模拟计算器', '组合收益、组合收益率计算', onPress)
    : null;
};
