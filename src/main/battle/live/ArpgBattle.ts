import { Play } from '#core/play/playTypes';
import { getTimer } from '#engine';
import { fightLoopMgr, observer } from '#pub';
import { MAP_READY } from '#core/events';
import { userModel } from '#core/player/UserModel';
import type { Spot } from '#scene/move/DirUtil';
import { UnitKind } from '#scene/roster/kinds';
import { FootAtkAni } from '#scene/touch/FootAtkAni';
import { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map, myPlayer } from '#scene/world';
import { GROUND_TAPPED, TARGET_CHANGED, UNIT_FELL } from '#scene/events';
import { BaseAI } from '../ai/BaseAI.ts';
import { Battle } from '../Battle.ts';
import { BattleKind, battleKinds } from '../battleKinds.ts';
import { fightModel } from '../FightModel.ts';
import { ArpgMineAI } from './ArpgMineAI.ts';
import { GodnesFollowAI, PetFollowAI } from './followers.ts';
import { HERO_HITS, HIT_BY_MONSTER, HIT_BY_PLAYER } from '../events.ts';

const STEP = 50;
/** Plays in which the hero fights by itself from the start. */
const AUTO: readonly number[] = [Play.guildTrial, Play.coupleDungeon];
const ENEMIES: readonly number[] = [RoleType.monster, RoleType.boss];
/** The time after the last hit from which the hero counts as out of combat. */
const FIGHT_LASTS_MS = 5000;

/** A shared scene: the server decides every hit, and the client leads the hero and all companions. */
export class ArpgBattle extends Battle {
  protected override readonly interval = STEP;
  private mine: ArpgMineAI | null = null;
  private goddesses: GodnesFollowAI | null = null;
  private pets: PetFollowAI | null = null;
  private lastHit = -Infinity;
  private startsAuto = false;

  override start(): void {
    this.startsAuto = AUTO.includes(userModel.playsType);
    this.goddesses = new GodnesFollowAI(this);
    this.pets = new PetFollowAI(this);
    observer.on(TARGET_CHANGED, this.targetChanged, this);
    observer.on(GROUND_TAPPED, this.groundTapped, this);
    observer.on(MAP_READY, this.mapReady, this);
    observer.on(UNIT_FELL, this.unitFell, this);
    for (const event of [HIT_BY_PLAYER, HIT_BY_MONSTER, HERO_HITS]) observer.on(event, this.hit, this);
    super.start();
  }

  override update(): void {
    this.takeHero();
    this.mine?.startAI();
    this.goddesses?.startAI();
    this.pets?.startAI();
  }

  /** The hero comes with the server's first message, and may come anew. */
  private takeHero(): void {
    if (!map.ready || !myPlayer || this.mine?.role === myPlayer) return;
    const autoFight = this.mine?.autoFight ?? this.startsAuto;
    this.mine?.destroy(false);
    this.mine = BaseAI.create(ArpgMineAI, myPlayer, this);
    this.mine.autoFight = autoFight;
  }

  get autoFight(): boolean {
    return this.mine?.autoFight ?? this.startsAuto;
  }
  set autoFight(on: boolean) {
    const was = this.autoFight;
    this.startsAuto = on;
    if (this.mine) this.mine.autoFight = on;
    if (on && !myPlayer?.isAttacking) map.touch.resetOpTime();
    if (!on && was) map.touch.touchUnitId = 0;
  }

  override isLeaveFight(): boolean {
    return getTimer() - this.lastHit > FIGHT_LASTS_MS;
  }

  /** Where a master is walking to, as companions head there, too. */
  override getTarPos(masterId: number): Spot | null {
    return map.units.getRole(masterId)?.endPoint ?? null;
  }

  /** Only monsters count: the number decides when the last drops fall. */
  override get enemyNum(): number {
    const monsters = map.units.getUnits(UnitKind.monsters) ?? [];
    return monsters.filter(({ roleType }) => ENEMIES.includes(roleType)).length;
  }

  // ---- what happens ----

  /** The server has named the drops before the last blow; they fall when that is seen. */
  private unitFell(id: number): void {
    this.mine?.targetFell(id);
    const unit = map.units.getRole(id);
    if (!(unit instanceof Role) || !unit.isMonster) return;
    const drops = map.item.takeDrops();
    const { x, y, deadRemoveTm } = unit;
    if (drops.length) fightLoopMgr.once(() => map.item.leaveLoot(drops, { x, y }), this, deadRemoveTm);
  }
  private targetChanged(): void {
    this.mine?.checkTarget();
    const unit = map.touch.touchUnit;
    if (unit instanceof Role && unit !== myPlayer && map.units.isOwn(unit)) return;
    if (unit && unit !== myPlayer) FootAtkAni.show(unit);
    else FootAtkAni.clear();
  }
  private groundTapped(): void {
    this.mine?.resetTime();
  }
  private mapReady(): void {
    fightModel.svrAtking = false;
    // On a new map the server knows of no target.
    this.mine?.resetData();
  }
  private hit(): void {
    this.lastHit = getTimer();
  }

  override destroy(): void {
    observer.rmvByTar(this);
    FootAtkAni.clear();
    this.mine?.destroy(false);
    this.pets?.destroy();
    this.mine = this.goddesses = this.pets = null;
    super.destroy();
  }
}

battleKinds.add(BattleKind.live, () => new ArpgBattle());
