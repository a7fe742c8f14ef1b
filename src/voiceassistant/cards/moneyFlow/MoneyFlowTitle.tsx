import {writeDate} from '../../../core/texts/dates';
import {VASectionTitle} from '../../charts/titles';
import {useAnswer} from '../answerContext';

/** The title of a card about today's money, with the date. This is the day of the answer, even if the answer is read later. */
export const MoneyFlowTitle = ({title, unit}: {title?: string; unit?: string}) => {
  const {timeStamp} = useAnswer().bubble;
  const update = timeStamp ? `更新于：${writeDate(new Date(timeStamp), 'yyyy-MM-dd')}` : undefined;
  return <VASectionTitle title={title} unit={unit} update={update} />;
};
