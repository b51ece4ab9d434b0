import type { Page } from 'playwright-core';

/** Latin and Cyrillic letters, each from the first to the last */
const ALPHABETS = [
  [0x20, 0x24f],
  [0x400, 0x45f],
];
const PUNCTUATION = '–—‘’‚“”„…·•→←−×€∅✓';
const lettersFrom = ([first, last]: number[]) =>
  Array.from({ length: last - first + 1 }, (_, i) => String.fromCharCode(first + i));
const CHARACTERS = [...ALPHABETS.flatMap(lettersFrom), ...PUNCTUATION];

/** Runs in the browser. */
async function measure({ name, address, characters }: { name: string; address: string; characters: string[] }) {
  const font = new FontFace(name, `url(${address})`);
  document.fonts.add(await font.load());
  const context = document.createElement('canvas').getContext('2d');
  if (!context) throw new Error('This browser can’t measure texts.');
  context.font = `1000px '${name}'`;
  const { fontBoundingBoxAscent, fontBoundingBoxDescent, actualBoundingBoxAscent, actualBoundingBoxDescent } =
    context.measureText('Äg');
  const height = fontBoundingBoxAscent + fontBoundingBoxDescent;
  // A line that is lower than its font loses as much above as below.
  const free = Math.min(
    fontBoundingBoxAscent - actualBoundingBoxAscent,
    fontBoundingBoxDescent - actualBoundingBoxDescent,
  );
  const widths = characters.map((character) => context.measureText(character).width / 1000);
  return { height: height / 1000, letterHeight: (height - 2 * free) / 1000, widths };
}

/** In a line that is lower than `letterHeight`, letters are cut off. */
type Font = { address: string; height: number; letterHeight: number; widths: Map<string, number> };

/** The fonts that the app has loaded: how wide their characters are, and how pages find them */
export class Fonts {
  private loaded = new Map<string, Font>();

  /** `page` has to be one from a file: others may not read fonts. */
  constructor(private page: Page) {}

  async load(name: string, address: string) {
    const { widths, ...heights } = await this.page.evaluate(measure, { name, address, characters: CHARACTERS });
    this.loaded.set(name, { address, ...heights, widths: new Map(CHARACTERS.map((one, i) => [one, widths[i]])) });
  }

  /** For a font size of 1. Icons are as wide as they are high. */
  widthOf(character: string, name?: string) {
    if (character >= '\ue000' && character <= '\uf8ff') return 1;
    return this.find(name)?.widths.get(character) ?? 0.6;
  }
  heightOf(name?: string) {
    return this.find(name)?.height ?? 1.2;
  }
  letterHeightOf(name?: string) {
    return this.find(name)?.letterHeight ?? 1;
  }
  private find(name = '') {
    return this.loaded.get(name) ?? [...this.loaded.values()][0];
  }

  get css() {
    const faces = [...this.loaded].map(
      ([name, { address }]) => `@font-face{font-family:'${name}';src:url(${address})}`,
    );
    return faces.join('');
  }
}
