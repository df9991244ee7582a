/*
 * Frames the hunt as two tabs: the board first, the power offer second. The same check decides at
 * opening whether the offer's tab is visible and later whether a switch to it is allowed. On
 * import, the view is also registered with `linkModel`, and links to `rareRelic` are led to the
 * treasure hunt.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { type DataRequiteGift, RequiteGiftType } from '#module/superGift/RequiteGiftModel';
import { LotteryChaoZhiView } from './LotteryChaoZhiView.ts';
import { LotteryItemView } from './LotteryItemView.ts';

const OFFER = { tab: 1, module: Module.huntPower };

/** The treasure hunt, with a second tab for the offer that rewards the player's power. */
export class LotteryMainView extends View('LotteryMainSkin') {
  override moduleId = Module.treasureHunt;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, showOpt } = this;
    const isOpen = this.chaoZhiIsOpen(false);
    // The caller may ask for the offer's tab. While the offer is closed, the board opens instead.
    const tab = isOpen ? showOpt.tab : 0;
    tabBtn.getTabBtn(OFFER.tab)!.visible = isOpen;
    // Asked again at a switch, because the offer can run out while the view is open.
    tabBtn.setCheckFun(OFFER.tab, () => this.chaoZhiIsOpen(true));
    tabBtn.init([LotteryItemView, LotteryChaoZhiView], this.stackView, tab, params, showOpt.childTab);
    tabBtn.resetPositionByVisible();
  }

  /** With `showsReason`, a message says why the offer is closed. */
  chaoZhiIsOpen(showsReason: boolean): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(OFFER.module)) return false;
    const activity = activityModel.findVisibleDataByType<DataRequiteGift>('requiteGift');
    const row = activity?.getCurrentNode(RequiteGiftType.Power);
    // A completed row that isn't the last still counts as open. The offer closes once the last one
    // is complete.
    if (row && !(row.isLast && row.state === ActivityStateType.Complete)) return true;
    if (showsReason) ui.showMsg(activity ? lanTxt.k_1393 : lanTxt.k_204);
    return false;
  }
}

linkModel.registerHub(LotteryMainView, 'LotteryMainSkin');
linkModel.register(Module.rareRelic, { fun: () => linkModel.doLinkTo(Module.treasureHunt) });
