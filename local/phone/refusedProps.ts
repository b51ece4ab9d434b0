/*
 * Compares the properties of a view with the kinds of values listed here by name, and answers one
 * line for each that doesn't fit. `refusedProps` sorts out drawings and values that aren't given,
 * then `isRefused` judges each of the others. A name in none of the lists passes, unless its value
 * is a number that isn't finite.
 */
import { isLength } from './layout';
import type { Props } from './views';

const words = (text: string) => new Set(text.split(' '));

const NUMBERS = words(
  'opacity zIndex elevation flex flexGrow flexShrink fontSize lineHeight letterSpacing numberOfLines maxLength ' +
    'borderWidth borderTopWidth borderBottomWidth borderLeftWidth borderRightWidth shadowRadius shadowOpacity',
);
const LENGTHS = words(
  'width height minWidth minHeight maxWidth maxHeight top left right bottom flexBasis gap rowGap columnGap ' +
    'margin marginTop marginBottom marginLeft marginRight marginHorizontal marginVertical ' +
    'padding paddingTop paddingBottom paddingLeft paddingRight paddingHorizontal paddingVertical ' +
    'borderRadius borderTopLeftRadius borderTopRightRadius borderBottomLeftRadius borderBottomRightRadius',
);
const TEXTS = words('accessibilityLabel accessibilityHint testID nativeID fontFamily placeholder');
const ALIGNMENTS = words('auto flex-start flex-end center stretch baseline space-between space-around space-evenly');
/**
 * Values are compared as texts, so a `fontWeight` of 700 is looked up as '700' and refused.
 */
const CHOICES: Record<string, Set<string>> = {
  position: words('absolute relative static'),
  display: words('none flex contents'),
  overflow: words('visible hidden scroll'),
  flexDirection: words('row column row-reverse column-reverse'),
  flexWrap: words('wrap nowrap wrap-reverse'),
  justifyContent: ALIGNMENTS,
  alignItems: ALIGNMENTS,
  alignSelf: ALIGNMENTS,
  // Only browsers make a font bolder: on phones, each weight is a family of its own.
  fontWeight: words('normal'),
  textAlign: words('auto left right center justify'),
  textTransform: words('none uppercase lowercase capitalize'),
  pointerEvents: words('auto none box-none box-only'),
  borderStyle: words('solid dotted dashed'),
  ellipsizeMode: words('head middle tail clip'),
};

/**
 * The check for finite numbers has to come first: NaN is of type 'number' and would pass as an
 * `opacity`. After it, a `fontSize` of 16 passes and '16' is refused.
 */
function isRefused(name: string, value: unknown) {
  if (typeof value === 'number' && !Number.isFinite(value)) return true;
  if (NUMBERS.has(name)) return typeof value !== 'number';
  // 'auto' is let through for each of the lengths, even where `isLength` would not take it.
  if (LENGTHS.has(name)) return value !== 'auto' && !isLength(value);
  if (TEXTS.has(name)) return typeof value !== 'string';
  if (name === 'transform') return !Array.isArray(value);
  return name in CHOICES && !CHOICES[name].has(`${value}`);
}

/** Properties that a phone's native views refuse or drop without a word, where browsers take them */
export function refusedProps(view: string, props: Props) {
  // Drawings have properties of the same names with other values.
  if (view.startsWith('RNSVG')) return [];
  // Components often pass on undefined for what they weren't given. Without this filter, an
  // undefined `testID` would be reported as not being a text.
  const given = Object.entries(props).filter(([, value]) => value != null);
  return given.filter(([name, value]) => isRefused(name, value)).map(([name, value]) => `${view} ${name}: ${value}`);
}
