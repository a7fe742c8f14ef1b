export {AnimatedCircleProgress} from './AnimatedCircleProgress';
export {BaseDialog, type BaseDialogProps} from './BaseDialog';
export {Button} from './Button';
export {CircleWaveProgress} from './CircleWaveProgress';
export {CommonDialog, type CommonDialogProps} from './CommonDialog';
export {Header} from './Header';
export {HLoadingProgress} from './HLoadingProgress';
export {ImageView} from './ImageView';
export {LetterIndicateView} from './LetterIndicateView';
export {
  FROM_BOTTOM_LEFT_TO_TOP_RIGHT,
  FROM_LEFT_TO_RIGHT,
  FROM_TOP_LEFT_TO_BOTTOM_RIGHT,
  FROM_TOP_TO_BOTTOM,
  LinearGradientView,
} from './LinearGradientView';
export {LoadingAnim} from './LoadingAnim';
export {LoadingModal} from './LoadingModal';
export {PopupView} from './PopupView';
export {PromptBubble} from './PromptBubble';
export {Text} from './Text';
export {TextInput} from './TextInput';
export {TextInputWithClearIcon} from './TextInputWithClearIcon';
export {durations, positions, TOAST_TYPE, Toast} from './Toast';
