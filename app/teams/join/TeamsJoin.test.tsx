/*
 * Runs the join screen on a member's phone against a test backend, with a captain's phone beside
 * it. The same code is entered twice, before and after the captain removes the member.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { startTestBackend } from '../../../local/testing';
import { setLocale } from '../../core/translation';
import { openApp } from '../../state/testPhone';
import { TeamsJoin } from './TeamsJoin';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  // The test finds its elements by their English texts.
  await setLocale('en-US');
});
afterAll(() => backend.stop());

test('who was removed by mistake comes back at once, before their phone has learnt of it', async () => {
  const [captain, member] = [openApp(backend.newPhone()), openApp(backend.newPhone())];
  await captain.register('Ann');
  await member.register('Ben');
  const teamId = await captain.user.addTeam('', 'Early birds');
  await captain.synchronize();
  await member.user.checkAndAddTeam(teamId, 'Early birds');

  // The screen reads only the params here, so the rest of the navigation is left out.
  const props = { navigation: { state: { params: {} } } } as unknown as ComponentProps<typeof TeamsJoin>;
  render(<TeamsJoin {...props} />, { wrapper: member.wrapper });
  // The updates follow answers from the backend, outside act, and React would otherwise warn about
  // each of them.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  const enterCode = async () => {
    fireEvent.change(screen.getByRole('textbox'), { target: { value: captain.team.data(teamId).shortIdentifier } });
    fireEvent.click(screen.getByRole('button', { name: 'Check code' }));
  };
  await enterCode();
  await screen.findByText('You are already a member of team Early birds');
  fireEvent.click(screen.getByRole('button', { name: 'Ok' }));

  // The member's phone is deliberately not synchronized after this, so it may still count itself
  // in the team.
  await captain.user.leaveTeam(teamId, member.user.getCurrentUser().Id);
  await enterCode();
  await screen.findByText(/^You have successfully joined the team Early birds/);
  await captain.synchronize();
  expect(Object.values(captain.team.members(teamId)).map(({ name }) => name)).toEqual(['Ann', 'Ben']);
});
