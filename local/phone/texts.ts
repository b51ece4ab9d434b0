import type { Fonts } from './fonts';
import { isText, type Props, type View } from './views';

type Part = { text: string; style: Props };

const STYLES = ['fontFamily', 'fontSize', 'lineHeight', 'letterSpacing', 'textTransform', 'allowFontScaling'];
const stylesIn = (props: Props) =>
  Object.fromEntries(STYLES.filter((name) => props[name] !== undefined).map((name) => [name, props[name]]));

/** Parts of a text with the style of each. A view among them counts as a letter. */
function partsOf(view: View, outer: Props = {}): Part[] {
  if (view.family.name === 'RCTRawText') return [{ text: view.props.text, style: outer }];
  if (!isText(view) && view.family.name !== 'RCTVirtualText') return [{ text: 'x', style: outer }];
  return view.children.flatMap((child) => partsOf(child, { ...outer, ...stylesIn(view.props) }));
}

/** How much room texts need, reckoned from their fonts */
export class Texts {
  /** `scale` is how large people want texts on the whole phone. */
  constructor(
    private fonts: Fonts,
    private scale: number,
  ) {}

  sizeOf = ({ fontSize = 14, allowFontScaling }: Props): number =>
    fontSize * (allowFontScaling === false ? 1 : this.scale);

  lineHeight(style: Props): number {
    const scale = this.sizeOf(style) / (style.fontSize ?? 14);
    return style.lineHeight ? style.lineHeight * scale : this.sizeOf(style) * this.fonts.heightOf(style.fontFamily);
  }

  private widthOf(text: string, style: Props) {
    const shown = style.textTransform === 'uppercase' ? text.toUpperCase() : text;
    const widths = [...shown].map((character) => this.fonts.widthOf(character, style.fontFamily));
    return widths.reduce((sum, width) => sum + width * this.sizeOf(style) + (style.letterSpacing ?? 0), 0);
  }

  /** Breaks a text into lines of at most this width. */
  measure(view: View, limit: number) {
    let [x, lines, widest, height] = [0, 1, 0, this.lineHeight(view.props)];
    const breakLine = () => {
      lines++;
      x = 0;
    };
    for (const { text, style } of partsOf(view)) {
      height = Math.max(height, this.lineHeight(style));
      for (const word of text.split(/(?<=[ \n-])/)) {
        const width = this.widthOf(word.trimEnd(), style);
        if (x > 0 && x + width > limit + 0.5) breakLine();
        widest = Math.max(widest, x + width);
        x += this.widthOf(word.replace('\n', ''), style);
        if (word.endsWith('\n')) breakLine();
      }
    }
    // Blanks take up room at the end of a text, unlike at that of a line.
    widest = Math.max(widest, x);
    const shown = Math.min(lines, view.props.numberOfLines || lines);
    // Phones round up to whole pixels, of which a point has three.
    return { width: Math.min(Math.ceil(widest * 3 + 1) / 3, limit), height: Math.ceil(shown * height) };
  }

  letterHeight = (style: Props) => this.sizeOf(style) * this.fonts.letterHeightOf(style.fontFamily);

  longestWord(view: View) {
    const words = partsOf(view).flatMap(({ text, style }) =>
      text.split(/[\s-]+/).map((word) => this.widthOf(word, style)),
    );
    return Math.max(0, ...words);
  }
}
