export {AnimatedCircleProgress} from './AnimatedCircleProgress';
export {AreaPickerDialog} from './AreaPickerDialog';
export {AreaPickerView} from './AreaPickerView';
export {Banner} from './Banner';
export {BaseDialog, type BaseDialogProps} from './BaseDialog';
export {Button} from './Button';
export {CircleWaveProgress} from './CircleWaveProgress';
export {CommonDialog, type CommonDialogProps} from './CommonDialog';
export {CommonListView, type CommonListViewProps, type ListDone, type ListRequest} from './CommonListView';
export {DatePickerAndroid} from './DatePickerAndroid';
export {DatePickerDialog} from './DatePickerDialog';
export {DatePickerView} from './DatePickerView';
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
export {PickerView} from './PickerView';
export {PopupView} from './PopupView';
export {PromptBubble} from './PromptBubble';
export {ReadMore} from './ReadMore';
export {RulerView} from './RulerView';
export {renderEmptyComponent, renderSearchEmptyComponent} from './renderEmptyComponent';
export {renderFooterComponent} from './renderFooterComponent';
export {renderSeparator} from './renderSeparator';
export {StickyHeader} from './StickyHeader';
export {type RowMap, SwipeListView} from './SwipeListView';
export {SwipeRow} from './SwipeRow';
export {Text} from './Text';
export {TextInput} from './TextInput';
export {TextInputWithClearIcon} from './TextInputWithClearIcon';
export {durations, positions, TOAST_TYPE, Toast} from './Toast';
export {ViewPager} from './ViewPager';
