import { readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import { join, resolve } from 'node:path';
import { PHONES_BACKEND } from '../../tools/bundle';

/** The app's code for one system, and where its parts come from */
export class Bundle {
  readonly file;
  readonly code;
  private ids;
  private map?: SourceMap;

  constructor(
    readonly folder: string,
    backend: string,
  ) {
    this.file = join(folder, 'main.js');
    this.code = readFileSync(this.file, 'utf8')
      .replaceAll(PHONES_BACKEND, backend)
      // It would connect to Metro, which has ended.
      .replace(/require\(_dependencyMap\[\d+\], "\.\/async-require\/messageSocket"\)/, 'void 0')
      // Else errors would name an address of Metro instead of our file.
      .replace(/^\/\/# source\w+=.*$/gm, '');
    const modules = this.code.matchAll(/^\},(\d+),\[[^\]]*\],"([^"]+)"\);$/gm);
    this.ids = new Map([...modules].map(([, id, path]) => [path, Number(id)]));
  }

  idOf(path: string) {
    return this.ids.get(path);
  }

  /** Names the places in a stack as they are in the sources. */
  explain(stack: string) {
    return stack.replace(/\(?[^\s(]*main\.js:(\d+):(\d+)\)?/g, (place, line, column) => {
      this.map ??= new SourceMap(JSON.parse(readFileSync(`${this.file}.map`, 'utf8')));
      const entry = this.map.findEntry(line - 1, column - 1);
      if (!('originalSource' in entry)) return place;
      return `${entry.originalSource.replace(resolve(), '').replace(/^\/+/, '')}:${entry.originalLine + 1}`;
    });
  }
}
