import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {pxToDim} from '../language/VALayoutUtils';

/** The white bubble around what the assistant says. The sharp corner points at the speaker. */
export const TalkBubble = ({children}: {children: ReactNode}) => <View style={talkStyles.bubble}>{children}</View>;

export const talkStyles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    maxWidth: pxToDim(560),
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(21),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  text: {fontSize: pxToDim(32), lineHeight: pxToDim(48), color: '#323232'},
  link: {fontSize: pxToDim(28), lineHeight: pxToDim(48), color: '#4691ee'},
});
