/*
 * Keeps what is drawn over the whole screen: at most one flying star, and a list of guide bubbles.
 * Views send a star to start it and the empty animation to end it, while guides are appended and
 * removed by their type. Both parts live in one state but change independently.
 */
import {APPEND_FULLSCREEN_GUIDE, REMOVE_FULLSCREEN_GUIDE, UPDATE_FULLSCREEN_ANIMATION} from '../language/VAActionTypes';
import {type FULLSCREEN_ANIMATION_TYPE_SHOOTING_STAR, FULLSCREEN_ANIMATION_TYPE_UNKNOWN} from '../language/VAConstants';

type Point = {x: number; y: number};

/** A star that flies over the screen, or nothing. While one flies, another one is ignored. */
export type FullScreenAnimation =
  | {
      animationType: typeof FULLSCREEN_ANIMATION_TYPE_SHOOTING_STAR;
      animationData: {startPos: Point; endPos: Point; delay: number; duration: number};
    }
  | {animationType: typeof FULLSCREEN_ANIMATION_TYPE_UNKNOWN; animationData: null};

/** A bubble that points at a place of the screen and says what is there. */
export type FullScreenGuide = {guideType: string; guideData: Point & {text: string}};

export const GUIDE_BUBBLE_TYPE_MESSAGE_CENTER = 'GUIDE_BUBBLE_TYPE_MESSAGE_CENTER';

export const doUpdateFullScreenAnimation = (content: FullScreenAnimation) =>
  ({type: UPDATE_FULLSCREEN_ANIMATION, content}) as const;
export const doAppendFullScreenGuide = (content: FullScreenGuide) =>
  ({type: APPEND_FULLSCREEN_GUIDE, content}) as const;
export const doRemoveFullScreenGuide = (content: string) => ({type: REMOVE_FULLSCREEN_GUIDE, content}) as const;

type Action = ReturnType<
  typeof doUpdateFullScreenAnimation | typeof doAppendFullScreenGuide | typeof doRemoveFullScreenGuide
>;
/**
 * `animationType` and `animationData` belong together, so an update has to replace both at once.
 */
type State = FullScreenAnimation & {guideList: FullScreenGuide[]};

const initial: State = {animationType: FULLSCREEN_ANIMATION_TYPE_UNKNOWN, animationData: null, guideList: []};

export const FullScreenAnimationReducer = (state = initial, action: Action): State => {
  switch (action.type) {
    case UPDATE_FULLSCREEN_ANIMATION:
      // A second star is dropped while `animationData` is set. The empty animation has null there
      // and so gets through, and it has to be sent before the next star can start.
      return state.animationData && action.content.animationData ? state : {...state, ...action.content};
    case APPEND_FULLSCREEN_GUIDE:
      return {...state, guideList: [...state.guideList, action.content]};
    case REMOVE_FULLSCREEN_GUIDE:
      // Removes each guide of this type, however many were appended.
      return {...state, guideList: state.guideList.filter(({guideType}) => guideType !== action.content)};
    default:
      return state;
  }
};
