/*
 * Offers the ways to a new challenge as a list of sections, each with a picture, a text and a
 * button. The sections are drawn from WAYS, so a further way needs an entry there and no change to
 * render. One button opens the form that makes a challenge directly; the other two open the same
 * request form with a different source.
 */
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { withUseUser } from '../../state/UserContext';
import { Section, SectionsScreen } from '../../ui/SectionsScreen';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';
import { pictures } from './pictures';
import { WidePicture } from './WidePicture';

type Props = ScreenProps<'SelectCompetitionCreation'> & { userState: { color: ColorPair } };

type Way = {
  title: TranslationKey;
  picture: ImageSourcePropType;
  text: TranslationKey;
  button: TranslationKey;
  /**
   * Gets the navigation as an argument when the button is pressed, because the list stands outside
   * the component and has no props of its own.
   */
  open: (navigation: Props['navigation']) => void;
};

/**
 * Shown in this order. The title also serves as the React key, so no two ways may share one.
 */
const WAYS: Way[] = [
  {
    title: 'FEATURED_CHALLENGES_SIMPLE',
    picture: pictures.OWN,
    text: 'FEATURED_CHALLENGES_OWN_CTA_TEXT',
    button: 'FEATURED_CHALLENGES_SIMPLE_CTA',
    open: ({ navigate }) => navigate('CreateOwnCompetition'),
  },
  {
    title: 'ORGANIZATION_CHALLENGES_TITLE',
    picture: pictures.ORGANIZATION,
    text: 'ORGANIZATION_CHALLENGES_INFO',
    button: 'NAVIGATE_CHALLENGES_FORM_BUTTON',
    // The source selects the entry of REQUEST_FORMS, and with it the labels and choices of the
    // form that opens.
    open: ({ navigate }) => navigate('CompetitionRequestForm', { source: 'ORGANIZATION' }),
  },
  {
    title: 'ASSOCIATION_CHALLENGES_TITLE',
    picture: pictures.ASSOCIATION,
    text: 'ASSOCIATION_CHALLENGES_INFO',
    button: 'NAVIGATE_CHALLENGES_FORM_BUTTON',
    open: ({ navigate }) => navigate('CompetitionRequestForm', { source: 'ASSOCIATION' }),
  },
];

/** The ways to a new challenge: members make a simple one themselves, and ask us for a larger one. */
class SelectCompetitionCreationScreen extends PromiseComponent<Props> {
  /**
   * Runs once per mounting, so a new render doesn't log the event again.
   */
  componentDidMount() {
    Logger.logEvent('competitions_creation_selection_opened');
  }

  render() {
    const { navigation, userState } = this.props;
    return (
      <SectionsScreen
        title={translate('CHALLENGES_SELECTION_TITLE')}
        color={userState.color}
        goBack={navigation.goBack}
      >
        {WAYS.map(({ title, picture, text, button, open }) => (
          <Section key={title} title={translate(title)}>
            <WidePicture source={picture} />
            <Text style={styles.text}>{translate(text)}</Text>
            <TextButton text={translate(button)} color={userState.color} onPress={() => open(navigation)} />
          </Section>
        ))}
      </SectionsScreen>
    );
  }
}

export const SelectCompetitionCreation = withUseUser(SelectCompetitionCreationScreen, (user) => ({
  color: user.getColor(),
}));

const styles = StyleSheet.create({ text: { fontSize: 14, lineHeight: 21 } });
