import { type DisplayObject, getTimer } from '#engine';
import { loopMgr, observer } from '#pub';
import type { SceneUnit } from '#protocol/scene';
import { asks } from '../asks.ts';
import { safeAreaModel } from '../map/SafeAreaModel.ts';
import { Goddess } from '../unit/Goddess.ts';
import { Monster } from '../unit/Monster.ts';
import { Player } from '../unit/Player.ts';
import { Role } from '../unit/Role.ts';
import { type BasicInfo, type RoleInfo, RoleType } from '../unit/RoleInfo.ts';
import { map, myPlayer } from '../world.ts';
import { UnitKind } from './kinds.ts';
import { hidesPlayer } from './others.ts';
import { UNITS_CHANGED } from '../events.ts';

/** With the id of a unit that has come. */
export const UNIT_ADDED = 458;

/** Anything that is known on the map by an id. */
export interface MapObject {
  onlyId: number | null;
  /** What stands among the figures. */
  readonly avatar?: DisplayObject;
  /** Things that belong to one map, as a house has them, say so and are destroyed with it. */
  readonly endsWithMap?: boolean;
  destroy(): void;
}

type ServerUnit = Pick<SceneUnit, 'id' | 'hp' | 'maxHp' | 'hostId'>;

/** A row of the lists of other players. */
export interface PlayerRow {
  isBoss: false;
  onlyId: number;
  sex: number;
  head?: number;
  headFrame?: number;
  name: string;
  hp: number;
  maxHp: number;
  /** 1 for who has just hit the hero. */
  atk: 0 | 1;
  atkTime: number;
  goddess: number[];
}

const JUST = 2000;

/** Everything that stands on the map, by its id. */
export class UnitRegistry {
  private readonly objects: Record<number, MapObject> = {};

  addMapObj(object: MapObject): void {
    const { onlyId, avatar } = object;
    if (onlyId === null) return;
    const old = this.objects[onlyId];
    // The server has given the id to somebody else.
    if (old && old !== object) old.avatar?.removeSelf();
    this.objects[onlyId] = object;
    if (object instanceof Player && !object.isMain && hidesPlayer(object)) object.visible = false;
    if (avatar) map.scene.avatarScene.addChild(avatar);
    observer.post(UNIT_ADDED, onlyId);
    this.changed();
  }

  /** From now on a unit is known by the id that the server has for it, with the life that it has there. */
  rename(unit: Role, { id, hp, maxHp, hostId }: ServerUnit, more: Partial<BasicInfo> = {}): void {
    const { roleInfo } = unit;
    if (this.objects[unit.onlyId!] === unit) delete this.objects[unit.onlyId!];
    Object.assign(roleInfo.basicInfo, { onlyId: id, assist: false, ...more });
    if (hostId) roleInfo.basicInfo.owerId = hostId;
    // Nothing kills a pet.
    if (unit.roleType !== RoleType.pet) Object.assign(roleInfo.basicInfo, { hp, maxhp: maxHp });
    unit.updateInfo(roleInfo);
    this.addMapObj(unit);
  }

  /** Takes an object off the map; it lives on. */
  removeRole(object: MapObject): void {
    const { onlyId, avatar } = object;
    avatar?.removeSelf();
    if (onlyId === null || this.objects[onlyId] !== object) return;
    delete this.objects[onlyId];
    map.touch.unitLeft(onlyId);
    this.changed();
  }

  /** However many come and go, the lists look once. */
  private changed(): void {
    loopMgr.doNextFrame(this.tellChange, this);
  }
  private tellChange(): void {
    observer.post(UNITS_CHANGED);
  }

  // ---- who is there ----

  /** The registry itself: a unit gets another id by leaving it, changing its id and being added again. */
  getMapObj(): Record<number, MapObject> {
    return this.objects;
  }
  getAllMapObject(): MapObject[] {
    return Object.values(this.objects);
  }
  getRole<T extends MapObject = Role>(onlyId: number | null | undefined): T | undefined {
    return this.objects[onlyId ?? NaN] as T | undefined;
  }
  getRoleInfo(onlyId: number): RoleInfo | undefined {
    return this.getRole(onlyId)?.roleInfo;
  }

  /** Units other than the hero, by kind; nothing when there are none. */
  getUnits(kind: number, skipSafe = false, skipDead = true): Role[] | undefined {
    const units = this.getAllMapObject().filter((unit): unit is Role => {
      if (!(unit instanceof Role) || !unit.roleInfo || unit.isMain || unit.roleType === RoleType.thing)
        return false;
      const wanted =
        unit instanceof Player ? kind <= UnitKind.all : unit instanceof Monster && kind >= UnitKind.all;
      return wanted && !(skipDead && unit.isDead) && !(skipSafe && safeAreaModel.checkInSafe(unit));
    });
    return units.length ? units : undefined;
  }

  getPlayerInfos(kind: number, skipSafe = false, skipDead = true, withMe = false): PlayerRow[] {
    const units = this.getUnits(kind, skipSafe, skipDead) ?? [];
    if (withMe && myPlayer && !myPlayer.isDead) units.unshift(myPlayer);
    const hits = asks.hitsOnHero();
    return units.map(({ onlyId, roleInfo, curHp, maxHp }) => {
      const atkTime = hits[onlyId!] ?? -Infinity;
      const atk = getTimer() - atkTime < JUST;
      const { sex, head, headFrame, name } = roleInfo;
      return {
        isBoss: false,
        onlyId: onlyId!,
        sex,
        head,
        headFrame,
        name,
        maxHp,
        hp: curHp,
        atk: atk ? 1 : 0,
        atkTime: atk ? atkTime : 0,
        goddess: this.getRoleGoddessIds(onlyId!),
      };
    });
  }

  /** The goddesses who go with a player. */
  getRoleGoddessIds(onlyId: number): number[] {
    const own = (unit: MapObject): unit is Goddess =>
      unit instanceof Goddess && unit.master?.onlyId === onlyId;
    const seen = this.getAllMapObject().filter(own);
    return [...new Set([...map.arpg.getOtherGoddessIds(onlyId), ...seen.map(({ cfgId }) => cfgId)])];
  }

  getBoss(): Role | undefined {
    return this.getUnits(UnitKind.monsters)?.find((unit) => unit.isBoss);
  }
}
