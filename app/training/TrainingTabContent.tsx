/*
 * Turns a stored structure of sections into headings and rows of tiles. Entries may be bare keys
 * or objects; itemOf brings both to one shape, and tileKind supplies picture, title and action for
 * a key. Sections whose tiles are all unknown are dropped before drawing, and single unknown tiles
 * are skipped. Besides drawing, the component requests the signature workouts once if the
 * structure holds their tile.
 */
import { StyleSheet, View } from 'react-native';
import type { SectionText, TrainingTabItem, TrainingTabSection, TrainingTabStructure } from '../../common/records';
import { colors } from '../core/colors';
import { Logger } from '../core/Logger';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { localized, translateStored } from '../core/translation';
import type { ScreenNavigation } from '../navigation/routes';
import { Text } from '../ui/Text';
import { TrainingContainer } from './TrainingContainer';
import { tileKind } from './tileKinds';
import { type StartTrainingTools, withStartTrainingHoc } from './withStartTrainingHoc';

type Props = StartTrainingTools & {
  /** Of the screen that shows it */
  navigation: Pick<ScreenNavigation, 'navigate' | 'push'>;
  trainingTabStructure: TrainingTabStructure;
};

/**
 * Date.UTC counts months from 0, so the 5 means June. The marks for new content end at the same
 * moment in every time zone.
 */
const NEW_UNTIL = Date.UTC(2023, 5, 20);

/** Sections of tiles, each of which opens what one can do */
class TrainingTabContentView extends PromiseComponent<Props> {
  /**
   * Belongs to the instance, so a newly mounted one asks again.
   */
  private hasAskedForSignatures = false;

  componentDidMount() {
    this.loadSignatureWorkouts();
  }
  /**
   * The structure may gain the tile after mounting, so updates look again until it has been found.
   */
  componentDidUpdate() {
    this.loadSignatureWorkouts();
  }

  /** Loaded beforehand, so that the screen behind the tile shows them as soon as it opens. */
  private loadSignatureWorkouts() {
    if (this.hasAskedForSignatures) return;
    const items = this.props.trainingTabStructure.flatMap(({ content }) => content ?? []);
    // Bare keys are passed over: the request needs the userId, which an object alone can carry.
    const tile = items.find((item) => typeof item !== 'string' && item.key === 'SIGNATURE_WORKOUTS');
    if (!tile || typeof tile === 'string') return;
    // Set before the request starts, so an update while it is running doesn't send a second one. A
    // failed request is logged and not repeated by this instance.
    this.hasAskedForSignatures = true;
    this.props.userState.fetchAndSyncSignatureWorkouts(tile.userId ?? '').catch(Logger.logError);
  }

  render() {
    return this.props.trainingTabStructure.filter(hasTiles).map((section, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: sections have nothing else of their own, and keep their places.
      <View key={place}>
        <SectionHead section={section} />
        <View style={styles.tiles}>{(section.content ?? []).map(this.renderTile)}</View>
      </View>
    ));
  }

  /**
   * An arrow function, because map receives it without its instance and it needs this.props.
   */
  private renderTile = (entry: string | TrainingTabItem, place: number) => {
    const item = itemOf(entry);
    const kind = tileKind(item.key);
    // A key without a kind, perhaps from a newer structure, leaves out its tile and not the
    // section.
    if (!kind) return null;
    // Worked out once, so the action receives the same picture and title that the tile shows.
    const shown = { image: kind.image(item), title: kind.title(item) };
    return (
      <TrainingContainer
        key={`${place}${item.key}`}
        image={shown.image}
        textName={shown.title}
        publisherLogo={kind.publisherLogo}
        healthIcon={kind.healthIcon}
        newContent={kind.isNew && Date.now() < NEW_UNTIL}
        onPress={() => kind.open(this.props, shown, item)}
      />
    );
  };
}

/**
 * A bare key such as 'running' becomes { key: 'running' }, so later steps handle one shape.
 */
const itemOf = (entry: string | TrainingTabItem): TrainingTabItem =>
  typeof entry === 'string' ? { key: entry } : entry;

/** A heading without any content is for the sections below it; one whose tiles are all unknown leads nowhere. */
const hasTiles = ({ content = [] }: TrainingTabSection) =>
  content.length === 0 || content.some((entry) => tileKind(itemOf(entry).key));

/**
 * Texts come either as a key into the stored translations or as a text by language; a missing one
 * goes to localized too.
 */
const textOf = (text?: SectionText) => (text && 'I18nKey' in text ? translateStored(text.I18nKey) : localized(text));

function SectionHead({ section }: { section: TrainingTabSection }) {
  const title = textOf(section.title);
  const description = textOf(section.description);
  // Looks at entries given as bare keys; objects don't count towards the heading's mark.
  const hasNews = (section.content ?? []).some((item) => typeof item === 'string' && tileKind(item)?.isNew);
  // The mark sits in the title's row, so a section without a title shows none.
  return (
    <>
      {title !== '' && (
        <View style={styles.titleRow}>
          <Text role="heading" aria-level={2} style={[styles.title, section.isSubtitle && styles.subtitle]}>
            {title}
          </Text>
          {hasNews && Date.now() < NEW_UNTIL && <Text style={styles.news}>New content</Text>}
        </View>
      )}
      {description !== '' && <Text style={styles.description}>{description}</Text>}
    </>
  );
}

/**
 * The row's padding of 8 and a tile's margin of 8 add up to the 16 that titles and descriptions
 * keep from the edge.
 */
const styles = StyleSheet.create({
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 24,
    marginBottom: 8,
    marginHorizontal: 16,
  },
  title: { flexShrink: 1, color: colors.fontColorOpac, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 24 },
  subtitle: { fontSize: 20 },
  news: {
    marginLeft: 8,
    color: 'red',
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 12,
    textTransform: 'uppercase',
  },
  description: { marginHorizontal: 16, marginBottom: 8, color: colors.fontColorOpac, fontSize: 12, lineHeight: 16 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 8 },
});

/**
 * The wrapper adds the tools that tiles need to open things, so screens pass just navigation and
 * structure.
 */
export const TrainingTabContent = withStartTrainingHoc(TrainingTabContentView);
