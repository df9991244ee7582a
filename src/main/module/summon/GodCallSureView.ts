import { FunctionVO, lanTxt, StringUtil } from '#pub';
import type { BonusData } from '#protocol/item';
import { config } from '#core/tables/config';
import { gridModel } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { goddessCallModel } from './GoddessCallModel.ts';

/** The result of a pool without a show of its own. */
export class GodCallSureView extends View('GodCallSureSkin') {
  override onOpen(pool = 0, count: 1 | 10 = 1, bonus: readonly BonusData[] = [], score = 0): void {
    const row = config.goddessLottery.get(pool);
    this.list_items.setDataArr(
      bonus.flatMap(({ id, count: value }) => gridModel.getGridVo({ key: id, value: value || 1 }) ?? []),
    );
    this.lbl_score.text = StringUtil.substitute(lanTxt.summonScore, score);
    this.btn_call.label = StringUtil.substitute(lanTxt.k_794, count);
    this.btn_sure.clk(() => this.close(), this);
    const clear = () => FunctionVO.create(() => this.list_items.setDataArr([]), this);
    this.btn_call.clk(() => row && void goddessCallModel.checkStartCallGoddess(row, count, clear()), this);
  }
}
