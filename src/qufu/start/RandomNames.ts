interface Group {
  index: number;
  names: readonly string[];
}

/** A name up to this length takes a further part of any length; a longer one only a part that fits. */
const ALWAYS_EXTENDED = 3;
const MAX_LENGTH = 6;

/**
 * Makes random names from a table of name parts. Men and women have their own groups of parts, one for each position in
 * the name.
 */
export class RandomNames {
  readonly nanNames: readonly Group[];
  readonly nvNames: readonly Group[];

  /** Keys list the groups that get the parts, as in "nan_1,nv_1"; the parts are joined by commas. */
  constructor(table: Readonly<Record<string, string>>) {
    const men = new Map<number, string[]>();
    const women = new Map<number, string[]>();
    for (const [key, parts] of Object.entries(table)) {
      for (const token of key.split(',')) {
        const [group, index] = token.split('_');
        const groups = group === 'nan' ? men : women;
        groups.set(Number(index), [...(groups.get(Number(index)) ?? []), ...parts.split(',')]);
      }
    }
    const sorted = (groups: Map<number, string[]>): Group[] =>
      [...groups].map(([index, names]) => ({ index, names })).sort((a, b) => a.index - b.index);
    this.nanNames = sorted(men);
    this.nvNames = sorted(women);
  }

  /** A man's name for sex 0. With `limit` it is short enough for the server. */
  getName(sex: number, limit: boolean): string {
    let name = '';
    for (const { names } of sex === 0 ? this.nanNames : this.nvNames) {
      const room = limit && name.length > ALWAYS_EXTENDED ? MAX_LENGTH - name.length : Infinity;
      const fitting = names.filter((part) => part.length <= room);
      name += fitting[Math.floor(Math.random() * fitting.length)] ?? '';
    }
    return name;
  }
}
