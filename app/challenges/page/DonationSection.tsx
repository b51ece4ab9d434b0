/*
 * Draws a card with the donations of a challenge: the member's own share if configured, the total,
 * and the goal if there is one. `donations` works out the amounts from the challenge and the page
 * state and returns them as finished text, so this code only chooses titles and blocks.
 */
import { StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { localized, translate } from '../../core/translation';
import { accentText } from '../../ui/accentText';
import { Text } from '../../ui/Text';
import type { ChallengePageState } from './ChallengePage';
import { cardStyle } from './cardStyle';
import { Separator } from './DashedLine';
import { donations } from './donations';

/** What the challenge has raised so far */
export function DonationComponent(page: ChallengePageState) {
  const { competitionData, primaryColor } = page;
  const { conversionFactor, donationConfiguration } = competitionData?.viewOptions ?? {};
  // A conversion factor that is missing or 0 hides the card, as there is then nothing to convert
  // into donations.
  if (!competitionData || !conversionFactor) return null;
  const { own, total, goal } = donations(competitionData, page);
  // Without a configuration the own share is left out, and the titles fall back to the general
  // translations.
  const { texts, showOwnContribution } = donationConfiguration ?? {};
  const color = accentText(primaryColor);
  // The total is the one fixed block. The own share brings a separator below itself and the goal
  // one above itself, so a line stands only between two blocks and never at the edge of the card.
  return (
    <View style={[cardStyle, styles.card]}>
      {showOwnContribution && (
        <>
          <Amount
            title={localized(texts?.yourContribution) || translate('CHALLENGE_DONATION_OWN_CONTRIBUTION')}
            amount={own}
            color={color}
          />
          <Separator />
        </>
      )}
      <Amount
        title={localized(texts?.totalContribution) || translate('CHALLENGE_CURRENT_DONATIONS')}
        amount={total}
        color={color}
      />
      {goal !== '' && (
        <>
          <Separator />
          <Amount
            title={localized(texts?.goalText) || translate('CHALLENGE_DONATION_GOAL')}
            amount={goal}
            color={color}
          />
        </>
      )}
    </View>
  );
}

/**
 * The colour comes from outside because it depends on the challenge; it is placed after the fixed
 * style so that it takes effect.
 */
const Amount = ({ title, amount, color }: { title: string; amount: string; color: string }) => (
  <View style={styles.block}>
    <Text style={styles.title}>{title}</Text>
    <Text style={[styles.amount, { color }]}>{amount}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  block: { alignItems: 'center', gap: 4 },
  title: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
  amount: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 26, lineHeight: 34 },
});
