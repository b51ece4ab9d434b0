/*
 * Reads the text of access rules once, in the constructor, and then tells from it whether a caller
 * may do something with a file. Each statement that is found adds to `functions` or `allowances`,
 * and `may` looks for an allowance that fits. Text that fits no statement goes to `fail`, so new
 * syntax in the rules needs a new pattern here.
 */
import { type Caller, type Compiled, compileRule, fail, holds, type Variables, withoutComments } from './rules';

type StoredFile = { size: number; contentType: string; metadata: Record<string, string> };
/** As the rules have it: an upload is a `create`, also over an existing file, and `update` only changes the description. */
export type Operation = 'get' | 'create' | 'update' | 'delete';
type Allowance = { place: RegExp; operations: string[]; test: Compiled };

/**
 * The pattern of a function includes its closing brace, so `end` stands for the brace of a `match`
 * or of the service.
 */
const STATEMENT = new RegExp(
  [
    /rules_version = '2';/,
    /service firebase\.storage \{/,
    /match (?<place>\S+) \{/,
    /function (?<name>\w+)\((?<parameter>\w*)\) \{\s*return (?<result>[^;]+);\s*\}/,
    /allow (?<operations>[\w, ]+): if (?<test>[^;]+);/,
    /(?<end>\})/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'g',
);

/** Decides over files as hosted Firebase does, from the file that is deployed there. */
export class StorageRules {
  private readonly functions: Variables = {};
  private readonly allowances: Allowance[] = [];

  constructor(source: string) {
    const text = withoutComments(source);
    const places: string[] = [];
    // Collected before the walk through the statements, so that a rule can name a function that is
    // declared further down.
    const names = ['request', 'resource', ...[...text.matchAll(/function (\w+)/g)].map(([, name]) => name)];
    const unknown = text.replace(STATEMENT, (statement, ...rest) => {
      const { place, name, parameter, result, operations, test, end } = rest.at(-1) as Record<string, string>;
      if (place) places.push(place);
      // The brace of the service comes when `places` is already empty, and `pop` then does
      // nothing.
      if (end) places.pop();
      if (name) {
        const body = compileRule(result, [...names, parameter], name);
        this.functions[name] = (variables: Variables, value: unknown) => body({ ...variables, [parameter]: value });
      }
      if (operations) {
        const whole = places.join('');
        const captured = [...whole.matchAll(/\{(\w+)\}/g)].map(([, key]) => key);
        // A wildcard takes one part of the path: `/teams/{id}/logo.png` becomes
        // `^/teams/(?<id>[^/]+)/logo\.png$`, and `may` hands `id` to the test as a variable.
        this.allowances.push({
          place: new RegExp(`^${whole.replaceAll('.', '\\.').replace(/\{(\w+)\}/g, '(?<$1>[^/]+)')}$`),
          operations: operations.split(', '),
          test: compileRule(test, [...names, ...captured], statement),
        });
      }
      return '';
    });
    if (unknown.trim()) fail(`Access rules of files: ${unknown.trim()}`);
  }

  /** `before` is what lies there now; `after` is missing where something is read or deleted. */
  may(operation: Operation, path: string, caller: Caller, before?: StoredFile, after?: StoredFile) {
    const request = { auth: caller, resource: after ?? null };
    const variables = { ...this.functions, request, resource: before ?? null };
    return this.allowances.some(({ place, operations, test }) => {
      const captured = operations.includes(operation) && place.exec(path);
      return captured && holds(test, { ...variables, ...captured.groups });
    });
  }
}
