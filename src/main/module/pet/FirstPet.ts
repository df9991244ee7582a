import { Module } from '#core/jumps/modules';
import type { Point } from '#engine';
import { lanTxt, loopMgr, MovieClip, netSender, observer, request } from '#pub';
import { fightModel } from '#battle/FightModel';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { map } from '#scene/world';
import { FIRST_PET_CHANGED, FIRST_PET_FIGHT_LEFT } from './events.ts';

const REMINDER_MS = 8000;
const EGG_BURSTS = 'zc_egg_burst';

/** The way to the first pet: a boss guards its egg, which opens some time after the fight. */
export class FirstPet {
  /** The server time at which the egg can be opened. */
  countDownTime = 0;

  get task(): TaskFunctionRow | undefined {
    return moduleTaskModel.tasksOf(Module.pet)[0];
  }
  get hasEgg(): boolean {
    return moduleTaskModel.taskIsComplete(this.task?.id ?? 0);
  }
  /** Whether there is a boss to beat or an egg to open. */
  get canGoOn(): boolean {
    return !this.hasEgg || svrTmModel.serverTime >= this.countDownTime;
  }

  // ---- the boss ----

  /** During the fight, a toast reminds the player every few seconds of what it is for. */
  setReminder(isOn: boolean): void {
    if (isOn) loopMgr.loop(this.showBossMsg, this, REMINDER_MS, true);
    else loopMgr.clear(this.showBossMsg, this);
  }
  private showBossMsg(): void {
    ui.showMsg(lanTxt.petBossHint);
  }

  endFight(win: boolean): void {
    this.setReminder(false);
    if (win) void this.dropEgg().then(() => this.leaveFight());
    else void fightModel.showResult(false, { clickFun: () => this.leaveFight() });
  }
  private async dropEgg(): Promise<void> {
    const place = fightModel.enemyPos;
    if (!place) return;
    await map.item.dropGoods(ComUtil.kvDataSwitchBonusData(this.task?.reward), place);
    await map.item.moveToPlayer();
  }
  private leaveFight(): void {
    // The player may have gone elsewhere while the egg was flying to him.
    if (userModel.playsType === Play.petChallenge) {
      linkModel.doLinkTo(Module.pet, false, [true]);
      netSender.c_1053();
    }
    observer.post(FIRST_PET_FIGHT_LEFT);
  }

  // ---- the egg ----

  setCountDown(time: number): void {
    const wait = time - svrTmModel.serverTime;
    this.countDownTime = time;
    this.postChange();
    if (wait > 0) loopMgr.once(this.postChange, this, wait);
  }
  private postChange(): void {
    observer.post(FIRST_PET_CHANGED);
  }
  /** Opens the egg, which bursts at this point of the stage. */
  openEgg(point: Point): void {
    if (!request(10355).c_10374()) return;
    MovieClip.playViewMc({ contianer: ui.tipLayer, playTp: EGG_BURSTS, pos: point });
  }
}
