/*
 * Chooses a page by the show parameter of the address, imports its module on demand and renders
 * the component it exports. Without a known name it renders the list of names instead, and that
 * list also stands there while an import is under way. A tap on a name rewrites the query, which
 * makes the browser load the page again with the new choice, so one page's module state does not
 * reach the next.
 */
import {type ComponentType, useEffect, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {statusBarHeight} from '../../src/tessara/ScreenMetrics';
import {Text} from '../../src/tessara/Text';

/** Every component in its states, by name: /gallery?show=NAME. A module exports the component `Shown`. */
const pages: Record<string, () => Promise<{Shown: ComponentType}>> = {
  AssistantBottom: () => import('./AssistantBottomShown'),
  AreaPicker: () => import('./AreaPickerShown'),
  Banner: () => import('./BannerShown'),
  BaseDialog: () => import('./BaseDialogShown'),
  Button: () => import('./ButtonShown'),
  Charts: () => import('./ChartsShown'),
  Chat: () => import('./ChatShown'),
  CommonDialog: () => import('./CommonDialogShown'),
  CommonWidgets: () => import('./CommonWidgetsShown'),
  CustomEcharts: () => import('./CustomEchartsShown'),
  DatePicker: () => import('./DatePickerShown'),
  FrameDialogs: () => import('./FrameDialogsShown'),
  Header: () => import('./HeaderShown'),
  ImageView: () => import('./ImageViewShown'),
  Pictures: () => import('./PicturesShown'),
  MessageCenterBubble: () => import('./MessageCenterBubbleShown'),
  List: () => import('./ListShown'),
  AgePicker: () => import('./AgePickerShown'),
  PickerView: () => import('./PickerViewShown'),
  ProductRows: () => import('./ProductRowsShown'),
  Progress: () => import('./ProgressShown'),
  SearchBasePage: () => import('./SearchBasePageShown'),
  ShareContent: () => import('./ShareContentShown'),
  SidewaysTable: () => import('./SidewaysTableShown'),
  TabsOverPages: () => import('./TabsOverPagesShown'),
  TextInputWithClearIcon: () => import('./TextInputWithClearIconShown'),
  TimeViewDialog: () => import('./TimeViewDialogShown'),
  Toast: () => import('./ToastShown'),
  Text: () => import('./TextShown'),
  VAHtmlText: () => import('./VAHtmlTextShown'),
  WebTitleBar: () => import('./WebTitleBarShown'),
};

/**
 * Starts from the current query, so other parameters survive: ?list=chat becomes
 * ?list=chat&show=List.
 */
const open = (name: string) => {
  const address = new URLSearchParams(window.location.search);
  address.set('show', name);
  window.location.search = String(address);
};

export const Gallery = () => {
  const name = new URLSearchParams(window.location.search).get('show') ?? '';
  const [Shown, setShown] = useState<ComponentType>();
  useEffect(() => {
    // An unknown or empty name ends the whole chain at the first ?., then included, and the list
    // stays. The component is wrapped in a function because a state setter calls any function it
    // is given and would store the result.
    pages[name]?.().then((page) => setShown(() => page.Shown));
  }, [name]);
  return Shown ? (
    <View style={{flex: 1, backgroundColor: '#fff'}}>
      <Shown />
    </View>
  ) : (
    <ScrollView contentContainerStyle={{paddingTop: statusBarHeight()}}>
      {Object.keys(pages).map((page) => (
        <Text key={page} onPress={() => open(page)} style={{padding: 12}}>
          {page}
        </Text>
      ))}
    </ScrollView>
  );
};
