import { callPlt } from '../app/bridge.ts';
import { AppConfig } from '../app/AppConfig.ts';
import { ColorUtil } from './ColorUtil.ts';
import { qufuLanTxt } from './lanTxt.ts';
import { STRID } from './escape.ts';
import { longTexts, PARAM_DIV, TXT_EVENT_CHANGE, TXT_PARAMS } from './LongTexts.ts';

const TEN_THOUSAND = 10_000;
const HUNDRED_MILLION = 100_000_000;
/** The channel whose players read thousands and millions. */
const PID_WITH_K_AND_M = 24;

type Num = number | string;

/** Formats texts for labels: fills in values, shortens numbers, adds colours. */
export class StringUtil {
  static readonly STRID = STRID;
  static readonly TXT_PARAMS = TXT_PARAMS;
  static readonly PARAM_DIV = PARAM_DIV;
  static readonly TXT_EVENT_CHANGE = TXT_EVENT_CHANGE;

  /**
   * Puts the parameters, given singly or as one array, into `{0}`, `{1}`, ... If the template refers to a long text,
   * they are filled in when that is loaded.
   */
  static substitute(template: string | null | undefined, ...params: unknown[]): string {
    if (!template) return '';
    const values = params.length === 1 && Array.isArray(params[0]) ? (params[0] as unknown[]) : params;
    if (this.checkLongStrIdIndex(template) >= 0) {
      return values.length ? template + TXT_PARAMS + values.map(String).join(PARAM_DIV) : template;
    }
    return values.reduce<string>((text, value, i) => text.split(`{${i}}`).join(String(value)), template);
  }

  /**
   * A number in short form. Up to `significantDigit` characters it is written in full, then in units of ten thousand or
   * a hundred million with at most `digit` decimals.
   */
  static getDigitString(
    value: Num,
    digit = 1,
    significantDigit = 4,
    maxMyriabit = false,
    unit: string = qufuLanTxt.k_89,
    bigUnit: string = qufuLanTxt.k_90,
  ): string {
    if (callPlt('pid') === PID_WITH_K_AND_M) return this.getDigitRusString(value);
    const units = { step: TEN_THOUSAND, unit, bigStep: HUNDRED_MILLION, bigUnit };
    return shortNumber(value, digit, significantDigit, maxMyriabit, units);
  }

  static getDigitRusString(
    value: Num,
    digit = 1,
    significantDigit = 4,
    maxMyriabit = false,
    unit = 'K',
    bigUnit = 'M',
  ): string {
    const units = { step: 1000, unit, bigStep: 1_000_000, bigUnit };
    return shortNumber(value, digit, significantDigit, maxMyriabit, units);
  }

  /** "have/need". The first number, or all of it, is coloured by whether it is enough. */
  static getLimitNumStr(
    have: Num,
    need: Num,
    isWhole = false,
    enough: string = ColorUtil.GREEN_S,
    short: string = ColorUtil.RED_S,
  ): string {
    const owned = Math.trunc(Number(have)) || 0;
    const wanted = Math.trunc(Number(need)) || 0;
    const colour = owned >= wanted && wanted > 0 ? enough : short;
    if (isWhole) return this.getColorStr(`${owned}/${wanted}`, colour);
    return `${this.getColorStr(owned, colour)}/${wanted}`;
  }

  /** Adds spaces to short names, and between Latin letters and Chinese in long ones. Tags stay as they are. */
  static getNameStr(name: string | null | undefined, gap = '\u3000\u3000'): string {
    if (!name) return qufuLanTxt.k_91;
    const chars = [...name];
    if (chars.length === 3) return chars.join(' ');
    if (chars.length === 2) return chars.join(gap);
    if (chars.length <= 4) return name;
    let inTag = false;
    return chars
      .map((char, i) => {
        if (char === '<') inTag = true;
        const apart = !inTag && i > 0 && i < chars.length - 1;
        if (char === '>') inTag = false;
        return apart && !this.checkEnglish(char) && this.checkEnglish(chars[i - 1]!) ? ` ${char}` : char;
      })
      .join('');
  }

  /** Splits once into texts, or twice into lists whose numbers are numbers. */
  static split(text: string | null | undefined, separator: string): string[];
  static split(text: string | null | undefined, separator: string, inner: string): (string | number)[][];
  static split(text?: string | null, separator?: string, inner?: string): string[] | (string | number)[][] {
    if (!text || !separator) return [];
    const items = text.split(separator);
    if (!inner) return items;
    return items.map((item) =>
      item.split(inner).map((part) => (this.checkNumber(part) ? Number(part) : part)),
    );
  }

  /** The text itself, or the long text that it refers to. */
  static sysGetTextInfo(text: string): Promise<string> {
    return longTexts.get(text);
  }

  static checkLongStrIdIndex(text: string): number {
    return longTexts.indexIn(text);
  }

  static specialIdSwitchMsgString(reference: string, hashCode: number, setTm: number): string | undefined {
    return longTexts.ask(reference, hashCode, setTm);
  }

  /** The text as markup in the colour: "#6eb84a" or a number. */
  static getColorStr(text: Num, colour: Num): string {
    return `<font color="${colour}">${text}</font>`;
  }

  /** A description from a configuration row, with real line breaks for its marks. */
  static getLineBreakStr(text: string | null | undefined): string {
    return (text ?? '').replace(/\\n/gi, '\n');
  }

  /**
   * Translated names are longer than the Chinese names that the labels were made for, so they are cut to `length`
   * characters.
   */
  static getDesByLang(name: string, length?: number): string {
    if (!AppConfig.lan || !length || name.length <= length) return name;
    return `${name.slice(0, length).trimEnd()}...`;
  }

  /**
   * The number with at most `digit` decimals. Further ones are cut off, not rounded, so that no text shows more than
   * the player has.
   */
  static getFiexd(value: number, digit: number): string {
    const power = 10 ** digit;
    // 1.15 * 100 is a little less than 115.
    return String(Math.trunc(Number((value * power).toPrecision(14))) / power);
  }

  /** Whether the text is a number that it can be turned into without losing digits. */
  static checkNumber(text: string): boolean {
    return /^[+-]?\d+(\.\d+)?$/.test(text) && Math.abs(Number(text)) <= Number.MAX_SAFE_INTEGER;
  }

  static checkEnglish(char: string): boolean {
    return /^[a-z]$/i.test(char);
  }

  static getUrlParamByKey(key: string, url: string = globalThis.location?.href ?? ''): string {
    return new URLSearchParams(/\?([^#]*)/.exec(url)?.[1]).get(key) ?? '';
  }
}

interface Units {
  step: number;
  unit: string;
  bigStep: number;
  bigUnit: string;
}

function shortNumber(value: Num, digit: number, full: number, small: boolean, units: Units): string {
  const number = Number(value) || 0;
  const size = Math.abs(number);
  const sign = number < 0 ? '-' : '';
  if (String(size).length <= full) return sign + size;
  // Only the digits before the point count.
  if (String(Math.trunc(size)).length <= full) return sign + StringUtil.getFiexd(size, digit);
  // The larger unit is used from a hundred million on, also for channels where it is a million (M).
  if (small || size < HUNDRED_MILLION)
    return sign + StringUtil.getFiexd(size / units.step, digit) + units.unit;
  return sign + StringUtil.getFiexd(size / units.bigStep, digit) + units.bigUnit;
}
