/*
 * Runs a quest step that is met by kills in the novice battle. When the play changes, the monsters
 * still owed are created in the current battle, and a unit's death is matched against the id that
 * was read from `portMonster` when the step woke. An ordinary kill is reported to the server at
 * once, a rewarded boss only after its drops were collected and the result was shown.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer, request } from '#pub';
import type { BonusData } from '#protocol/item';
import { MonsterAI } from '#battle/ai/MonsterAI';
import { UNIT_DIED } from '#battle/events';
import { NoviceBattle } from '#battle/field/NoviceBattle';
import { fightModel } from '#battle/FightModel';
import { fightMgr } from '#battle/FightModule';
import { msgModel } from '#common/notices/MsgModel';
import { PLAY_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import type { Spot } from '#scene/move/DirUtil';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { taskModel } from '../TaskModel.ts';
import { BaseTask } from './BaseTask.ts';

const BOSS_FELL = 74007;
const TOWARDS_HERO = 3;

const noviceBattle = (): NoviceBattle | null =>
  userModel.playsType === Play.novice && fightMgr.curBattle instanceof NoviceBattle
    ? fightMgr.curBattle
    : null;

/** Brings the monsters of the row `target` of `portMonster` to the novice map, and reports each that falls. */
export class KillMonsterTask extends BaseTask {
  private monsterId = 0;
  private isBoss = false;

  override awake(): void {
    // A `boss` in the row wins over its `monster`: boss 0 with monster 12 gives id 12 and no boss.
    // Without a row the id stays 0.
    const { boss = 0, monster = 0 } = config.portMonster?.get(this.target) ?? {};
    this.monsterId = boss || monster;
    this.isBoss = !!boss;
    observer.on(UNIT_DIED, this.unitDied, this);
    observer.on(PLAY_CHANGED, this.spawn, this, true);
  }

  override doHandler(): void {
    super.doHandler();
    // Outside the novice play this only asks the server for it; the monsters then come through
    // `PLAY_CHANGED` and `spawn`.
    if (userModel.playsType === Play.novice) noviceBattle()?.goOnFight();
    else request(1052).c_1051(Play.novice);
  }

  private spawn(): void {
    const battle = noviceBattle();
    const left = this._cfg.need - taskModel.progress;
    // With a need of 5 and a progress of 3, two monsters are created. A current step that isn't
    // running creates none, while a step that isn't current yet passes this check.
    if (!battle || left <= 0 || (this.isCurrent && !this.isRunning)) return;
    const { id: groupId = 0, portMonster = [] } = taskModel.getTaskGroup(this._cfg) ?? {};
    const index = portMonster.indexOf(this.target);
    if (index < 0) console.warn(`任务${this._cfg.id}的怪物${this.target}不在关卡组${groupId}中`);
    // A target that the group doesn't list has the index -1, which is raised to 0, so the group's
    // first entry is used.
    const units = battle.createPortMonster(groupId, Math.max(0, index), left);
    if (!this.isBoss || !units.length) return;
    linkModel.doLinkTo(Module.questBoss, false, [1]);
    for (const unit of units)
      if (battle.enemyTeam[unit.onlyId!] instanceof MonsterAI) unit.changeDir(TOWARDS_HERO);
  }

  private unitDied({ roleInfo, isMonster, x, y }: Role): void {
    if (!this.isCurrent || !isMonster || roleInfo?.basicInfo.id !== this.monsterId) return;
    // The list stays empty for ordinary monsters and for a boss without rewards, and both are then
    // reported without a celebration.
    const rewards = this.isBoss ? ComUtil.kvDataSwitchBonusData(this._cfg.reward) : [];
    if (rewards.length) void this.celebrate(rewards, { x, y });
    else this.reportKill();
  }

  private async celebrate(rewards: BonusData[], point: Spot): Promise<void> {
    msgModel.showNoticeTips(BOSS_FELL);
    await map.item.dropGoods(rewards, point, 0);
    await map.item.pickDrops(point);
    await map.item.moveToPlayer();
    // The task may change during the waits, so it is checked again before the result and before
    // the report. The kill is reported last, so that the drops and the result come before the
    // step's progress.
    if (!this.isCurrent) return;
    await fightModel.showResult(true, { rewards });
    if (this.isCurrent) this.reportKill();
  }

  private reportKill(): void {
    netSender.c_1306(this.target, 1);
  }
}
