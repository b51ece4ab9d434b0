import { ScrollView, StyleSheet, View } from 'react-native';
import type { I18nText } from '../../common/records';
import { colors } from '../core/colors';
import { SharedConstants } from '../core/SharedConstants';
import { localized, translate, translateStored } from '../core/translation';
import { BottomSheet } from './BottomSheet';
import { Ionicon } from './Ionicon';
import { chosen } from './pressFeedback';
import { SheetRow } from './SheetRow';
import { ofHeight } from './screenSize';
import { Text } from './Text';
import { useSheet } from './useSheet';

/** A translation key, or anything that carries its name in one of these ways */
export type SelectorEntry =
  string | { I18nKey?: string; nameI18n?: I18nText | string; answer?: I18nText | string; name?: I18nText | string };

/** An entry that can be switched on and off */
type SelectorSwitch<Type> = { sport: string; type: Type; active: boolean };

type Common = {
  /** The selector never hides itself: its caller does, in the handlers. */
  visible?: boolean;
  /** The member cancelled; with several to select, they want none of them. */
  onCancel: () => unknown;
  /** For the confirm row, and for a press beside the sheet */
  onSave?: () => unknown;
  infoText?: string;
  /** Instead of cancelling, for the system's back button */
  backHandler?: () => unknown;
};

type SelectOne<Entry> = Common & {
  isMultiSelect?: false;
  items: readonly Entry[];
  onSelect: (entry: Entry) => unknown;
  /** How many entries, from the first, are marked as recently used */
  recentlyUsedCount?: number;
};

type SelectSeveral<Type> = Common & {
  isMultiSelect: true;
  items: readonly SelectorSwitch<Type>[];
  /** Switch the entry of this type, and hand in the new list. */
  onSelect: (type: Type) => unknown;
};

type SelectorBottomProps<Entry extends SelectorEntry, Type = unknown> = SelectOne<Entry> | SelectSeveral<Type>;

/** Lets the member pick from a list that comes up from the lower edge. */
export function SelectorBottom<Entry extends SelectorEntry, Type>(props: SelectorBottomProps<Entry, Type>) {
  return props.visible ? <OpenSelector {...props} /> : null;
}

function OpenSelector<Entry extends SelectorEntry, Type>(props: SelectorBottomProps<Entry, Type>) {
  const { infoText, isMultiSelect, onCancel, onSave, backHandler } = props;
  const sheet = useSheet();
  const cancel = () => sheet.leaveThen(onCancel);
  const abort = translate('ABORT');
  return (
    <BottomSheet
      progress={sheet.progress}
      style={styles.sheet}
      label={infoText}
      onPressElsewhere={() => (onSave ? sheet.act(onSave) : cancel())}
      onBack={() => (backHandler ? sheet.act(backHandler) : cancel())}
    >
      {infoText ? <Text style={styles.info}>{infoText}</Text> : null}
      <ScrollView style={styles.list} contentContainerStyle={styles.rows} showsVerticalScrollIndicator={false}>
        {props.isMultiSelect
          ? props.items.map(({ sport, type, active }) => (
              <SheetRow
                key={sport}
                text={translateStored(sport)}
                line={colors.borderColor}
                onPress={() => sheet.act(() => props.onSelect(type))}
                {...chosen(active)}
              >
                {active && <Ionicon name="checkmark" style={styles.check} />}
              </SheetRow>
            ))
          : props.items.map((entry, index) => (
              <SheetRow
                // biome-ignore lint/suspicious/noArrayIndexKey: recently used entries appear twice.
                key={index}
                text={labelOf(entry)}
                line={colors.borderColor}
                onPress={() => sheet.leaveThen(() => props.onSelect(entry))}
              >
                {index < (props.recentlyUsedCount ?? 0) && <Ionicon name="time-outline" style={styles.clock} />}
              </SheetRow>
            ))}
      </ScrollView>
      <View style={[styles.rows, styles.end]}>
        <SheetRow
          text={isMultiSelect ? `${abort} (${translate('UNSELECT_ALL')})` : abort}
          color="#ff3b30"
          onPress={() => sheet.act(onCancel)}
        />
        {isMultiSelect && <SheetRow text={translate('CONFIRM')} onPress={() => sheet.act(onSave)} />}
      </View>
    </BottomSheet>
  );
}

function labelOf(entry: SelectorEntry) {
  if (typeof entry === 'string') return translateStored(entry);
  if (entry.I18nKey) return translateStored(entry.I18nKey);
  return localized(entry.nameI18n || entry.answer || entry.name);
}

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  sheet: { maxWidth: 500, overflow: 'hidden' },
  info: { margin: PADDING / 2, marginTop: PADDING, color: colors.fontColorOpac, fontSize: 12, textAlign: 'center' },
  list: { flexGrow: 0, width: '100%', maxHeight: ofHeight(0.6) },
  rows: { width: '100%', paddingHorizontal: 2 * PADDING },
  end: { marginVertical: PADDING / 2 },
  clock: { position: 'absolute', right: PADDING, color: colors.fontColor, fontSize: 20 },
  check: { position: 'absolute', left: PADDING, color: colors.fontColor, fontSize: 14 },
});
