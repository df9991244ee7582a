/*
 * Lets the player switch the boss assistant on or off, buy points for it and see how it stands.
 * The popup keeps no state of its own: what it draws comes from the shared boss model, and a tap
 * sends a request or shows why it can't. News of the assistant redraws everything, while a change
 * of items or VIP redraws just the part that depends on it.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, markup, netSender, observer, purchase } from '#pub';
import { CheckSwitchView } from '#common/controls/CheckSwitchView';
import { ITEMS_CHANGED, VIP_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BOSS_ASSISTANT_CHANGED } from '#module/guild/events';
import { ASSIST_VIP } from '#module/guild/FamilyBossModel';
import { familyModel } from '#module/guild/FamilyModel';

const { boss } = familyModel;

/** Switches the assistant, which fights called bosses for the player while he is offline. */
export class FamilyBossAssistView extends View('FamilyBossAssistSkin') {
  override onOpen(): void {
    this.btnBuy.clk(this.buy, this);
    this.txtInfo.on('link', () => linkModel.doLinkTo(Module.vip), this);
    this.checkSelect.on(CheckSwitchView.CHECK_SWITCH_CHANGE, this.switched, this);
    observer.on(BOSS_ASSISTANT_CHANGED, this.draw, this, true);
    observer.on(ITEMS_CHANGED, this.showCost, this);
    observer.on(VIP_CHANGED, this.showState, this);
  }

  private draw(): void {
    const { assistPoints: points, todayAssistTimes } = boss;
    this.txtPoints.textFlow = fill(lanTxt.k_960, points > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S, points);
    this.txtTimes.textFlow = fill(lanTxt.k_961, todayAssistTimes);
    this.showCost();
    this.showState();
  }
  private showCost(): void {
    // As long as no item is known, the id 0 clears the icon and the price reads 0.
    const { id = 0, needCount = 0 } = boss.needItem ?? {};
    const held = itemModel.getCountById(id);
    this.imgCost.source = id ? ResNameUtil.getItemIconById(id) : null;
    this.txtCost.textFlow = fill(lanTxt.k_77, held, needCount, ColorUtil.compareBackColor(held, needCount));
  }
  private showState(): void {
    const isOn = boss.isOpenAssist === 1;
    const off = boss.checkAssistOpen() ? markup(lanTxt.k_964) : fill(lanTxt.k_965, commonNum(ASSIST_VIP));
    this.checkSelect.selected = isOn;
    this.txtInfo.textFlow = isOn ? markup(lanTxt.k_963) : off;
  }

  private switched(): void {
    const { selected } = this.checkSelect;
    // A switch that already agrees with the model sends nothing, so a position set by `showState`
    // can't cause a request.
    if (selected === (boss.isOpenAssist === 1)) return;
    // Switching off meets no obstacle, even without VIP or points. When both are missing, the
    // message names VIP.
    const obstacle =
      selected && ((!boss.checkAssistOpen() && lanTxt.k_968) || (boss.assistPoints <= 0 && lanTxt.k_967));
    // The request counts the other way round than the model: 0 switches on and 1 switches off,
    // while `isOpenAssist` is 1 when on.
    if (!obstacle) return netSender.c_6216(selected ? 0 : 1);
    // An obstacle arises just while the model says off, so this brings the switch back in line
    // with it.
    this.checkSelect.selected = false;
    ui.showMsg(obstacle);
  }

  private buy(): void {
    const { id = 0, needCount = 0 } = boss.needItem ?? {};
    if (!boss.checkAssistOpen()) return ui.showMsg(lanTxt.k_968);
    if (id && ComUtil.checkItemIsEnough([{ key: id, value: needCount }])) purchase(6204).c_6215(1);
  }
}
