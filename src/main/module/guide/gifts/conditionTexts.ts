import { ColorUtil, lanTxt, StringUtil, TypeUtil } from '#pub';
import { checkCondition } from '#core/conditions/checkCondition';
import { type ConditionKey, isConditionKey } from '#core/conditions/ConditionType';
import type { KVData } from '#core/items/costs';
import { stageOf } from '#core/player/levelText';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';

const fill = StringUtil.substitute.bind(StringUtil);
/** The words around a number keep their colour, whether the condition holds or not. */
const plain = (words: string): string => `<font color='#ede7c9'>${words}</font>`;

/** A level in words. If the level has a job stage, only the stage is named. */
export function getLevStr(level: number | string): string {
  const stage = stageOf(level);
  return stage ? plain(lanTxt.k_2594) + fill(lanTxt.k_82, stage) : fill(lanTxt.k_81, level);
}

function shownOf(
  key: ConditionKey,
  value: number | string,
  openStr = '',
): [number: number | string, text: string] {
  switch (key) {
    case 'TASK': {
      const left = checkCondition(key, value).short;
      return [left, fill(lanTxt.k_693, left)];
    }
    case 'TOWER':
      return [Number(value) + 1, fill(openStr, Number(value) + 1, checkCondition(key, value).short)];
    case 'LEVEL':
      return [value, getLevStr(value)];
    case 'REIN':
      return [value, plain(lanTxt.k_2594) + value + lanTxt.k_27];
    case 'PASS':
      return [value, fill(lanTxt.k_695, value)];
    case 'ROLEDAY':
      return [value, plain(lanTxt.k_696) + TypeUtil.number2ChinaNumber(Number(value)) + lanTxt.k_258];
    case 'GROW':
      return [value, plain(lanTxt.k_697) + value + lanTxt.k_698];
    case 'DAY':
      return [value, plain(lanTxt.k_699) + value + lanTxt.k_258];
    case 'FLEVEL':
      return [value, lanTxt.k_2595 + plain(lanTxt.k_1102)];
    case 'REDGOD':
      return [value, fill(lanTxt.k_2545, value)];
    default:
      return [value, fill(openStr, value, checkCondition(key, value).short)];
  }
}

/** A line for each condition of a module or list: {0} its name, {1} the number, {2} the text in green or red. */
export function getConditionDesArray(source?: number | readonly KVData[], template = '{0}:{1}'): string[] {
  const conditions = typeof source === 'number' ? config.menu?.get(source)?.openParam : source;
  return (conditions ?? []).flatMap(({ key, value }) => {
    const entry = ComUtil.getCondtion(key);
    if (!entry || !isConditionKey(key)) return [];
    const [number, text] = shownOf(key, value, entry.openStr);
    const colour = checkCondition(key, value).met ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    return fill(template, entry.name, number, `<font color='${colour}'>${text}</font>`);
  });
}
