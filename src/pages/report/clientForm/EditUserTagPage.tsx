import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {RightViewTextButton} from '../../../commonView/bars/HeaderRightView';
import {type AssetClient, assetClient} from '../../../core/api/clients';
import {partOf} from '../../../core/api/shapes';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {deepCompare} from '../../../core/texts/json';
import {AreaPickerDialog} from '../../../tessara/AreaPickerDialog';
import type {Change} from './AssetClientForm';
import {ClientTagOptions} from './clientFields';
import {FormRow, FormSection, FormValue} from './formRows';
import {OptionPickDialog} from './OptionPickDialog';

type Tags = Pick<AssetClient, 'industry' | 'annual_income' | 'family_state' | 'work_position' | 'location'>;

const ROWS = [
  {title: '所属行业', key: 'industry'},
  {title: '年度收入', key: 'annual_income'},
  {title: '家庭状态', key: 'family_state'},
  {title: '工作性质', key: 'work_position'},
] as const;

type Params = {
  client: Partial<AssetClient>;
  /** Saves each change. It is missing for a new client: then `callback` gets all tags at the end. */
  save: Change<Tags>;
  callback: (tags: Tags) => void;
};

/** A client's tags, such as their line of work. Those of a new client are handed back when "保存" is pressed. */
export class EditUserTagPage extends BasePage<{tags: Tags}, Params> {
  override pageTitle = '编辑标签';
  override asksOnWayBack = false;

  private before = tagsOf(partOf(assetClient)(this.getParam('client')));
  override state = {tags: this.before};

  private save = this.getParam('save');
  private options = createRef<OptionPickDialog>();
  private areas = createRef<AreaPickerDialog>();

  override hasUnsaved() {
    return !this.save && !deepCompare(this.state.tags, this.before);
  }

  private choose(change: Tags) {
    const take = () => this.setState(({tags}) => ({tags: {...tags, ...change}}));
    if (this.save) {
      this.save(change, this, take);
    } else {
      take();
    }
  }

  private finish = () => {
    this.callback(this.state.tags);
    this.closePage();
  };

  override renderRightView() {
    return this.save ? null : <RightViewTextButton buttonText="保存" onButtonPress={this.finish} />;
  }

  private chooseArea = () => {
    const [province = '北京', city = '北京'] = this.state.tags.location?.split(' ') ?? [];
    this.areas.current?.show(province, city, (...area) => this.choose({location: area.join(' ')}), '所在地区');
  };

  override renderPage() {
    const {tags} = this.state;
    return (
      <View style={styles.page}>
        <FormSection>
          {ROWS.map(({title, key}) => (
            <FormRow
              key={key}
              title={title}
              onPress={() =>
                this.options.current?.showDialog(title, ClientTagOptions[key], (option) => this.choose({[key]: option}))
              }
            >
              <FormValue text={tags[key]} placeholder="请选择" />
            </FormRow>
          ))}
          <FormRow title="所在地区" onPress={this.chooseArea}>
            <FormValue text={tags.location} placeholder="请选择" />
          </FormRow>
        </FormSection>
      </View>
    );
  }

  override renderPageDialog() {
    return (
      <>
        <OptionPickDialog ref={this.options} useModal />
        <AreaPickerDialog ref={this.areas} useModal />
      </>
    );
  }
}

const tagsOf = ({industry, annual_income, family_state, work_position, location}: Tags = {}): Tags => ({
  industry,
  annual_income,
  family_state,
  work_position,
  location,
});

const styles = StyleSheet.create({page: {flex: 1, paddingTop: 10, backgroundColor: Colors.gray_F5F5F7}});
