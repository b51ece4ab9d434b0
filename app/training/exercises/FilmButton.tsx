/*
 * A play button that gets hold of a film and hands its address to the play callback. A press looks
 * for the film on the device first and fetches it if it isn't there, showing a progress bar in
 * place of the children meanwhile. The state holds whether that is going on and how far it has
 * come; failures are told to the user, or just logged once the component is closed.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import { Ionicon } from '../../ui/Ionicon';
import { ofScreen } from '../../ui/screenSize';
import { Touchable } from '../../ui/Touchable';
import { tellFailure } from '../../ui/tellFailure';
import { ExerciseFilms } from './ExerciseFilms';

type Props = {
  video: string;
  color: string;
  /** With the address of the film, once it is on the device */
  play: (address: string) => unknown;
  /** Stands beside it, unless the film is being fetched */
  children?: ReactNode;
};
/**
 * The progress is a share of 1, drawn as a percentage: 0.6 fills 60% of the track. At 0 the
 * children stay visible.
 */
type State = { isLoading: boolean; progress: number };

/**
 * Shared by the buttons; what belongs to a single fetch is kept in the state of the button
 * pressed.
 */
const films = new ExerciseFilms();

/** Shows how an exercise is done. What isn't on the device yet is fetched first. */
export class FilmButton extends PromiseComponent<Props, State> {
  state: State = { isLoading: false, progress: 0 };

  private showProgress = (progress: number) => this.promisedSetState({ progress });

  /**
   * The film's name is taken once at the start, so finding, fetching and logging concern the same
   * film even if the props change meanwhile.
   */
  private show = async () => {
    const { video } = this.props;
    if (this.state.isLoading) return;
    // Back to 0, or a second press would begin with the full bar left by an earlier fetch.
    this.setState({ isLoading: true, progress: 0 });
    try {
      // Progress is reported by fetch alone, so a film already on the device plays without the bar
      // ever appearing.
      const address = (await films.find(video)) ?? (await films.fetch(video, this.showProgress));
      // Whoever has gone on meanwhile is busy with something else.
      if (this.isClosed) return;
      Logger.logEvent('play_video', { name: video });
      this.props.play(address);
    } catch (error) {
      // Nobody is looking at this button any more, so a message would turn up out of place.
      if (this.isClosed) Logger.logError(error);
      else tellFailure(error);
    } finally {
      // Runs after success, failure and the early return alike, so the button can be pressed
      // again.
      this.promisedSetState({ isLoading: false });
    }
  };

  render() {
    const { isLoading, progress } = this.state;
    return (
      <View style={styles.place}>
        {isLoading && progress > 0 ? (
          <View style={styles.track}>
            <View style={[styles.bar, { width: `${100 * progress}%`, backgroundColor: this.props.color }]} />
          </View>
        ) : (
          this.props.children
        )}
        <Touchable
          style={[styles.button, { backgroundColor: this.props.color }]}
          onPress={this.show}
          aria-label={translate('START')}
          aria-busy={isLoading}
        >
          {isLoading ? <ActivityIndicator color="#ffffff" /> : <Ionicon name="play" style={styles.glyph} />}
        </Touchable>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  place: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
  },
  track: {
    width: ofScreen(({ width }) => 0.6 * width - 15),
    flexShrink: 1,
    marginRight: 'auto',
    height: 10,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: '#999999',
    borderRadius: 4,
    backgroundColor: '#ffffff',
  },
  bar: { height: '100%' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  glyph: { color: '#ffffff', fontSize: 22, lineHeight: 24 },
});
