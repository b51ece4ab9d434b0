/*
 * Follows the way from the signature tile to the list behind it, for the case that the user state
 * holds no signature templates yet.
 */
import { render, screen } from '@testing-library/react';
import type { OwnWorkoutLink } from '../../../common/records';
import { setLocale } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { Published } from '../../state/Published';
import { UserContext, type UserContextValue } from '../../state/UserContext';
import { tileKind } from '../tileKinds';
import { TemplateWorkouts } from './TemplateWorkouts';

beforeAll(() => setLocale('en-US'));

test('signature workouts are there although the training tab had no network when it opened', async () => {
  // The fake `navigate` copies the tile's parameters into this object, and the screen reads them
  // from its navigation state. Tile and screen therefore have to agree on their names.
  const params = {};
  const navigation = { navigate: (_name: string, given: object) => Object.assign(params, given) };
  const tile = { key: 'SIGNATURE_WORKOUTS', userId: 'coach' };
  tileKind(tile.key)?.open({ navigation } as never, { image: undefined, title: '' }, tile);

  // Only this owner has workouts, so the name appears only if the tile's `userId` reaches
  // `fetchMovementSnacks`.
  const workouts = { coach: [{ id: 'hop', name: 'Hop' } as OwnWorkoutLink] };
  const user = {
    getColor: () => ({}),
    getSignatureWorkoutsTemplate: () => [],
    getWorkoutTemplates: async () => [],
    fetchMovementSnacks: async (owner: 'coach') => workouts[owner],
  } as unknown as UserContextValue;
  const props = { navigation: { state: { params } }, screenProps: {} } as unknown as ScreenProps<'TemplateWorkouts'>;
  render(
    <UserContext value={new Published(user)}>
      <TemplateWorkouts {...props} />
    </UserContext>,
  );
  // The list is filled after the first render, so this waits for the name and fails if it doesn't
  // come.
  await screen.findByText('Hop');
});
