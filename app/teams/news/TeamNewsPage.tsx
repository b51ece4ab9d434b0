/*
 * Lays out a screen with a team's news: title, then a spinner, the list or a sentence saying why
 * it is empty, with a pop-up on top. It holds no state; `state` comes from the team news container
 * and the entries and their renderer from the screen. While `loading` is true, header and list are
 * both gone, so the list starts anew afterwards. Closing the pop-up passes `goBack` to the
 * container, which alone decides whether the screen is left.
 */
import { memo, type ReactElement, type ReactNode } from 'react';
import { ActivityIndicator, FlatList, type ListRenderItem, StyleSheet } from 'react-native';
import { colors } from '../../core/colors';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import type { TeamNewsOperations, TeamNewsState } from './TeamNewsContainer';
import { TeamNewsListElement } from './TeamNewsListElement';
import type { TeamNews } from './withTeamNewsListElementHoc';

/**
 * Counted without the three dots, so a shortened name takes up to 19 characters.
 */
const LONGEST_NAME = 16;

/** A list draws all its rows again when something around them changes: each looks whether that matters to it. */
export const TeamNewsRow = memo(TeamNewsListElement);

type Props<News extends TeamNews> = {
  title: TranslationKey;
  state: TeamNewsState;
  color: ColorPair;
  news: News[];
  /**
   * Called again for the visible rows whenever `state` changes, since the list gets it as
   * `extraData`. Stable props matter here, or the `memo` of `TeamNewsRow` has no effect.
   */
  renderItem: ListRenderItem<News>;
  /** Somebody comes near the end. */
  loadOlder?: () => void;
  /**
   * Receives the way back as an argument and calls it only if the pop-up was one that ends the
   * visit.
   */
  closePopUp: TeamNewsOperations['hocClosePopUp'];
  navigation: { goBack(): void };
  /** Above the list */
  header?: ReactElement;
  /** Over everything */
  children?: ReactNode;
};

/** The news of a team, or why there are none */
export function TeamNewsPage<News extends TeamNews>(props: Props<News>) {
  const { title, state, color, news, renderItem, loadOlder, closePopUp, navigation, header, children } = props;
  return (
    <TitledPage color={color} title={titleOf(title, state)} showBackIcon navigation={navigation}>
      {state.loading ? (
        <ActivityIndicator style={styles.waiting} color={color.colorCode} />
      ) : (
        <>
          {header}
          {news.length > 0 ? (
            <FlatList
              data={news}
              renderItem={renderItem}
              extraData={state}
              keyExtractor={idOf}
              maintainVisibleContentPosition={whileReading}
              onEndReached={loadOlder}
              onEndReachedThreshold={1}
            />
          ) : (
            <Text style={styles.nothing}>
              {translate(state.loadingTimeout ? 'LOADING_MESSAGES_NOT_SUCCESSFUL' : 'NO_WORKOUTS_OR_MESSAGES_TEXT')}
            </Text>
          )}
        </>
      )}
      <MessagePopUp
        visible={state.showPopUp}
        color={color}
        title={state.popUpTitle}
        text={state.popUpMsg}
        close={() => closePopUp(navigation.goBack)}
      />
      {children}
    </TitledPage>
  );
}

/** What arrives above doesn't push away what somebody reads, as in browsers. At the top it comes into sight. */
const whileReading = { minIndexForVisible: 0, autoscrollToTopThreshold: 10 };

/**
 * Stands outside the component so that the list gets the same function on every render. Ids must
 * be unique within `news`, because they become the keys of the rows.
 */
const idOf = ({ Id }: TeamNews) => Id;

function titleOf(title: TranslationKey, { initialized, teamData }: TeamNewsState) {
  if (!initialized) return translate(title);
  // Spreading splits the name by code points, so the cut can't halve an emoji that takes two
  // UTF-16 units. A name of 16 stays whole; one of 17 keeps its first 16 and gets "...". A missing
  // name counts as empty.
  const name = [...(teamData.name ?? '')];
  const shortened = name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME).join('')}...` : name.join('');
  return `${translate(title)} - ${shortened}`;
}

const styles = StyleSheet.create({
  waiting: { flex: 1 },
  nothing: {
    margin: 2 * SharedConstants.PADDING,
    color: colors.fontColorOpac,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
  },
});
