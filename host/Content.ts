import type { ConfigRows } from '#core/tables/config';
import type { Answers } from '#protocol/wire';
import type { Wish } from '#art/index';

/**
 * The exports of a file in host/content/: `export const tables = { ... }`. The build finds the file by itself and
 * combines the exports of one kind from all files. Two files must not define the same key, except for a text with the
 * same words.
 */
export interface Content {
  /** Rows of the packed configuration tables, as the features that own the tables declare them. */
  tables?: { readonly [N in keyof ConfigRows]?: readonly ConfigRows[N][] };
  /** Rows that only count if no file's `tables` has one with the same id. */
  fallbacks?: Content['tables'];
  /** Entries of the main package's language table. */
  texts?: Record<string, string>;
  /** Entries of the login package's language table. */
  loginTexts?: Record<string, string>;
  /** Long texts by their id. */
  longTexts?: Record<string, string>;
  /**
   * What a picture shows or how large it is, where no layout says it. A `*` in a name stands for anything, so that one
   * entry serves names that the code puts together; an entry for the very name adds to it.
   */
  pictures?: Record<string, Wish>;
  /**
   * What to open a view with, for the gallery and the tests that open them all: parameters by the view's class.
   * Further scenes of a view stand under its class and a name, as in `'MailView empty'`.
   */
  openings?: Record<string, readonly unknown[] | Scene>;
  /** Further JSON files of the main package: the record under `effect` is the resource `effect_json`. */
  files?: Record<string, unknown>;
  /** The same for the login package. */
  loginFiles?: Record<string, unknown>;
}

/** Messages as if the server had sent them: `{ n_1903: { mails: null } }`. */
export type Messages = Partial<Answers>;

/** A state of a view that the gallery shows beside the one that it opens in. */
export interface Scene {
  /** In place of the view's usual parameters. */
  params?: readonly unknown[];
  /** Arrives before the view opens; where it asks the server on opening, make that a step. */
  before?: Messages;
  /** The tab to select, on the innermost bar. */
  tab?: number;
  /** Then, in order: a tap on a part (`'list_mail.0.btn_get'`), milliseconds to wait, or messages. */
  steps?: readonly (string | number | Messages)[];
}
