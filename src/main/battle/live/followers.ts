import { getTimer } from '#engine';
import { observer } from '#pub';
import type { FightHit } from '#protocol/scene';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import { Goddess } from '#scene/unit/Goddess';
import { Pet } from '#scene/unit/Pet';
import type { Role } from '#scene/unit/Role';
import { map, myPlayer } from '#scene/world';
import type { Battle } from '../Battle.ts';
import { getAtkDis, standBy } from '../rules.ts';
import { HERO_HITS, HIT_BY_PLAYER } from '../events.ts';

const CHECK_MS = 300;
/** A companion stops this near to its target. */
const NEAR = 100;
/** A companion farther than this from its master has lost him, and is put beside him. */
const LOST = 300;
/** A path may end this many pixels nearer or farther than wanted. */
const LEEWAY = 10;
/** Pixels that a goddess keeps between herself and whom she fights. */
const ROOM = 50;
const MASTER_IDLE = 2000;
const PET_REACH = 130;

type Companion = Goddess | Pet;

/** Leads the companions of all players: they stay with their masters, and help them. */
abstract class FollowAI {
  private _lastCheckTime = 0;

  constructor(private readonly battle: Pick<Battle, 'getTarPos'>) {}

  protected abstract readonly type: new () => Companion;
  /** Whether an effect moves the companion for now. */
  protected isHeld(_unit: Companion): boolean {
    return false;
  }
  /** The least distance that a companion keeps from its target, in pixels. */
  protected comfort(_unit: Companion, _target: Role): number {
    return 0;
  }

  startAI(): void {
    if (getTimer() < this._lastCheckTime) return;
    for (const unit of map.units.getAllMapObject()) if (unit instanceof this.type) this.check(unit);
    this._lastCheckTime = getTimer() + CHECK_MS;
  }

  check(unit: Companion): void {
    if (this.isHeld(unit) || this.checkDestroy(unit) || unit.isAttacking) return;
    const master = unit.master!;
    const fromMaster = DirUtil.getDistance(unit, master);
    const fights = master.isAttacking && !master.isMove;
    const target = fights ? map.units.getRole(master.lastTargetId || null) : undefined;
    const aim =
      target ?? (fromMaster <= LOST ? this.battle.getTarPos(master.onlyId!) : null) ?? (master as Spot);
    const own = DirUtil.getDistance(unit, aim);
    // A companion that is nearer to the aim than its master stays where it is.
    const isBehind = own >= DirUtil.getDistance(master, aim);
    if (target) this.help(unit, target, own, isBehind);
    else if (fromMaster > LOST) {
      const place = MoveUtil.getTargetAroundPoint(unit, aim, NEAR);
      if (place) unit.setBornPoint(place);
    } else if (own > NEAR && fromMaster >= NEAR && isBehind) {
      // The master may be going somewhere else by now.
      const { endPoint } = unit;
      const goesThere = unit.isMove && endPoint && DirUtil.getDistance(endPoint, aim) <= NEAR + LEEWAY;
      if (!goesThere) unit.search(MoveUtil.getTargetAroundPoint(unit, aim, NEAR));
    }
  }

  private help(unit: Companion, target: Role, distance: number, isBehind: boolean): void {
    const reach = getAtkDis(unit, target);
    const comfort = this.comfort(unit, target);
    const tooClose = distance <= reach && distance < comfort && reach > comfort;
    if (distance <= reach && !tooClose) {
      if (unit.isMove) unit.stopMove();
    } else if (!unit.isMove && isBehind) {
      unit.search(MoveUtil.getTargetAroundPoint(unit, target, tooClose ? comfort : reach));
    }
  }

  /** Companions of players who have stopped fighting go. */
  checkDestroy(unit: Companion): boolean {
    const { master } = unit;
    const isLost = !master?.roleInfo;
    const isIdle =
      !isLost && !master.isMain && unit.atkGap > standBy && master.atkGap > MASTER_IDLE && !master.isMove;
    if (isLost || isIdle) unit.destroy();
    return isLost || isIdle;
  }

  destroy(): void {}
}

export class GodnesFollowAI extends FollowAI {
  protected readonly type = Goddess;
  protected override isHeld(unit: Companion): boolean {
    return unit.stopfollow;
  }
  protected override comfort(unit: Companion, target: Role): number {
    return unit.margin + target.margin + ROOM;
  }
}

/** Pets also snap at those whom their masters hit. */
export class PetFollowAI extends FollowAI {
  protected readonly type = Pet;

  constructor(battle: Pick<Battle, 'getTarPos'>) {
    super(battle);
    observer.on(HIT_BY_PLAYER, this.onAtkMe, this);
    observer.on(HERO_HITS, this.onAtkSomeOne, this);
  }

  onAtkMe(playerId: number): void {
    const record = map.arpg.getOtherPet(playerId);
    if (!record || !myPlayer) return;
    const master = map.units.getRole(playerId);
    const pet =
      map.units.getRole(record.info.id) ??
      (master && map.units.createOtherGoddes(master, record.info, record));
    if (pet) this.snap(pet, myPlayer);
  }
  onAtkSomeOne([first]: readonly FightHit[]): void {
    const target = map.units.getRole(first?.target);
    const pet = map.units.getFightPet();
    if (target && pet) this.snap(pet, target);
  }
  private snap(pet: Role, target: Role): void {
    if (DirUtil.getDistance(pet, target) - target.margin > PET_REACH) return;
    pet.faceTo(target);
    pet.changeAct(DirUtil.ACTION_TYPE_ACT);
  }

  override destroy(): void {
    observer.rmvByTar(this);
  }
}
