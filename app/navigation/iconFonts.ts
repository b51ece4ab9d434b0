import FontAwesome from '@expo/vector-icons/FontAwesome';
import Ionicons from '@expo/vector-icons/Ionicons';

/** Browsers fetch them with the first icon, which is too late once the network has ended. */
export const iconFonts = { ...Ionicons.font, ...FontAwesome.font };
