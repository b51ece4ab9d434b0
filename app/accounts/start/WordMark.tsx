import { PlatformConstants } from '../../core/PlatformConstants';
import { Text } from '../../ui/Text';

/** The product's name within a sentence */
export const WordMark = () => (
  <Text>
    pul<Text style={{ fontFamily: PlatformConstants.FONT_TITLE }}>saro</Text>
  </Text>
);
