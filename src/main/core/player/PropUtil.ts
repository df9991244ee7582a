import type { TextRun } from '#engine';
import { HtmlUtil, StringUtil } from '#pub';
import { combatOf, scoreOf, specialProps } from './combat.ts';
import { type Config, config } from '../tables/config.ts';
import type { KVData } from '../items/costs.ts';
import type { FormulaInputs } from '../tables/Formula.ts';
import { MathUtil } from '../util/MathUtil.ts';
import { propEntries, type PropDict, type PropSource } from './props.ts';
import type { PropertyRow } from '../tables/rows.ts';
import { userModel } from './UserModel.ts';

export type { PropDict, PropSource } from './props.ts';

interface Place {
  left?: number;
  x?: number;
}
/** Where a row puts its labels, and how it writes them. */
interface RowLook {
  symbol?: string;
  nameLayout?: Place;
  valueLayout?: Place;
  oneNameLayout?: Place;
  oneValueLayout?: Place;
  nextNameLayout?: Place;
  nextValueLayout?: Place;
  /** Font size. */
  worldSize?: number;
}
const copied = [
  'symbol',
  'nameLayout',
  'valueLayout',
  'oneNameLayout',
  'oneValueLayout',
  'nextNameLayout',
  'nextValueLayout',
  'worldSize',
] as const satisfies readonly (keyof RowLook)[];

interface Colours {
  nameColor?: number | string;
  valueColor?: number | string;
}

/** One attribute in a list of them. */
export interface PropVo extends RowLook, Colours {
  id: number;
  key: string;
  name: string;
  value: number;
  valueStr: string;
  /** After the next upgrade; only when there is one. */
  nextValue?: number;
  nValueStr?: string;
  /** What the player would get, in previews. */
  pValue?: number;
  pValueStr?: string;
}

export interface PropOptions extends RowLook, Colours {
  /** Shows every value as a percentage. */
  isPercent?: boolean;
  /** Templates: {0} is the name or the value. */
  formatName?: string;
  formatValue?: string;
  /** The template of the next value, where it differs. */
  formatNValue?: string;
  /** Factors; the results are rounded down. */
  curRate?: number;
  nextRate?: number;
}

/** Hundredths of a percent as "12.5%". */
const percent = (value: number): string => `${Number((value / 100).toFixed(2))}%`;
const textOf = (value: number, isPercent: boolean): string => (isPercent ? percent(value) : String(value));
/** Rounds the product down, but first removes the error of binary fractions: 100 * 1.15 is 115, not 114. */
const rated = (value: number, rate?: number): number =>
  rate ? Math.floor(Number((value * rate).toPrecision(14))) : value;
const rowOf = (id: number | string): Pick<PropertyRow, 'key' | 'name' | 'type'> =>
  config.propertytype.get(id) ?? { key: '', name: '', type: 0 };

/** Sums attributes, and turns them into list rows, texts and combat power. */
export class PropUtil {
  static readonly format_1 = '{0}：{1}';
  static readonly format_2 = "{0}\t<font color='#6eb74b'>+{1}</font>";
  static readonly format_4 = '{0}';
  static readonly format_5 = '{0}\t+{1}';
  static readonly format_6 = "<font color='#F4CE7A'>{0}</font>\t<font color='#FCDFBA'>{1}</font>";
  static readonly format_7 = "<font color='#F4CE7A'>{0}</font>\t<font color='#9CEC46'>{1}</font>";
  static readonly format_8 = "<font color='#fce09d'>{0}</font>\t<font color='#fef3d3'>{1}</font>";
  static readonly format_9 = "<font color='#6eb84a'>{0}</font>";
  static readonly format_10 = '{0}\t\t\t\t\t\t+{1}';
  static readonly specialProps = specialProps;
  private static known?: Config['propertytype'];
  private static ids: Readonly<Record<string, number>> = {};

  /** Attribute ids by their keys; made once for the table. */
  static get PROP_STR(): Readonly<Record<string, number>> {
    const { propertytype } = config;
    if (this.known !== propertytype) {
      this.known = propertytype;
      this.ids = Object.fromEntries(propertytype.list.map(({ key, id }) => [key, id]));
    }
    return this.ids;
  }

  // ---- sums ----

  static getPropValue(value: number | string | null | undefined, inputs?: FormulaInputs): number {
    return MathUtil.getFormulaValue(value, inputs);
  }

  /** Attribute ids in ascending order, each with the sum of its values. */
  static getPropDict(source: PropSource, inputs?: FormulaInputs): PropDict {
    const dict: PropDict = {};
    for (const [{ id }, value] of propEntries(source, inputs)) dict[id] = (dict[id] ?? 0) + value;
    return dict;
  }

  static getPropKvDatas(source: PropSource, inputs?: FormulaInputs): KVData<string, number>[] {
    const dict = this.getPropDict(source, inputs);
    return Object.entries(dict).map(([id, value]) => ({ key: rowOf(id).key, value }));
  }

  static multPropNum(source: PropSource, factor: number, inputs?: FormulaInputs): PropDict {
    const dict = this.getPropDict(source, inputs);
    return Object.fromEntries(Object.entries(dict).map(([id, value]) => [id, Math.round(value * factor)]));
  }

  static switchPropValueZero<K>(pairs: readonly { readonly key: K }[]): { key: K; value: number }[] {
    return pairs.map(({ key }) => ({ key, value: 0 }));
  }

  // ---- list rows ----

  /** A row for each attribute: first the current ones, then those that only the next source has. */
  static getPropVos(
    source: PropSource,
    next?: PropSource,
    options: PropOptions = {},
    inputs?: FormulaInputs,
    nextInputs: FormulaInputs | undefined = inputs,
  ): PropVo[] {
    const now = this.getPropDict(source, inputs);
    const then = next ? this.getPropDict(next, nextInputs) : {};
    const { curRate, nextRate, nameColor, valueColor } = options;
    const placed = { ...defaultPlaces(now, then, options.isPercent), ...options };
    return idsOf(now, then).map((id) => {
      const upgraded = then[id] === undefined ? undefined : rated(then[id], nextRate);
      const vo = this.getPropInfoVo(id, rated(now[id] ?? 0, curRate), upgraded, placed);
      return Object.assign(vo, { nameColor, valueColor });
    });
  }

  /** Attributes with their next values, and a preview beside those. */
  static getProps(
    source: PropSource,
    next?: PropSource,
    preview?: PropSource,
    options: PropOptions = {},
    inputs?: FormulaInputs,
  ): PropVo[] {
    const [now, then, maybe] = [source, next, preview].map((one) => this.getPropDict(one, inputs));
    const placed = { ...defaultPlaces(now!, then!, options.isPercent), ...options };
    return idsOf(now!, then!, maybe!).map((id) =>
      this.getPropInfoVo(id, now![id] ?? 0, then![id], placed, maybe![id]),
    );
  }

  static getPropInfoVo(
    id: number,
    value: number,
    next?: number,
    options: PropOptions = {},
    preview?: number,
  ): PropVo {
    const { key, name, type } = rowOf(id);
    const { formatName, formatValue = '{0}', formatNValue = '{0}' } = options;
    const write = (number: number): string =>
      StringUtil.substitute(formatValue, textOf(number, type === 1 || !!options.isPercent));
    const shown = formatName ? StringUtil.substitute(formatName, name) : name;
    const vo: PropVo = { id, key, name: shown, value, valueStr: write(value) };
    if (next !== undefined && next >= 0) {
      vo.nextValue = next;
      vo.nValueStr = StringUtil.substitute(formatNValue, write(next));
    }
    if (preview) {
      vo.pValue = preview;
      vo.pValueStr = write(preview);
    }
    for (const name of copied) if (options[name] !== undefined) Object.assign(vo, { [name]: options[name] });
    return vo;
  }

  // ---- texts ----

  /**
   * A line for each attribute. Returns text runs if the format has markup. Shorter values are padded to the longest
   * one.
   */
  static getFormatPropStr(
    source: PropSource,
    format = '{0} {1}',
    separator = '\n',
    pad = '\t',
    inputs?: FormulaInputs,
    shortNames = false,
  ): string | TextRun[] {
    const entries = Object.entries(this.getPropDict(source, inputs));
    const longest = Math.max(0, ...entries.map(([, value]) => String(value).length));
    const lines = entries.map(([id, value]) => {
      const { name, type } = rowOf(id);
      const pads = pad.repeat(longest - String(value).length);
      const shown = shortNames ? StringUtil.getNameStr(name) : name;
      return StringUtil.substitute(format, shown, textOf(value, type === 1) + pads);
    });
    const text = lines.join(separator);
    return text.includes('<font') ? HtmlUtil.getHtmlStr(text) : text;
  }

  static multProp(
    source: PropSource,
    factor: number,
    format?: string,
    separator = '\n',
    inputs?: FormulaInputs,
  ): string | TextRun[] {
    if (!source) return '';
    return this.getFormatPropStr(this.multPropNum(source, factor, inputs), format, separator);
  }

  // ---- combat power ----

  static getScore(value: number, row: Pick<PropertyRow, 'pv' | 'ppv'>): number {
    return scoreOf(value, row);
  }
  static getCombat(source: PropSource, inputs?: FormulaInputs): number {
    return combatOf(source, inputs);
  }
  static getSkillCombat(skill: { readonly power?: number } | null | undefined): number {
    return Math.floor((skill?.power ?? 0) * userModel.baseSkillCombat);
  }

  /** The length of the longest value, by which rows shift their labels. */
  static getMaxLen(dict: PropDict, isPercent = false): number {
    return Math.max(0, ...Object.values(dict).map((value) => textOf(value, isPercent).length));
  }
}

/** Each id once, those of the first dictionary first. */
const idsOf = (...dicts: PropDict[]): number[] => [
  ...new Set(dicts.flatMap((dict) => Object.keys(dict).map(Number))),
];

/** Longer values need more room, so name and value move to the left. */
function defaultPlaces(now: PropDict, next: PropDict, isPercent?: boolean): RowLook {
  const longer = Object.keys(next).length >= Object.keys(now).length ? next : now;
  const shift = 14 + 10 * (PropUtil.getMaxLen(longer, isPercent) + 1);
  return { nameLayout: { left: 117 - shift }, valueLayout: { left: 230 - shift } };
}
