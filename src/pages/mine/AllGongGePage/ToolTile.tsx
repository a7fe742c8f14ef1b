import {Image, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {GlobalData} from '../../../core/GlobalData';
import {AIMP, JJJS, KAOSHI, newTool, type ToolEntry} from '../../../core/HomeToolCatalog';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';

export const COLUMNS = 5;
export const TILE_HEIGHT = 60;

/** Whether the tool has the badge for new tools. It loses the badge once it has been opened on this phone. */
const isNew = (tool: ToolEntry) =>
  [...newTool, JJJS, AIMP, KAOSHI].includes(tool) &&
  (GlobalData.localData as Record<string, unknown>)[tool.isFirstOpenKey] === true;

/** A tool. While the user edits the tools, `change` marks what a press would do to it. */
export const ToolTile = ({tool, change}: {tool: ToolEntry; change?: 'add' | 'delete'}) => {
  const mark = change ? Images[`ic_global_${change}`] : isNew(tool) ? Images.icon_new : null;
  return (
    <View style={styles.tile}>
      <View style={styles.iconBox}>
        <Image source={Images[tool.icon]} style={styles.icon} />
      </View>
      <Text style={styles.name} numberOfLines={1}>
        {tool.toolName}
      </Text>
      {mark ? <Image source={mark} style={styles.mark} /> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  // `maxWidth` keeps the mark near its icon in a wide window.
  tile: {width: '100%', maxWidth: 80, height: TILE_HEIGHT, paddingTop: 5, alignSelf: 'center', alignItems: 'center'},
  iconBox: {height: 25, justifyContent: 'center'},
  icon: {width: 25, height: 25, resizeMode: 'contain'},
  name: {marginTop: 9, fontSize: 12, color: Colors.black_323232},
  mark: {position: 'absolute', top: 0, right: 7},
});
