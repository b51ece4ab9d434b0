import { Platform, StyleSheet, View } from 'react-native';
import { Ionicon } from './Ionicon';

const PLACES = [1, 2, 3, 4, 5];

type Props = {
  rating: number;
  size?: number;
  color?: string /** For what isn't rated: no star is filled then. */;
  mayBeEmpty?: boolean;
};

/** A rating from 1 to 5. What lies above a whole number fills one more star, and the first is always filled. */
export const Stars = ({ rating, size = 14, color = '#e0a100', mayBeEmpty }: Props) => (
  <View
    role="img"
    // Phones would leave out a view that shows nothing itself, with its name.
    collapsable={false}
    accessible={Platform.OS === 'ios'}
    aria-label={`${Math.min(Math.max(Math.ceil(rating), mayBeEmpty ? 0 : 1), 5)}/5`}
    style={styles.stars}
  >
    {PLACES.map((place) => (
      <Ionicon
        key={place}
        name={(place === 1 && !mayBeEmpty) || rating > place - 1 ? 'star' : 'star-outline'}
        style={{ color, fontSize: size, lineHeight: size + 2 }}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({ stars: { flexDirection: 'row', gap: 1 } });
