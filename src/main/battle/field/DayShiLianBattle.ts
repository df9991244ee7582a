/*
 * Runs a fight in waves over the normal battle. `startFight` stores the group and the first wave,
 * and `checkAddMonster` then brings a wave each time it is called with no enemies left, until the
 * group has no further one. `_isFight` gates both this and the defeat, so an ended fight brings no
 * more waves and reports no loss.
 */
import { observer } from '#pub';
import type { Role } from '#scene/unit/Role';
import { battleAsks } from '../asks.ts';
import { BattleKind, battleKinds } from '../battleKinds.ts';
import { fightModel } from '../FightModel.ts';
import { lastSeen } from '../lastSeen.ts';
import { HERO_DIED } from '../round/RoundPlayer.ts';
import { NormalBattle } from './NormalBattle.ts';
import { WAVES_DONE, WAVE_CAME } from '../events.ts';

/** The daily trial: one wave after the other, once its model lets the fight begin. */
export class DayShiLianBattle extends NormalBattle {
  private _groupId = 0;
  /**
   * The wave that comes next, counted from 0; it is already one ahead of the wave on the field.
   */
  private _wave = 0;
  private _isFight = false;

  override start(): void {
    super.start();
    observer.on(HERO_DIED, this.lose, this);
  }
  private lose(): void {
    if (!this._isFight) return;
    this._isFight = false;
    fightModel.setBattleResult(false);
  }

  override createBoss(): void {}
  protected override createRobot(): void {}

  startFight(groupId: number, firstWave = 0): void {
    this._groupId = groupId;
    this._wave = firstWave;
    this._isFight = true;
    this.checkAddMonster();
  }

  protected override checkAddMonster(): void {
    if (!this._isFight || this.enemyNum) return;
    // Copied before the increment: with `_wave` 0, wave 0 is looked up, spawned and posted while
    // the field moves to 1.
    const { _groupId, _wave } = this;
    this._wave++;
    if (battleAsks.waveOf(_groupId, _wave) === undefined) {
      this._isFight = false;
      observer.post(WAVES_DONE);
    } else {
      this.createNewMonsters(_groupId, _wave);
      observer.post(WAVE_CAME, _wave);
    }
  }

  /** Without a group no monsters come: the field stays empty until the fight begins. */
  override createNewMonsters(groupId?: number, wave = 0): void {
    const record = groupId ? battleAsks.waveOf(groupId, wave) : null;
    // In the trial no monster comes back after its death.
    this.monsters.spawn(record ? { ...record, refresh: false } : null, wave);
    // Remembers where the last enemy of the team stands; with no enemies the old place is kept.
    const last = Object.values(this.enemyTeam).at(-1)?.role;
    if (last) lastSeen.enemy = { x: last.x, y: last.y };
  }

  getMonsterById(monsterId: number): Role | undefined {
    return (
      Object.values(this.enemyTeam).find(
        ({ isAlive, role }) => isAlive && role?.roleInfo.basicInfo.id === monsterId,
      )?.role ?? undefined
    );
  }

  override destroy(): void {
    // Cleared first, so that `lose` and `checkAddMonster` do nothing if called during the
    // teardown.
    this._isFight = false;
    super.destroy();
  }
}
battleKinds.add(BattleKind.trial, () => new DayShiLianBattle());
