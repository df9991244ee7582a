import { Play } from '#core/play/playTypes';
import { DisplayObject, getTimer } from '#engine';
import { lanTxt, loopMgr, observer } from '#pub';
import type { SceneUnit } from '#protocol/scene';
import { hideGodAndPet, needHideMe } from '#core/play/currentPlay';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { UNIT_ADDED, UNITS_CHANGED } from '../events.ts';
import { Avatar } from '../figure/Avatar.ts';
import { Head, RoleTitlePart } from '../head/RoleTitlePart.ts';
import { safeAreaModel } from '../map/SafeAreaModel.ts';
import { DirUtil } from '../move/DirUtil.ts';
import { Baby } from '../unit/Baby.ts';
import { CollectItem } from '../unit/CollectItem.ts';
import { Goddess } from '../unit/Goddess.ts';
import { Monster } from '../unit/Monster.ts';
import type { Pet } from '../unit/Pet.ts';
import { Player } from '../unit/Player.ts';
import { Role } from '../unit/Role.ts';
import { type BasicInfo, type RoleInfo, RoleType } from '../unit/RoleInfo.ts';
import type { XinShouGoddess } from '../unit/XinShouGoddess.ts';
import { map, myPlayer } from '../world.ts';
import { UnitKind } from './kinds.ts';
import * as newUnits from './newUnits.ts';
import { hidesPlayer } from './others.ts';
import { OwnUnits } from './OwnUnits.ts';

/** Anything that is known on the map by an id. */
export interface MapObject {
  onlyId: number | null;
  /** The display that stands among the figures. */
  readonly avatar?: DisplayObject;
  /** Things of a single map, such as those of a house, are destroyed with it. */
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
  /** 1 if the player has just hit the hero. */
  atk: 0 | 1;
  atkTime: number;
  goddess: number[];
}

/** How long a hit on the hero counts as recent. */
const RECENT_HIT_MS = 2000;

/** Everything that stands on the map, by its id. It also decides what stays when the map is cleared. */
export class MapUnitsModel {
  private readonly objects: Record<number, MapObject> = {};
  private readonly own = new OwnUnits(this);
  private readonly usedNpcs = new Set<number>();

  addMapObj(object: MapObject): void {
    const { onlyId, avatar } = object;
    if (onlyId === null) return;
    const old = this.objects[onlyId];
    // The server has given the id to another unit.
    if (old && old !== object) old.avatar?.removeSelf();
    this.objects[onlyId] = object;
    if (object instanceof Player && !object.isMain && hidesPlayer(object)) object.visible = false;
    if (avatar) map.scene.avatarScene.addChild(avatar);
    observer.post(UNIT_ADDED, onlyId);
    this.changed();
  }

  /** Gives a unit the id and the hit points that the server has for it. */
  rename(unit: Role, { id, hp, maxHp, hostId }: ServerUnit, more: Partial<BasicInfo> = {}): void {
    const { roleInfo } = unit;
    if (this.objects[unit.onlyId!] === unit) delete this.objects[unit.onlyId!];
    Object.assign(roleInfo.basicInfo, { onlyId: id, assist: false, ...more });
    if (hostId) roleInfo.basicInfo.owerId = hostId;
    // Pets can't die, so the server's hit points don't count for them.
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

  /** Posts once a frame, however many units come and go. */
  private changed(): void {
    loopMgr.doNextFrame(this.postChange, this);
  }
  private postChange(): void {
    observer.post(UNITS_CHANGED);
  }

  // ---- who is there ----

  /** The registry itself, not a copy. To change a unit's id, remove the unit, set the id and add it again. */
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
      const atk = getTimer() - atkTime < RECENT_HIT_MS;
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

  // ---- making units ----

  readonly createLeader = newUnits.createLeader;
  readonly updateMyAvatarInfo = newUnits.updateMyAvatarInfo;
  readonly createPlayer = newUnits.createPlayer;
  readonly createMonster = newUnits.createMonster;
  readonly createOtherGoddes = newUnits.createOtherGoddes;
  readonly createGodHelper = newUnits.createGodHelper;

  // ---- the units that go with the hero ----

  isOwn(unit: Role): boolean {
    return this.own.has(unit);
  }
  /** The hero's goddesses on the map, by their ids in the goddess table. */
  getFightGodes(): Readonly<Record<number, Goddess>> {
    return this.own.goddesses;
  }
  getFightGoddesByCfgId(cfgId: number): Goddess | undefined {
    return this.own.goddesses[cfgId];
  }
  getFightPet(): Pet | null {
    return this.own.pet;
  }
  getXinShouGod(): XinShouGoddess | null {
    return this.own.guide;
  }
  updateMyFightGoddess(): void {
    this.own.updateGoddesses();
  }
  updateMyFightPet(): void {
    this.own.updatePet();
  }
  removeMyFightPet(): void {
    this.own.removePet();
  }
  createXinShouGod(cfgId: number, fromNpc = false): void {
    this.own.createGuide(cfgId, fromNpc);
  }
  removeXinShouGod(): void {
    this.own.removeGuide();
  }

  // ---- NPCs and monsters ----

  /** A quest has used the NPC up. */
  notCreateNpc(npcId: number): void {
    this.usedNpcs.add(npcId);
  }
  canCreateNpc(npcId: number): boolean {
    return !this.usedNpcs.has(npcId);
  }

  /** For testers: shows or hides the hit points of all monsters. */
  updateAllMonsterHps(show: boolean): void {
    for (const unit of this.getAllMapObject()) {
      if (!(unit instanceof Monster)) continue;
      if (show) unit.showHead(Head.hp);
      else unit.hideHead(Head.hp);
    }
  }

  // ---- a new map ----

  /** After the map was cleared: makes the hero and the units that go with it ready for the next one. */
  resetMe(): void {
    if (!myPlayer) return;
    myPlayer.visible = !needHideMe();
    myPlayer.lastTargetId = 0;
    this.refresh(myPlayer);
    myPlayer.showHeads(RoleTitlePart.PolicyAll);
    myPlayer.checkThurdEffect();
    map.scene.lookat();
    for (const unit of this.own.companions) {
      if (hideGodAndPet()) this.removeRole(unit);
      else this.refresh(unit);
    }
  }
  private refresh(unit: Role): void {
    unit.relive();
    unit.stopMove();
    unit.changeAct(DirUtil.ACTION_TYPE_STAND);
    unit.changeSpeed(100);
  }

  /** Clears the map. */
  destroy(): void {
    for (const object of this.getAllMapObject()) this.checkRemove(object);
    this.own.leaveMap();
  }

  /** Removes an object from the map, unless it is the hero or goes with him to the next map. */
  checkRemove(object: MapObject | Avatar | null | undefined): void {
    if (!object) return;
    if (object instanceof Avatar) return this.checkRemove(object.role);
    if (object instanceof Role) return this.removeUnit(object);
    if (object instanceof Baby) return;
    delete this.objects[object.onlyId!];
    if (object instanceof CollectItem || ('endsWithMap' in object && object.endsWithMap))
      return object.destroy();
    console.error(lanTxt.k_688, object);
    if (object instanceof DisplayObject) object.removeSelf();
    else object.destroy();
  }
  private removeUnit(unit: Role): void {
    if (unit === myPlayer) return;
    if (this.isOwn(unit) && !unit.roleInfo.basicInfo.assist) return unit.stopMove();
    // The stage's boss waits for its fight.
    const toBoss = userModel.oldPlaysType === Play.stage && userModel.playsType === Play.stageBoss;
    if (!toBoss || unit !== asks.stageBoss()) unit.destroy();
  }
}
