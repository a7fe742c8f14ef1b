import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {EditMoBanNamePage} from './EditMoBanNamePage';

const play = playSandbox();

test('if the user leaves before a new name is saved, the template still gets it, and no other screen closes', async () => {
  const [saved] = play.world().managers[0].calculations.filter(({mobanChecked}) => mobanChecked === '1');
  const params = {TemplateName: saved?.templateName, TemplateId: saved?.templateId, callback: jest.fn()};
  const {navigation} = playNavigation();
  render(<EditMoBanNamePage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  fireEvent.changeText(screen.getByPlaceholderText('请输入模版名称'), '养老储备');
  fireEvent.press(screen.getByText('保存'));
  screen.unmount();
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(params.callback).toHaveBeenCalledWith('养老储备');
  expect(navigation.goBack).not.toHaveBeenCalled();
});
