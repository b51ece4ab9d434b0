/*
 * Shows one exercise, taken from the navigation parameters, with its picture, count, intensity and
 * explanations. A press on the film button ends in a call of play with an address, which goes into
 * state.video; while that is set, a player is rendered and the status bar is hidden. Ending the
 * film or going back clears the address and leaves the rest of the page as it was. The exercise is
 * read once, when the screen is constructed.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { ExercisePicMap } from '../../content/exercises/ExercisePicMap';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate, translateStored } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import type { ScreenProps } from '../../navigation/routes';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { Ionicon } from '../../ui/Ionicon';
import { StatusBar } from '../../ui/StatusBar';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { VideoPlayer } from '../../ui/VideoPlayer';
import { countText } from '../guided/countText';
import { IntensityOverview } from '../guided/IntensityOverview';
import { FilmButton } from './FilmButton';

type Props = ScreenProps<'Exercise'> & { userState: Pick<UserContextValue, 'getColor'> };

/** How an exercise is done, in pictures and words */
class ExerciseScreen extends PromiseComponent<Props, { video?: string }> {
  /**
   * The address that FilmButton gave for the open film; undefined means that none is open. It
   * differs from the exercise's own video, which is a name still to be turned into an address.
   */
  state: { video?: string } = {};
  private readonly exercise = this.getNavigationParams().exercise;
  /**
   * Set on mounting and called on unmounting, so that the listener doesn't outlive the screen.
   */
  private releaseBackButton?: () => void;

  componentDidMount() {
    Logger.logEvent('exercise_details_loaded', { exerciseId: this.exercise.id });
    // With a film open, going back closes the film and the handler returns true; otherwise it
    // returns false and changes nothing. It reads the state when it is called, so registering it
    // once is enough.
    this.releaseBackButton = onBackButton(this.props.navigation, () => {
      if (!this.state.video) return false;
      this.hideVideo();
      return true;
    });
  }
  componentWillUnmount() {
    this.releaseBackButton?.();
  }

  /**
   * An arrow function, because the player gets it as a bare callback and this must still be the
   * screen.
   */
  hideVideo = () => this.setState({ video: undefined });

  render() {
    const { navigation, userState } = this.props;
    // Whatever isn't picked out here lands in ratings and goes to IntensityOverview, so a new
    // field of an exercise gets there too unless this line names it.
    const { name, nameI18n, video, videoText = [], sides, reps, time, ...ratings } = this.exercise;
    const color = userState.getColor();
    // A missing or empty translation falls back to name, which is also the key of the picture.
    const title = localized(nameI18n) || name;
    // False if reps and time are both missing or 0; the band then stays without its dark
    // background, though the film button can still stand there. The double negation keeps a bare 0
    // from being rendered outside a Text, which React Native refuses.
    const count = !!(reps || time) && (
      <View style={styles.counted}>
        <Ionicon name="swap-vertical" style={styles.arrows} />
        <Text style={styles.count}>{countText({ reps, time }, !!sides)}</Text>
      </View>
    );
    return (
      <TitledPage title={title} color={color} showCloseIcon closeAction={navigation.goBack}>
        <View>
          <Image source={ExercisePicMap[name]} resizeMode="cover" style={styles.picture} />
          <View style={[styles.band, count && styles.dark]}>
            {video ? (
              <FilmButton video={video} color={color.colorCode} play={(address) => this.setState({ video: address })}>
                {count}
              </FilmButton>
            ) : (
              count
            )}
          </View>
        </View>
        <ScrollView style={styles.texts} contentContainerStyle={styles.content}>
          <IntensityOverview {...ratings} />
          {videoText.length > 0 && (
            <Text role="heading" aria-level={2} style={styles.heading}>
              {translate('EXERCISE_INFOS')}
            </Text>
          )}
          {videoText.map(({ text }) => (
            <Text key={text} style={styles.text}>
              {translateStored(text)}
            </Text>
          ))}
          {!!sides && <Text style={styles.text}>{translate('SIDES_EXPLANATION')}</Text>}
        </ScrollView>
        {this.state.video && (
          <>
            <StatusBar hidden />
            <VideoPlayer
              source={this.state.video}
              endVideo={this.hideVideo}
              color={color.colorCode}
              title={title}
              exerciseText={videoText}
              noAudio
            />
          </>
        )}
      </TitledPage>
    );
  }
}

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  picture: { width: '100%', height: 'auto', aspectRatio: 16 / 9 },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: PADDING,
  },
  dark: { backgroundColor: 'rgba(0,0,0,0.6)' },
  counted: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  arrows: { color: '#ffffff', fontSize: 18, lineHeight: 20 },
  count: { flex: 1, color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 19 },
  texts: { flex: 1 },
  content: { gap: 10, paddingBottom: 2 * PADDING },
  heading: {
    marginTop: 8,
    marginHorizontal: PADDING,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 18,
    lineHeight: 24,
  },
  text: { marginHorizontal: PADDING, fontSize: 14, lineHeight: 21 },
});

export const Exercise = withUseUser(ExerciseScreen, ({ getColor }) => ({ getColor }));
