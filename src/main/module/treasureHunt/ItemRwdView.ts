/*
 * Shows what a hunt brought and its score, and offers to repeat it. The number of rewards decides
 * between the single and the tenfold form, and the costs come from the same table row that
 * `lotteryModel.startLottery` reads.
 */
import { getTimer } from '#engine';
import { fill, lanTxt } from '#pub';
import type { BonusData } from '#protocol/item';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { familyModel } from '#module/guild/FamilyModel';
import { lotteryModel } from './LotteryModel.ts';
import { HUNT_NOTICE, LotterySharpView } from './LotterySharpView.ts';
import { HUNT } from './tables.ts';

/** The rewards of one or ten hunts, with a button to hunt as often again. */
export class ItemRwdView extends View('ItemRwdSkin') {
  override onOpen(bonus: readonly BonusData[] = [], score = 0): void {
    const { costOne, costView, btnLottery, txtLink } = this;
    const row = config.lotteryType.get(HUNT);
    // The number of hunts isn't passed in, so it is inferred: no reward or one means a single
    // hunt, more mean ten.
    const isOne = bonus.length <= 1;
    this.boxItem.setDataArr(bonus);
    this.txtScore.text = score;
    costOne.visible = isOne;
    costView.visible = !isOne;
    costOne.setCostKVData(row?.costDiamond1, row?.costItem);
    costView.setCostKVData(row?.costDiamond10, row?.costItem10);
    btnLottery.label = isOne ? lanTxt.k_178 : lanTxt.k_179;
    // Each result is to be seen before the next hunt replaces it.
    btnLottery.aim = getTimer();
    // `isOne` is fixed at opening, so the button repeats the kind of hunt that its label names.
    btnLottery.clk(() => void lotteryModel.startLottery(HUNT, isOne ? 1 : 10), this);
    this.btnSure.clk(() => this.close(), this);
    txtLink.textFlow = fill('<u>{0}</u>', lanTxt.huntShare);
    txtLink.visible = !!familyModel.familyInfo;
    txtLink.clk(() => ui.popup(LotterySharpView, { params: [HUNT_NOTICE] }), this);
  }
}
