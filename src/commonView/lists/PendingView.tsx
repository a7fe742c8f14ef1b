import {FirstLoading} from '../../tessara/FirstLoading';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REQUEST_FAILED} from '../../tessara/requestStates';

/**
 * Shown in place of a form until its record has loaded, and when that has failed. An empty form would let the user overwrite a
 * record that they haven't seen.
 */
export const PendingView = ({hasFailed, onRetry}: {hasFailed: boolean; onRetry: () => void}) =>
  hasFailed ? renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, undefined, onRetry) : <FirstLoading />;
