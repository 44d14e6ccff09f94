import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { enterScreen, leaveScreen } from '../../core/navigation/screens';
import { makeScreenProps } from '../../core/navigation/testing';
import { MemberService } from '../../member/MemberService';
import { MiscsOtherViewModel } from '../contactForms';
import { ContactForm } from './ContactForm';

it('closes once it was sent, and no page that has come over it meanwhile', async () => {
  const viewModel = new MiscsOtherViewModel();
  viewModel.values = { email: 'anna@example.com', details: 'Hello' };
  let arrive = () => {};
  const sending = new Promise<null>((resolve) => {
    arrive = () => resolve(null);
  });
  jest.spyOn(MemberService, 'sendToContactUs').mockReturnValueOnce(sending);
  const props = makeScreenProps('ContactForm', { viewModel });
  render(<ContactForm {...props} />);
  act(() => enterScreen(props.route.key));
  fireEvent.press(screen.getByRole('button', { name: 'Send' }));

  act(() => leaveScreen(props.route.key)); // A tapped notification opens its page.
  await act(async () => arrive());
  expect(props.actions).toEqual([]);
  await act(async () => enterScreen(props.route.key));
  expect(props.actions).toEqual([{ type: 'GO_BACK' }]);
});
