/*
 * Leads the player through quest steps on the stages: fighting in the field, beating a boss and
 * reaching a map. Handling a step resumes the field battle or, where the hero is in the wrong
 * play, sends him to the door or asks for the right play. The boss step also overwrites the shared
 * `taskModel.status` for a while and posts `QUEST_CHANGED`, so listeners see a finished task as
 * still running.
 */
import { fill, loopMgr, observer, request } from '#pub';
import { NormalBattle } from '#battle/field/NormalBattle';
import { fightMgr } from '#battle/FightModule';
import { GuideUtil } from '#common/notices/GuideUtil';
import { MAP_CHANGED, MAP_READY, QUEST_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { fillStoryMarkup } from '#core/util/storyTexts';
import { ui } from '#core/views/UIMgr';
import { portModel } from '#module/stage/PortModel';
import { map } from '#scene/world';
import { doorModel } from '../DoorModel.ts';
import { TaskStatus } from '../tables.ts';
import { taskModel } from '../TaskModel.ts';
import { BaseTask } from './BaseTask.ts';

/** Up to this stage a tap on the tracker challenges the boss. Later it points at the button that does. */
const LED_STAGES = 10;
/** The row of `guideArrow` for that button. */
const BOSS_HINT = 4;
/** The task shows as done only after this time, when the boss has fallen and its drops were seen. */
const HOLD_MS = 3500;

/**
 * Null while there is no battle or one of another kind, so calls through `?.` then do nothing.
 */
const stageBattle = (): NormalBattle | null =>
  fightMgr.curBattle instanceof NormalBattle ? fightMgr.curBattle : null;

/** Asks for kills on the stage's field. */
export class PortFightTask extends BaseTask {
  override awake(): void {
    observer.on(MAP_CHANGED, this.showGuide, this);
  }
  private showGuide(): void {
    const { guideId } = this._cfg;
    if (guideId && this.isRunning) GuideUtil.guide(guideId);
  }

  override doHandler(): void {
    super.doHandler();
    if (userModel.playsType === Play.stage) stageBattle()?.goOnFight();
    else doorModel.gotoDoor();
  }

  override sleep(): void {
    super.sleep();
    GuideUtil.close();
  }
}

/** Asks for the defeat of a stage's boss. */
export class PortBossTask extends BaseTask {
  /**
   * The status at the last `QUEST_CHANGED`. Comparing it with the model's finds the moment when
   * running turns into done. A task that is already done on waking isn't held back.
   */
  private status: number = TaskStatus.running;

  override awake(): void {
    this.status = taskModel.status;
    observer.on(MAP_READY, () => loopMgr.doNextFrame(this.showGuide, this), this);
    observer.on(QUEST_CHANGED, () => GuideUtil.close(), this);
    observer.on(QUEST_CHANGED, this.holdCompletion, this);
  }
  private showGuide(): void {
    const { guideId } = this._cfg;
    if (guideId && this.isRunning && userModel.playsType !== Play.stageBoss) GuideUtil.guide(guideId);
  }

  private holdCompletion(): void {
    if (!this.isCurrent) return;
    const hasEnded = this.status === TaskStatus.running && taskModel.status === TaskStatus.done;
    this.status = taskModel.status;
    if (!hasEnded) return;
    // This has to come before `showAs`, which posts `QUEST_CHANGED` itself. A handler still
    // listening would note the status as running again, take the later change to done for a new
    // completion, and hold it once more without end.
    observer.off(QUEST_CHANGED, this.holdCompletion, this);
    showAs(TaskStatus.running);
    // The completion is released only if the step still counts as running after the wait.
    loopMgr.once(() => this.isRunning && showAs(TaskStatus.done), this, HOLD_MS);
  }

  override getDes(): string {
    // The boss's name goes in first, then the story variables of the whole text are filled. A
    // stage without a known boss shows the word Boss.
    return fillStoryMarkup(fill(this._cfg.name, portModel.getPortBoss(this.target)?.name ?? 'Boss').markup);
  }
  override getProgress(): number {
    return portModel.wavePass;
  }

  override doHandler(): void {
    super.doHandler();
    if (userModel.playsType === Play.stageBoss) return;
    if (userModel.playsType !== Play.stage) return doorModel.gotoDoor();
    const battle = stageBattle();
    // Without a row for the stage's monsters the needed count is infinite, so the boss never
    // counts as ready.
    const isReady = portModel.killCount >= (portModel.getPortMonster()?.count ?? Infinity);
    // When the boss is ready, a `wavePass` of 10 challenges him here, while 11 goes on with the
    // field battle and shows the hint. Without a stage battle only the hint is left.
    if (battle && isReady && portModel.wavePass <= LED_STAGES) return this.challenge();
    battle?.goOnFight();
    if (isReady) GuideUtil.guide(BOSS_HINT);
  }
  private challenge(): void {
    // A refusal shows its reason to the player; a stage whose row names no boss does nothing.
    const { ret, desc } = portModel.canTaskPassNext();
    const boss = portModel.getPortMonsterCfg()?.boss;
    if (!ret) ui.showMsg(desc);
    else if (boss) portModel.pkGkBoss(boss);
  }

  override sleep(): void {
    super.sleep();
    GuideUtil.close();
  }
}

function showAs(status: number): void {
  taskModel.status = status;
  observer.post(QUEST_CHANGED);
}

/** Done when the hero is on the task's map. */
export class EnterMapTask extends BaseTask {
  private mapId = 0;

  override awake(): void {
    this.mapId = taskModel.getTaskMapId(this._cfg);
    observer.on(MAP_CHANGED, this.check, this, true);
  }
  private check(): void {
    if (map.data.mapId === this.mapId) this.report();
  }

  override doHandler(): void {
    const { mapType = Play.novice } = taskModel.getTaskGroup(this._cfg) ?? {};
    // A hero in the novice play whose task belongs to another play asks the server for that play
    // and stops here. The step is then reported by `check` once the map has changed. A task
    // without a group counts as novice, so no request is sent for it.
    if (userModel.playsType === Play.novice && mapType !== Play.novice) {
      request(1052).c_1051(mapType);
      return;
    }
    super.doHandler();
    if (userModel.playsType !== Play.stage) doorModel.gotoDoor();
  }
}
