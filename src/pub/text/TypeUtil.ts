import { StringUtil } from './StringUtil.ts';

const DIGITS = '零一二三四五六七八九';
const UNITS = ['', '十', '百', '千'];
const GROUPS = ['', '万', '亿', '万亿'];

/** A test for records of one type, as the server sends them. */
const isRecord =
  (type: string) =>
  (value: unknown): boolean =>
    (value as { command?: unknown } | null | undefined)?.command === type;

/** Tells the kind of a value. */
export class TypeUtil {
  static isString = (value: unknown): value is string => typeof value === 'string';
  static isNumber = (value: unknown): value is number => typeof value === 'number';
  static isArray = (value: unknown): value is unknown[] => Array.isArray(value);
  static isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

  /** A cost, reward or attribute. */
  static isKVData(value: unknown): value is { key: number | string; value: number; value1?: number } {
    return this.isObject(value) && 'key' in value && 'value' in value;
  }

  /** The record that an item cell shows. */
  static isGridVo(value: unknown): boolean {
    return this.isObject(value) && 'cfg' in value && 'type' in value;
  }

  static isGemBagVo = isRecord('GemBagVo');
  static isBonusData = isRecord('BonusData');
  static isRuneBagInfo = isRecord('RuneBagInfo');
  static isGoddessItemInfo = isRecord('GoddessItemInfo');
  static isPlayerEquipInfo = isRecord('PlayerEquipInfo');
  static isEquipBoxInfo = isRecord('EquipBoxInfo');
  static isItemDataInfo = isRecord('ItemDataInfo');
  static isAbyssEquipInfo = isRecord('AbyssEquipInfo');
  static isAbyssMingWen = isRecord('AbyssMingWen');
  static isTarotInfo = isRecord('TarotInfo');
  static isThunderEquipVo = isRecord('ThunderEquipVo');
  static isThunderBoxVo = isRecord('ThunderBoxVo');
  static isPetEquipVo = isRecord('PetEquipVo');
  static isGodEquipVo = isRecord('GodEquipVo');

  /** 12 as 十二, 105 as 一百零五. */
  static number2ChinaNumber(value: number): string {
    const number = Math.trunc(Math.abs(value)) || 0;
    if (!number) return DIGITS[0]!;
    let text = '';
    for (let rest = number, i = 0; rest > 0; rest = Math.floor(rest / 10_000), i++) {
      const group = rest % 10_000;
      if (group) text = groupText(group, rest > 9999) + GROUPS[i]! + text;
      else if (text && !text.startsWith('零')) text = `零${text}`;
    }
    // Ten to nineteen are said without the one.
    return (value < 0 ? '负' : '') + text.replace(/^一十/, '十');
  }

  /** A large number in short. */
  static numberUtill(value: number | string): string {
    return StringUtil.getDigitString(value);
  }
}

/** Up to four digits; `inside` if further digits stand before them. */
function groupText(group: number, inside: boolean): string {
  let text = '';
  let gap = false;
  for (let i = 3; i >= 0; i--) {
    const digit = Math.floor(group / 10 ** i) % 10;
    if (!digit) {
      gap = true;
      continue;
    }
    if (gap && (text || inside)) text += '零';
    gap = false;
    text += DIGITS[digit]! + UNITS[i]!;
  }
  return text;
}
