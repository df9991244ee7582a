/*
 * Turns the sides of a report into units on the map and gives each unit an AI in one of the
 * battle's two teams, under the id that the report uses for it. ReportBattle passes the attackers
 * once and the defenders of each wave to createUnitAI, which picks a way by side and play. Along
 * these ways a unit is found or created, gets its report id and a place, and enters its team
 * through addAI. After the first wave createEndInit turns the hero to the enemy, so both sides
 * must be there by then. Later rounds add units through createUnit or createMatchTeam.
 */
import { Play } from '#core/play/playTypes';
import { ClientLog, fightLoopMgr, HtmlUtil, lanTxt, MovieClip, observer } from '#pub';
import type { ReportSide } from '#protocol/battle';
import type { SceneTeam, SceneUnit } from '#protocol/scene';
import { config } from '#core/tables/config';
import { atkIsGodnes, isArpg } from '#core/play/currentPlay';
import { userModel } from '#core/player/UserModel';
import { MathUtil } from '#core/util/MathUtil';
import { MapUtil } from '#scene/map/MapUtil';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { Head } from '#scene/head/RoleTitlePart';
import { Player } from '#scene/unit/Player';
import type { Role } from '#scene/unit/Role';
import { RoleInfo, RoleType } from '#scene/unit/RoleInfo';
import { RoleInfoUtil } from '#scene/unit/RoleInfoUtil';
import { map, myPlayer } from '#scene/world';
import { BaseAI } from '../ai/BaseAI.ts';
import { battleAsks } from '../asks.ts';
import { type Battle, nearestOf, type Team } from '../Battle.ts';
import { stageBoss } from '../field/stageBoss.ts';
import { playOf } from '../play/playRecords.ts';
import { reportWaitTime } from '../rules.ts';
import { UnitLocation } from '../UnitLocation.ts';
import { type Appearance, appearanceOf, enemyPlaces, goddessPlaces, matchSide } from './monsterPlaces.ts';
import { ReportBattleBaseAI } from './ReportAI.ts';
import { UNIT_JOINED } from '../events.ts';

/**
 * Plays in which the attackers' side may also list other players, who fight beside the hero.
 */
const TEAM_PLAYS: readonly number[] = [Play.teamBoss, Play.teamDungeon];
/**
 * The `type` of a side that is led by a player. A side of another type is built from its list of
 * units alone.
 */
const PLAYER_SIDE = 1;
/** Kinds of units that a round may bring. */
const SUMMONED = [2, 5];
/** This kind of unit shows only its name when it stands beside the player's goddesses from the start. */
const NAMED_ONLY = 5;
const SUMMON_SHOW = '2039_act_0';
/**
 * Styles of the health bar. They follow how a unit stands to the player, not its team: in a match
 * of goddesses the near team gets FRIEND even if it defends.
 */
const [FRIEND, ENEMY] = [0, 1];
/** In a match of goddesses, the camera looks at a point this many pixels in front of the near team. */
const TOWARDS_ENEMY = 100;
/** Pixels, on each axis, by which a lent goddess and a partner stand away from their places. */
const SPREAD = { lent: 100, partner: 128 };
/**
 * The report has no health for this partner, so he gets this number as both his present and his
 * greatest health.
 */
const PARTNER_HP = 1000;
/** The direction in which a team looks as it comes. */
const TEAM_DIR = 2;

/** Brings all units of a report to the map, under the report's ids. */
export class UnitsAICreator {
  /** Whether the hero's companions are put beside it when the fight begins. */
  leadResetPos = true;

  constructor(private readonly battle: Battle) {}

  /**
   * Read from the battle at each use, so a unit goes into the team object that the battle has now,
   * not into one kept from an earlier fight.
   */
  get attackers(): Team {
    return this.battle.selfTeam;
  }
  get defenders(): Team {
    return this.battle.enemyTeam;
  }

  /**
   * Brings one side to the map. For a side led by a player, `isDefender` doesn't choose the team:
   * the hero's side goes to the attackers and another player's side to the defenders. The order of
   * the branches matters: the match of goddesses is asked for before the general case of attacking
   * goddesses, because it has its own places and camera.
   */
  createUnitAI(side: ReportSide | null, isDefender: boolean, wave = 0): void {
    const units = side?.unitInfos ?? [];
    const ids = units.map(({ id }) => id);
    if (!side) return;
    if (side.type === PLAYER_SIDE) {
      // The hero fights on its own side of the screen, also when it was attacked.
      const isMe = side.player?.playerInfo?.playerId === userModel.playerid;
      if (isMe) this.createAtkLeaderAI(side);
      else this.createDefenseOtherPlayerAI(side);
    } else if (!isDefender && atkIsGodnes() && !units.length) {
      warn(`${lanTxt.k_667}createAtkMonsAis,playsType:${userModel.playsType}`);
    } else if (userModel.playsType === Play.goddessMatch) {
      this.createMatchTeam(units, isDefender);
    } else if (!isDefender && atkIsGodnes()) {
      const { points, watched, view } = goddessPlaces(ids);
      if (view) map.scene.lookat(view);
      // Places go by index, and units beyond the last place share the first one: with 3 points and
      // 5 units, units 3 and 4 both stand at points[0].
      units.forEach((unit, i) => {
        const heads = unit.type === NAMED_ONLY ? [Head.name] : undefined;
        const role = this.createMonster(unit, points[i] ?? points[0], this.attackers, FRIEND, heads);
        if (i === watched && role) map.scene.lookat(role);
      });
    } else {
      const places = enemyPlaces(ids, wave);
      units.forEach((unit, i) => this.createDefenseMonsterAI(unit, places[i] ?? places[0]));
    }
    // This comes after the side's own units, because the other members are placed around the hero,
    // who has his place by then.
    if (!isDefender && TEAM_PLAYS.includes(userModel.playsType)) this.createAtkOtherPlayerAI(side);
    // Must follow the other players: the partner is left out if the attackers already have his id,
    // which can only be seen once they are in.
    if (!isDefender && userModel.playsType === Play.teamBoss) this.createTeamBossRobot();
  }

  /**
   * The key is the unit's id at this moment. A unit that is taken over from the field must
   * therefore be renamed first, or the report's actions would not find its AI. A second unit with
   * the same id replaces the first.
   */
  private addAI(team: Team, unit: Role): void {
    team[unit.onlyId!] = BaseAI.create(ReportBattleBaseAI, unit, this.battle);
  }

  // ---- players ----

  createAtkLeaderAI(side: ReportSide): void {
    const own = getUnitInfo(userModel.playerid, side);
    const hero = myPlayer;
    // Set anew for each report, as placeHero may have cleared it in an earlier team dungeon;
    // createEndInit reads it later.
    this.leadResetPos = true;
    if (!own || !hero) return logError(`report without the hero: ${userModel.playsType}`);
    if (hero.isDead) hero.relive();
    Object.assign(hero.roleInfo.basicInfo, { hp: own.hp, maxhp: own.maxHp });
    hero.validateHP();
    // The hero is placed before his companions, since the place of a lent goddess is worked out
    // from his position and direction.
    this.placeHero(hero);
    this.addAI(this.attackers, hero);
    for (const entry of side.player?.goddess ?? []) {
      const info = getUnitInfo(entry.id, side);
      if (!info) {
        console.error(lanTxt.k_666, entry.id);
        continue;
      }
      // Type 0 is a goddess; any other type is taken as the pet.
      const isGoddess = entry.type === 0;
      const assist = isGoddess && !!entry.isAssistGod;
      let unit: Role | null | undefined;
      // Only a lent goddess is created here. The hero's own goddesses and pet are looked up among
      // his fighting units, so they may be missing; such an entry is logged and skipped, and the
      // others still join.
      if (assist) {
        unit = map.units.createOtherGoddes(hero, info, entry);
        unit.setBornPoint(DirUtil.getGodesBornPos({ ...besides(hero, SPREAD.lent), curDir: hero.curDir }));
      } else if (isGoddess) unit = map.units.getFightGoddesByCfgId(entry.goddessId);
      else unit = map.units.getFightPet();
      if (!unit) {
        if (isGoddess) console.error(lanTxt.k_665, entry.id);
        logError(`report can not find ${JSON.stringify(entry)}`);
        continue;
      }
      map.units.rename(unit, info, { assist });
      this.addAI(this.attackers, unit);
    }
  }

  /**
   * Gives the hero his starting place, or leaves him where he stands: in a team dungeon without a
   * place for him, in an ARPG play, and when one goddess trial follows another. Only the first of
   * these clears `leadResetPos`.
   */
  private placeHero(hero: Player): void {
    const { playsType, oldPlaysType } = userModel;
    if (playsType === Play.teamDungeon) {
      const place = battleAsks.teamPlace(userModel.playerid);
      if (place) hero.setBornPoint(place);
      else this.leadResetPos = false;
      return;
    }
    const goesOn = playsType === Play.goddessTrial && oldPlaysType === Play.goddessTrial;
    const place = isArpg() || goesOn ? undefined : UnitLocation.getLeaderLocation();
    if (place) hero.setBornPoint(place);
  }

  /** The other members of the hero's team stand around it. */
  createAtkOtherPlayerAI(side: ReportSide): void {
    const others = side.otherPlayers ?? [];
    const places = myPlayer ? MapUtil.getPointsBy(others.length, myPlayer) : [];
    if (userModel.playsType === Play.teamDungeon) myPlayer?.changeDir(TEAM_DIR);
    others.forEach((team, i) => {
      const id = team.playerInfo?.playerId ?? 0;
      // Asked before createPlayer, which makes a unit under this id; afterwards a new member could
      // not be told from one who was there already. A known member keeps his position.
      const known = map.units.getRole(id);
      const player = this.createPlayer(team, side, 'createAtkOtherPlayerAI');
      if (!player) return;
      const place = known ? null : (battleAsks.teamPlace(id) ?? places[i]);
      if (place) player.setBornPoint(place);
      this.addAI(this.attackers, player);
    });
  }

  /** The partner against the team's boss, where the report doesn't name him: he only stands by the hero. */
  createTeamBossRobot(): void {
    const partner = battleAsks.teamPartner();
    if (!partner || !myPlayer || this.attackers[partner.playerId]) return;
    const record = RoleInfo.createRoleInfo();
    Object.assign(record.basicInfo, { onlyId: partner.playerId, hp: PARTNER_HP, maxhp: PARTNER_HP });
    RoleInfoUtil.transBaseData(record, partner);
    const unit = map.units.createPlayer(record);
    unit.setBornPoint(besides(myPlayer, SPREAD.partner));
    this.addAI(this.attackers, unit);
  }

  /** Another player with all who go with him. */
  createDefenseOtherPlayerAI(side: ReportSide): void {
    const player = side.player && this.createPlayer(side.player, side, 'createDefenseOtherPlayerAI');
    if (!player) return;
    const isEncounter = userModel.playsType === Play.encounter;
    const place = isEncounter ? UnitLocation.getNearestPos() : UnitLocation.getBossPos();
    player.changeSpeed(100);
    if (place) player.setBornPoint(place);
    // Turned only after he has his place, because the direction depends on where both stand.
    if (myPlayer) player.faceTo(myPlayer);
    player.setHpBarStyle(ENEMY);
    player.showHead(Head.hp);
    this.addAI(this.defenders, player);
    for (const entry of side.player?.goddess ?? []) {
      const info = getUnitInfo(entry.id, side);
      if (info) this.addAI(this.defenders, map.units.createOtherGoddes(player, info, entry));
    }
  }

  /**
   * Reuses the unit that already has this id, and its record, instead of making a second one.
   * Returns null if the side has no unit entry for the player. Health that is missing or 0 is only
   * reported; the player is still built.
   */
  private createPlayer({ playerInfo }: SceneTeam, side: ReportSide, name: string): Role | null {
    const info = playerInfo && getUnitInfo(playerInfo.playerId, side);
    if (!playerInfo || !info) return null;
    const { hp, maxHp: maxhp } = info;
    if (!hp || !maxhp) warn(`${name} playsType:${userModel.playsType}`);
    const known = map.units.getRole(info.id);
    const record = known?.roleInfo ?? RoleInfo.createRoleInfo();
    Object.assign(record.basicInfo, { onlyId: info.id, hp, maxhp });
    RoleInfoUtil.transBaseData(record, playerInfo);
    if (!known) return map.units.createPlayer(record);
    known.updateInfo(record);
    return known;
  }

  // ---- monsters ----

  createDefenseMonsterAI(info: SceneUnit, place: Spot | undefined): Role | null {
    const { playsType, oldPlaysType } = userModel;
    // A boss that already stands in the field is taken over when the player goes from the stage to
    // its boss. It keeps its position, so the place in `look` is not used for it.
    const waiting = playsType === Play.stageBoss && oldPlaysType === Play.stage ? stageBoss.unit : null;
    const look = appearanceOf(info.id, place, config.monster?.get(info.ownerId));
    let unit: Role | null = waiting;
    if (waiting) {
      // The present health is passed as the greatest one, too: a boss with 800 of 1000 is passed
      // as 800 of 800.
      map.units.rename(waiting, { ...info, maxHp: info.hp }, { id: info.ownerId });
      waiting.avatar.alpha = 1;
      this.addAI(this.defenders, waiting);
    } else unit = this.createMonster(info, look.place, this.defenders, ENEMY);
    if (!unit) return null;
    const name = playOf().defenderName?.();
    if (name) unit.setName(HtmlUtil.escape(name));
    if (look.isBoss) unit.roleType = RoleType.boss;
    // `bar` has three cases: true shows the boss bar, false closes it, and undefined leaves it as
    // it is.
    if (look.bar) this.showBar(unit, look);
    else if (look.bar === false) battleAsks.closeBossBar();
    if (myPlayer) unit.faceTo(myPlayer);
    return unit;
  }

  private showBar(unit: Role, { barOffset }: Appearance): void {
    unit.setHpBarStyle(ENEMY);
    unit.showHeads([Head.hp, Head.name]);
    battleAsks.bossBar(unit, false, barOffset);
    if (userModel.playsType !== Play.stageBoss) return;
    // The second call comes after the same wait that the replay takes before its first frame. The
    // battle owns the timer, so it can be cleared together with the battle's others.
    fightLoopMgr.once(() => battleAsks.bossBar(unit, true, barOffset), this.battle, reportWaitTime());
  }

  /**
   * `ownerId` names the monster's row and `id` the single unit: two units with ownerId 12 and ids
   * 7 and 8 look alike but are separate entries in the team. Without a row nothing is added to the
   * map or the team, and callers get null.
   */
  private createMonster(
    info: SceneUnit,
    place: Spot | undefined,
    team: Team,
    style: number,
    heads?: readonly number[],
  ): Role | null {
    const { id, hp, maxHp, ownerId, hostId } = info;
    const monsterCfg = config.monster?.get(ownerId);
    if (!monsterCfg) {
      logError(`${lanTxt.k_667} monster ${ownerId}, playsType:${userModel.playsType}`);
      return null;
    }
    const unit = map.units.createMonster({ monsterCfg, onlyId: id, info: { hp, maxHp }, heads });
    if (hostId) unit.roleInfo.basicInfo.owerId = hostId;
    unit.setHpBarStyle(style);
    if (place) unit.setBornPoint(place);
    map.units.addMapObj(unit);
    this.addAI(team, unit);
    return unit;
  }

  /** A team of goddesses in their match, the first one of its side or a further one. */
  createMatchTeam(units: readonly SceneUnit[], isDefender: boolean): void {
    // Two separate questions: `isDefender` chooses the team, while `isNear` chooses the bar and
    // whether the camera goes to the team's first unit.
    const { points, isNear } = matchSide(isDefender);
    const team = isDefender ? this.defenders : this.attackers;
    units.forEach((unit, i) => {
      const role = this.createMonster(unit, points[i] ?? points[0], team, isNear ? FRIEND : ENEMY);
      if (isNear && !i && role) map.scene.lookat(role, TOWARDS_ENEMY);
    });
  }

  /** Units that join during the fight, on the hero's side. */
  createUnit(infos: readonly SceneUnit[], places: readonly Spot[] = []): void {
    infos.forEach((info, i) => {
      if (!SUMMONED.includes(info.type)) return;
      // The index counts skipped infos, too. Without a place of its own the unit goes to the
      // leader's location, and failing that to the hero.
      const place = places[i] ?? UnitLocation.getLeaderLocation() ?? myPlayer;
      const goddessId = config.combatants?.getCfgByProp('monsterId', info.ownerId)?.goddessId;
      let unit: Role | null;
      // A monster whose row in `combatants` names a goddess appears as that goddess, in the hero's
      // company. Without a hero it comes as a plain monster.
      if (goddessId && myPlayer) {
        unit = map.units.createOtherGoddes(myPlayer, info, { goddessId });
        // What the goddess says is found by the id of her monster row.
        map.units.rename(unit, info, { id: info.ownerId, assist: true });
        this.addAI(this.attackers, unit);
        if (place) unit.setBornPoint(place);
      } else unit = this.createMonster(info, place ?? undefined, this.attackers, FRIEND);
      if (!unit) return;
      const boss = UnitLocation.getBossPos();
      if (boss) unit.faceTo(boss);
      const show = MovieClip.get();
      show.scale = 1.5;
      show.playAndAdd(SUMMON_SHOW, 1, null, unit.upLayer);
      // Posted last, when the unit is in its team and stands in its place, so listeners can look
      // it up by this id.
      observer.post(UNIT_JOINED, info.id);
    });
  }

  /** Once both sides are there, the hero and its companions take their places and look at the enemy. */
  createEndInit(): void {
    const enemies = Object.values(this.defenders).flatMap(({ role }) => role ?? []);
    const enemy = myPlayer && nearestOf(enemies, myPlayer);
    if (!myPlayer || !enemy) return;
    const { playsType, oldPlaysType } = userModel;
    // The team dungeon goes on where the last layer ended.
    if (playsType === Play.teamDungeon && !this.leadResetPos) return;
    myPlayer.faceTo(enemy);
    const fromField = playsType === Play.stageBoss && oldPlaysType === Play.stage;
    // The hero has turned by now, but his companions stay as they are: in these two cases the
    // fight goes on from where they already stand.
    if (fromField || (playsType === Play.goddessTrial && oldPlaysType === Play.goddessTrial)) return;
    const pet = map.units.getFightPet();
    for (const unit of [...Object.values(map.units.getFightGodes()), ...(pet ? [pet] : [])]) {
      if (this.leadResetPos) unit.setBornPoint(DirUtil.getGodesBornPos(myPlayer));
      unit.faceTo(enemy);
    }
  }
}

const getUnitInfo = (id: number, side: ReportSide): SceneUnit | undefined =>
  side.unitInfos?.find((info) => info.id === id);

/**
 * A random point in a square around the given one, with each axis drawn separately: for x 400 and
 * `most` 100, x lies between 300 and 500.
 */
const besides = ({ x, y }: Spot, most: number): Spot => ({
  x: x + MathUtil.randomFloat(-most, most),
  y: y + MathUtil.randomFloat(-most, most),
});

/**
 * Writes to the console and also sends the text through ClientLog; logError differs only in the
 * console level.
 */
function warn(text: string): void {
  console.warn(text);
  ClientLog.sendError(text);
}
function logError(text: string): void {
  console.error(text);
  ClientLog.sendError(text);
}
