import { SharedConstants } from '../core/SharedConstants';
import { links } from '../platform/links';
import { accentText } from './accentText';
import { TextLink } from './TextLink';

type Props = { mailAdress: string };

/** Opens the mail app with a message to the address. */
export const MailLink = ({ mailAdress }: Props) => (
  <TextLink
    text={mailAdress}
    color={accentText(SharedConstants.COLOR[0].colorCode)}
    isUnderlined={false}
    onPress={() => links.open(`mailto:${mailAdress}`)}
  />
);
