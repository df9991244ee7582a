import { Ev } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import type { AbyssReminder } from '#protocol/abyssBoss';
import { showReminder } from '#common/battle/reminders';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { abyssModel } from './AbyssBossModel.ts';
import { ABYSS_REMINDERS_CHANGED } from './events.ts';

/** The reminders: for each boss, whether the player is told when the boss has risen. */
export class AbyssBossRemindView extends View('AbyssBossRemindSkin') {
  override onOpen(): void {
    const draw = (): void => this.remindList.setDataArr(abyssModel.getLayerSettings());
    observer.on(ABYSS_REMINDERS_CHANGED, draw, this);
    draw();
  }
}

export class AbyssBossRemindRender extends Row('AbyssBossRemindRenderSkin')<AbyssReminder> {
  override onToStage(): void {
    this.box1.on(Ev.CHANGE, () => abyssModel.reminders.set(this.data.id, this.box1.selected), this);
  }
  protected override dataChanged(): void {
    const { id, remind } = this.data;
    const { name } = abyssModel.getBossCfg(id) ?? {};
    const level = config.portBossReward.get(id)?.limit ?? 0;
    showReminder(this, { name, level, isOpen: abyssModel.checkCanBoss(id), isOn: remind === 1 });
    this.boxLbl1.visible = this.box1.visible;
  }
}

/** Shown beside the boss button: a boss with a reminder has risen. */
export class AybssTipView extends View('AybssTipSkin') {
  private groupId = 0;

  override onOpen(groupId = 0): void {
    if (groupId) this.setBoss(groupId);
    // A little higher than the middle of the boss button: on a short phone the reminder just fits between a button
    // above it and the bar of shared gifts.
    this.anchorY = this.height / 2 + 24;
    this.btnGan.clk(() => this.go(), this);
    this.btnClose.clk(() => abyssModel.reminders.prompt(0), this);
  }
  setBoss(groupId: number): this {
    const { name = '', lv, res = 0 } = abyssModel.getBossCfg(groupId) ?? {};
    this.groupId = groupId;
    this.imgIcon.source = ResNameUtil.getMonsterHead(res);
    this.txtInfo.textFlow = fill(lanTxt.abyssPrompt, name, getLvstring(lv, 1));
    return this;
  }
  private go(): void {
    const { groupId } = this;
    abyssModel.reminders.prompt(0);
    abyssModel.enterToBoss(groupId);
  }
}
