import type { ConfigRows } from '#core/tables/config';
import type { Wish } from './art/index.ts';

/**
 * What a file in host/content/ may export, each under its name: `export const tables = { ... }`. Nothing else has
 * to know the file: the build puts everything of one kind together, and a key given twice is an error.
 */
export interface Content {
  /** Rows of the packed configuration tables, as the features that own the tables declare them. */
  tables?: { readonly [N in keyof ConfigRows]?: readonly ConfigRows[N][] };
  /** Entries of the main package's language table. */
  texts?: Record<string, string>;
  /** Entries of the login package's language table. */
  loginTexts?: Record<string, string>;
  /** Long texts by their id. */
  longTexts?: Record<string, string>;
  /** What a picture shows or how large it is, where no layout says it. */
  pictures?: Record<string, Wish>;
  /** What to open a view with, for the gallery and the tests that open them all: parameters by the view's class. */
  openings?: Record<string, readonly unknown[]>;
  /** Further JSON files of the main package: the record under `effect` is the resource `effect_json`. */
  files?: Record<string, unknown>;
  /** The same for the login package. */
  loginFiles?: Record<string, unknown>;
}
