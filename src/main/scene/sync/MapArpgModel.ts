import { Play } from '#core/play/playTypes';
import { ClientLog, lanTxt, observer } from '#pub';
import type { FightAction, FightHit, SceneGoddess, ScenePoint, SceneUnit } from '#protocol/scene';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { MAP_READY } from '#core/events';
import { playHooks } from '#core/play/playHooks';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { warnSkills } from '../effect/warn/WarnSkills.ts';
import { Head } from '../head/RoleTitlePart.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { Pet } from '../unit/Pet.ts';
import { Role } from '../unit/Role.ts';
import { RoleInfoUtil } from '../unit/RoleInfoUtil.ts';
import { map, myPlayer } from '../world.ts';
import { addMonster, addPlayer } from './guests.ts';
import {
  CompanionType,
  isAtkMe,
  OtherGoddesses,
  type OtherGoddess,
  otherGoddess,
  PET,
} from './OtherGoddesses.ts';
import { UnitRemovals } from './UnitRemovals.ts';
import { FALLEN, REVIVED, UNIT_FELL, UNIT_LEAVES } from '../events.ts';

/** How the hero asks to rise again. */
export const Revival = { waited: 0, now: 1, invincible: 2 } as const;

const WORLD_BOSS: readonly number[] = [Play.worldBoss, Play.crossWorldBoss];
const USUAL_PACE = 100;
/** When the hero enters a scene, companions that are farther away than this are put beside it. */
const LOST = 200;
/** Pixels around the hero in which lent goddesses appear. */
const SPREAD = 100;
/** Longest stay of a dead unit. */
const DEAD = 1000;
/** A unit farther than this from the server's position is put there instead of walking. */
const ASTRAY = 300;

const Change = { gone: 0, come: 1, other: 2 } as const;

function logError(...texts: unknown[]): void {
  console.error(...texts);
  ClientLog.sendError(
    texts.map((text) => (typeof text === 'object' ? JSON.stringify(text) : text)).join(' '),
  );
}

/** Shows shared scenes: the server sends who is there and what they do. */
export class MapArpgModel extends BaseModel {
  /** Kind of the battle between servers that is fought here; set by that battle's model. */
  crossBattleType = 0;
  /** Whether the hero shows its rank in the battle of two camps; set by the same model. */
  showJunjie = false;
  private readonly removals = new UnitRemovals();
  private readonly others = new OtherGoddesses(this.removals);

  // ---- the hero comes ----

  n_1060({ mapId, x, y, speed, fighter }: Msg<1060>): void {
    // One scene may follow another within a play.
    map.ready = false;
    this.crossBattleType = 0;
    asks.fightsOver();
    const place = config.portGroup?.get(mapId)?.mapId[0];
    userModel.portGroupId = mapId;
    if (place) userModel.pId = place.value;
    map.changeMap(place?.key ?? map.data.getMapResId(userModel.playsType));

    const { player, unitInfos } = fighter ?? {};
    const unitOf = (unitId: number): SceneUnit | undefined => unitInfos?.find(({ id }) => id === unitId);
    const own = unitOf(userModel.playerid);
    if (!own) return logError('No my data 1060:', userModel.playsType);
    const hero = myPlayer ?? map.units.createLeader();
    const { roleInfo } = hero;
    roleInfo.basicInfo = { onlyId: own.id, id: own.id, hp: own.hp, maxhp: own.maxHp, flagNum: 0 };
    if (player?.playerInfo) RoleInfoUtil.transBaseData(roleInfo, player.playerInfo);
    // The message lacks some badges that the account knows, such as the guild's name.
    map.units.updateMyAvatarInfo(roleInfo);
    hero.updateInfo(roleInfo);
    hero.setBornPoint({ x, y });
    hero.changeSpeed(speed || USUAL_PACE);
    hero.checkThurdEffect();
    hero.validateHP();
    if (userModel.playsType === Play.crossBattlefield && this.showJunjie) hero.showHead(Head.campRank);

    // After a login the lists of goddesses and pets arrive before the hero's unit exists.
    map.units.updateMyFightGoddess();
    map.units.updateMyFightPet();
    for (const entry of player?.goddess ?? []) {
      const info = unitOf(entry.id);
      if (info) this.bringCompanion(hero, entry, info);
      else console.error(lanTxt.k_666, entry.id);
    }
    playHooks.battle?.resetAnger();
    map.ready = true;
    hero.arrive();
    observer.post(MAP_READY);
  }

  private bringCompanion(hero: Role, entry: SceneGoddess, info: SceneUnit): void {
    if (entry.type === CompanionType.helper) {
      this.updateOtherGods(otherGoddess(info, entry, hero.onlyId!));
      return;
    }
    const isGoddess = entry.type === CompanionType.goddess;
    const assist = isGoddess && !!entry.isAssistGod;
    const unit = assist
      ? map.units.createOtherGoddes(hero, info, entry)
      : isGoddess
        ? map.units.getFightGoddesByCfgId(entry.goddessId)
        : map.units.getFightPet();
    if (unit) {
      map.units.rename(unit, info, { assist });
      unit.stopMove();
      if (DirUtil.getDistance(unit, hero) > LOST) unit.setBornPoint(DirUtil.getGodesBornPos(hero));
    } else logError('can not find ', entry);
    this.registOtherMove(entry.goddessId, info.id);
  }

  // ---- others come and go ----

  n_1061({ players, monsters }: Msg<1061>): void {
    for (const guest of players ?? []) {
      const id = guest.fighter?.player?.playerInfo?.playerId;
      if (!id || id === userModel.playerid) continue;
      this.removals.cancel(id);
      addPlayer(guest);
      this.others.ownerLeaves(id);
      for (const goddess of guest.fighter?.player?.goddess ?? []) {
        const info = guest.fighter?.unitInfos?.find((unit) => unit.id === goddess.id);
        if (info) this.updateOtherGods(otherGoddess(info, goddess, id));
      }
    }
    for (const monster of monsters ?? []) {
      // A dead unit with the same id may still be waiting for its removal.
      this.removals.now(monster.id);
      addMonster(monster);
    }
  }

  n_1062({ id, mapId }: Msg<1062>): void {
    if (mapId && mapId !== userModel.portGroupId) {
      console.warn('del mapobj map error:', mapId);
      return;
    }
    for (const unitId of id ?? []) {
      this.others.ownerLeaves(unitId);
      warnSkills.removeDrawSkill(unitId);
      const unit = map.units.getRole(unitId);
      if (!unit) continue;
      observer.post(UNIT_LEAVES, unitId);
      // The unit's last hit is still to be shown.
      if (unit.isDead && unit.barHp > 0) {
        this.removals.after(unitId, Math.min(unit.deadRemoveTm || 1, DEAD));
      } else this.removals.now(unitId);
    }
  }

  n_1063(move: Msg<1063>): void {
    const unit = map.units.getRole(move.id);
    if (unit && !this.isLed(unit) && DirUtil.getDistance(unit, move) > ASTRAY) unit.setBornPoint(move);
    this.asyncMove(move);
  }
  /** The hero and its companions go where the client leads them. */
  private isLed(unit: Role): boolean {
    return unit === myPlayer || map.units.isOwn(unit);
  }

  asyncMove({ id, positions, x, y }: { id: number; positions: readonly ScenePoint[] | null } & Spot): void {
    const unit = map.units.getRole(id);
    if (unit && !this.isLed(unit) && !unit.isDead) unit.moveTo(positions ?? []);
    const play = userModel.playsType;
    const boss = WORLD_BOSS.includes(play)
      ? asks.worldBoss()
      : play === Play.calledBoss
        ? asks.guildBoss()
        : 0;
    if (boss && boss === id) asks.bossMoved({ x, y });
  }

  n_1064({ drops }: Msg<1064>): void {
    map.item.setDrops(userModel.playsType, drops ?? []);
  }

  // ---- death and revival ----

  n_1067({ id, killerId }: Msg<1067>): void {
    const unit = map.units.getRole(id);
    warnSkills.removeDrawSkill(id);
    // After a deadly hit the unit counts as dead already, and falls when that hit is seen.
    if (unit instanceof Role && !unit.isDead) unit.setHp(0);
    observer.post(FALLEN, id, killerId);
    observer.post(UNIT_FELL, id, killerId);
  }

  n_1068({ id, hp, x, y }: Msg<1068>): void {
    const unit = map.units.getRole(id);
    if (unit instanceof Role) {
      this.removals.cancel(id);
      unit.setHp(hp, false);
      unit.relive();
      unit.setBornPoint({ x, y });
      unit.validateHP();
    }
    observer.post(REVIVED, id);
  }

  // ---- companions ----

  n_1066({ type, id, hostId, goddess, unitInfo }: Msg<1066>): void {
    if (type === Change.gone) {
      this.registOtherMove(0, id, false);
      this.removals.now(id);
      this.removeOtherGods(id);
    } else if (goddess && unitInfo) {
      if (type === Change.come) this.companionComes(id, hostId, goddess, unitInfo);
      if (type === Change.other) this.companionChanges(id, goddess, unitInfo);
    }
  }

  private companionComes(id: number, hostId: number, goddess: SceneGoddess, info: SceneUnit): void {
    const owner = map.units.getRole(hostId);
    if (goddess.type === CompanionType.helper) this.updateOtherGods(otherGoddess(info, goddess, hostId));
    else if (!owner) console.error('Error：S_SScene_UpdateGod 未找到绑定角色', hostId);
    else if (goddess.isAssistGod && myPlayer) {
      this.removals.now(id);
      const unit = map.units.createOtherGoddes(myPlayer, info, goddess);
      const aside = (at: number): number => at + SPREAD * (2 * Math.random() - 1);
      const { x, y, curDir } = myPlayer;
      unit.setBornPoint(DirUtil.getGodesBornPos({ x: aside(x), y: aside(y), curDir }));
      map.units.rename(unit, info, { assist: true });
      this.registOtherMove(goddess.goddessId, id);
    } else if (owner === myPlayer) this.ownComes(info, goddess);
    else this.updateOtherGods(otherGoddess(info, goddess, hostId));
  }

  private ownComes(info: SceneUnit, { goddessId }: SceneGoddess): void {
    const isPet = info.type === PET;
    const unit = isPet ? map.units.getFightPet() : map.units.getFightGoddesByCfgId(info.ownerId);
    if (unit) {
      this.registOtherMove(0, unit.onlyId!, false);
      map.units.rename(unit, info);
      unit.setBornPoint(DirUtil.getGodesBornPos(myPlayer!));
    }
    if (!isPet) this.registOtherMove(goddessId, info.id, true);
  }

  private companionChanges(id: number, goddess: SceneGoddess, info: SceneUnit): void {
    const record = { ...otherGoddess(info, goddess, info.hostId), cfgId: info.ownerId };
    this.updateOtherGods(record);
    const unit = map.units.getRole(id);
    if (!unit) {
      console.error('Error：S_SScene_UpdateGod', id);
      return;
    }
    const { roleInfo } = unit;
    roleInfo.name = RoleInfoUtil.getGodPetName(info.hostId, goddess.name, record.playerName);
    roleInfo.basicInfo.hp = roleInfo.basicInfo.maxhp = 1;
    if (unit instanceof Pet) {
      const body = asks.petBody(record.cfgId, goddess.level);
      if (roleInfo.avatarInfo.bodyResId === body) return unit.head.updateInfo(roleInfo);
      roleInfo.avatarInfo.bodyResId = body;
    }
    unit.updateInfo(roleInfo);
  }

  updateOtherGods(record: OtherGoddess): void {
    this.others.update(record);
  }
  removeOtherGods(unitId: number): void {
    this.others.remove(unitId);
  }
  getOtherGods(unitId: number): OtherGoddess | undefined {
    return this.others.get(unitId);
  }
  getOtherPet(playerId: number): OtherGoddess | undefined {
    return this.others.petOf(playerId);
  }

  /** The rows of the goddesses who go with another player, whether they are seen or not. */
  getOtherGoddessIds(playerId: number): number[] {
    return this.others.goddessesOf(playerId).map(({ cfgId }) => cfgId);
  }

  /** Starts or stops reporting a companion's position to the server. */
  registOtherMove(_cfgId: number, unitId: number, on = true): void {
    if (on) map.otherMove.registUnit(unitId);
    else map.otherMove.unRegistUnit(unitId);
  }

  // ---- what they do ----

  n_1069({ actions, collide, positions, adsorption, angle, addBuffs }: Msg<1069>): void {
    const moves = collide ?? positions ?? adsorption ?? undefined;
    const dir = positions ? DirUtil.getDirByAngle(angle) : undefined;
    for (const action of actions ?? []) {
      // A helper may still be there from her last action; this one keeps her longer.
      const isHelper = this.getOtherGods(action.actor)?.isHelp;
      if (!isHelper && map.units.getRole(action.actor)) {
        asks.noteAction(action);
        asks.playAction(action, false, moves, dir);
      } else this.checkGoddesAtk(action);
    }
    for (const buff of addBuffs ?? []) asks.addBuff(buff);
  }
  n_1077({ positions, ...warning }: Msg<1077>): void {
    // A boss that has fallen meanwhile casts nothing more.
    if (map.units.getRole(warning.id)?.isDead) return;
    warnSkills.drawWarnSkill({ ...warning, positions: positions ?? [] });
  }
  checkGoddesAtk(action: FightAction): void {
    this.others.act(action);
  }
  /** Whether the hero is among those who are hit. */
  isAtkMe(hits: readonly FightHit[] | null): boolean {
    return isAtkMe(hits);
  }

  /** The map is cleared. */
  destroy(): void {
    this.removals.destroy();
    this.others.clear();
    warnSkills.destroy();
  }
}
