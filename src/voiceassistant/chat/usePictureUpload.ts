/*
 * Connects two host events about pictures with the chat, for as long as the component is mounted.
 * A chosen picture becomes a bubble on the user's side; the result of its upload is posted to the
 * robot as a message. While `askChat` is set, the user gets a tip instead and no result is posted.
 * Both handlers do nothing unless `isOwnPicture()` holds.
 */
import {useEffect} from 'react';
import {useDispatch} from 'react-redux';
import {hearEvent, hostEvent, raiseEvent} from '../../core/events';
import {isOwnPicture} from '../../core/native/ImageUpload';
import {recordOf} from '../../core/texts/json';
import {OPERATION_APP_UPLOAD_PIC} from '../language/RobotOperations';
import {nextTimestamp} from '../language/times';
import {TYPE_BUBBLE_MESSAGE_IMAGE} from '../language/VABubbleTypes';
import {doAddImageMessage, doAddTip, doUpdateBubbleListLayoutScrollLock} from '../state/BubbleMessageReducer';
import {NEW_MESSAGE_SENDING} from '../state/chatEvents';
import type {VADispatch} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {doPostMessage} from '../state/VARobotReducer';

/** How long after a picture was added the list scrolls to it. */
const SLIDE_MS = 500;

const FAILED = '图片上传失败，请重新上传';
/** The query service and the agents read nothing but texts. */
const NOT_TAKEN = '这里暂时收不到图片，请用文字描述您的问题。';

/** Shows in the chat which picture the user has chosen, and tells the robot's page how the sending went. */
export const usePictureUpload = () => {
  const dispatch = useDispatch<VADispatch>();
  useEffect(() => {
    const show = (picture: unknown) => {
      const {imagePath} = recordOf(picture);
      if (!imagePath || !isOwnPicture()) {
        return;
      }
      dispatch(doUpdateBubbleListLayoutScrollLock(true));
      dispatch(
        doAddImageMessage({
          content: imagePath,
          direction: 'right',
          bubbleId: nextTimestamp(),
          bubbleType: TYPE_BUBBLE_MESSAGE_IMAGE,
        }),
      );
      // Read from the global status when the event comes, so a change of mode needs no new
      // subscription.
      if (VAGlobalStatus.askChat) {
        dispatch(doAddTip(NOT_TAKEN));
      }
      setTimeout(() => raiseEvent(NEW_MESSAGE_SENDING), SLIDE_MS);
    };
    const tell = (answer: unknown) => {
      if (VAGlobalStatus.askChat || !isOwnPicture()) {
        return;
      }
      const result = recordOf(answer);
      // `Number` accepts both 1 and '1'. A missing code becomes NaN and counts as a failure. The
      // path may be missing even on success, and then stays undefined.
      const content =
        Number(result.resultCode) === 1
          ? {
              data: {...result, imagePath: result.imagePath?.replace('http://', 'https://')},
              responseMsg: '投资助理被你问懵逼了，转接到人工客服继续为你服务',
            }
          : {data: result, responseMsg: FAILED};
      dispatch(doPostMessage({operation: OPERATION_APP_UPLOAD_PIC, content: {content}}));
    };
    const subscriptions = [hearEvent(hostEvent('sendImage'), show), hearEvent(hostEvent('uploadDone'), tell)];
    // Without the removal, a second mount would add each picture twice.
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  }, [dispatch]);
};
