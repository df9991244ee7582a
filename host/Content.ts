import type { ConfigRows } from '#core/tables/config';
import type { Answers } from '#protocol/wire';
import type { PictureOptions } from '#art/index';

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
  /** Texts of the main package, by their keys. */
  texts?: Record<string, string>;
  /** Texts of the login package, by their keys. */
  loginTexts?: Record<string, string>;
  /** Long texts by their id. */
  longTexts?: Record<string, string>;
  /**
   * What a picture shows or how large it is, if no layout says it. A `*` in a name matches anything, for names that the
   * code puts together. An entry for the full name can add to that.
   */
  pictures?: Record<string, PictureOptions>;
  /**
   * The parameters with which the gallery and some tests open a view, by the view's class. A key with a further word,
   * as in `'MailView empty'`, adds a scene to the gallery.
   */
  openings?: Record<string, readonly unknown[] | Scene>;
  /** Further JSON files of the main package: the record under `effect` is the resource `effect_json`. */
  files?: Record<string, unknown>;
  /** Further JSON files of the login package. */
  loginFiles?: Record<string, unknown>;
}

/** Messages as if the server had sent them: `{ n_1903: { mails: null } }`. */
export type Messages = Partial<Answers>;

/** A further state of a view for the gallery. */
export interface Scene {
  /** Replaces the view's usual parameters. */
  params?: readonly unknown[];
  /** Messages that arrive before the view opens. If the view requests them when it opens, put them into `steps`. */
  before?: Messages;
  /** The tab to select. If there are several tab bars, it is on the innermost one. */
  tab?: number;
  /** What happens then, in order: a tap on a part (`'list_mail.0.btn_get'`), milliseconds to wait, or messages. */
  steps?: readonly (string | number | Messages)[];
}
