/*
 * Sends one post twice through the rendered form, with the team's send function mocked. The first
 * attempt is rejected for want of a connection, and the text must still stand in the box
 * afterwards. The second attempt stays pending, and closing the form meanwhile must lead straight
 * back.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { noConnection } from '../../backend/noConnection';
import { setLocale } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { Published } from '../../state/Published';
import { TeamContext, type TeamContextValue } from '../../state/TeamContext';
import { UserContext, type UserContextValue } from '../../state/UserContext';
import { createDefaultUser } from '../../state/user/defaultUser';
import { SystemAlert } from '../../ui/SystemAlert';
import { NewPost } from './NewPost';

beforeAll(() => setLocale('en-US'));

test('a long post that could not be sent stays, and once it is on its way again nobody is asked whether to leave it', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const sendChatMessage = jest.fn().mockRejectedValueOnce(noConnection());
  const user = { state: { user: createDefaultUser(0) }, getColor: () => ({}) } as unknown as UserContextValue;
  // Resolves when the form calls goBack, so awaiting it at the end is the last check. If a
  // question came up instead, the mocked alert would answer nothing and the test would run into
  // its timeout.
  const left = new Promise<void>((goBack) => {
    const navigation = { goBack, state: { params: { teamData: { name: 'Owls' } } } };
    render(
      <UserContext value={new Published(user)}>
        <TeamContext value={new Published({ sendChatMessage } as unknown as TeamContextValue)}>
          <NewPost {...({ navigation } as unknown as ScreenProps<'NewPost'>)} />
        </TeamContext>
      </UserContext>,
    );
  });
  // 13 characters ten times over make 130, the last of them a blank that must survive as well.
  const text = 'Lake at six? '.repeat(10);
  const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));
  fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });
  const told = jest.spyOn(SystemAlert, 'alert').mockImplementation();
  await press('Send');
  await waitFor(() => expect(told.mock.lastCall?.[0]).toBe('No connection'));
  expect(screen.getByRole<HTMLTextAreaElement>('textbox').value).toBe(text);

  // This promise does not settle, so the post is still on its way when Close is pressed.
  sendChatMessage.mockReturnValue(new Promise(() => {}));
  await press('Send');
  await press('Close');
  await left;
});
