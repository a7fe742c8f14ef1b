import type {ListRequest} from '../../tessara/CommonListView';
import {getRiskLevelList, type RiskLevel} from './clients';
import {getModelList} from './lifeCurve';
import type {Callback} from './requestTypes';

test('whoever asks for other rows than a list draws hears of it from the compiler', () => {
  const ask = jest.fn<void, [ListRequest<RiskLevel>]>();
  ask((_page, _size, done) => getRiskLevelList(done));
  // @ts-expect-error: other rows
  ask((_page, _size, done) => getModelList(done));

  const tell = jest.fn<void, [Callback<string>]>();
  tell((isSucc, data) => isSucc && data.trim());
  // @ts-expect-error: other data
  tell((_isSucc: boolean, data: number) => data);
});
