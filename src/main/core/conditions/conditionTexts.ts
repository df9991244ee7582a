import type { TextRun } from '#engine';
import { ColorUtil, HtmlUtil, lanTxt, StringUtil, TypeUtil } from '#pub';
import { type Checked, checkCondition } from './checkCondition.ts';
import { conditionModel, levelName } from './ConditionModel.ts';
import { type ConditionKey, isConditionKey } from './ConditionType.ts';
import { config } from '../tables/config.ts';
import type { KVData } from '../items/costs.ts';
import { getLvstring } from '../player/levelText.ts';

const fill = StringUtil.substitute.bind(StringUtil);
const NEEDED = '#ff0c0c';

/** The toast that says why a condition isn't met; "" for conditions without one. */
export function refusalOf({ key, have, need, short, sub }: Checked, prefix = ''): string {
  const { name = '', openStr } = conditionModel.conditionMap[key] ?? {};
  const template = prefix + (openStr ?? '');
  switch (key) {
    case 'RELICID':
    case 'DATE':
      return '';
    case 'SUPERME':
      return lanTxt.k_1790;
    case 'STARTTM':
      return lanTxt.k_428;
    case 'ONLINEDAY':
      return lanTxt.k_930;
    case 'REDGOD':
      return fill(lanTxt.k_2562, fill(lanTxt.k_45, NEEDED, need));
    case 'RUNE':
      return fill(lanTxt.k_2714, need, ColorUtil.COLOR_STR[sub], ColorUtil.COLOR_NAME[sub], short);
    case 'FLEVEL':
      if (!have) return lanTxt.k_366;
      break;
    case 'GODBOOK':
      if (conditionModel.godBookName(sub)) return fill(template, conditionModel.godBookName(sub), need);
      break;
    case 'GROW':
      if (levelName('growUp', need)) return fill(template, need, levelName('growUp', need));
      break;
    case 'LEVEL':
      // `need` is 3050 for level 50 of stage 3. The stage is already reached, so the text names only the level.
      if (openStr) return fill(template, need % 1000, short);
      break;
  }
  return openStr ? fill(template, need, short) : prefix + fill(lanTxt.k_1919, name, need, short);
}

/** The number and the text that a requirement line shows. */
function shownOf(key: ConditionKey, value: number | string): [number: number | string, text: string] {
  const { k_27, k_258, k_693, k_695, k_696, k_697, k_698, k_699, k_700, k_2545 } = lanTxt;
  const open = (number: number | string) =>
    fill(conditionModel.conditionMap[key]?.openStr, number, checkCondition(key, value).short);
  switch (key) {
    case 'TASK': {
      const left = checkCondition(key, value).short;
      return [left, fill(k_693, left)];
    }
    case 'TOWER':
      return [Number(value) + 1, open(Number(value) + 1)];
    case 'LEVEL':
      return [value, getLvstring(value, 1)];
    case 'REIN':
      return [value, value + k_27];
    case 'PASS':
      return [value, fill(k_695, value)];
    case 'ROLEDAY':
      return [value, k_696 + TypeUtil.number2ChinaNumber(Number(value)) + k_258];
    case 'GROW':
      return [value, k_697 + value + k_698];
    case 'DAY':
      return [value, k_699 + value + k_258];
    case 'FLEVEL':
      return [value, k_700 + value + k_698];
    case 'REDGOD':
      return [value, fill(k_2545, value)];
    default:
      return [value, open(value)];
  }
}

/** A requirement line for each condition of a module or list: {0} its name, {1} the number, {2} the text. */
export function conditionLines(source: number | readonly KVData[], format: string): string[];
/** With `coloured`, returns text runs for a label: green where the condition is met, and red where it isn't. */
export function conditionLines(source: number | readonly KVData[], format: string, coloured: true): TextRun[];
export function conditionLines(
  source: number | readonly KVData[],
  format: string,
  coloured: boolean,
): string[] | TextRun[];
export function conditionLines(
  source: number | readonly KVData[],
  format: string,
  coloured = false,
): string[] | TextRun[] {
  const conditions = typeof source === 'number' ? config.menu?.get(source)?.openParam : source;
  const lines = (conditions ?? []).flatMap(({ key, value }) => {
    if (!isConditionKey(key)) return [];
    const shown = shownOf(key, value);
    const name = conditionModel.conditionMap[key]?.name ?? '';
    if (!coloured) return fill(format, name, ...shown);
    const colour = checkCondition(key, value).met ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    return fill(format, name, ...shown.map((part) => `<font color='${colour}'>${part}</font>`));
  });
  if (!coloured) return lines;
  return lines.flatMap((line): TextRun[] => {
    const runs = HtmlUtil.getHtmlStr(line);
    return typeof runs === 'string' ? [{ text: runs }] : runs;
  });
}
