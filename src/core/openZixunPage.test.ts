import AsyncStorage from '@react-native-async-storage/async-storage';
import {GlobalData} from './GlobalData';
import {pickFirstKyc, rememberKycReader} from './openZixunPage';
import {USER_FIRST_KYC} from './StorageUtils';

const open = async (isKyc: boolean) => {
  const navigate = jest.fn();
  await pickFirstKyc(navigate, '680200001', 'https://pictures.example.com/a.png', isKyc);
  const [page, {isFirst, kyc}] = navigate.mock.calls[0];
  return {page, isFirst, kyc};
};

test.each([
  ['nothing', null, true, true],
  ['nothing, and the article asks nothing', null, false, false],
  ['somebody else', '["1002"]', true, true],
  ['this user', '["1002","1001"]', true, false],
  ['half a list', '["1001', true, true],
  ['something else', '"1001"', true, true],
])('with %s stored', async (_, stored, isKyc, isFirst) => {
  GlobalData.userInfo = {userId: '1001', userName: ''};
  await AsyncStorage.clear();
  if (stored) {
    await AsyncStorage.setItem(USER_FIRST_KYC, stored);
  }
  expect(await open(isKyc)).toEqual({page: 'ZixunPage', isFirst, kyc: isKyc ? 1 : 0});
  await rememberKycReader();
  expect(await open(isKyc)).toMatchObject({isFirst: false});
});
