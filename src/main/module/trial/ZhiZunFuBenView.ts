/*
 * Shows the supreme card's own dungeon and starts its fights. On opening, the table row supplies
 * the rewards and the module whose conditions lock the page, and a change of conditions switches
 * the page between owners and other players. Both tap handlers check the unlock conditions again
 * before they act, so the state of the buttons is not the only guard.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, coloured, lanTxt, observer, request } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { monthCardModel } from '#module/vip/MonthCardModel';
import { dayShiLianModel } from './DayShiLianModel.ts';
import { Dungeon } from './tables.ts';

/** The dungeon for owners of the supreme card. */
export class ZhiZunFuBenView extends View('ZhiZunFuBenSkin') {
  override moduleId = Module.supremeDungeon;

  override onOpen(): void {
    const row = config.portDungeonType.get(Dungeon.supreme);
    // Without a table row the page still has a module for its rules and its unlock check, and the
    // reward list gets undefined.
    const moduleId = row?.moduleId ?? Module.supremeDungeon;
    const isUnlocked = (): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId, true);
    this.list_reward.setDataArr(row?.reward);
    this.btn_explain.clk(() => ui.popup(ExplainPlayView, { params: [moduleId] }), this);
    this.lbl_lockDes.clk(() => isUnlocked() && linkModel.doLinkTo(Module.supremeCard, true), this);
    this.btn_fight.clk(() => isUnlocked() && this.fight(), this);
    // The fight button and the card's description exclude each other. An owner sees the button at
    // once, but it is enabled only while the module's conditions are met.
    const refresh = (): void => {
      const { isSuperCard } = monthCardModel;
      this.btn_fight.visible = isSuperCard;
      this.btn_fight.enabled = ModuleOpenUtil.checkModuleOpenById(moduleId);
      this.group_des.visible = !isSuperCard;
      this.lbl_lockDes.textFlow = coloured(lanTxt.k_993, ColorUtil.GREEN);
    };
    observer.on(CONDITIONS_CHANGED, refresh, this, true);
  }

  private fight(): void {
    // The attempts are checked before sending: with 0 left the player gets a message, and no
    // request goes out.
    if (dayShiLianModel.getCanFightTimes(Dungeon.supreme) > 0) request(1052, 2202).c_2204(Dungeon.supreme);
    else ui.showMsg(lanTxt.k_358);
  }
}
linkModel.register(Module.supremeDungeon, { openView: ZhiZunFuBenView });
