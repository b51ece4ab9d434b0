import type { ReactNode } from 'react';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { Logger } from '../core/Logger';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import { localized, translate, translateStored } from '../core/translation';
import type { ScreenProps } from '../navigation/routes';
import { network } from '../platform/network';
import { isWebAddress } from '../platform/safeAddress';
import { type UserContextValue, withUseUser } from '../state/UserContext';
import { Button } from '../ui/Button';
import { ButtonBottom } from '../ui/ButtonBottom';
import { Ionicon } from '../ui/Ionicon';
import { MessagePopUp } from '../ui/MessagePopUp';
import { PicturePage } from '../ui/PicturePage';
import { StatusBar } from '../ui/StatusBar';
import { Text } from '../ui/Text';
import { VideoPlayer } from '../ui/VideoPlayer';
import { getPublisherLogo } from './getPublisherLogo';
import { NutritionalValuesContainer } from './NutritionalValuesContainer';
import { pictureOf } from './pictureOf';
import { type RecipeSection, recipeSections } from './recipeSections';

type Props = ScreenProps<'StartRecipe'> & { userState: Pick<UserContextValue, 'getColor'> };

type State = { video: boolean; noConnectionPopup: boolean };

/** A recipe to cook by, and the way to the points for it */
class StartRecipeScreen extends PromiseComponent<Props, State> {
  state: State = { video: false, noConnectionPopup: false };
  private readonly params = this.getNavigationParams();
  private readonly sections = recipeSections(this.params.recipe);

  componentDidMount() {
    Logger.logEvent('recipe_overview_page_loaded');
  }

  /** Recipes of a challenge come from outside: not every address is one of the web. */
  private get videoAddress() {
    const { video = '' } = this.params.recipe;
    return isWebAddress(video) ? video : undefined;
  }

  playVideo = async () => {
    const event = ['play_recipe_video', { path: this.videoAddress }] as const;
    Logger.logEvent(...event);
    const { isConnected } = await network.current();
    // Each press is counted, and each film that opens once more.
    if (isConnected) Logger.logEvent(...event);
    this.setState(isConnected ? { video: true, noConnectionPopup: false } : { video: false, noConnectionPopup: true });
  };
  endVideo = () => this.setState({ video: false });

  openPublisher = (href: string) => {
    if (isWebAddress(href)) this.props.navigation.navigate('WebView', { href });
  };

  render() {
    const { navigation, userState } = this.props;
    const { recipe } = this.params;
    const color = userState.getColor();
    return (
      <View style={styles.screen}>
        <PicturePage
          title={localized(recipe.name)}
          image={pictureOf(recipe)}
          color={color}
          goBack={navigation.goBack}
          action={
            this.videoAddress
              ? {
                  ionicon: 'play-circle',
                  label: translate('START'),
                  onPress: this.playVideo,
                  children: <Ionicon name="play-circle" style={styles.play} />,
                }
              : undefined
          }
        >
          {(scrolling) => (
            <Animated.FlatList
              data={this.sections}
              keyExtractor={(_section, place) => `${place}`}
              renderItem={({ item }) => <Section section={item} openPublisher={this.openPublisher} />}
              ListHeaderComponent={this.renderFacts()}
              windowSize={20}
              {...scrolling}
              contentContainerStyle={styles.list}
            />
          )}
        </PicturePage>
        <ButtonBottom
          text={translate('RECORD_MEAL')}
          textSmall={translate('RECORD_MEAL_DESC')}
          color1={color.colorCode}
          color2={color.colorCode2}
          buttonPressed={() => navigation.navigate('AddRecipeTraining', this.params)}
        />
        {this.state.video && this.videoAddress && (
          <>
            <StatusBar hidden />
            <VideoPlayer
              title={localized(this.params.recipe.name)}
              source={this.videoAddress}
              color={color.colorCode}
              endVideo={this.endVideo}
            />
          </>
        )}
        <MessagePopUp
          visible={this.state.noConnectionPopup}
          color={color}
          title={translate('NO_CONNECTION')}
          text={translate('NO_CONNECTION_INFO')}
          close={() => this.setState({ noConnectionPopup: false })}
          cancelable
        />
      </View>
    );
  }

  private renderFacts() {
    const { info, label = [], duration } = this.params.recipe;
    return (
      <View style={[styles.card, styles.facts]}>
        <NutritionalValuesContainer info={info} />
        <Fact>{translate('NUTRITIONAL_VALUES_DESC')}</Fact>
        <Fact isDivided>
          {translate('LABEL')}: {label.map((key) => translateStored(key)).join(', ')}
        </Fact>
        {!!duration && <Fact isDivided>{`${translate('MEAL_DURATION')}: ${duration}min`}</Fact>}
      </View>
    );
  }
}

const Fact = ({ isDivided, children }: { isDivided?: boolean; children: ReactNode }) => (
  <View style={[styles.fact, isDivided && styles.divided]}>
    <Text style={styles.factText}>{children}</Text>
  </View>
);

type SectionProps = { section: RecipeSection; openPublisher: (address: string) => unknown };

function Section({ section, openPublisher }: SectionProps) {
  switch (section.type) {
    case 'TITLE':
      return (
        <Text role="heading" aria-level={2} style={styles.title}>
          {section.title}
        </Text>
      );
    case 'AUTHOR':
      return (
        <Button
          color={surface}
          style={[styles.card, styles.publisher]}
          aria-label={section.name}
          onPress={() => openPublisher(section.url)}
        >
          <Image source={getPublisherLogo(section.name)} resizeMode="contain" style={styles.logo} />
        </Button>
      );
    case 'TIP':
      return (
        <View style={[styles.card, styles.lineCard]}>
          <Text style={styles.line}>
            <Text style={styles.strong}>{translate('TIP')}: </Text>
            {section.text}
          </Text>
        </View>
      );
    default:
      return (
        <View style={[styles.card, styles.lineCard]}>
          <Text style={[styles.line, section.isHeading && styles.strong]}>
            {section.step && <Text style={styles.strong}>{section.step}. </Text>}
            {section.text}
          </Text>
        </View>
      );
  }
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  list: { paddingTop: 260, paddingBottom: 2 * PADDING },
  card: { marginHorizontal: PADDING, borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground },
  facts: { overflow: 'hidden' },
  fact: { minHeight: 70, alignItems: 'center', justifyContent: 'center' },
  divided: { borderTopWidth: 1, borderColor: colors.borderColor },
  factText: { width: '80%', fontSize: 12, lineHeight: 18, textAlign: 'center' },
  title: {
    marginTop: PADDING,
    marginBottom: PADDING / 2,
    marginHorizontal: PADDING,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 20,
    lineHeight: 28,
  },
  publisher: { alignSelf: 'flex-start', padding: 12 },
  logo: { width: 100, height: 50 },
  lineCard: { marginBottom: 8, padding: PADDING },
  line: { fontSize: 14, lineHeight: 21 },
  play: { color: '#ffffff', fontSize: 30, lineHeight: 32 },
  strong: { fontFamily: PlatformConstants.FONT_TITLE },
});

export const StartRecipe = withUseUser(StartRecipeScreen, ({ getColor }) => ({ getColor }));
