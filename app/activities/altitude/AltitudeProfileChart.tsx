/*
 * Draws the heights of a run as a filled area with an outline that grows up from its base. The
 * range of the heights decides whether there is a chart at all and also gives the labels and the
 * vertical scale. The points pass through two scales into d3's shape generators, whose path
 * strings go to the SVG.
 */
import { scaleLinear } from 'd3-scale';
import { area, line } from 'd3-shape';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { RunTracks } from '../../state/model/workouts';
import { withUseUser } from '../../state/UserContext';
import { accentText } from '../../ui/accentText';
import { useNativeDriver } from '../../ui/motion';
import { screenSize } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { type ChartPoint, chartPoints, rangeOf } from './altitudeProfile';

type Props = { tracks: RunTracks; userState: { color: ColorPair } };

/**
 * Measured once, when the module loads. The view box is stretched to the real width, so on a view
 * twice as wide the drawing is pulled to double width and still fills it.
 */
const WIDTH = screenSize.width;
/**
 * With a usable height of 700 this gives 49; from about 857 on it stays at 60.
 */
const HEIGHT = Math.min(0.07 * screenSize.usableHeight, 60);

/** The ups and downs of a track whose heights are known; nothing for any other. */
class AltitudeProfile extends PromiseComponent<Props> {
  private readonly growth = new Animated.Value(0);

  componentDidMount() {
    const easing = Easing.out(Easing.cubic);
    // Runs once per mounting: tracks that arrive later are redrawn without growing again.
    Animated.timing(this.growth, { toValue: 1, duration: 1000, easing, useNativeDriver }).start();
  }

  render() {
    const { tracks, userState } = this.props;
    const { colorCode, colorCode2 } = userState.color;
    const range = rangeOf(tracks);
    if (!range) return null;
    const points = chartPoints(tracks);
    // The last point marks the right edge, so the timestamps have to rise. The end is at least 2,
    // which keeps the scale from shrinking to nothing with one point or none.
    const x = scaleLinear([1, Math.max(2, points.at(-1)?.timestamp ?? 0)], [0, WIDTH]);
    // SVG counts downwards, hence the reversed range. The extra 1 at both ends keeps the line off
    // the borders and gives a flat track some height: at 100 throughout, the scale runs from 99 to
    // 101 and the line lies in the middle.
    const y = scaleLinear([range.min - 1, range.max + 1], [HEIGHT, 0]);
    const across = ({ timestamp }: ChartPoint) => x(timestamp);
    const up = ({ altitude }: ChartPoint) => y(altitude);
    const fill = area<ChartPoint>(across, HEIGHT, up);
    // Both generators return null when there are no points, so an empty string takes its place in
    // the paths.
    const outline = line<ChartPoint>(across, up);
    return (
      <View>
        <View style={styles.header}>
          <Text style={styles.text} numberOfLines={1}>
            {translate('YOUR_ALTITUDE_PROFILE')}
          </Text>
          <Text style={styles.text} numberOfLines={1}>
            {translate('YOUR_ALTITUDE_PROFILE_DESC', { minAlt: range.min, maxAlt: range.max })}
          </Text>
        </View>
        <Animated.View style={{ height: HEIGHT, transformOrigin: 'bottom', transform: [{ scaleY: this.growth }] }}>
          <Svg width="100%" height={HEIGHT} viewBox={`0 0 ${WIDTH} ${HEIGHT}`} preserveAspectRatio="none">
            <Path d={fill(points) ?? ''} fill={accentText(colorCode)} fillOpacity={0.3} />
            <Path d={outline(points) ?? ''} fill="none" stroke={accentText(colorCode2)} strokeWidth={1} />
          </Svg>
        </Animated.View>
      </View>
    );
  }
}

export const AltitudeProfileChart = withUseUser(AltitudeProfile, (user) => ({ color: user.getColor() }));

const { PADDING } = SharedConstants;
/**
 * When the two labels don't fit side by side, the second wraps below the first.
 */
const styles = StyleSheet.create({
  header: {
    minHeight: 30,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: PADDING,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: PADDING,
  },
  text: { color: colors.fontColorOpac, fontFamily: PlatformConstants.FONT_TEXT, fontSize: 12 },
});
