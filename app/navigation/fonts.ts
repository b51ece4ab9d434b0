import FontAwesome from '@expo/vector-icons/FontAwesome';
import Ionicons from '@expo/vector-icons/Ionicons';
import { OpenSans_400Regular } from '@expo-google-fonts/open-sans/400Regular';
import { OpenSans_700Bold } from '@expo-google-fonts/open-sans/700Bold';
import { Ubuntu_400Regular } from '@expo-google-fonts/ubuntu/400Regular';
import { Ubuntu_700Bold } from '@expo-google-fonts/ubuntu/700Bold';
import { APP_NAMES, env } from '../core/env';

const general = { 'OpenSans-Regular': OpenSans_400Regular, 'Ubuntu-Bold': Ubuntu_700Bold };
const corporate = { 'Halvero-Regular': Ubuntu_400Regular, 'Halvero-Bold': OpenSans_700Bold };

/** The edition's text and title fonts, under the names that `PlatformConstants` gives them. */
export const fonts = env.name === APP_NAMES.HALVERO ? corporate : general;

/** Browsers fetch them with the first icon, which is too late once the network has ended. */
export const iconFonts = () => ({ ...Ionicons.font, ...FontAwesome.font });
