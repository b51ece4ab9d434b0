import type { ReactElement, ReactNode } from 'react';
import { FlatList, Image, type ImageSourcePropType, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { accentText } from '../../ui/accentText';
import { Button } from '../../ui/Button';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { Choices, ON_OFF } from '../../ui/Choices';
import { Loading } from '../../ui/Loading';
import { MailLink } from '../../ui/MailLink';
import { Section } from '../../ui/SectionsScreen';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';

const LISTS = [
  { value: 'WORKOUTS', text: 'WORKOUTS' },
  { value: 'STEPS', text: 'STEPS' },
] as const;
type List = (typeof LISTS)[number]['value'];

type FrameProps = {
  color: ColorPair;
  page: string;
  goBack: () => void;
  /** Without it there is nothing to log out from. */
  openLogout?: () => unknown;
  /** Without it there are no lists to choose from. */
  choosePage?: (page: List) => unknown;
  children: ReactNode;
  over: ReactNode;
};

export const ImportFrame = ({ color, page, goBack, openLogout, choosePage, children, over }: FrameProps) => (
  <TitledPage
    title={translate('IMPORT_NATIVE_WORKOUT')}
    color={color}
    showBackIcon
    backAction={goBack}
    rightIonicon={openLogout && 'log-out'}
    rightIconPressed={openLogout}
  >
    {choosePage && (
      <View style={styles.lists}>
        <Choices choices={LISTS} value={page as List} color={color} choose={choosePage} />
      </View>
    )}
    {children}
    <Loading visible={page === 'LOADING'} />
    {over}
  </TitledPage>
);

type ItemListProps = {
  color: ColorPair;
  items: WorkoutCandidate[];
  /** Whether each synchronisation imports them */
  isActive: boolean;
  setActive: (isActive: boolean) => unknown;
  /** Title and explanation of the automatic import, then of the list */
  texts: [TranslationKey, TranslationKey, TranslationKey, TranslationKey];
  renderItem: (item: WorkoutCandidate) => ReactElement;
};

export function ItemList({ color, items, isActive, setActive, texts, renderItem }: ItemListProps) {
  const [autoTitle, autoText, title, text] = texts.map((key) => translate(key));
  return (
    <FlatList
      style={styles.list}
      contentContainerStyle={styles.items}
      data={items}
      keyExtractor={({ hash }, index) => `${index}${hash}`}
      renderItem={({ item }) => renderItem(item)}
      ListHeaderComponent={
        <View style={styles.head}>
          <Section title={autoTitle} text={autoText}>
            <Choices choices={ON_OFF} value={isActive} color={color} choose={setActive} />
          </Section>
          <Section title={title} text={text} />
        </View>
      }
    />
  );
}

type Pictures = { mark: ImageSourcePropType; figure: ImageSourcePropType };

type SignInProps = {
  color: ColorPair;
  pictures: Pictures;
  info: string;
  action: TranslationKey;
  login: () => unknown;
};

export const SignIn = ({ color, pictures, info, action, login }: SignInProps) => (
  <>
    <Centred {...pictures}>
      <Text style={styles.text}>{info}</Text>
    </Centred>
    <ButtonBottom
      text={translate(action)}
      color1={color.colorCode}
      color2={color.colorCode2}
      // Phones refuse a second sign-in page, and after a second press nobody would wait for the first one any more.
      showLoadingIndicatorAfterPressing={Platform.OS !== 'web'}
      buttonPressed={login}
    />
  </>
);

type NoticeProps = {
  color: ColorPair;
  pictures: Pictures;
  text: string;
  hint?: string;
  /** Adds whom to write to. */
  showsSupport?: boolean;
  reload: () => unknown;
  toLogin?: TranslationKey;
  login: () => unknown;
};

/** Why there is nothing to see, and what the member can do about it */
export const Notice = ({ color, pictures, text, hint, showsSupport, reload, toLogin, login }: NoticeProps) => (
  <>
    <Centred {...pictures}>
      <Text style={styles.text}>
        {text}
        {showsSupport && ' '}
        {showsSupport && <MailLink mailAdress={SharedConstants.SUPPORT_MAIL_ADDRESS} />}
      </Text>
      {hint && <Text style={[styles.text, styles.hint]}>{hint}</Text>}
      {toLogin && (
        <Button outlined color={color} style={styles.button} onPress={() => login()}>
          <Text style={styles.buttonText}>{translate(toLogin)}</Text>
        </Button>
      )}
    </Centred>
    <ButtonBottom
      text={translate('RELOAD')}
      color1={color.colorCode}
      color2={color.colorCode2}
      buttonPressed={reload}
    />
  </>
);

const Centred = ({ mark, figure, children }: Pictures & { children: ReactNode }) => (
  <ScrollView style={styles.list} contentContainerStyle={styles.centred}>
    <View>
      <Image source={figure} style={styles.figure} />
      <View style={styles.disc}>
        <Image source={mark} resizeMode="contain" style={styles.mark} />
      </View>
    </View>
    {children}
  </ScrollView>
);

const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  lists: { padding: PADDING, paddingBottom: 0 },
  list: { flex: 1 },
  items: { gap: 12, padding: PADDING, paddingBottom: 3 * PADDING },
  head: { gap: 1.5 * PADDING, paddingBottom: 4 },
  centred: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 2 * PADDING },
  figure: { width: 200, height: 200, borderRadius: 100 },
  disc: {
    position: 'absolute',
    left: -8,
    bottom: -8,
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 40,
    backgroundColor: '#ffffff',
    boxShadow: '0 2px 8px rgba(0,0,0,0.2)',
  },
  mark: { width: 64, height: 64 },
  text: { maxWidth: 420, fontSize: 15, lineHeight: 23, textAlign: 'center' },
  hint: { color: accentText('#d93025') },
  button: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 24, borderRadius: BORDER_RADIUS },
  buttonText: { fontSize: 14, textAlign: 'center' },
});
