/*
 * Shows thirteen illustrations in two columns, coloured in turn from the shared palette. One
 * number in state says at which colour the first drawing starts; a press on the text at the end
 * raises it, and with the next render each drawing takes the colour that follows its own.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SharedConstants } from '../../core/SharedConstants';
import { Bonus } from '../illustrations/Bonus';
import { ChallengeJoinedSvg } from '../illustrations/ChallengeJoinedSvg';
import { GoalsSvg } from '../illustrations/GoalsSvg';
import { InfoSvg } from '../illustrations/InfoSvg';
import { PictureSvg } from '../illustrations/PictureSvg';
import { RelaxSvg } from '../illustrations/RelaxSvg';
import { ShareSvg } from '../illustrations/ShareSvg';
import { TeamBuildingSvg } from '../illustrations/TeamBuildingSvg';
import { TeamCode } from '../illustrations/TeamCode';
import { TeamedUp } from '../illustrations/TeamedUp';
import { TeamSvg } from '../illustrations/TeamSvg';
import { TeamWorkSvg } from '../illustrations/TeamWorkSvg';
import { Winner } from '../illustrations/Winner';
import { Text } from '../Text';
import { Scroll } from './layout';

const all = [
  TeamSvg,
  TeamWorkSvg,
  TeamedUp,
  TeamBuildingSvg,
  TeamCode,
  ShareSvg,
  GoalsSvg,
  Winner,
  ChallengeJoinedSvg,
  Bonus,
  InfoSvg,
  PictureSvg,
  RelaxSvg,
];

/** All side by side without their margins; each stands in the next of the colours that members choose from. */
export function Illustrations() {
  // It only grows; the remainder by COLOR.length below brings it back into range. With ten
  // colours, first = 9 and i = 3 would give 12 % 10 = 2.
  const [first, setFirst] = useState(0);
  const { COLOR } = SharedConstants;
  // Thirteen drawings at half the width leave the last row half empty, and the text, as wide as
  // they are, takes that fourteenth place.
  return (
    <Scroll>
      <View style={styles.all}>
        {all.map((Drawing, i) => (
          <Drawing
            key={Drawing.name}
            viewBox="68 50 264 200"
            width="50%"
            height={106}
            color={COLOR[(first + i) % COLOR.length].colorCode}
          />
        ))}
        <Text role="button" style={styles.next} onPress={() => setFirst(first + 1)}>
          Other colours
        </Text>
      </View>
    </Scroll>
  );
}

const styles = StyleSheet.create({
  all: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  next: { width: '50%', textAlign: 'center' },
});
