import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { fill, isWaiting, lanTxt, loopMgr, netSender, observer, request } from '#pub';
import { config } from '#core/tables/config';
import { FlyEffect } from '#core/effect/FlyEffect';
import { UIEffectUtil } from '#core/effect/UIEffectUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ACHIEVE_LEVEL, ACHIEVE_TASKS, achieveModel } from './AchieveModel.ts';
import { AchieveRwdView } from './AchieveRwdView.ts';
import { StageBar } from './StageBar.ts';

const POINTS_ICON = 'itemIcon_12_png';
const FLYING_ICONS = 20;
/** The points land this far below the middle of the bar's group. */
const LANDING_BELOW = 95;
const COUNT_MS = 500;

/** The achievements: the tasks, and above them the rewards for their points. */
export class AchieveTaskView extends View('AchieveTaskSkin') {
  private readonly stages = new StageBar(this);
  /** The shown achievement level; -1 right after opening. */
  private level = -1;
  private missing = 0;

  override onOpen(): void {
    achieveModel.taskChange = 0;
    this.level = -1;
    observer.on(ACHIEVE_TASKS, this.tasksChanged, this);
    observer.on(ACHIEVE_LEVEL, this.showLevel, this);
    this.btn_get.clk(this.claimLevel, this);
    this.grpTip.clk(() => linkModel.linkItemTips(this.itemView.info), this);
    this.btnRwd.clk(() => ui.popup(AchieveRwdView), this);
    this.stages.open();
    this.showLevel();
    this.list_task.setDataArr(achieveModel.getTasks());
    this.list_task.visible = false;
    loopMgr.doNextFrame(this.enter, this);
    netSender.c_6508();
  }
  private enter(): void {
    this.list_task.visible = true;
    UIEffectUtil.playListFade(this.list_task);
  }

  // ---- tasks ----

  /** Lets the points of a claimed task fly from its row to the level, and then updates the level. */
  private tasksChanged(): void {
    const { list_task, grp } = this;
    const row = list_task.dataProvider!.source.findIndex(({ id }) => id === achieveModel.taskChange);
    const icon = list_task.rowAt(row)?.img_icon;
    const from = icon?.stage && icon.localToGlobal(icon.width / 2, icon.height / 2);
    achieveModel.taskChange = 0;
    list_task.setDataArr(achieveModel.getTasks());
    if (!from) return this.showLevel();
    const to = grp.localToGlobal(grp.width / 2, grp.height / 2 + LANDING_BELOW);
    const time = FlyEffect.play(
      { url: POINTS_ICON, layer: ui.moduleLayer, scale: 0.6 },
      from,
      to,
      FLYING_ICONS,
      30,
      30,
      200,
    );
    loopMgr.once(this.showLevel, this, time);
  }

  // ---- level ----

  /** The button may still be shown although the reward was claimed, since it waits for flying points. */
  private claimLevel(): void {
    const row = achieveModel.getAchRwd();
    if (row) request(6509).c_6504(row.id);
  }

  private showLevel(): void {
    // While a claim is pending, the level waits for the flying points. If the claim is refused, it doesn't wait.
    if (achieveModel.taskChange && isWaiting('c_6502')) return;
    const { curAdvLvl: level } = achieveModel;
    const next = config.activeLevel.get(level + 1);
    this.currentState = next ? 'rising' : 'top';
    this.lbl_cur.textFlow = fill(lanTxt.k_375, level);
    this.lbl_nxt.textFlow = next ? fill(lanTxt.k_375, level + 1) : lanTxt.k_78;
    this.list_cur.setDataArr(PropUtil.getPropVos(config.activeLevel.get(level)?.prop, next?.prop));
    if (this.level >= 0 && this.level !== level) UIEffectUtil.playListFade(this.list_cur);
    this.showLevelReward(this.level < 0);
    this.level = level;
    this.stages.show();
  }

  private showLevelReward(isFirst: boolean): void {
    const row = achieveModel.getAchRwd();
    const ready = achieveModel.canGetLevelReward();
    this.itemView.setData((row ?? config.activeLevel.list.at(-1))?.reward[0]);
    for (const part of [this.img_rwdTip, this.lblGetRwd, this.btn_get]) part.visible = ready;
    this.btn_get.showEffect = ready;
    this.grpCount.visible = !!row && !ready;
    this.lblMax.visible = !row;
    Tween.removeTweens(this);
    const missing = row ? Math.max(0, row.exp - achieveModel.point) : 0;
    if (isFirst) this.count = missing;
    else Tween.get<AchieveTaskView>(this).to({ count: missing }, COUNT_MS);
  }
  /** Points that the next level's reward still needs. */
  get count(): number {
    return this.missing;
  }
  set count(v: number) {
    this.missing = v;
    this.lbl_rwdCount.text = Math.round(v);
  }
}

linkModel.register(Module.achievement, { openView: AchieveTaskView });
