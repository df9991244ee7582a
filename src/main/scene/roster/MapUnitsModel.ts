import { Play, guildWarTypes } from '#core/play/playTypes';
import { lanTxt, observer } from '#pub';
import { DisplayObject } from '#engine';
import { Formula } from '#core/tables/Formula';
import { heroModel } from '#core/player/HeroModel';
import { hideGodAndPet, needHideMe } from '#core/play/currentPlay';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { Avatar } from '../figure/Avatar.ts';
import { Head, RoleTitlePart } from '../head/RoleTitlePart.ts';
import { DirUtil } from '../move/DirUtil.ts';
import { Baby } from '../unit/Baby.ts';
import { CollectItem } from '../unit/CollectItem.ts';
import { Goddess } from '../unit/Goddess.ts';
import { Monster } from '../unit/Monster.ts';
import { OnlyID } from '../unit/OnlyID.ts';
import { Pet } from '../unit/Pet.ts';
import { Player } from '../unit/Player.ts';
import { Role } from '../unit/Role.ts';
import { type BasicInfo, RoleInfo, type RoleRecord, RoleType } from '../unit/RoleInfo.ts';
import { RoleInfoUtil } from '../unit/RoleInfoUtil.ts';
import type { MonsterRow } from '../unit/rows.ts';
import { map, myPlayer, setMyPlayer } from '../world.ts';
import { OwnUnits } from './OwnUnits.ts';
import type { MapObject } from './UnitRegistry.ts';

/** The hero's unit is there, with its data and its place. */
export const HERO_READY = 15;

const MAX_HP = 3;
/** Kind of a companion in the server's records. */
const PET = 6;

export interface MonsterOptions {
  monsterCfg: MonsterRow;
  onlyId?: number;
  info?: { hp: number; maxHp: number };
  /** Camp, or guild name and id joined by a comma. */
  extra?: string;
  /** What stands over its head where goddesses fight for the player, in place of the usual parts. */
  heads?: readonly number[];
}

/** The server's record of a unit in a shared scene. */
export interface UnitInfo {
  id: number;
  hp: number;
  maxHp: number;
  /** Its owner. */
  hostId?: number;
  /** Row of its table. */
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

/** Makes the units of the map and decides which of them stay when it is cleared. */
export class MapUnitsModel extends OwnUnits {
  private readonly usedNpcs = new Set<number>();

  // ---- making units ----

  /** The hero's unit, made anew from the account. */
  createLeader(): Player {
    const info = RoleInfo.createRoleInfo();
    info.isMain = true;
    info.sex = userModel.sex;
    info.name = userModel.name;
    const hp = heroModel.getProp(MAX_HP);
    info.props = heroModel.props;
    info.basicInfo = {
      onlyId: userModel.playerid,
      id: userModel.playerid,
      hp,
      maxhp: hp,
      level: userModel.level,
    };
    this.updateMyAvatarInfo(info);
    const known = myPlayer;
    const hero = known ?? setMyPlayer(Player.create(info))!;
    if (known) hero.updateInfo(info);
    hero.roleType = RoleType.hero;
    hero.showHeads(RoleTitlePart.PolicyAll);
    this.addMapObj(hero);
    map.scene.lookat();
    observer.post(HERO_READY);
    return hero;
  }

  /** Writes the hero's looks and badges into a record; with `apply` its unit takes that. */
  updateMyAvatarInfo(info: RoleInfo, apply = false): void {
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

  createPlayer(record: RoleRecord): Player {
    const player = Player.create(record);
    this.addMapObj(player);
    return player;
  }

  /** A monster of the table; whoever asks puts it on the map. */
  createMonster({ monsterCfg, onlyId, info, extra, heads }: MonsterOptions): Monster {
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
  createOtherGoddes(master: Role, unitInfo: UnitInfo, record: CompanionInfo): Goddess | Pet {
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
    this.addMapObj(unit);
    return unit;
  }

  /** A goddess whom another player has sent for one action: she comes beside him, else beside the hero. */
  createGodHelper(
    playerId: number,
    record: CompanionInfo & { info: UnitInfo },
    _skill?: unknown,
  ): Role | null {
    const master = this.getRole(playerId) ?? myPlayer;
    return master && this.createOtherGoddes(master, record.info, record);
  }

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

  /** After the map was cleared: the hero begins afresh, and so do those who go with it. */
  resetMe(): void {
    if (!myPlayer) return;
    myPlayer.visible = !needHideMe();
    myPlayer.lastTargetId = 0;
    this.refresh(myPlayer);
    myPlayer.showHeads(RoleTitlePart.PolicyAll);
    myPlayer.checkThurdEffect();
    map.scene.lookat();
    for (const unit of this.companions) {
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
    this.takeOwnOff();
  }

  /** Removes an object, or lets it stay where it belongs to the hero. */
  checkRemove(object: MapObject | Avatar | null | undefined): void {
    if (!object) return;
    if (object instanceof Avatar) return this.checkRemove(object.role);
    if (object instanceof Role) return this.removeUnit(object);
    if (object instanceof Baby) return;
    delete this.getMapObj()[object.onlyId!];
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
