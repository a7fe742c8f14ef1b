import {useEffect, useState} from 'react';
import {Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {ModalWindow} from '../../../tessara/ModalWindow';
import {useStatusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {ClientMoreMenu} from './ClientMoreMenu';
import {DealButton} from './DealButton';

type Props = {
  /** Whether there is a second step, which explains the buttons for buying. */
  isNewCustomer: boolean;
  outsideCancel?: boolean;
  onClose: () => void;
};

/** Shows once what can be done on a client's page. */
export const ClientDetailGuide = ({isNewCustomer, outsideCancel = false, onClose}: Props) => {
  const top = useStatusBarHeight() + 12;
  const [step, setStep] = useState(0);
  const [isMenuOpen, setMenuOpen] = useState(false);

  useEffect(() => {
    modifyLocalFirstOpenTag('is_first_open_client_detail');
    const timer = setTimeout(() => setStep(1), 300);
    return () => clearTimeout(timer);
  }, []);

  return (
    <ModalWindow onBack={() => outsideCancel && onClose()}>
      <Pressable style={styles.ground} onPress={() => outsideCancel && onClose()}>
        {step === 1 ? (
          <View style={[styles.top, {top}]}>
            <Image source={Images.icon_three_more} />
            <ClientMoreMenu onShown={() => setMenuOpen(true)} />
            {isMenuOpen ? (
              <Bubble
                text="这里可以财务诊断、删除客户"
                button={isNewCustomer ? '下一步' : '知道了'}
                onPress={() => (isNewCustomer ? setStep(2) : onClose())}
              />
            ) : null}
          </View>
        ) : null}
        {step === 2 ? (
          <View style={styles.bottom}>
            <Bubble text="基金申购、定投都在这里" button="知道了" onPress={onClose} />
            <View style={styles.buttons}>
              <DealButton label="申购" isMain />
              <DealButton label="定投" />
            </View>
          </View>
        ) : null}
      </Pressable>
    </ModalWindow>
  );
};

const Bubble = ({text, button, onPress}: {text: string; button: string; onPress: () => void}) => (
  <View style={styles.bubble}>
    <Text style={styles.text}>{text}</Text>
    <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={onPress}>
      <Text style={styles.buttonText}>{button}</Text>
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({
  ground: {flex: 1, backgroundColor: '#000000B3'},
  top: {position: 'absolute', right: 16, alignItems: 'flex-end', gap: 12},
  bottom: {position: 'absolute', right: 16, bottom: 24 + 50, flexDirection: 'row', alignItems: 'center', gap: 12},
  buttons: {gap: 16},
  bubble: {padding: 14, alignItems: 'flex-end', gap: 12, borderRadius: 8, backgroundColor: Colors.white},
  text: {fontSize: 14, color: Colors.black_262626},
  button: {
    height: 30,
    paddingHorizontal: 14,
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: Colors.blue_3377FF,
  },
  buttonText: {fontSize: 13, color: Colors.white},
});
