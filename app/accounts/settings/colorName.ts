/*
 * Turns a colour code into its name in the current language, for example '#FE2E2E' into 'Light
 * red' in English: lowercased it stands at index 2 of codes, and index 2 of the English row is its
 * name. A code that isn't in the list gives index -1, where a row holds nothing, so the code
 * itself comes back as it was passed in.
 */
import type { Language } from '../../core/SharedConstants';
import { currentLanguage } from '../../core/translation';

/** What members can choose from, in both editions */
const codes = ['#2252da', '#1dba69', '#fe2e2e', '#cc2efa', '#fe2e64', '#cca422', '#167d86', '#e20026', '#a23b72'];

/**
 * Each row follows the order of codes, which is the only link between the two. A new colour
 * therefore needs its name at the same position in every row. The type demands a row for every
 * Language but doesn't check its length: a name missing at the end shows the bare code, one
 * missing in the middle shifts the names after it.
 */
const names: Record<Language, string[]> = {
  de: ['Blau', 'Grün', 'Hellrot', 'Violett', 'Pink', 'Gold', 'Petrol', 'Rot', 'Pflaume'],
  en: ['Blue', 'Green', 'Light red', 'Violet', 'Pink', 'Gold', 'Teal', 'Red', 'Plum'],
  es: ['Azul', 'Verde', 'Rojo claro', 'Violeta', 'Rosa', 'Dorado', 'Verde azulado', 'Rojo', 'Ciruela'],
  fr: ['Bleu', 'Vert', 'Rouge clair', 'Violet', 'Rose', 'Doré', 'Bleu canard', 'Rouge', 'Prune'],
  nl: ['Blauw', 'Groen', 'Lichtrood', 'Violet', 'Roze', 'Goud', 'Petrol', 'Rood', 'Pruim'],
  pl: ['Niebieski', 'Zielony', 'Jasnoczerwony', 'Fioletowy', 'Różowy', 'Złoty', 'Morski', 'Czerwony', 'Śliwkowy'],
  ms: ['Biru', 'Hijau', 'Merah cerah', 'Ungu', 'Merah jambu', 'Emas', 'Hijau kebiruan', 'Merah', 'Plum'],
  pt: ['Azul', 'Verde', 'Vermelho-claro', 'Violeta', 'Rosa', 'Dourado', 'Azul-petróleo', 'Vermelho', 'Ameixa'],
  sv: ['Blå', 'Grön', 'Ljusröd', 'Violett', 'Rosa', 'Guld', 'Petrol', 'Röd', 'Plommon'],
  fi: ['Sininen', 'Vihreä', 'Vaaleanpunainen', 'Violetti', 'Pinkki', 'Kulta', 'Petroli', 'Punainen', 'Luumu'],
  it: ['Blu', 'Verde', 'Rosso chiaro', 'Viola', 'Rosa', 'Oro', 'Ottanio', 'Rosso', 'Prugna'],
  ko: ['파란색', '초록색', '밝은 빨간색', '보라색', '분홍색', '금색', '청록색', '빨간색', '자두색'],
  no: ['Blå', 'Grønn', 'Lyserød', 'Fiolett', 'Rosa', 'Gull', 'Petrol', 'Rød', 'Plomme'],
  sk: ['Modrá', 'Zelená', 'Svetločervená', 'Fialová', 'Ružová', 'Zlatá', 'Petrolejová', 'Červená', 'Slivková'],
  ro: ['Albastru', 'Verde', 'Roșu deschis', 'Violet', 'Roz', 'Auriu', 'Turcoaz închis', 'Roșu', 'Prună'],
  hu: ['Kék', 'Zöld', 'Világospiros', 'Lila', 'Rózsaszín', 'Arany', 'Kékeszöld', 'Piros', 'Szilva'],
  bg: ['Синьо', 'Зелено', 'Светлочервено', 'Виолетово', 'Розово', 'Златисто', 'Петролено', 'Червено', 'Сливово'],
  vi: ['Xanh dương', 'Xanh lá', 'Đỏ nhạt', 'Tím', 'Hồng', 'Vàng kim', 'Xanh mòng két', 'Đỏ', 'Mận'],
  cs: ['Modrá', 'Zelená', 'Světle červená', 'Fialová', 'Růžová', 'Zlatá', 'Petrolejová', 'Červená', 'Švestková'],
};

/** For those who hear the colours */
export const colorName = (code: string) => names[currentLanguage()][codes.indexOf(code.toLowerCase())] ?? code;
