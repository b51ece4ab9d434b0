/*
 * Draws one link as a card with its name and a chevron. On a press, the address for the user's
 * language goes through hocProcessUrl and then to the openUrl function of the list around it,
 * which decides how to open it.
 */
import { StyleSheet } from 'react-native';
import type { TrainingTabLink } from '../../common/records';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { localized } from '../core/translation';
import { Button } from '../ui/Button';
import { Ionicon } from '../ui/Ionicon';
import { Text } from '../ui/Text';
import { type StartTrainingTools, withStartTrainingHoc } from './withStartTrainingHoc';

type Props = StartTrainingTools & {
  data: TrainingTabLink;
  /**
   * Gets the processed address, not the stored one, together with the link's own externalLink
   * setting.
   */
  openUrl: (address: string, externalLink?: boolean) => unknown;
};

const UrlRow = ({ data, openUrl, hocProcessUrl }: Props) => {
  // The address is worked out at the press and not while rendering, so it reflects the props of
  // the latest render.
  const open = () => {
    const address = hocProcessUrl(localized(data.i18nUrl));
    // An empty result means there is nothing to open, and the press has no effect.
    if (address) openUrl(address, data.externalLink);
  };
  return (
    <Button color={card} style={styles.card} onPress={open}>
      <Text style={styles.name}>{localized(data.i18nName)}</Text>
      <Ionicon name="chevron-forward" style={styles.chevron} />
    </Button>
  );
};

const { PADDING, BORDER_RADIUS } = SharedConstants;
const card = { colorCode: '#ffffff', colorCode2: '#dddddd' };
/**
 * The name takes the free width, so a long one wraps instead of pushing the chevron out of the
 * card.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: PADDING,
    marginBottom: 8,
    paddingVertical: PADDING,
    paddingLeft: PADDING,
    paddingRight: 10,
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
  },
  name: { flex: 1, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16 },
  chevron: { color: colors.fontColorOpac, fontSize: 26 },
});

/**
 * hocProcessUrl comes from this wrapper; the list has to pass data and openUrl.
 */
export const UrlListElement = withStartTrainingHoc(UrlRow);
