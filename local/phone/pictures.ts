/*
 * Turns a tree of native views into one HTML page of absolutely placed boxes and has a browser
 * take its picture. `take` starts at the roots, `draw` picks a way to draw each view, and
 * `drawBox` calls `draw` again for the children, so the page nests as the views do. Dialogs met on
 * the way are put into a list that these calls share, and are drawn after the roots. Each picture
 * overwrites the same file and navigates the same page, so one `take` has to end before the next
 * begins.
 */
import { writeFileSync } from 'node:fs';
import { pathToFileURL } from 'node:url';
import type { Page } from 'playwright-core';
import { cssColor, drawingOf } from './drawing';
import type { Fonts } from './fonts';
import type { Texts } from './texts';
import { isDialog, isField, isHidden, isScroller, isText, type Props, type View } from './views';

/**
 * A quotation mark becomes `&#34;` and can't end an attribute. Apostrophes stay as they are, so
 * attributes have to stand in double quotes.
 */
const inHtml = (text: unknown) => `${text}`.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * 12 becomes '12px'. Texts such as '50%' pass unchanged, and so does undefined, which `style` then
 * leaves out.
 */
const points = (value: unknown) => (typeof value === 'number' ? `${value}px` : value);

/**
 * Modes that CSS words differently. Others, such as 'cover' and 'contain', go through under their
 * own name.
 */
const IMAGE_SIZES: Props = { stretch: '100% 100%', center: 'auto', repeat: 'auto' };
/**
 * The empty name gives `borderRadius` for all corners. It has to come first, because in CSS the
 * later declaration wins and a single corner must override it.
 */
const CORNERS = ['', 'TopLeft', 'TopRight', 'BottomLeft', 'BottomRight'];
/**
 * As with the corners, the whole border comes before its sides.
 */
const SIDES = ['', 'Top', 'Right', 'Bottom', 'Left'];
const inCss = (name: string) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

/** The attribute of an element. What isn't given is left out. */
const style = (styles: Props) => {
  // Comparing with null keeps 0, so a view with an opacity of 0 stays invisible.
  const given = Object.entries(styles).filter(([, value]) => value != null);
  return `style="${inHtml(given.map(([name, value]) => `${inCss(name)}:${value}`).join(';'))}"`;
};

/** Only texts and fields need a padding here: in other views, it has moved what is inside. */
function paddingOf(props: Props) {
  // Each default builds on the wider one before it: a `padding` of 8 with a `paddingHorizontal` of
  // 16 ends as '8px 16px 8px 16px'.
  const { padding = 0, paddingHorizontal = padding, paddingVertical = padding } = props;
  const { paddingTop = paddingVertical, paddingRight = paddingHorizontal } = props;
  const { paddingBottom = paddingVertical, paddingLeft = paddingHorizontal } = props;
  return [paddingTop, paddingRight, paddingBottom, paddingLeft].map(points).join(' ');
}

/**
 * Without a width, or with 0, there is no border. A side without a colour of its own takes that of
 * the whole border, and black is the last resort.
 */
function borderOf(props: Props, side: string) {
  const width = props[`border${side}Width`];
  const color = cssColor(props[`border${side}Color`] ?? props.borderColor) ?? '#000';
  return width ? `${width}px ${props.borderStyle ?? 'solid'} ${color}` : undefined;
}

/**
 * The order of the steps is kept, because moving and then scaling differs from the reverse: `[{
 * translateX: 5 }, { scale: 2 }]` becomes 'translateX(5px) scale(2)'.
 */
const transformOf = ({ transform }: Props) =>
  Array.isArray(transform)
    ? transform
        .flatMap(Object.entries)
        .filter(([name]) => name !== 'matrix')
        .map(([name, value]) => `${name}(${name.startsWith('translate') ? points(value) : value})`)
        .join(' ')
    : undefined;

function boxOf(view: View) {
  const { props, family } = view;
  const { x, y, width, height } = family.frame ?? { x: 0, y: 0, width: 0, height: 0 };
  return {
    left: points(x),
    top: points(y),
    width: points(width),
    height: points(height),
    backgroundColor: cssColor(props.backgroundColor),
    opacity: props.opacity,
    zIndex: props.zIndex,
    overflow: props.overflow === 'hidden' || isScroller(view) ? 'hidden' : undefined,
    transform: transformOf(props),
    ...Object.fromEntries(CORNERS.map((name) => [`border${name}Radius`, points(props[`border${name}Radius`])])),
    ...Object.fromEntries(SIDES.map((side) => [`border${side}`, borderOf(props, side)])),
  };
}

/** Draws the native views as a page, each where the layout engine has put it. */
export class Pictures {
  /** `page` shows `file`, where the page is kept while its picture is taken. */
  constructor(
    private page: Page,
    private file: string,
    private fonts: Fonts,
    private texts: Texts,
  ) {}

  async take(roots: View[], path: string) {
    // `draw` fills this while the roots are drawn, so the loop over it has to come afterwards.
    // `for…of` also visits what is pushed during the loop.
    const dialogs: View[] = [];
    const drawn = roots.map((view) => this.draw(view, dialogs));
    // A dialog may open another one, which then lies above it.
    for (const dialog of dialogs) drawn.push(`<div style="z-index:9999">${this.drawBox(dialog, dialogs)}</div>`);
    // A text is as wide as its letters together: so `Texts` has reckoned where lines end.
    const letters = 'text-rendering:geometricPrecision;font-kerning:none;font-variant-ligatures:none';
    // With `border-box`, borders and paddings lie within the width and height of a frame instead
    // of adding to them.
    const css = `${this.fonts.css} body{margin:0;${letters}} div{position:absolute;box-sizing:border-box}`;
    writeFileSync(this.file, `<!doctype html><meta charset="utf-8"><style>${css}</style>${drawn.join('')}`);
    // By default, `goto` waits for the page's load event, so the screenshot isn't taken of a page
    // that is still loading.
    await this.page.goto(pathToFileURL(this.file).href);
    await this.page.screenshot({ path });
  }

  private draw(view: View, dialogs: View[]): string {
    const { family, props } = view;
    // What is inside such a view vanishes with it, as its children aren't visited.
    if (isHidden(view) || !family.frame) return '';
    // A dialog leaves nothing in its place, so the views around it can neither clip nor move it.
    if (isDialog(view)) {
      dialogs.push(view);
      return '';
    }
    if (isText(view)) return this.drawText(view);
    if (isField(view)) return this.drawField(view);
    if (family.name.includes('ImageView')) {
      const { source, src = source, resizeMode = 'cover' } = props;
      // `src` may be one source or a list of them: wrapping and flattening gives the first in both
      // cases.
      const background = `url('${[src].flat()[0]?.uri ?? ''}') center no-repeat`;
      const backgroundSize = IMAGE_SIZES[resizeMode] ?? resizeMode;
      return `<div ${style({ ...boxOf(view), background, backgroundSize })}></div>`;
    }
    if (family.name.startsWith('RNSVGSvgView')) return `<div ${style(boxOf(view))}>${drawingOf(view)}</div>`;
    return this.drawBox(view, dialogs);
  }

  private drawBox(view: View, dialogs: View[]) {
    const { x, y } = view.family.scrolled ?? { x: 0, y: 0 };
    const colors = view.props.colors?.map((color: unknown) => cssColor(color) ?? color);
    const backgroundImage = view.family.name.includes('LinearGradient') ? `linear-gradient(${colors})` : undefined;
    const inner = view.children.map((child) => this.draw(child, dialogs)).join('');
    // Its views are placed from the outer edge of its border.
    const { borderWidth = 0, borderLeftWidth = borderWidth, borderTopWidth = borderWidth } = view.props;
    // CSS places the content from the inner edge of the border, so the border's width is taken off
    // again. Scrolled down by 100 within a border of 2, the content starts at -102.
    const corner = { left: points(-x - borderLeftWidth), top: points(-y - borderTopWidth) };
    const content = style({ ...corner, width: '100%', height: '100%' });
    return `<div ${style({ ...boxOf(view), backgroundImage })}><div ${content}>${inner}</div></div>`;
  }

  /**
   * Sizes come from `Texts`, so letters are drawn as large as they were measured. Missing styles
   * are removed here already: spread over the defaults in `drawText`, an undefined `fontFamily`
   * would wipe out 'sans-serif'.
   */
  private fontOf(props: Props) {
    const styles = {
      fontFamily: props.fontFamily && `'${props.fontFamily}',sans-serif`,
      fontSize: props.fontSize && points(this.texts.sizeOf(props)),
      fontWeight: props.fontWeight,
      lineHeight: props.lineHeight && points(this.texts.lineHeight(props)),
      letterSpacing: points(props.letterSpacing),
      color: cssColor(props.color),
      textAlign: props.textAlign === 'auto' ? undefined : props.textAlign,
      textTransform: props.textTransform,
      textDecoration: props.textDecorationLine,
    };
    return Object.fromEntries(Object.entries(styles).filter(([, value]) => value != null));
  }

  private drawText(view: View) {
    const { props } = view;
    const basis = { fontFamily: 'sans-serif', whiteSpace: 'pre-wrap', ...boxOf(view) };
    // Else rounding could push the last word out.
    basis.width = points((view.family.frame?.width ?? 0) + 1);
    // `Texts.measure` reserves room for this many lines at most. The lines below them are cut off.
    if (props.numberOfLines) basis.overflow = 'hidden';
    // 14 is also what `Texts` reckons with when no size is given. The two have to agree.
    const font = this.fontOf({ fontSize: 14, ...props });
    return `<div ${style({ ...basis, ...font, padding: paddingOf(props) })}>${this.inline(view.children, props)}</div>`;
  }

  /**
   * CSS hands fonts down to inner spans by itself, but a size is scaled before it gets there. So
   * `allowFontScaling` is passed on by hand, for inner texts with a size of their own.
   */
  private inline(children: View[], { allowFontScaling }: Props): string {
    const parts = children.map(({ family, props: own, children: inner }) => {
      if (family.name === 'RCTRawText') return inHtml(own.text);
      const props = { allowFontScaling, ...own };
      return `<span ${style(this.fontOf(props))}>${this.inline(inner, props)}</span>`;
    });
    return parts.join('');
  }

  private drawField(view: View) {
    const { text, value, placeholder, placeholderTextColor, multiline } = view.props;
    // An empty text counts as none, so the field then shows its placeholder, in the placeholder's
    // colour.
    const content = text || value;
    const alignContent = multiline ? undefined : 'center';
    const font = this.fontOf(view.props);
    if (!content) font.color = cssColor(placeholderTextColor) ?? '#999';
    const box = style({ ...boxOf(view), ...font, alignContent, padding: paddingOf(view.props) });
    return `<div ${box}>${inHtml(content || placeholder || '')}</div>`;
  }
}
