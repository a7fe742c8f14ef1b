import type {Id} from '../../core/ids';
import {tellHost} from '../../core/native/askHost';

export const halfScreenClose = () => tellHost('HalfScreen', 'halfScreenClose');
export const halfScreenQuestionId = (id: Id) => tellHost('HalfScreen', 'halfScreenQuestionId', String(id));
export const halfScreenNotifyBottomText = (text: string) => tellHost('HalfScreen', 'halfScreenNotifyBottomText', text);
