/*
 * Shows whether the island is open, how long that lasts and how much stamina the player has, and
 * lets him buy stamina or ask to enter. Both show methods read the model afresh; they run once on
 * opening and then on the model's events. The popup leads here through `linkModel`, which knows
 * the main view from the registration at the end.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, ColorUtil, DateUtil, fill, lanTxt, observer, request } from '#pub';
import { PlayEntryPopup } from '#common/frame/PlayEntryPopup';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { PET_STAMINA_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LIMITED_PLAYS_CHANGED } from '#module/limitPlay/events';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { petislandModel } from './PetislandModel.ts';
import { islandText } from './tables.ts';

/** The entrance of the island: its opening times, its rewards and the player's stamina. */
export class PetislandMainView extends View('PetislandMainSkin') {
  override moduleId = Module.petIsland;

  override onOpen(): void {
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.petIsland] }), this);
    this.btnJia.clk(() => void petislandModel.buyTili(), this);
    // Sent even while the island is closed; the decision lies with the server.
    this.btnFight.clk(() => request(1060).c_11317(), this);
    observer.on(PET_STAMINA_CHANGED, this.showStamina, this);
    observer.on(LIMITED_PLAYS_CHANGED, this.showState, this);
    this.listRwd.setDataArr(costs(islandText('preview')));
    this.showState();
    this.showStamina();
  }
  override destroy(): void {
    // The countdown is registered with `CDUtil` under the text field, so it has to be taken off
    // when the view goes.
    CDUtil.ins.remove(this.txtTime);
    this.btnFight.showEffect = false;
  }

  private showState(): void {
    const { actOpen } = petislandModel;
    const text = actOpen ? lanTxt.k_2668 : lanTxt.k_2670;
    this.txtTime.textFlow = fill(text, DateUtil.getTmStr(0));
    // `getRemainTime` fits both texts, as it counts to the closing while open and to the opening
    // while closed. It gives milliseconds and the countdown takes seconds: 90000 becomes 90.
    CDUtil.ins.addTxt(this.txtTime, petislandModel.getRemainTime() / 1000, null, null, text);
    this.btnFight.showEffect = actOpen;
  }
  private showStamina(): void {
    const { tili } = petislandModel;
    this.txtTili.text = tili;
    this.txtTili.textColor = tili > 0 ? ColorUtil.GREEN : ColorUtil.RED;
  }
}

/** Announces that the island has opened, and leads to it. */
export class PetIslandEnterView extends View('PetIslandEnterSkin', PlayEntryPopup) {
  override onOpen(type: number = LimitType.petIsland): void {
    this.invite(limitPlayModel.describe(type), () => linkModel.doLinkTo(Module.petIsland));
  }
}

// Runs when the module is loaded; until then a link to the island has no view to open.
linkModel.register(Module.petIsland, { openView: PetislandMainView });
