import {useEffect, useRef, useState} from 'react';
import {Animated, Easing, Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {ClientListItem} from '../../../core/api/clients';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {findPlace} from '../../../tessara/findPlace';
import {ModalWindow} from '../../../tessara/ModalWindow';
import {Text} from '../../../tessara/Text';
import {CLIENT_ROW_HEIGHT, ClientRow} from './ClientRow';
import {DELETE_WIDTH, DeleteButton} from './ClientRowDeleteView';

type Props = {
  /** The client whose row is swiped aside in the guide. */
  client: ClientListItem;
  /** How far the client's row lies below the place where the guide stands among the views of its screen. */
  below: number;
  outsideCancel?: boolean;
  onClose: () => void;
};

/** Shows once that clients can be swiped aside: on a copy of the client's row, exactly above it. */
export const ClientListGuide = ({client, below, outsideCancel = false, onClose}: Props) => {
  const [offset] = useState(() => new Animated.Value(0));
  const place = useRef<View>(null);
  const [top, setTop] = useState<number>();

  useEffect(() => findPlace(place.current, ({y}) => setTop(y + below)), [below]);

  useEffect(() => {
    const slide = Animated.timing(offset, {
      toValue: -DELETE_WIDTH,
      delay: 1000,
      duration: 600,
      easing: Easing.linear,
      useNativeDriver: true,
    });
    const timer = setTimeout(() => slide.start(), 200);
    return () => {
      clearTimeout(timer);
      slide.stop();
    };
  }, [offset]);

  const close = () => {
    modifyLocalFirstOpenTag('is_first_open_client_list');
    onClose();
  };

  return top === undefined ? (
    <View ref={place} />
  ) : (
    <ModalWindow onBack={() => outsideCancel && close()}>
      <Pressable style={styles.ground} onPress={() => outsideCancel && close()}>
        <View style={[styles.behind, {marginTop: top}]} pointerEvents="none">
          <DeleteButton />
          <Animated.View style={[styles.row, {transform: [{translateX: offset}]}]}>
            <ClientRow client={client} />
          </Animated.View>
        </View>
        <Image source={Images.paopao_up} style={styles.pointer} />
        <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={close}>
          <Text style={styles.text}>左滑可删除客户</Text>
          <Image source={Images.white_close} style={styles.mark} />
        </TouchableOpacity>
      </Pressable>
    </ModalWindow>
  );
};

const styles = StyleSheet.create({
  ground: {flex: 1, backgroundColor: '#000000B3'},
  behind: {
    height: CLIENT_ROW_HEIGHT,
    alignItems: 'flex-end',
    overflow: 'hidden',
    backgroundColor: Colors.gray_F5F5F7,
  },
  row: StyleSheet.absoluteFill,
  pointer: {alignSelf: 'flex-end', marginRight: 32, marginTop: 10, tintColor: Colors.blue_3377FF},
  button: {
    width: 168,
    height: 40,
    alignSelf: 'flex-end',
    marginRight: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 6,
    backgroundColor: Colors.blue_3377FF,
  },
  text: {fontSize: 14, color: Colors.white},
  mark: {width: 12, height: 12},
});
