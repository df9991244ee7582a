import { guard } from '#engine';
import { type CostSource, costs } from '#core/items/costs';
import { Registry } from '#core/Registry';
import type { DataActivity } from '../records/DataActivity.ts';
import { DataBase } from '../records/DataBase.ts';
import { ActivityBaseCfg } from './ActivityBaseCfg.ts';
import { ActivityDiamondsSvrCfg } from './ActivityDiamondsSvrCfg.ts';
import { ActivityDiamondsTurntableSvrCfg } from './ActivityDiamondsTurntableSvrCfg.ts';
import { ActivityIntegralDrawSvrCfg } from './ActivityIntegralDrawSvrCfg.ts';
import { ActivityTimeOMSvrCfg } from './ActivityTimeOMSvrCfg.ts';
import { ActivityTimeTaskSvrCfg } from './ActivityTimeTaskSvrCfg.ts';
import { recordKeys } from './recordKeys.ts';

interface RecordClass {
  readonly CfgKey: string;
  new (): ActivityBaseCfg;
}

/** A record's rewards and price, which servers send as texts, as pairs, or in both forms. */
interface Priced extends ActivityBaseCfg {
  reward?: CostSource;
  rewardKV?: CostSource;
  rewardKv?: CostSource;
  price?: CostSource;
  priceKv?: CostSource;
}
/** Some panels read the texts, others the pairs. */
function addMissingForms(record: Priced): void {
  record.reward ??= record.rewardKV;
  record.rewardKv ??= costs(record.reward);
  record.priceKv ??= costs(record.price);
}

/** Turns the server's JSON into records. Each key has its own table in `DataBase`. */
export class ActivitySvrDataManager {
  /** The key of each text that the server sends. */
  static readonly srvDataKeyArr: readonly string[] = recordKeys;
  private static readonly classes = new Registry<string, RecordClass>('Record of promotions');
  /** The JSON of each record. Records can't be compared themselves, because they cache derived values. */
  private static readonly sources = new WeakMap<object, object>();

  /** Registers classes for records with defaults or derived values. */
  static registerTypeData(...classes: RecordClass[]): void {
    for (const cls of classes) this.classes.add(cls.CfgKey, cls);
  }
  /** Other records only have the server's members, with rewards and prices in both forms. */
  static getDataClass(key: string): RecordClass {
    return this.classes.get(key) ?? ActivityBaseCfg;
  }

  static createTypeData(texts: readonly string[] | null | undefined): void {
    if (!texts?.length) return console.error('5801 vo: S_SPromotion_ConfigInfo 配置信息为空');
    // A broken text must not keep the others away.
    this.srvDataKeyArr.forEach((key, at) => {
      if (texts[at]) guard(this.addRecords, this, [key, texts[at]], `records ${key}`);
    });
  }
  private static addRecords(key: string, text: string): void {
    const cls = this.getDataClass(key);
    for (const json of [JSON.parse(text) as object | object[]].flat()) {
      const record = new cls().create(json);
      if (cls === ActivityBaseCfg) addMissingForms(record);
      this.sources.set(record, json);
      if (record.id > 0) DataBase.ins.insertData(key, record.id, record);
      else console.error(JSON.stringify(json));
    }
  }

  /** Whether two records come from the same JSON. */
  static areEqual(record: object, other: object | undefined): boolean {
    const [one, two] = [record, other].map((made) => made && JSON.stringify(this.sources.get(made)));
    return one === two;
  }

  static updateCustomInfo(activity: DataActivity, content: string): void {
    activity.takeContent(content);
  }
}

ActivitySvrDataManager.registerTypeData(
  ActivityTimeOMSvrCfg,
  ActivityTimeTaskSvrCfg,
  ActivityDiamondsSvrCfg,
  ActivityDiamondsTurntableSvrCfg,
  ActivityIntegralDrawSvrCfg,
);
