/*
 * Lists the world bosses with two check boxes each and sends every accepted change to the server.
 * The boxes are filled from the settings that `bossModel` keeps by boss id. Nothing here writes to
 * that store, which is filled by the server's messages.
 */
import { type CheckBox, Ev } from '#engine';
import { lanTxt, netSender } from '#pub';
import { showReminder } from '#common/battle/reminders';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { portModel } from '#module/stage/PortModel';
import { bossModel, hasLevelFor } from './BossModel.ts';
import { AUTO_FIGHT_VIP, Setting } from './ids.ts';
import type { PortBossRewardRow } from './tables.ts';

/** For each world boss: whether the player wants a reminder, or an automatic challenge, when it rises. */
export class BossRemindView extends View('BossRemindSkin') {
  override onOpen(): void {
    this.remindList.setDataArr(bossModel.getBossListByType());
  }
}

export class RemindRender extends Row('RemindRenderSkin')<PortBossRewardRow> {
  override onToStage(): void {
    this.box1.on(Ev.CHANGE, () => this.send(Setting.remind, this.box1), this);
    this.box2.on(Ev.CHANGE, this.autoFightChanged, this);
  }

  /**
   * A boss without a stored setting shows both choices as off, because only the value 1 counts as
   * on.
   */
  protected override dataChanged(): void {
    const { id, limit } = this.data;
    const setting = bossModel.getBossSetting(id);
    const isOpen = hasLevelFor(id);
    const { name } = portModel.getBossCfgByGrp(id) ?? {};
    showReminder(this, { name, level: limit, isOpen, isOn: setting?.remind === 1 });
    this.box2.visible = isOpen;
    this.box2.selected = setting?.autoFight === 1;
  }

  private autoFightChanged(): void {
    // The box has already flipped when the change arrives, so below the VIP level it is cleared
    // again and nothing is sent.
    if (userModel.vipLv >= AUTO_FIGHT_VIP) return this.send(Setting.autoFight, this.box2);
    this.box2.selected = false;
    ui.showMsg(lanTxt.k_839);
  }
  private send(kind: number, box: CheckBox): void {
    // Sends 1 for a ticked box and 0 for a clear one, the same form in which `dataChanged` reads
    // the settings.
    netSender.c_2404(this.data.id, kind, Number(box.selected));
  }
}
