import { render } from '@testing-library/react';
import type { TeamData } from '../../../common/records';
import { isConnectionFailure } from '../../backend/noConnection';
import type { ScreenProps } from '../../navigation/routes';
import { Published } from '../../state/Published';
import { TeamContext, type TeamContextValue } from '../../state/TeamContext';
import { UserContext, type UserContextValue } from '../../state/UserContext';
import { createDefaultUser } from '../../state/user/defaultUser';
import { type NewPostProps, withNewPostHoc } from './withNewPostHoc';

test('who sends on a connection that has died learns so, and sends once with the next try', async () => {
  let sheet = {} as NewPostProps;
  const Sheet = withNewPostHoc((props) => {
    sheet = props;
    return null;
  });
  const answers: ((isSent: boolean) => void)[] = [];
  const user = { state: { user: createDefaultUser(0) }, getColor: () => ({}) } as unknown as UserContextValue;
  const team = {
    sendChatMessage: () => new Promise((answer) => answers.push(answer)),
  } as unknown as TeamContextValue;
  render(
    <UserContext value={new Published(user)}>
      <TeamContext value={new Published(team)}>
        <Sheet {...({} as ScreenProps<'NewPost'>)} />
      </TeamContext>
    </UserContext>,
  );
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await sheet.hocOnChangeText('Lake at six?');

  jest.useFakeTimers();
  const failure = sheet.hocSendPost({} as TeamData).catch((error) => error);
  await jest.advanceTimersByTimeAsync(31_000);
  expect(isConnectionFailure(await failure)).toBe(true);
  expect(sheet.hocState).toEqual({ textInput: 'Lake at six?', sendButtonDisabled: false });

  answers[0](true);
  await sheet.hocSendPost({} as TeamData);
  expect([answers.length, sheet.hocState.textInput]).toEqual([1, '']);
  jest.useRealTimers();
});
