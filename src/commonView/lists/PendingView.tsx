import {FirstLoading} from '../../tessara/FirstLoading';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REQUEST_FAILED} from '../../tessara/requestStates';

/** Stands in for a form whose record is still on its way, or couldn't be had: nobody may overwrite what they don't see. */
export const PendingView = ({hasFailed, onRetry}: {hasFailed: boolean; onRetry: () => void}) =>
  hasFailed ? renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, undefined, onRetry) : <FirstLoading />;
