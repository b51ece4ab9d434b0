/*
 * Draws the two pages that offer a way into a team: one behind the member's last team, one for
 * members who have none yet. Both end up in the same pair of buttons, and these do nothing but
 * call the `joinTeam` and `createTeam` they were handed, so navigation stays with the caller. The
 * second page wraps that pair in a list of steps, of which the first is shown as done. Nothing
 * here holds state; what is visible follows from the props alone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ColorPair } from '../../../common/records';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { TeamSvg } from '../../ui/illustrations/TeamSvg';
import { TeamWorkSvg } from '../../ui/illustrations/TeamWorkSvg';
import { ofWidth } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';

/**
 * The pictures take just `colorCode`, while the buttons get the whole pair. What the callbacks
 * return is ignored, so they may be asynchronous, but they have to deal with their own failures.
 */
type Props = { color: ColorPair; joinTeam: () => unknown; createTeam: () => unknown };

/** Follows the member's last team. */
export const AddTeam = (props: Props) => (
  <View style={styles.page}>
    <TeamWorkSvg color={props.color.colorCode} viewBox="60 45 280 205" style={styles.picture} />
    <Text style={[styles.title, styles.centered]}>{translate('TEAM_TITLE_MORE_TEAMS')}</Text>
    <Text style={[styles.text, styles.centered]}>{translate('TEAM_DESCRIPTION_MORE_TEAMS')}</Text>
    <Ways {...props} />
  </View>
);

/** For members without a team: what to do, and how far they are */
export const FirstTeam = ({ wantsChallenge, ...props }: Props & { wantsChallenge: boolean }) => (
  <View style={styles.page}>
    <TeamSvg color={props.color.colorCode} viewBox="60 45 280 205" style={styles.picture} />
    <Step isDone title={translate('TEAM_TITLE_NO_TEAM_1')} text={translate('TEAM_DESCRIPTION_NO_TEAM_1')} />
    <Step title={translate('TEAM_TITLE_NO_TEAM_2')} text={translate('TEAM_DESCRIPTION_NO_TEAM_2')}>
      <Ways {...props} />
    </Step>
    {wantsChallenge && (
      <Step title={translate('TEAM_TITLE_NO_TEAM_3')} text={translate('TEAM_DESCRIPTION_NO_TEAM_3')} />
    )}
  </View>
);

/**
 * Without `isDone` a step counts as still open. `children` go below the text, inside the same
 * card.
 */
type StepProps = { title: string; text: string; isDone?: boolean; children?: ReactNode };

/**
 * A false or undefined entry in a style array is skipped, so an open step keeps full opacity. A
 * finished one is dimmed as a whole, check mark included.
 */
const Step = ({ title, text, isDone, children }: StepProps) => (
  <View style={[styles.step, isDone && styles.done]}>
    <View style={styles.stepHead}>
      <Text style={styles.title}>{title}</Text>
      {isDone && <AwesomeIcon name="check" style={styles.check} />}
    </View>
    <Text style={styles.text}>{text}</Text>
    {children}
  </View>
);

/**
 * Rendered straight on the page by `AddTeam` and inside the second step by `FirstTeam`, which
 * takes `wantsChallenge` out of the props before it spreads the rest in here.
 */
const Ways = ({ color, joinTeam, createTeam }: Props) => (
  <View style={styles.ways}>
    <TextButton text={translate('JOIN_TEAM')} color={color} onPress={joinTeam} />
    <TextButton outlined text={translate('START_TEAM')} color={color} onPress={createTeam} />
  </View>
);

const { PADDING, BORDER_RADIUS } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
/**
 * The picture's two sizes both come from the screen's width and belong together: at 400 points it
 * is 280 by 204, close to the 280 by 205 of the `viewBox`. Whoever changes one must change the
 * other. `flexShrink` lets a long title wrap instead of pushing the check mark out of its row.
 */
const styles = StyleSheet.create({
  page: { gap: PADDING, paddingVertical: PADDING },
  picture: {
    alignSelf: 'center',
    width: ofWidth(0.7),
    height: ofWidth(0.51),
  },
  step: { gap: 8, padding: PADDING, borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground },
  done: { opacity: 0.5 },
  stepHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { flexShrink: 1, fontFamily: FONT_TITLE, fontSize: 18, lineHeight: 24 },
  check: { color: colors.fontColor, fontSize: 18 },
  text: { color: colors.fontColorOpac, fontSize: 14, lineHeight: 21 },
  centered: { textAlign: 'center' },
  ways: { gap: 12, marginTop: 8 },
});
