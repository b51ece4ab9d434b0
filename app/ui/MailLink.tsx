import { SharedConstants } from '../core/SharedConstants';
import { links } from '../platform/links';
import { accentText } from './accentText';
import { Text } from './Text';

type Props = { mailAdress: string };

/** Opens the mail app with a message to the address. */
export const MailLink = ({ mailAdress }: Props) => (
  <Text
    role="link"
    style={{ color: accentText(SharedConstants.COLOR[0].colorCode) }}
    onPress={() => links.open(`mailto:${mailAdress}`)}
  >
    {mailAdress}
  </Text>
);
