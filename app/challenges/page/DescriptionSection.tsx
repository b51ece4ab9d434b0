/*
 * Shows the challenge's description under a heading if its view options ask for it, and nothing
 * while no challenge is loaded. Only the option is checked, so an empty description still gets its
 * heading.
 */
import { StyleSheet, View } from 'react-native';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { Text } from '../../ui/Text';
import type { ChallengePageState } from './ChallengePage';
import { SectionTitle } from './SectionTitle';

export const DescriptionSection = ({ competitionData }: Pick<ChallengePageState, 'competitionData'>) =>
  competitionData?.viewOptions?.showDescription ? (
    <View style={styles.section}>
      <SectionTitle>{translate('CHALLENGE_OVERVIEW_DESCRIPTION')}</SectionTitle>
      <Text style={styles.text}>{competitionData.description}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  section: { gap: 8, paddingHorizontal: SharedConstants.PADDING },
  text: { fontSize: 14, lineHeight: 21 },
});
