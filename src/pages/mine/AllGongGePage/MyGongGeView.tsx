import {Image, StyleSheet, useWindowDimensions, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import type {ToolEntry} from '../../../core/HomeToolCatalog';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import {DragGrid} from './DragGrid';
import {COLUMNS, TILE_HEIGHT, ToolTile} from './ToolTile';

export const MOST_TOOLS = 9;

const MARGIN = 16;

type Props = {
  tools: ToolEntry[];
  isEditing: boolean;
  onPress: (tool: ToolEntry) => void;
  /** Called when the user begins to drag a tool. */
  onLift: () => void;
  onReorder: (tools: ToolEntry[]) => void;
};

/** The tools that the user has on the home tab, in their order. */
export const MyGongGeView = ({tools, isEditing, ...handlers}: Props) => (
  <View style={styles.block}>
    <Text style={styles.heading}>我的功能</Text>
    <DragGrid
      {...handlers}
      items={tools}
      keyOf={({code}) => code}
      columns={COLUMNS}
      width={(useWindowDimensions().width - 2 * MARGIN) / COLUMNS}
      height={TILE_HEIGHT + 18}
      isEditing={isEditing}
      renderCell={(tool) => <ToolTile tool={tool} change={isEditing ? 'delete' : undefined} />}
    >
      {isEditing && tools.length < MOST_TOOLS ? (
        <Image source={Images.line_lattice_dottedline} style={styles.free} />
      ) : null}
    </DragGrid>
  </View>
);

const styles = StyleSheet.create({
  block: {paddingHorizontal: MARGIN, paddingBottom: 8, backgroundColor: Colors.white},
  heading: {height: 44, lineHeight: 44, fontSize: 16, fontWeight: '500', color: Colors.black_262626},
  free: {width: 48, height: 48, alignSelf: 'center'},
});
