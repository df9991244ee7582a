/*
 * Describes a wheel whose fields multiply diamonds, along with the price of a turn. The server
 * sends prices and fields as texts; the getters parse them, and the item price and the fields are
 * kept after the first reading.
 */
import { Currency } from '#core/items/currencies';
import { lanTxt } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { ActivityBaseCfg } from './ActivityBaseCfg.ts';

/** A field of a wheel: its index in the record and on the wheel, its factor, and its weight in the draw. */
export interface WheelWeight {
  readonly index: number;
  readonly posIndex: number;
  readonly rate: number;
  readonly weight: number;
}

/** A wheel that multiplies diamonds. */
export class ActivityDiamondsTurntableSvrCfg extends ActivityBaseCfg {
  static override readonly CfgKey = 'activityDiamondsTurntable';
  declare readonly costItem?: string;
  declare readonly costDiamonds?: string;
  /** "rate:weight,…" and "rate:place,…". */
  declare readonly weight?: string;
  declare readonly posIndex?: string;
  private pairs?: Pair[];
  private weights?: WheelWeight[];

  get costItemKv(): Pair[] {
    return (this.pairs ??= this.getKvArrByStr(this.costItem));
  }
  /**
   * Takes the amount from a single pair: "7:500" gives 500. A missing or unreadable amount gives
   * 0, which `hasDiamonds` then accepts with any balance from 0 up.
   */
  get costDiamondsNum(): number {
    return Number(this.costDiamonds?.split(':')[1]) || 0;
  }
  hasDiamonds(showTip = false): boolean {
    const enough = itemModel.getCountById(Currency.diamond) >= this.costDiamondsNum;
    if (!enough && showTip) ui.showMsg(lanTxt.k_324);
    return enough;
  }

  /**
   * Faulty pairs are left out, but the others keep their index in the text: of "2:30,x,5:10" the
   * fields 0 and 2 remain.
   */
  get weightArr(): WheelWeight[] {
    return (this.weights ??= (this.weight?.split(',') ?? []).flatMap(
      (pair, i) => this.fieldOf(pair, i) ?? [],
    ));
  }
  private fieldOf(pair: string, index: number): WheelWeight | undefined {
    const { CfgKey } = ActivityDiamondsTurntableSvrCfg;
    const [rate = '', weight, more] = pair.split(':');
    // A pair needs exactly two parts; "2" and "2:30:1" are both logged and dropped.
    if (weight === undefined || more !== undefined)
      return void console.error(`wrong weight in config ${CfgKey}: ${this.weight}`);
    const place = ComUtil.str2Map(this.posIndex)[rate];
    // A rate without a place is only logged: the field stays, at position 0. With a place, "2:30"
    // and "2:5" give rate 2, weight 30 and position 5.
    if (place === undefined) console.error(`${CfgKey} 找不到${rate}的位置信息`);
    return { index, posIndex: Number(place ?? 0), rate: Number(rate), weight: Number(weight) };
  }
}
