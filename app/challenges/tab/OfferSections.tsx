/*
 * Renders the offers as sections that two screens share: the created challenges, the featured
 * ones, and the buttons to make or enter one. The sections hold no state and read nothing
 * themselves; records come in as props, and presses go out through callbacks or the navigation.
 * The two lists render nothing when their record is empty, so callers can place them without a
 * check.
 */
import { Image, StyleSheet, View } from 'react-native';
import { CHALLENGE_PREFIX } from '../../../common/codes';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { accentText } from '../../ui/accentText';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { Section } from '../../ui/SectionsScreen';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';
import type { Offers } from './offers';

type CreatedProps = { competitions: Offers['createdCompetitions']; copyCode: (code: string) => unknown };

/** The challenges that the member made, with the codes that let others in */
export function CreatedCompetitions({ competitions, copyCode }: CreatedProps) {
  const created = Object.entries(competitions);
  if (!created.length) return null;
  return (
    <Section title={translate('CREATED_COMPETITIONS_HEADLINE')} text={translate('CREATED_COMPETITIONS_TEXT')}>
      {created.map(([id, { name, shortIdentifier }]) => {
        // The prefix is added here, not taken from the record. The same joined string is shown and
        // handed to `copyCode`, so what a member reads out matches what is copied.
        const code = CHALLENGE_PREFIX + shortIdentifier;
        // Takes the name's `default` text, where `FeaturedCompetitions` goes through `localized`.
        return (
          <Button key={id} color={surface} style={[styles.card, styles.created]} onPress={() => copyCode(code)}>
            <View style={styles.texts}>
              <Text style={styles.name}>{name.default}</Text>
              <Text style={styles.small}>
                {translate('SHORTIDENTIFIER')}
                <Text style={styles.code}>{code}</Text>
              </Text>
            </View>
            <AwesomeIcon name="copy" style={styles.icon} />
          </Button>
        );
      })}
    </Section>
  );
}

type FeaturedProps = {
  competitions: Offers['featuredCompetitions'];
  color: ColorPair;
  goToSignUp: (competitionId: string) => unknown;
};

/** The challenges that are open to everybody */
export function FeaturedCompetitions({ competitions, color, goToSignUp }: FeaturedProps) {
  const featured = Object.entries(competitions);
  if (!featured.length) return null;
  // Picture and description are left out when absent. A missing team count reads as 0 and takes
  // the same text as 2 would; 1 alone takes the singular. These texts get the count as `number`,
  // whereas those in `ChangeCompetition` get it as `count`, so swapping the keys means changing
  // the parameter too.
  return (
    <Section title={translate('FEATURED_CHALLENGES_HEADLINE')} text={translate('FEATURED_CHALLENGES_SUBLINE')}>
      {featured.map(([id, { presentationImage, name, description, teamCount = 0 }]) => (
        <Button key={id} color={surface} style={styles.card} onPress={() => goToSignUp(id)}>
          {presentationImage && <Image source={{ uri: presentationImage }} resizeMode="cover" style={styles.picture} />}
          <View style={styles.featured}>
            <Text style={styles.name}>{localized(name)}</Text>
            {description && <Text style={styles.description}>{localized(description)}</Text>}
            <View style={styles.foot}>
              <Ionicon name="people" style={styles.icon} />
              <Text style={[styles.small, styles.texts]}>
                {translate(teamCount === 1 ? 'FEATURED_CHALLENGES_ONE_TEAM' : 'FEATURED_CHALLENGES_TEAMCOUNT', {
                  number: teamCount,
                })}
              </Text>
              <Text style={[styles.join, { color: accentText(color.colorCode) }]}>
                {translate('FEATURED_CHALLENGES_CTA')}
              </Text>
            </View>
          </View>
        </Button>
      ))}
    </Section>
  );
}

/**
 * Asks only for `navigate`, so screens with differently typed navigation can pass theirs.
 */
type OwnProps = { color: ColorPair; navigation: Pick<ScreenNavigation, 'navigate'> };

/** Lets members make a challenge, or enter one of which they have the code. */
export const OwnChallenges = ({ color, navigation }: OwnProps) => (
  <Section title={translate('FEATURED_CHALLENGES_OWN_CHALLENGE')} text={translate('FEATURED_CHALLENGES_OWN_TEXT')}>
    <TextButton
      text={translate('FEATURED_CHALLENGES_OWN_CTA')}
      color={color}
      onPress={() => navigation.navigate('SelectCompetitionCreation')}
    />
    <TextButton
      text={translate('FEATURED_CHALLENGES_JOIN_USER_CTA')}
      color={color}
      onPress={() => navigation.navigate('JoinCompetition')}
    />
  </Section>
);

/**
 * Read only when a section renders, after the module has run through, so it may stand beneath the
 * components.
 */
const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const { PADDING, BORDER_RADIUS } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
/**
 * `card` has no padding of its own, so a picture reaches the edges and `overflow` clips it to the
 * round corners; `created` and `featured` add the padding inside. The picture's height follows
 * from its width, even before it has loaded: 320 wide gives 180 high. `texts` takes the free
 * width, which pushes the copy icon or the call to join to the far side.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: BORDER_RADIUS, boxShadow: '0 1px 4px rgba(0,0,0,0.12)' },
  created: { flexDirection: 'row', alignItems: 'center', gap: PADDING, padding: PADDING },
  texts: { flex: 1 },
  name: { fontFamily: FONT_TITLE, fontSize: 16, lineHeight: 23 },
  small: { color: colors.fontColorOpac, fontSize: 13, lineHeight: 20 },
  code: { color: colors.fontColor, fontFamily: FONT_TITLE, letterSpacing: 1 },
  picture: { width: '100%', aspectRatio: 16 / 9 },
  featured: { gap: 6, padding: PADDING },
  description: { fontSize: 14, lineHeight: 21 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  icon: { color: colors.fontColorOpac, fontSize: 18 },
  join: { fontFamily: FONT_TITLE, fontSize: 15 },
});
