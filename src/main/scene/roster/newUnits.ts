import { guildWarTypes, Play } from '#core/play/playTypes';
import { observer } from '#pub';
import { Formula } from '#core/tables/Formula';
import { heroModel } from '#core/player/HeroModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { HERO_READY } from '../events.ts';
import { RoleTitlePart } from '../head/RoleTitlePart.ts';
import { DirUtil } from '../move/DirUtil.ts';
import { PET } from '../sync/OtherGoddesses.ts';
import { Goddess } from '../unit/Goddess.ts';
import { Monster } from '../unit/Monster.ts';
import { OnlyID } from '../unit/OnlyID.ts';
import { Pet } from '../unit/Pet.ts';
import { Player } from '../unit/Player.ts';
import type { Role } from '../unit/Role.ts';
import { type BasicInfo, RoleInfo, type RoleRecord, RoleType } from '../unit/RoleInfo.ts';
import { RoleInfoUtil } from '../unit/RoleInfoUtil.ts';
import type { MonsterRow } from '../unit/rows.ts';
import { map, myPlayer, setMyPlayer } from '../world.ts';

// Makes the units of the map. The map's registry offers these functions as its members.

/** The attribute for hit points. */
const MAX_HP = 3;

export interface MonsterOptions {
  monsterCfg: MonsterRow;
  onlyId?: number;
  info?: { hp: number; maxHp: number };
  /** Camp, or guild name and id joined by a comma. */
  extra?: string;
  /** The parts over its head, in plays where goddesses fight for the player. */
  heads?: readonly number[];
}

/** The server's record of a unit in a shared scene. */
export interface UnitInfo {
  id: number;
  hp: number;
  maxHp: number;
  /** The player whom a companion belongs to. */
  hostId?: number;
  /** The unit's row, in the table for its kind. */
  ownerId?: number;
  type?: number;
}
/** What else the server says of a companion. */
export interface CompanionInfo {
  goddessId?: number;
  cfgId?: number;
  name?: string;
  level?: number;
  wearSkin?: number;
  playerName?: string;
}

/** The hero's unit, made anew from the account. */
export function createLeader(): Player {
  const info = RoleInfo.createRoleInfo();
  info.isMain = true;
  info.sex = userModel.sex;
  info.name = userModel.name;
  const hp = heroModel.maxHp;
  info.props = heroModel.props;
  info.basicInfo = {
    onlyId: userModel.playerid,
    id: userModel.playerid,
    hp,
    maxhp: hp,
    level: userModel.level,
  };
  updateMyAvatarInfo(info);
  const known = myPlayer;
  const hero = known ?? setMyPlayer(Player.create(info))!;
  if (known) hero.updateInfo(info);
  hero.roleType = RoleType.hero;
  hero.showHeads(RoleTitlePart.PolicyAll);
  map.units.addMapObj(hero);
  map.scene.lookat();
  observer.post(HERO_READY);
  return hero;
}

/** Writes the hero's looks and badges into a record; with `apply` its unit takes that. */
export function updateMyAvatarInfo(info: RoleInfo, apply = false): void {
  const body = myPlayer?.roleInfo.avatarInfo.bodyResId;
  const badges: Partial<BasicInfo> = {
    fabaoId: asks.heroRelic(),
    titleid: asks.heroTitle(),
    peerage: asks.heroPeerage(),
    familyInfo: asks.heroGuild(),
  };
  const answered = Object.entries(badges).filter(([, value]) => value !== undefined);
  Object.assign(info.basicInfo, Object.fromEntries(answered), { blueinfo: userModel.blueInfo });
  ResNameUtil.transPlayerFeature(info.avatarInfo, null, true);
  if (!apply || !myPlayer) return;
  myPlayer.updateInfo(info);
  if (body !== info.avatarInfo.bodyResId) myPlayer.playWearEffect();
}

export function createPlayer(record: RoleRecord): Player {
  const player = Player.create(record);
  map.units.addMapObj(player);
  return player;
}

/** Makes a monster from its row. The caller has to put it on the map. */
export function createMonster({ monsterCfg, onlyId, info, extra, heads }: MonsterOptions): Monster {
  Formula.TempFormulaParams.CHAPTER_LEVEL = userModel.level;
  const record = RoleInfo.createRoleInfo();
  const { basicInfo } = record;
  record.name = monsterCfg.name;
  record.extra = extra;
  record.avatarInfo.bodyResId = monsterCfg.res;
  basicInfo.id = monsterCfg.id;
  basicInfo.onlyId = onlyId || OnlyID.getOnlyID();
  if (extra && userModel.playsType === Play.crossBattlefield) basicInfo.campId = Number(extra);
  if (extra && guildWarTypes.includes(userModel.playsType)) {
    const [name = '', id] = extra.split(',');
    basicInfo.sgzdFamilyName = name;
    basicInfo.sgzdFamilyId = Number(id) || 0;
  }
  if (!info) record.props = asks.monsterProps(monsterCfg);
  basicInfo.hp = info?.hp ?? record.props[MAX_HP] ?? 0;
  basicInfo.maxhp = info?.maxHp ?? basicInfo.hp;
  return Monster.create(record, heads);
}

/** The goddess or pet of another player, or one that was lent to the hero. */
export function createOtherGoddes(master: Role, unitInfo: UnitInfo, record: CompanionInfo): Goddess | Pet {
  const { id, hp, maxHp, hostId, ownerId = 0, type } = unitInfo;
  const cfgId = record.goddessId ?? record.cfgId ?? ownerId;
  const unit =
    type === PET
      ? Pet.create(master, cfgId, id, record.level)
      : Goddess.create(master, cfgId, id, false, 0, record.wearSkin);
  const { basicInfo } = unit.roleInfo;
  if (hostId) basicInfo.owerId = hostId;
  if (unit instanceof Goddess) {
    Object.assign(basicInfo, { hp, maxhp: maxHp });
    const name = record.name || unit.roleInfo.name;
    unit.roleInfo.name = RoleInfoUtil.getGodPetName(master.onlyId, name, master.roleInfo.name);
    unit.updateInfo(unit.roleInfo);
  }
  unit.setBornPoint(DirUtil.getGodesBornPos(master));
  unit.changeDir(master.curDir);
  map.units.addMapObj(unit);
  return unit;
}

/** A goddess whom another player has sent for one action: she comes beside him, else beside the hero. */
export function createGodHelper(
  playerId: number,
  record: CompanionInfo & { info: UnitInfo },
  _skill?: unknown,
): Role | null {
  const master = map.units.getRole(playerId) ?? myPlayer;
  return master && createOtherGoddes(master, record.info, record);
}
