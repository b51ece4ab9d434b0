import { render, screen } from '@testing-library/react';
import { Component } from 'react';
import { Text } from 'react-native';
import { Published } from './Published';
import { UserContext, type UserContextValue, useUser, withUseUser } from './UserContext';
import { createDefaultUser } from './user/defaultUser';

const user = createDefaultUser(0);
const newState = () =>
  new Published<UserContextValue>({ state: { user, workouts: {} }, emailVerified: false } as UserContextValue);

let drawn = 0;
class Name extends Component<{ userState: { name: string; color: string }; greeting: string }> {
  render() {
    drawn++;
    return <Text>{`${this.props.greeting} ${this.props.userState.name}`}</Text>;
  }
}
const NameOfUser = withUseUser(Name, ({ state }) => ({
  name: state.user.name,
  color: state.user.settings.color.colorCode,
}));

const Lost = () => <Text>{useUser().state.user.name}</Text>;

test('a screen is drawn again for what it shows and nothing else, and before whoever waited goes on', async () => {
  const state = newState();
  const rename = async (name: string) => state.set({ state: { ...state.get().state, user: { ...user, name } } });
  render(
    <UserContext value={state}>
      <NameOfUser greeting="Hello" />
    </UserContext>,
  );
  // As in the app, where nothing but the change itself makes React draw.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await rename('Ann');
  screen.getByText('Hello Ann');
  expect(drawn).toBe(2);

  state.set({ state: { ...state.get().state, workouts: { one: {} as never } } });
  state.set({ emailVerified: true });
  await rename('Ann');
  expect(drawn).toBe(2);
});

test('outside of its provider the state says what is missing', () => {
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => render(<Lost />)).toThrow('useUser must be used inside a UserProvider');
});
