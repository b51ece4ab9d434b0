import { DAY_MS } from '../../common/DAY_MS';
import { DateFormat } from '../core/DateFormat';
import type { ColorPair } from '../core/SharedConstants';
import { currentLocale } from '../core/translation';
import { DateTimePopUp } from './DateTimePopUp';
import { ChoiceField, EntryRow } from './EntryRow';

/** How long ago it may have been */
const PERIOD_MS = 21 * DAY_MS;

type Props = {
  text: string;
  date: Date;
  dateOnly?: boolean;
  color: ColorPair;
  isOpen: boolean;
  setOpen: (isOpen: boolean) => unknown;
  /** The caller closes the choice. */
  onPicked: (date: Date) => unknown;
};

/** When something was done that is entered afterwards */
export function RecentMomentField({ text, date, dateOnly, color, isOpen, setOpen, onPicked }: Props) {
  const time = date.getTime();
  const now = Date.now();
  const earliest = now - PERIOD_MS;
  return (
    <EntryRow text={text}>
      <ChoiceField
        label={text}
        value={
          dateOnly
            ? DateFormat.formatDate(time, currentLocale())
            : DateFormat.formatDateTimeForDisplay(time, currentLocale())
        }
        icon="calendar"
        iconColor={color.colorCode}
        isOpen={isOpen}
        onPress={() => setOpen(true)}
      />
      <DateTimePopUp
        visible={isOpen}
        colors={color}
        header={text}
        dateOnly={dateOnly}
        value={time}
        minimum={earliest}
        maximum={now}
        // Who types a day may miss the limits.
        onConfirm={(picked) => onPicked(new Date(Math.min(Math.max(picked, earliest), now)))}
        onCancel={() => setOpen(false)}
      />
    </EntryRow>
  );
}
