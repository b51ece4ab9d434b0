/*
 * Turns the questions of a sign-up form into a page of fields, and shows the choices of the field
 * that is open as a separate sheet. Both parts read the same form and hand edits to `change` as
 * partial states, so neither keeps an answer of its own. Pressing a choice field puts it into
 * `openField`; `RegistrationSelectors` then finds the matching sheet, and a selection writes the
 * answer and clears `openField` in one change. Typed texts skip this detour and go straight into
 * the answers.
 */
import { Keyboard, type KeyboardTypeOptions, StyleSheet, View } from 'react-native';
import type { I18nLink, RegistrationOption } from '../../../common/records';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { accentText } from '../../ui/accentText';
import { ChoiceField, EntryRow } from '../../ui/EntryRow';
import { FormField } from '../../ui/FormField';
import type { IoniconName } from '../../ui/Ionicon';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { TextLink } from '../../ui/TextLink';
import { chooseDivision, isShown, type RegistrationFormState } from './registrationForm';

/**
 * A change holds the top-level fields that differ. Whoever changes `answers` has to pass the whole
 * map, because the other answers would be lost otherwise.
 */
type FormProps = { form: RegistrationFormState; change: (change: Partial<RegistrationFormState>) => unknown };
type Props = FormProps & { color: ColorPair; openLink: (address: string) => unknown };

/** The questions of a challenge to whoever registers for it. `RegistrationSelectors` belong to them. */
export function RegistrationFields({ form, change, color, openLink }: Props) {
  const { division, subdivision, openField } = form;
  // What both division fields share. `field` is the name that `RegistrationSelectors` looks for in
  // `openField`.
  const section = (field: 'division' | 'subdivision') => ({
    isOpen: openField === field,
    open: () => change({ openField: field }),
    color,
    openLink,
  });
  return (
    <View style={styles.fields}>
      {division && (
        <SectionSelection
          {...section('division')}
          headline={form.divisionInfoText}
          value={localized(division.name)}
          link={form.divisionLink}
        />
      )}
      {subdivision && (
        <SectionSelection
          {...section('subdivision')}
          headline={form.subdivisionInfoText}
          value={localized(subdivision.name)}
          link={form.subdivisionLink}
        />
      )}
      {form.registration.filter(isShown).map((option) => (
        <RegistrationField key={option.parameter} option={option} form={form} change={change} color={color} />
      ))}
    </View>
  );
}

type SectionProps = {
  headline: string;
  value: string;
  icon?: IoniconName;
  isOpen: boolean;
  open: () => unknown;
  color: ColorPair;
  /** To a page that explains it */
  link?: I18nLink;
  openLink?: (address: string) => unknown;
};

/** Shows what is chosen, and opens the choice. */
export const SectionSelection = ({ headline, value, icon = 'list', isOpen, open, color, ...props }: SectionProps) => {
  // Both are optional: without a link the row has no link line, and without `openLink` a press on
  // it does nothing.
  const { link, openLink } = props;
  return (
    <EntryRow text={headline}>
      {link && (
        <View style={styles.link}>
          <TextLink
            text={localized(link.text)}
            color={accentText(color.colorCode)}
            onPress={() => openLink?.(localized(link.url))}
          />
        </View>
      )}
      <ChoiceField
        label={headline}
        value={value}
        icon={icon}
        iconColor={color.colorCode}
        isOpen={isOpen}
        onPress={() => {
          // The member may come from a text field. Its keyboard has to go first, or it would still
          // be up when the choices appear.
          Keyboard.dismiss();
          open();
        }}
      />
    </EntryRow>
  );
};

/**
 * Icon, keyboard and height for the questions answered by typing. The entry is spread into
 * `FormField`, so its keys must be props of that component. `select` is absent because it is
 * handled before the lookup.
 */
const TEXT_FIELDS: Partial<
  Record<RegistrationOption['type'], { icon: IoniconName; keyboardType?: KeyboardTypeOptions; height?: number }>
> = {
  phone: { icon: 'call', keyboardType: 'phone-pad' },
  email: { icon: 'mail', keyboardType: 'email-address' },
  text: { icon: 'create' },
  textarea: { icon: 'create', height: 200 },
};

type FieldProps = FormProps & { option: RegistrationOption; color: ColorPair };

function RegistrationField({ option, form, change, color }: FieldProps) {
  const { parameter, type, question, optional, required, placeholder, itemList = [] } = option;
  const headline = localized(question) + (optional ? ` ${translate('OPTIONAL')}` : '');
  // Undefined until something was typed or preset. A text field then gets an empty string, so that
  // its value is controlled from the start.
  const answer = form.answers[parameter];
  // A choice shows the name of the item whose value is the answer: with the items S and M and the
  // answer 'M', that is the name of M. The option object itself goes into `openField` and is
  // compared by identity, so the objects in `form.registration` must stay the same while a sheet
  // is open.
  if (type === 'select') {
    return (
      <SectionSelection
        headline={headline}
        value={localized(itemList.find(({ value }) => value === answer)?.name)}
        isOpen={form.openField === option}
        open={() => change({ openField: option })}
        color={color}
      />
    );
  }
  const field = TEXT_FIELDS[type];
  // A question whose type has no entry above takes no place on the page.
  if (!field) return null;
  return (
    <EntryRow text={headline} isRequired={required}>
      <FormField
        {...field}
        aria-label={headline}
        placeholder={type === 'textarea' ? undefined : localized(placeholder)}
        iconColor={color.colorCode}
        value={answer ?? ''}
        onChangeText={(text) => change({ answers: { ...form.answers, [parameter]: text } })}
      />
    </EntryRow>
  );
}

/** The choices of `RegistrationFields`, which lie over the whole screen */
export function RegistrationSelectors({ form, change }: FormProps) {
  const { openField, division, answers } = form;
  // Cancelling closes the sheet and leaves the earlier answer in place.
  const sheet = { visible: true, onCancel: () => change({ openField: undefined }) };
  // Each case returns, so behind the switch `openField` can only be a question. The destructuring
  // there relies on this.
  switch (openField) {
    case undefined:
      return null;
    // `chooseDivision` also replaces the subdivision with the first one of the new division, or
    // with none. Otherwise a subdivision of the previous division would remain chosen.
    case 'division':
      return (
        <SelectorBottom
          {...sheet}
          infoText={form.divisionInfoText}
          items={form.divisions}
          onSelect={(chosen) => change({ ...chooseDivision(chosen), openField: undefined })}
        />
      );
    // The choices depend on the chosen division; without one the list is empty.
    case 'subdivision':
      return (
        <SelectorBottom
          {...sheet}
          infoText={form.subdivisionInfoText}
          items={division?.subdivisions ?? []}
          onSelect={(subdivision) => change({ subdivision, openField: undefined })}
        />
      );
  }
  // The other answers are copied along with the new one: from { size: 'S', city: 'Ulm' }, choosing
  // M makes { size: 'M', city: 'Ulm' }.
  const { infoText, itemList = [], parameter } = openField;
  return (
    <SelectorBottom
      {...sheet}
      infoText={localized(infoText)}
      items={itemList}
      onSelect={({ value }) => change({ answers: { ...answers, [parameter]: value }, openField: undefined })}
    />
  );
}

const styles = StyleSheet.create({
  fields: { gap: SharedConstants.PADDING },
  link: { alignItems: 'flex-end' },
});
