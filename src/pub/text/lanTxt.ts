/** Texts of the main package: `lanTxt.k_59`. Each comes with its placeholders and markup. */
export const lanTxt = {} as Readonly<LanTexts>;
/** Texts of the login package; unit words and default names of the main package come from here too. */
export const qufuLanTxt = {} as Readonly<LoginTexts>;

/** Replaces a table's content by that of a loaded file. */
export function fillTexts(table: object, content: object): void {
  for (const key of Object.keys(table)) Reflect.deleteProperty(table, key);
  Object.assign(table, content);
}

/** A text whose key is computed; '' if there is none. */
export const textOf = (table: object, id: number | string): string =>
  (table as Record<string, string>)[`k_${id}`] ?? '';
