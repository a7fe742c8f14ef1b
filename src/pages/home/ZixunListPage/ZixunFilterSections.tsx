import {Component} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import type {ZixunFilterGroup, ZixunTag} from '../../../core/GlobalData';
import {Text} from '../../../tessara/Text';
import {named, pressChild} from './newsFilter';
import {ZixunFilterSection} from './ZixunFilterSection';

/** After a tap on a section's name, the pane is scrolled this far past the top of the section. */
const BELOW = 5;

type Props = {group: ZixunFilterGroup; onChange: () => void};

/** The tags of a group on the left, with their sub-tags on the right. Each side follows the other. */
export class ZixunFilterSections extends Component<Props, {section: number}> {
  override state = {section: 0};

  private pane: ScrollView | null = null;
  private tops: number[] = [];
  private height = 0;
  private contentHeight = 0;
  private offset = 0;
  /**
   * Where the pane is scrolling to after a tap on a name. That name stays highlighted until the pane is there, or the user drags
   * it.
   */
  private target?: number;
  private arrival?: ReturnType<typeof setTimeout>;

  override componentWillUnmount() {
    clearTimeout(this.arrival);
  }

  private jumpTo(section: number) {
    if (section === this.state.section) {
      return;
    }
    const top = this.tops[section] ?? 0;
    const target = Math.min(top > 0 ? top + BELOW : 0, Math.max(0, this.contentHeight - this.height));
    clearTimeout(this.arrival);
    this.target = target === this.offset ? undefined : target;
    this.setState({section});
    this.pane?.scrollTo({y: target, animated: true});
  }

  private follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    this.offset = nativeEvent.contentOffset.y;
    if (this.target === undefined) {
      const section = Math.max(0, this.tops.filter((top) => top <= this.offset).length - 1);
      if (section !== this.state.section) {
        this.setState({section});
      }
    } else if (Math.abs(this.offset - this.target) < 10) {
      clearTimeout(this.arrival);
      this.arrival = setTimeout(() => {
        this.target = undefined;
      }, 100);
    }
  };

  private press = (tag: ZixunTag, child: ZixunTag) => {
    pressChild(tag, child);
    this.props.onChange();
  };

  override render() {
    const tags = named(this.props.group.tag);
    return (
      <View style={styles.row}>
        <ScrollView style={styles.names} showsVerticalScrollIndicator={false} accessibilityRole="tablist">
          {tags.map((tag, index) => {
            const isCurrent = index === this.state.section;
            return (
              <Pressable
                key={index}
                style={[styles.name, isCurrent && styles.current]}
                onPress={() => this.jumpTo(index)}
                accessibilityRole="tab"
                aria-selected={isCurrent}
              >
                <Text style={[styles.nameText, isCurrent && styles.currentText]} numberOfLines={2}>
                  {tag.name}
                </Text>
                {named(tag.children_tag).some(({checked}) => checked) ? <View style={styles.dot} /> : null}
              </Pressable>
            );
          })}
        </ScrollView>
        <ScrollView
          ref={(pane) => {
            this.pane = pane;
          }}
          style={styles.pane}
          contentContainerStyle={styles.content}
          scrollEventThrottle={10}
          onScroll={this.follow}
          onScrollBeginDrag={() => {
            this.target = undefined;
          }}
          onLayout={({nativeEvent}) => {
            this.height = nativeEvent.layout.height;
          }}
          onContentSizeChange={(_width, height) => {
            this.contentHeight = height;
          }}
        >
          {tags.map((tag, index) => (
            <ZixunFilterSection
              key={index}
              tag={tag}
              onPress={(child) => this.press(tag, child)}
              onLayout={({nativeEvent}) => {
                this.tops[index] = nativeEvent.layout.y;
              }}
            />
          ))}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {flex: 1, flexDirection: 'row'},
  names: {flexGrow: 0, width: 100, backgroundColor: '#F5F6F8'},
  name: {height: 48, paddingHorizontal: 12, justifyContent: 'center'},
  current: {backgroundColor: '#ffffff'},
  nameText: {fontSize: 14, color: '#333849'},
  currentText: {color: '#1379ff'},
  dot: {position: 'absolute', top: 10, right: 8, width: 6, height: 6, borderRadius: 3, backgroundColor: '#1379ff'},
  pane: {flex: 1},
  content: {paddingBottom: 16},
});
