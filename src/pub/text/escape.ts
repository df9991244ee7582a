// The local host uses this file, too, so it imports nothing that needs a browser.

/** Begins a reference to a long text. With the id after it, a reference has 11 characters. */
export const STRID = '@txt:';

const ENTITIES: Readonly<Record<string, string>> = {
  '&lt;': '<',
  '&gt;': '>',
  '&amp;': '&',
  '&quot;': '"',
  '&apos;': "'",
  // These three begin a line-break mark, a reference to a long text and a placeholder.
  '&bsol;': '\\',
  '&commat;': '@',
  '&lcub;': '{',
};
const ESCAPED = new Map(Object.entries(ENTITIES).map(([entity, char]) => [char, entity]));
const MARKS: Readonly<Record<string, string>> = { ...ENTITIES, '&nbsp;': ' ', '\\n': '\r\n', '\\N': '\r\n' };

/** Replaces entities and line-break marks in one pass, so that the results aren't replaced again. */
export const unescapeMarkup = (text: string): string =>
  text.replace(/&\w+;|\\n/gi, (mark) => MARKS[mark] ?? mark);

/** Escapes a text, so that marked-up text shows exactly this. */
export const escapeMarkup = (text: string): string =>
  text.replace(/\W/g, (char, at: number) =>
    char === '@' && !text.startsWith(STRID, at) ? char : (ESCAPED.get(char) ?? char),
  );
