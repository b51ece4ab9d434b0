/*
 * Draws the shared components in groups and in several states, so that they can be seen and
 * pressed without the app's data. Handlers that would navigate or save in the app report a word
 * through `tell` instead. Only the choices keep state, because their components are told from
 * outside what is active. Long German words and large numbers stand beside short ones to show
 * where a layout gives way.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SharedConstants } from '../../core/SharedConstants';
import { AwesomeIcon } from '../AwesomeIcon';
import { BoldText } from '../BoldText';
import { Button } from '../Button';
import { ButtonBottom } from '../ButtonBottom';
import { ChooseButton } from '../ChooseButton';
import { ChooseButtonQuiz } from '../ChooseButtonQuiz';
import { Ionicon } from '../Ionicon';
import { ListElement } from '../ListElement';
import { Loading } from '../Loading';
import { MailLink } from '../MailLink';
import { RegularText } from '../RegularText';
import { ResultPanel } from '../Result';
import { SplitButtonBottom } from '../SplitButtonBottom';
import { screenSize } from '../screenSize';
import { Text } from '../Text';
import { ToggleComponent } from '../ToggleComponent';
import { TopBar } from '../TopBar';
import { Group, Scroll, useTell } from './layout';

/**
 * Taken by position: the names fit only as long as the first four colours of the list keep their
 * order.
 */
const [blue, green, red, violet] = SharedConstants.COLOR;
/**
 * One word without a space, so a line can't break between words.
 */
const LONG = 'Geschwindigkeitsbegrenzungsüberschreitungsmeldung';
/**
 * Some components take their two colours as separate props, others the whole pair as `color`. This
 * unpacks a pair to be spread into the former.
 */
const pair = (color: typeof blue) => ({ color1: color.colorCode, color2: color.colorCode2 });
/**
 * Takes the place of slow work, such as a request.
 */
const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * The disabled button has a handler too: if a press got through, its word would appear in the
 * status line.
 */
export function Texts() {
  const tell = useTell();
  return (
    <Scroll>
      <Group title="Texts">
        <View style={styles.padded}>
          <Text>
            Text, with an <Text style={{ color: green.colorCode }}>inner</Text> one
          </Text>
          <BoldText text="BoldText" />
          <RegularText text="RegularText" />
          <RegularText text="RegularText, in the middle" center />
          <MailLink mailAdress="support@pulsaro.example" />
        </View>
      </Group>
      <Group title="Button">
        <View style={styles.padded}>
          <Button color={blue} style={styles.button} onPress={() => tell('filled')}>
            <Text style={styles.white}>Filled</Text>
          </Button>
          <Button color={blue} outlined style={styles.button} onPress={() => tell('outlined')}>
            <Text>Outlined</Text>
          </Button>
          <Button color={red} disabled style={styles.button} onPress={() => tell('disabled')}>
            <Text style={styles.white}>Disabled, {LONG}</Text>
          </Button>
        </View>
      </Group>
      <Group title="Glyphs">
        <View style={styles.row}>
          <Ionicon name="arrow-back" style={{ fontSize: 28, color: violet.colorCode }} />
          <Ionicon name="time-outline" style={{ fontSize: 28, color: violet.colorCode }} />
          <AwesomeIcon name="bar-chart" style={{ fontSize: 28, color: green.colorCode }} />
          <AwesomeIcon name="pencil-square-o" style={{ fontSize: 28, color: green.colorCode }} />
        </View>
      </Group>
      <Group title="Loading">
        <View style={styles.stage}>
          <Loading visible loadingText="Synchronize user..." />
        </View>
      </Group>
    </Scroll>
  );
}

/**
 * The split buttons get `screenSize.width`, a real number, because their width is a prop. A length
 * from `ofScreen` would be the name of a CSS variable in browsers. The number is read while
 * drawing, so it doesn't follow a resized window until the page is drawn again.
 */
export function Bars() {
  const tell = useTell();
  // Takes the place of the navigator with the one method given here, so that going back is
  // reported and the page stays.
  const navigation = { goBack: () => tell('one step back') };
  return (
    <Scroll>
      <Group title="TopBar">
        <View style={styles.bar}>
          <TopBar color={blue} />
        </View>
        <View style={styles.bar}>
          <TopBar
            color={green}
            title="Rangliste"
            showBackIcon
            navigation={navigation}
            rightAwesomeIcon="filter"
            rightIconPressed={() => tell('filter')}
          />
        </View>
        <View style={styles.bar}>
          <TopBar
            color={red}
            title="Herausforderungen im Team vergleichen"
            showCloseIcon
            closeAction={() => tell('close')}
            rightIonicon="share"
            rightIconPressed={() => tell('share')}
          />
        </View>
      </Group>
      <Group title="ButtonBottom">
        <ButtonBottom {...pair(blue)} text="Save" buttonPressed={() => tell('saved')} />
        <ButtonBottom
          {...pair(green)}
          text="Slow"
          showLoadingIndicatorAfterPressing
          buttonPressed={async () => {
            // Keeps the promise open for 600 ms, which leaves time to see the loading indicator.
            // The word follows afterwards, so its arrival marks the end of the work.
            await wait(600);
            tell('slowly done');
          }}
        />
        <ButtonBottom
          {...pair(red)}
          text="Failing"
          showLoadingIndicatorAfterPressing
          buttonPressed={async () => {
            // Told first, since nothing after the throw would run. As the handler is async, the
            // error reaches the button as a rejected promise and not as an exception during the
            // press.
            tell('failed');
            throw new Error('Failed as it should');
          }}
        />
        <ButtonBottom {...pair(violet)} text="Record meal" textSmall={LONG} buttonPressed={() => tell('meal')} />
        <ButtonBottom {...pair(blue)} text="Deactivated" deactivated buttonPressed={() => tell('deactivated')} />
      </Group>
      <Group title="SplitButtonBottom">
        <SplitButtonBottom
          {...pair(blue)}
          width={screenSize.width}
          leftText="Back"
          rightText="Next"
          leftButtonPressed={() => tell('left')}
          rightButtonPressed={() => tell('right')}
        />
        <SplitButtonBottom
          {...pair(green)}
          width={screenSize.width}
          leftText="Kurze Version (5 Minuten)"
          rightText="Lange Version (12 Minuten)"
          leftButtonPressed={() => tell('short')}
          rightButtonPressed={() => tell('long')}
          rightDeactivated
        />
      </Group>
    </Scroll>
  );
}

/**
 * Each group gets its active value from a state here, and its handler writes the pressed value
 * back. The red buttons are the exception: their active value is fixed to "a" and they have no
 * handler, since they only show the inactive look and one with an icon and a second text.
 */
export function Choices() {
  const [gender, setGender] = useState('m');
  const [isOn, setOn] = useState(false);
  // No answer has the index -1, so none is chosen at first. Choosing the second one sets 1, which
  // all three answers then receive as `activeAnswerIndex`.
  const [answer, setAnswer] = useState(-1);
  // The two values are the option names of the toggle below, so the setter can be its handler as
  // it is.
  const [time, setTime] = useState<'DAYS' | 'WEEKS'>('DAYS');
  // What the three answers have in common; each adds its index, its content and a fixed status.
  // The status doesn't depend on the choice, so right, wrong and neutral can be seen side by side.
  const question = {
    questionIndex: 0,
    activeAnswerIndex: answer,
    colorCode: blue.colorCode,
    // The question's index can be ignored, as there is only one question on the page.
    buttonPressed: (_question: number, index: number) => setAnswer(index),
  };
  // All buttons of a group share one value and one setter, so a new choice replaces the old one in
  // each of them.
  const sex = { activeValue: gender, color: blue, buttonPressed: setGender };
  // Here `false` is a choice like any other and not a missing value: it belongs to the button
  // "Off", which is active at first.
  const onOff = { activeValue: isOn, color: green, buttonPressed: setOn };
  return (
    <Scroll>
      <Group title="ChooseButton">
        <View style={styles.segments}>
          <ChooseButton {...sex} buttonValue="f" awesomeIcon="venus" aria-label="female" />
          <ChooseButton {...sex} buttonValue="m" awesomeIcon="mars" aria-label="male" />
          <ChooseButton {...sex} buttonValue="d" awesomeIcon="transgender" aria-label="diverse" />
        </View>
        <View style={styles.segments}>
          <ChooseButton {...onOff} buttonValue={true} text="On" />
          <ChooseButton {...onOff} buttonValue={false} text="Off" />
        </View>
        <View style={styles.segments}>
          <ChooseButton buttonValue="a" activeValue="a" color={red} text="Inactive" inactive />
          <ChooseButton
            buttonValue="b"
            activeValue="a"
            color={red}
            icon="musical-notes"
            text="Ganzkörper"
            subText="new"
          />
        </View>
      </Group>
      <Group title="ChooseButtonQuiz">
        <View>
          <ChooseButtonQuiz {...question} answerIndex={0} text="An apple" status="CORRECT" />
          <ChooseButtonQuiz
            {...question}
            answerIndex={1}
            text="Eine sehr lange Antwort, die auf einer Zeile keinen Platz mehr hat"
            status="WRONG"
          />
          <ChooseButtonQuiz {...question} answerIndex={2} imageUrl="/favicon.ico" status="NONE" />
        </View>
      </Group>
      <Group title="ToggleComponent">
        <ToggleComponent
          optionName1="DAYS"
          displayName1="DAYS_FILTER"
          optionName2="WEEKS"
          displayName2="WEEKS_FILTER"
          activeOption={time}
          primaryTextColor={green.colorCode}
          toggleOptions={setTime}
        />
      </Group>
    </Scroll>
  );
}

/**
 * Only Anna's row has a handler; the others are there for their looks, such as a subtitle, the
 * mark for new messages, or a sport in place of an icon's name. The row with `hide` is listed to
 * show its absence.
 */
export function Rows() {
  const tell = useTell();
  // Shared by the rows with an icon on the right. The remaining ones leave it out and set a colour
  // of their own or none.
  const row = { color: blue.colorCode, rightIcon: true };
  return (
    <Scroll>
      <Group title="ListElement">
        <View>
          <ListElement {...row} title="Anna" iconName="user" linkPressed={() => tell('Anna')} />
          <ListElement {...row} title="Chat" subtitle="Schreib deinem Team" iconName="comments-o" newMessages />
          <ListElement {...row} title={LONG} subtitle={`${LONG} ${LONG}`} iconName="bullseye" newMessages />
          <ListElement {...row} title="Running" sport="RUNNING" />
          <ListElement {...row} title="Bodyweight" sport="BODYWEIGHT" />
          <ListElement title="Delete account" iconName="sign-out" color={red.colorCode} bottom />
          <ListElement title="Hidden" hide />
        </View>
        <ListElement title="Without an icon" bottom />
      </Group>
    </Scroll>
  );
}

/**
 * As much of a competition's state as the panels are given here: no factor and no symbols of a
 * special metric, and 'Punkte' as the short name of the unit. `as const` keeps the literal types,
 * so `null` and the texts aren't widened.
 */
const points = {
  specialMetricDetails: { specialMetricFactor: null, specialMetricSymbol: '', specialMetricSymbolShort: '' },
  getSpecialMetricSymbolShort: () => 'Punkte',
} as const;

/**
 * Goes from the small panel to the large one with all amounts, then to one in miles. The two focus
 * values add up to 100 each time: 66.5 and 33.5, or 0 and 100. Points and distance come both as
 * numbers and as texts, such as 1234567 and "12.34", because the panel accepts either.
 */
export const Panels = () => (
  <Scroll>
    <Group title="Result">
      <ResultPanel focusEndurance={66.5} focusStrength={33.5} points={12345.6} competitionState={points} />
      <ResultPanel
        focusEndurance={66.5}
        focusStrength={33.5}
        points={1234567}
        km="1234.5"
        reps={98765}
        calories={54321}
        largeView
        competitionState={points}
      />
      <ResultPanel
        focusEndurance={0}
        focusStrength={100}
        points="12.34"
        km={10}
        distanceFormat="miles"
        largeView
        competitionState={points}
      />
    </Group>
  </Scroll>
);

/**
 * `stage` and `bar` give `Loading` and `TopBar` boxes of a fixed height, 160 and 54, because a
 * scrolling page sets no height that they could fill.
 */
const styles = StyleSheet.create({
  padded: { gap: 12, paddingHorizontal: 16 },
  row: { flexDirection: 'row', gap: 24, paddingHorizontal: 16 },
  button: { minHeight: 50, alignItems: 'center', justifyContent: 'center', padding: 8, borderRadius: 8 },
  white: { color: '#fff' },
  stage: { height: 160 },
  bar: { height: 54 },
  segments: { flexDirection: 'row' },
});
