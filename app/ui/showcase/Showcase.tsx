/*
 * Shows one page of components at a time, with a menu to switch between them and a line with the
 * last thing a press has reported. `Tell` hands the setter of that line down, and the pages reach
 * it by `useTell`. Nothing is drawn until the fonts and the language have settled.
 */
import { loadAsync } from 'expo-font';
import { Suspense, use, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { deviceLocale, setLocale } from '../../core/translation';
import { ButtonBottom } from '../ButtonBottom';
import { fonts } from '../fonts';
import { ScrollViewWithWaveTitle } from '../ScrollViewWithWaveTitle';
import { SystemAlertHost } from '../SystemAlert';
import { Text } from '../Text';
import { Bars, Choices, Panels, Rows, Texts } from './components';
import { Illustrations } from './illustrations';
import { Tell, useTell } from './layout';
import { Dialogs, Pictures, Sheets } from './overlays';

/**
 * Begun once, when the module loads: `use` needs the same promise at every drawing, and a new one
 * each time would suspend again. `allSettled` doesn't reject, so the pages also appear when a font
 * or the language can't be loaded.
 */
const ready = Promise.allSettled([loadAsync(fonts), setLocale(deviceLocale())]);

/**
 * The keys serve as menu texts and as names in the address, so adding a page here is enough to
 * list it.
 */
const pages = { Texts, Bars, Choices, Rows, Panels, Sheets, Dialogs, Pictures, Illustrations, Wave };
type PageName = keyof typeof pages;

/** All components in their states. It is built in place of the app with EXPO_PUBLIC_SHOWCASE=1. */
export const Showcase = () => (
  <Suspense>
    <Pages />
  </Suspense>
);

function Pages() {
  // Suspends this component, which is why `Showcase` puts the `Suspense` around it.
  use(ready);
  // In a browser, an address that ends in `#Bars` starts with that page; without a hash, or
  // without a `location` as on phones, it is 'Texts'. The hash must equal a key of `pages`,
  // capital letter included. It is read for the first state only, and the menu doesn't write it
  // back.
  const [name, setName] = useState(() => (globalThis.location?.hash.slice(1) || 'Texts') as PageName);
  const [last, setLast] = useState('nothing yet');
  const Page = pages[name];
  return (
    <Tell value={setLast}>
      <View style={styles.app}>
        <View style={styles.page}>
          <Page />
        </View>
        <Text role="status" style={styles.last}>
          {last}
        </Text>
        <ScrollView horizontal role="navigation" style={styles.menu} showsHorizontalScrollIndicator={false}>
          {(Object.keys(pages) as PageName[]).map((other) => (
            <Text key={other} role="link" style={styles.link} onPress={() => setName(other)}>
              {other}
            </Text>
          ))}
        </ScrollView>
        <SystemAlertHost />
      </View>
    </Tell>
  );
}

/**
 * The long German word in the title shows how the heading copes with text that has few places to
 * break.
 */
function Wave() {
  const tell = useTell();
  const [color] = SharedConstants.COLOR;
  return (
    <ScrollViewWithWaveTitle
      title="Registrierungsbestätigung"
      subtitle="Melde dich an, und trainiere zusammen mit deinem Team."
      color={color}
      goBack={() => tell('back')}
    >
      <View style={styles.form}>
        {['Name', 'Mail', 'Password'].map((field) => (
          <Text key={field} style={styles.field}>
            {field}
          </Text>
        ))}
      </View>
      <ButtonBottom
        text="Weiter"
        color1={color.colorCode}
        color2={color.colorCode2}
        buttonPressed={() => tell('next')}
      />
    </ScrollViewWithWaveTitle>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1, backgroundColor: colors.background },
  page: { flex: 1 },
  last: { padding: 4, backgroundColor: colors.backgroundG2, fontSize: 10, textAlign: 'center' },
  menu: { flexGrow: 0, backgroundColor: colors.backgroundG3 },
  link: { padding: 10, fontSize: 12 },
  form: { gap: 12, padding: 16 },
  field: { padding: 14, borderRadius: 8, backgroundColor: colors.contentBackground, color: colors.fontColorOpac },
});
