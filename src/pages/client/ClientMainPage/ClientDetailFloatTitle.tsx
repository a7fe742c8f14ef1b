import type {Animated} from 'react-native';
import {FadingButton, FadingTitleBar} from '../../../commonView/bars/FadingTitleBar';
import {Images} from '../../../core/Images';

type Props = {
  name?: string;
  topOpacity: Animated.Value;
  goBack: () => void;
  clickMore?: () => void;
};

/** The title bar over a client's page. */
export const ClientDetailFloatTitle = ({name, topOpacity, goBack, clickMore}: Props) => (
  <FadingTitleBar title={name} fade={topOpacity} goBack={goBack}>
    {clickMore ? (
      <FadingButton
        label="更多"
        dark={Images.icon_three_more_black}
        white={Images.icon_three_more}
        fade={topOpacity}
        onPress={clickMore}
      />
    ) : null}
  </FadingTitleBar>
);
