import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../commonView/people/Avatar';
import type {ClientListItem} from '../../core/api/clients';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {nameOf} from '../../core/people/nameOf';
import {Text} from '../../tessara/Text';

type Props = {visitor: ClientListItem; onPress?: () => void; children: ReactNode};

/** A visitor. At the right stand `children`: what the manager can do with them. */
export const VisitorRow = ({visitor, onPress, children}: Props) =>
  // A disabled row would tell screen readers that its button is disabled too.
  onPress ? (
    <TouchableOpacity style={styles.row} activeOpacity={0.8} onPress={onPress}>
      <Visitor {...visitor} />
      {children}
    </TouchableOpacity>
  ) : (
    <View style={styles.row}>
      <Visitor {...visitor} />
      {children}
    </View>
  );

const Visitor = (visitor: ClientListItem) => {
  const {image, sex} = visitor;
  const name = nameOf(visitor);
  return (
    <>
      <Avatar image={image} name={name} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          {sex ? <Image source={sex === 'F' ? Images.client_woman : Images.client_man} style={styles.sex} /> : null}
        </View>
        <Text style={styles.note}>暂无详细信息</Text>
      </View>
    </>
  );
};

type ButtonProps = {text: string; disabled?: boolean; onPress: () => void};

export const VisitorButton = ({text, disabled = false, onPress}: ButtonProps) => (
  <TouchableOpacity
    style={[styles.button, disabled && styles.disabled]}
    hitSlop={8}
    disabled={disabled}
    accessibilityRole="button"
    accessibilityState={{disabled}}
    onPress={onPress}
  >
    <Text style={styles.buttonText}>{text}</Text>
  </TouchableOpacity>
);

/** The letter above the visitors whose names begin with it. */
export const VisitorHeading = ({title}: {title: string}) => (
  <View style={styles.heading}>
    <Text style={styles.headingText}>{title}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {height: 72, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  texts: {flex: 1, marginHorizontal: 12, gap: 4},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  name: {flexShrink: 1, fontSize: 16, lineHeight: 22, color: Colors.black_262626},
  sex: {width: 14, height: 14},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  button: {
    height: 30,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: Colors.blue_3377FF,
  },
  disabled: {backgroundColor: Colors.gray_CCCCCC},
  buttonText: {fontSize: 13, color: Colors.white},
  heading: {height: 40, paddingHorizontal: 16, justifyContent: 'center', backgroundColor: Colors.gray_F5F5F7},
  headingText: {fontSize: 20, color: Colors.black_262626},
});
