import { OpenSans_400Regular } from '@expo-google-fonts/open-sans/400Regular';
import { OpenSans_700Bold } from '@expo-google-fonts/open-sans/700Bold';
import { Ubuntu_400Regular } from '@expo-google-fonts/ubuntu/400Regular';
import { Ubuntu_700Bold } from '@expo-google-fonts/ubuntu/700Bold';
import { APP_NAMES, env } from '../core/env';

const general = { 'OpenSans-Regular': OpenSans_400Regular, 'Ubuntu-Bold': Ubuntu_700Bold };
const corporate = { 'Halvero-Regular': Ubuntu_400Regular, 'Halvero-Bold': OpenSans_700Bold };

/** The edition's text and title fonts, under the names that `PlatformConstants` gives them. */
export const fonts = env.name === APP_NAMES.HALVERO ? corporate : general;
