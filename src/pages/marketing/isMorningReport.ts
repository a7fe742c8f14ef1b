import type {SharedContent} from '../../core/api/marketing';

/** Whether this is a morning report. Its visitors are also counted for each of its modules. */
export const isMorningReport = ({content_type}: SharedContent) => content_type === 'CJZB' || content_type === 'JGZB';
