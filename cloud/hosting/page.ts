/** Text that is HTML already */
class Html {
  constructor(readonly text: string) {}
}

type Part = Html | string | number | undefined | false | Part[];

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

function toText(part: Part): string {
  if (part instanceof Html) return part.text;
  if (Array.isArray(part)) return part.map(toText).join('');
  return part === undefined || part === false ? '' : `${part}`.replace(/[&<>"']/g, (sign) => signs[sign]);
}

/** What is filled in is shown as it is, whatever it contains. */
export const html = (strings: TemplateStringsArray, ...parts: Part[]) =>
  new Html(strings.reduce((text, string, i) => text + toText(parts[i - 1]) + string));

const style = new Html(`
  :root { color-scheme: light dark; --card: light-dark(#fff, #1e2430); --quiet: light-dark(#5b6472, #a3adbd) }
  * { box-sizing: border-box }
  body { margin: 0; padding: 2rem 1rem; background: light-dark(#f1f3f8, #12161e); font: 16px/1.5 system-ui, sans-serif }
  main { max-width: 36rem; margin: auto }
  h1 { font-size: 1.4rem; margin: 0 0 1rem }
  h2 { font-size: 1rem; margin: 0 }
  p { margin: .5rem 0 }
  a { color: light-dark(#2252da, #9db4ff) }
  small, .quiet { color: var(--quiet) }
  article, form { background: var(--card); border-radius: 12px; padding: 1rem 1.25rem; margin: 0 0 1rem }
  label { display: block; margin: .75rem 0 }
  input { display: block; width: 100%; font: inherit; padding: .6rem .75rem; border: 1px solid #8892a4; border-radius: 8px }
  button, .button { display: inline-block; font: inherit; font-weight: 600; padding: .6rem 1rem; border: 0; border-radius: 8px;
    background: #2252da; color: #fff; text-decoration: none; cursor: pointer }
  button.person { display: block; width: 100%; text-align: left; margin: 0 0 .5rem; background: var(--card); color: inherit }
  button.person:hover, button.person:focus-visible { outline: 2px solid #2252da }
`);

export const page = (title: string, ...content: Part[]) => pageIn('en', title, ...content);

export const pageIn = (language: string, title: string, ...content: Part[]) =>
  html`<!doctype html>
<html lang="${language}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>${style}</style>
<main><h1>${title}</h1>${content}</main>
</html>`.text;
