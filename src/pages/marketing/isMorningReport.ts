import type {SharedContent} from '../../core/api/marketing';

/** Such a report is made of modules, which visitors read one by one. */
export const isMorningReport = ({content_type}: SharedContent) => content_type === 'CJZB' || content_type === 'JGZB';
