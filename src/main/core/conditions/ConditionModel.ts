import { ColorUtil, DateUtil, lanTxt, loopMgr, observer, StringUtil } from '#pub';
import { BaseModel } from '../BaseModel.ts';
import { checkCondition, readNamed } from './checkCondition.ts';
import { type ConditionKey, ConditionType, isConditionKey } from './ConditionType.ts';
import { conditionValue, conditionValues, lacksValue } from './conditionValues.ts';
import { config, CONFIG_READY, tableOf } from '../tables/config.ts';
import type { KVData } from '../items/costs.ts';
import {
  BLESSING_CHANGED,
  CONDITIONS_CHANGED,
  EQUIP_CHANGED,
  GROW_CHANGED,
  LEVEL_CHANGED,
  LIFE_STAGE_CHANGED,
  NEXT_DAY,
  QUEST_CHANGED,
  STAGE_PROGRESS,
  VIP_CHANGED,
  WORN_RUNES_CHANGED,
} from '../events.ts';
import { gridModel } from '../items/GridModel.ts';
import { getLvstring } from '../player/levelText.ts';
import { svrTmModel } from '../time/SvrTmModel.ts';
import { userModel } from '../player/UserModel.ts';

/** A condition's texts, and where the player can meet it. */
export interface ConditionEntry {
  name: string;
  /** {0} what is needed, {1} how much of it is missing. */
  openStr?: string;
  /** Module that helps to meet it. */
  link?: number;
}

/** Events after which other conditions may be met. */
const TRIGGERS = [
  LEVEL_CHANGED,
  LIFE_STAGE_CHANGED,
  VIP_CHANGED,
  NEXT_DAY,
  STAGE_PROGRESS,
  QUEST_CHANGED,
  WORN_RUNES_CHANGED,
  EQUIP_CHANGED,
  BLESSING_CHANGED,
  GROW_CHANGED,
];
const MET = ColorUtil.GREEN_S;
const NOT_MET = '#ff0c0c';

/** The conditions that tables can set: their names, the player's values, and the texts that explain them. */
export class ConditionModel extends BaseModel {
  conditionMap: Readonly<Partial<Record<ConditionKey, ConditionEntry>>> = {};
  /** Returns the name of a god book; set by the god books' model. */
  godBookName: (id: number) => string | undefined = () => undefined;

  constructor() {
    super();
    observer.on(CONFIG_READY, this.onConfigReady, this);
    for (const event of TRIGGERS) observer.on(event, this.scheduleUpdate, this);
  }

  /** Posts one event per frame, however many conditions have changed. */
  private scheduleUpdate(): void {
    loopMgr.doNextFrame(this.postChange, this);
  }
  private postChange(): void {
    observer.post(CONDITIONS_CHANGED);
  }

  private onConfigReady(): void {
    const map: Partial<Record<ConditionKey, ConditionEntry>> = {};
    for (const key of Object.values(ConditionType)) map[key] = { name: '' };
    const listed = new Set<string>();
    for (const { key, name, sysMSGId, link } of config.openType.list) {
      listed.add(key);
      if (isConditionKey(key)) map[key] = { name, openStr: config.sysMSG.get(sysMSGId)?.des, link };
    }
    const { k_1548: BUYBUFF, k_1549: FREEBUFF, k_1550: DEADPH, k_1551: PHUP, k_1552: EXTRACT } = lanTxt;
    const fixed = { BUYBUFF, FREEBUFF, DEADPH, PHUP, EXTRACT, RELICID: '', STARTTM: '', ONLINEDAY: '' };
    for (const [key, name] of Object.entries({ ...fixed, REDGOD: '', DATE: '' })) {
      listed.add(key);
      map[key as ConditionKey] = { name, openStr: '' };
    }
    this.conditionMap = map;
    if (!config.openType.list.length) return;
    for (const key of listed) if (lacksValue(key)) console.warn(`${key}条件前端未进行计算判断`);
  }

  getConditionValue(key: ConditionKey): number {
    return conditionValue(key);
  }
  getJumpId(key: ConditionKey): number {
    return this.conditionMap[key]?.link ?? 0;
  }

  // ---- requirement texts ----

  /** "等级达到80级", or an item and how many of it. */
  getConditionMsg(pair: KVData): string {
    const { key, value } = pair;
    return (key === 'GROW' ? levelName('growUp', value) : '') + this.describe(pair);
  }
  /** A condition's text, its value coloured by whether the player meets it. */
  getConditionMsgB(pair: KVData, met: string = MET, notMet = NOT_MET): string {
    const { key, value } = pair;
    if (!isConditionKey(key)) return this.describe(pair);
    const colour = checkCondition(key, value).met ? met : notMet;
    return this.describe(pair, (shown) => StringUtil.substitute(lanTxt.k_45, colour, shown));
  }
  /** The text for conditions of which one suffices. */
  getOrConditionShowMsg(pairs: readonly KVData[]): string {
    return pairs
      .map((pair) => StringUtil.substitute(lanTxt.k_2016, this.getConditionMsg(pair)))
      .join(lanTxt.k_2017);
  }
  /** The text for conditions that are all required. */
  getAndConditionShowMsg(pairs: readonly KVData[], separator = '  '): string {
    return pairs.map((pair) => this.getConditionMsgB(pair)).join(separator);
  }

  private describe({ key, value }: KVData, paint = (shown: string) => shown): string {
    const { sub, need } = readNamed(key, value);
    if (!isConditionKey(key) || key === 'ITEM') {
      const name = gridModel.getIdCfg(sub || Number(key))?.name;
      return name ? `${name}x${need}` : '';
    }
    const row = config.openType?.getCfgByProp('key', key);
    if (!row) return '';
    const template = row.tips || `${row.name}{0}`;
    const before = key === 'GODBOOK' ? (this.godBookName(sub) ?? '') : '';
    return before + StringUtil.substitute(template, paint(shownValue(key, need)));
  }
}

/** The name of a level in one of the tables that name them. */
export const levelName = (table: 'growUp' | 'chop', level: number | string): string =>
  String(tableOf(table)?.getCfgByProp('level', Number(level))?.['name'] ?? '');

function shownValue(key: ConditionKey, need: number | string): string {
  if (key === 'LEVEL') return getLvstring(Number(need), 1);
  if (key === 'TASK') return String(tableOf('task')?.get(need)?.['name'] ?? '') + lanTxt.k_2018;
  if (key === 'PEERAGE') return levelName('chop', need) || String(need);
  return key === 'SUPERME' ? '' : String(need);
}

export const conditionModel = new ConditionModel();

const today = () => DateUtil.getStartTime(svrTmModel.serverTime);
/** The operator's number, on servers that belong to one. */
const operator = () => ([1, 2].includes(Number(js_gameVars.svrTp)) ? Number(js_gameVars.platform) || 0 : 0);

const own: Partial<Record<ConditionKey, (sub: number) => number>> = {
  LEVEL: () => userModel.totalLvl,
  REIN: () => userModel.reinStage,
  VIP: () => userModel.vipLv,
  POWER: () => userModel.combat,
  DAY: () => svrTmModel.getPassDay(),
  MAXDAY: () => svrTmModel.getPassDay(),
  ROLEDAY: () => svrTmModel.getCrtDay(),
  MAXROLEDAY: () => svrTmModel.getCrtDay(),
  OPERATORDAY: () => svrTmModel.getOperatorDay(),
  MERGENUM: () => svrTmModel.mergeCount,
  STARTTM: () => svrTmModel.serverTime,
  DATE: today,
  OPERATOR: operator,
};
for (const [key, value] of Object.entries(own)) conditionValues.add(key as ConditionKey, value);
