/*
 * Shows the share panel both inside a dialog and directly on the page. One dialog serves two
 * buttons: the first opens it with the props it was given, the second passes options to `show`. A
 * chosen channel ends up in `choose`, which shows its number in a toast.
 */
import {createRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {ShareContent} from '../../src/commonView/BrowserPage/ShareContent';
import {ShareContentDialog} from '../../src/commonView/BrowserPage/ShareContentDialog';
import {Overlay} from '../../src/tessara/Overlay';
import {Toast} from '../../src/tessara/Toast';
import {Action} from './Action';

const dialog = createRef<ShareContentDialog>();
const choose = (channel: number) => Toast.show(`渠道 ${channel}`);
/**
 * The path is not plain ASCII, so the link has to be encoded wherever it becomes part of another
 * address.
 */
const linkData = {linkUrl: 'https://example.com/报告'};

export const Shown = () => {
  const [hasCard, setHasCard] = useState(true);
  // The state of the card lives here: the panel reports a change through `onShareCard`, and gets
  // it back as `hasCard`.
  const card = {canShareCard: true, hasCard, onShareCard: setHasCard};
  return (
    <View style={{flex: 1}}>
      <ScrollView style={{backgroundColor: '#E9EBF0'}} contentContainerStyle={{paddingTop: 44, gap: 16}}>
        <Action label="分享链接" run={() => dialog.current?.show()} />
        <Action label="分享图片" run={() => dialog.current?.show({isSave: true, onItemClick: choose})} />
        <ShareContent onItemClick={choose} isSave canCopyLink canMore linkData={linkData} />
        <ShareContent onItemClick={choose} isSave {...card} />
      </ScrollView>
      <ShareContentDialog ref={dialog} useModal onItemClick={choose} />
      <Overlay />
    </View>
  );
};
