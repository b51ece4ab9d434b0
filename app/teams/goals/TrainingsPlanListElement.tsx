/*
 * Draws one kind of goal as a list row with its picture, texts and an arrow. It has no press
 * handler, so whatever contains the row has to handle the choice.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { Ionicon } from '../../ui/Ionicon';
import { Text } from '../../ui/Text';
import type { TeamGoalPlan } from './TeamGoalPlans';

/**
 * The plan holds translation keys, which are resolved here on each render. A plan without a
 * difficulty gets no line for it, and the remaining texts move together.
 */
export const TrainingsPlanListElement = ({ trainingsPlan }: { trainingsPlan: TeamGoalPlan }) => (
  <View style={styles.row}>
    <Image source={trainingsPlan.picture} resizeMode="cover" style={styles.picture} />
    <View style={styles.texts}>
      {trainingsPlan.difficulty && <Text style={styles.difficulty}>{translate(trainingsPlan.difficulty)}</Text>}
      <Text style={styles.name}>{translate(trainingsPlan.name)}</Text>
      <Text style={styles.description} numberOfLines={3}>
        {translate(trainingsPlan.description)}
      </Text>
    </View>
    <Ionicon name="chevron-forward" style={styles.arrow} />
  </View>
);

const { PADDING } = SharedConstants;
/**
 * The fixed height fits the picture and the fullest text: 15 for the difficulty, 20 for the name,
 * 3 × 17 for the description and two gaps of 2 make 90 of 120. Allowing more lines of description
 * means checking this sum again.
 */
const styles = StyleSheet.create({
  row: {
    height: 120,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  picture: { width: 120, height: 120 },
  texts: { flex: 1, gap: 2, paddingLeft: PADDING },
  difficulty: { color: '#ff3b30', fontSize: 11, lineHeight: 15 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 15, lineHeight: 20 },
  description: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 17 },
  arrow: { paddingHorizontal: PADDING / 2, color: colors.tabInactive, fontSize: 20 },
});
