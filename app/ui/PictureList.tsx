/*
 * Puts a list of any length below a picture header that moves with the scrolling. `PicturePage`
 * receives the motion and the button at the top, and passes scroll props to its child function,
 * which spreads them onto the list; that link is what ties the header to the list. The parent owns
 * the data and the current view, and the button asks it for the next one.
 */
import { type ReactElement, useRef } from 'react';
import { Animated, FlatList, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import type { ColorPair } from '../core/SharedConstants';
import { type HeaderMotion, type PictureAction, PicturePage } from './PicturePage';
import { Text } from './Text';

type Props<Item> = {
  title: string;
  image?: ImageSourcePropType;
  color: ColorPair;
  goBack: () => unknown;
  /** What is shown, or in which order: each press at the top right goes on to the next. */
  view: Pick<PictureAction, 'ionicon' | 'awesomeIcon'> & { label: string; name: string; next: () => unknown };
  /**
   * Rows are keyed by their place, not by their content. After a change of order, state held
   * inside a row stays at its place while the item there is another.
   */
  data: readonly Item[];
  renderItem: (item: Item) => ReactElement;
  empty?: ReactElement;
};

/** Takes rows of any type, unlike the one that `Animated` has. */
const AnimatedList = Animated.createAnimatedComponent(FlatList) as unknown as typeof FlatList;

/**
 * Offsets and values pair up by position: the bar has 0 at the offsets 0 and 160, and 1 at 180.
 * Negative offsets occur where a list can be pulled down past its top.
 */
const motion: HeaderMotion = {
  picture: {
    height: 300,
    shift: { offsets: [0, 320], values: [0, -260] },
    scale: { offsets: [-360, 0], values: [3, 1] },
  },
  title: { offsets: [-200, 0, 200], values: [200, 0, -200], fontSize: 26, bottom: 248 },
  bar: { offsets: [0, 160, 180], values: [0, 0, 1] },
};

/** A long list below a picture */
export function PictureList<Item>({ view, data, renderItem, empty, ...page }: Props<Item>) {
  const list = useRef<FlatList<Item>>(null);
  // What remains in `icon` is only the glyph, which is spread into the action below.
  const { label, name, next, ...icon } = view;
  const goOn = () => {
    next();
    // Otherwise the new rows would appear at the old offset, somewhere in the middle. It jumps
    // without animation, and does nothing while no list is mounted.
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  return (
    <PicturePage
      {...page}
      motion={motion}
      action={{
        ...icon,
        label: `${label} ${name}`,
        onPress: goOn,
        children: (
          <View style={styles.view}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.name}>{name}</Text>
          </View>
        ),
      }}
    >
      {(scrolling) => (
        <AnimatedList
          ref={list}
          data={data}
          keyExtractor={(_item, place) => `${place}`}
          renderItem={({ item }) => renderItem(item)}
          ListEmptyComponent={empty}
          windowSize={20}
          {...scrolling}
          contentContainerStyle={styles.list}
        />
      )}
    </PicturePage>
  );
}

/**
 * The top padding belongs to the scrolled content, so the room it leaves for the picture scrolls
 * away with the rows. Adjust it together with the height in `motion`.
 */
const styles = StyleSheet.create({
  list: { paddingTop: 255, paddingBottom: PlatformConstants.BOTTOM_PADDING },
  view: {
    alignItems: 'flex-end',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  label: { color: '#ffffff', fontSize: 12, lineHeight: 16 },
  name: { color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 18 },
});
