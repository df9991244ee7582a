import { Module } from '#core/jumps/modules';
import { AppConfig, ColorUtil, fill, lanTxt } from '#pub';
import type { ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import type { BattleWinView } from '#battle/result/BattleWinView';
import type { WinListView } from '#battle/result/WinListView';
import { Card, monthCardModel, RmbCardType } from '#module/vip/MonthCardModel';
import { dayShiLianModel } from './DayShiLianModel.ts';

const PER_PERCENT = 100;

/** The result page of a material dungeon, with what the supreme card has added or would add. */
export class WinZunkaView extends View('WinZunkaSkin', WinSubView) {
  override setData(result: ResultVo): void {
    const { isSuperCard } = monthCardModel;
    const { grp_openZhiZun: own, grp_notOpenZhiZun: offer } = this;
    const extra = isSuperCard ? dayShiLianModel.getRewardList(result.rewards, true) : [];
    own.visible = extra.length > 0;
    offer.visible = !isSuperCard && !AppConfig.iosHide;
    this.height = own.visible ? own.height : offer.visible ? offer.height : 0;
    // A single item has its name below the list; several have theirs in their cells.
    const hasSeveral = extra.length > 1;
    for (const thing of extra) thing.showName = hasSeveral;
    this.txtZkItemName.visible = !hasSeveral;
    this.list_zzRewards.setDataArr(extra);
    this.txtZkItemName.text = extra[0]?.cfg.name ?? '';
    this.txtZkItemName.textColor = ColorUtil.COLOR_NUM[extra[0]?.cfg.quality ?? 0]!;
    const bonus = monthCardModel.getAddCount(RmbCardType.MaterialCopyAdd, Card.supreme, false) / PER_PERCENT;
    this.lbl_zzDes.textFlow = fill(lanTxt.k_816, `${bonus}%`);
    this.lbl_openZhiZun.textFlow = fill(lanTxt.k_818);
    this.lbl_openZhiZun.clk(this.openCard, this);
  }

  private openCard(): void {
    this.close();
    linkModel.doLinkTo(Module.supremeCard);
  }

  protected override imgBig({ imgWin }: BattleWinView): void {
    imgWin.source = monthCardModel.isSuperCard ? 'js_bg_ns02_png' : 'js_bg_ns05_png';
  }
  protected override listLayout(list: WinListView, result: ResultVo): void {
    // The card's share has a list of its own above this one.
    const rewards = result.rewards.map((reward) => ({ ...reward, count: dayShiLianModel.ownShare(reward) }));
    list.setData({ ...result, rewards }, false);
    // `setData` also adds the rewards of the couples' dungeon, so only the finished list shows whether there are any.
    list.visible = list.list.itemCount > 0;
  }
}
