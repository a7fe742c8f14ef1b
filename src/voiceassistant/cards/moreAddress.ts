import {recordsOf} from '../../core/texts/json';
import type {SubBubble} from '../conversation/readAnswer';
import {IQUORRA, ZHENGU} from '../language/VASources';
import {QuoRra, QuoRraTest} from '../language/VAUrls';
import type {BubbleMessage} from '../state/BubbleMessageReducer';
import {recordIn} from './partRecord';

const SEARCH = '/stockpick/search';

/** Encodes a question for the address of the search page. This page decodes it twice, so "%" is encoded twice. */
const asked = (text: string) => encodeURIComponent(text.replaceAll('%', '%25').trim());

/** The conditions that the search has understood. They are more exact than the question. */
const conditionsOf = (part?: SubBubble) =>
  recordsOf(recordIn(part)?.analyze_data?.data)
    .flatMap(({name}) => (typeof name === 'string' && name.trim() ? name.trim() : []))
    .join(';');

/**
 * The address of the page with the whole answer. For a search, `url` is only the address of its data, so the page's address is
 * built here.
 */
export const moreAddressOf = ({source, url = '', question, domainType = ''}: BubbleMessage, first?: SubBubble) => {
  const isSearch = url.includes(SEARCH);
  if (source === ZHENGU && isSearch && question) {
    return `${QuoRra}q=${asked(question)}&isShowBack=false`;
  }
  const base = url.startsWith(QuoRraTest) ? QuoRraTest : isSearch && QuoRra;
  if (source !== IQUORRA || !base || !question) {
    return url;
  }
  const id = first?.content.condition_id;
  const conditions = id ? conditionsOf(first) : '';
  const token = conditions ? `&token_id=${encodeURIComponent(String(id))}` : '';
  return `${base}q=${asked(conditions || question)}${token}&isShowBack=false&queryType=${domainType}`;
};
