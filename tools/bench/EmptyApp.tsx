import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { initializeApp } from 'firebase/app';
import { getAuth } from 'firebase/auth';
import { getDatabase } from 'firebase/database';
import { getFunctions } from 'firebase/functions';
import { getStorage } from 'firebase/storage';
import { Text } from 'react-native';
import { Svg } from 'react-native-svg';

const Stack = createStackNavigator();
const Tabs = createBottomTabNavigator();

const project = initializeApp({ apiKey: 'none', projectId: 'demo-empty', storageBucket: 'demo-empty.appspot.com' });
const services = [getAuth, getDatabase, getFunctions, getStorage].map((get) => get(project));

const Screen = () => (
  <>
    <Svg />
    <Text>Nothing with {services.length} services</Text>
  </>
);

const Screens = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Screen" component={Screen} />
  </Stack.Navigator>
);

declare global {
  /** Code of the app that needs a browser to be measured, but no screen. It is only fetched when it is called. */
  var costOfFixes: (count: number) => Promise<{ first: number; last: number }>;
  var costOfScores: (kind: 'scores' | 'plain') => Promise<number>;
}
globalThis.costOfFixes = async (count) => (await import('../../app/activities/gps/marathon')).costOfFixes(count);
globalThis.costOfScores = async (kind) => (await import('./scoring')).costOfScores(kind);

/** What an app of the same libraries costs before it does anything: the bench compares ours with it. */
export const EmptyApp = () => (
  <NavigationContainer>
    <Tabs.Navigator screenOptions={{ headerShown: false }}>
      <Tabs.Screen name="Screens" component={Screens} />
    </Tabs.Navigator>
  </NavigationContainer>
);
