/*
 * Draws a stack of framed rows, one for each action, under an optional title, and hands the
 * pressed action to the caller. Rows learn their place from the index, so a single row is both top
 * and bottom.
 */
import { StyleSheet, View } from 'react-native';
import { SharedConstants } from '../../core/SharedConstants';
import { FramedRow } from '../FramedRow';
import type { Action } from './actions';
import { SectionTitle } from './SectionTitle';

type Props = { title: string; actions: Action[]; color: string; open(action: Action): void };

export function ActionsSection({ title, actions, color, open }: Props) {
  // Without this, an empty section would still take up its place among others.
  if (!title && !actions.length) return null;
  return (
    <View style={styles.section}>
      {title !== '' && <SectionTitle>{title}</SectionTitle>}
      <View>
        {actions.map((action, index) => (
          <FramedRow
            // biome-ignore lint/suspicious/noArrayIndexKey: two links may have the same text, and rows never move.
            key={index}
            text={action.text}
            color={color}
            top={index === 0}
            bottom={index === actions.length - 1}
            onPress={() => open(action)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8, paddingHorizontal: SharedConstants.PADDING },
});
