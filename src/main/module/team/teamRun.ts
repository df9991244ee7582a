import { app, loopMgr, observer } from '#pub';
import type { BattleReport, ReportSide } from '#protocol/battle';
import type { FightAction, SceneTeam } from '#protocol/scene';
import type { Msg } from '#protocol/wire';
import { Battle } from '#battle/Battle';
import { BattleKind, battleKinds } from '#battle/battleKinds';
import { fightModel } from '#battle/FightModel';
import { runningPlay } from '#battle/play/runningPlay';
import { SKIP_REPORT } from '#battle/report/ReportBattle';
import { round } from '#battle/round/RoundPlayer';
import { BaseModel } from '#core/BaseModel';
import { MAP_READY } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { Spot } from '#scene/move/DirUtil';
import { map } from '#scene/world';
import { TEAM_FIGHT, TEAM_HURTS_CHANGED, TEAM_LAYER } from './events.ts';
import { TeamCommon } from './tables.ts';
import { teamFbModel } from './TeamFbModel.ts';

/** Milliseconds that a run gets beyond its time, so that its last replay can end. */
const GRACE = 4000;
/** Milliseconds for which the team walks in before its first fight. */
const WALK = 1400;
/** The x of each member, from the place where the team fights. */
const PLACES = [0, 90, -90, 180];

/** The damage of a team member since the run began. */
export interface TeamDamage {
  readonly playerId: number;
  readonly name: string;
  hurt: number;
}

/** The team waits for the server's first report. */
export class TeamFbBattle extends Battle {}
battleKinds.add(BattleKind.team, () => new TeamFbBattle());

const teamsOf = ({ player, otherPlayers }: ReportSide): SceneTeam[] => [
  ...(player ? [player] : []),
  ...(otherPlayers ?? []),
];

/** Makes the hero the leader of his side: the replay follows the leader. */
function letHeroLead(side: ReportSide): void {
  const { player, otherPlayers } = side;
  const isHero = ({ playerInfo }: SceneTeam): boolean => playerInfo?.playerId === userModel.playerid;
  const own = otherPlayers?.find(isHero);
  if (!player || !otherPlayers || !own || isHero(player)) return;
  side.otherPlayers = [...otherPlayers.filter((team) => team !== own), player];
  side.player = own;
}

/** A run through the team dungeon, layer by layer. */
export class TeamRun extends BaseModel {
  /** The number of battle reports that have arrived in this run. */
  reportIndex = 0;
  endTime = 0;
  /** The damage of each member by player id, in the order of the team. */
  readonly damages = new Map<number, TeamDamage>();
  /** The player to whom each unit of the team belongs: himself, his goddesses and his pets. */
  private readonly owners = new Map<number, number>();
  /** Where the members stood before the present layer. */
  private readonly places = new Map<number, Spot>();

  n_11218({ report, layer, nowLayer, reward }: Msg<11218>): void {
    const [first] = report ?? [];
    if (!report || !first) return;
    const isFirst = !this.reportIndex++;
    Object.assign(teamFbModel, { layer, nowLayer });
    if (first.attacker) letHeroLead(first.attacker);
    if (isFirst) this.enterMap();
    this.savePlaces(first);
    this.saveOwners(first);
    round.buff.destroy();
    fightModel.startReport(report);
    if (!this.endTime) this.startClock();
    const hasBoss = first.defender?.unitInfos?.length === 1;
    observer.post(TEAM_LAYER, nowLayer, hasBoss, reward ?? []);
    observer.post(TEAM_FIGHT);
    this.moveTeam(first);
  }

  private enterMap(): void {
    map.changeMap(map.data.getMapResId(Play.teamDungeon));
    map.ready = true;
    observer.post(MAP_READY);
    map.bottom.setTeamFbBgMap();
    // The background doesn't scroll, so the view stays in the middle of the map.
    const { mapWidth = 0 } = map.data.curMapVO ?? {};
    map.scene.lookat({ x: mapWidth / 2, y: app.stageHeight / 2 });
  }

  private startClock(): void {
    const lasts = commonNum(TeamCommon.runTime) * 1000 + GRACE;
    this.endTime = svrTmModel.serverTime + lasts;
    loopMgr.once(() => observer.post(SKIP_REPORT), runningPlay, lasts);
  }

  private savePlaces({ attacker }: BattleReport): void {
    this.places.clear();
    for (const { playerInfo } of attacker ? teamsOf(attacker) : []) {
      const unit = map.units.getRole(playerInfo?.playerId);
      if (unit && this.reportIndex > 1) this.places.set(unit.onlyId!, { x: unit.x, y: unit.y });
    }
  }
  /** Where a member's unit appears. After the first fight `null` for the hero, who stays where he is. */
  placeOf(playerId: number): Spot | null {
    if (this.reportIndex > 1)
      return playerId === userModel.playerid ? null : (this.places.get(playerId) ?? null);
    return teamFbModel.getBornPos() ?? null;
  }

  private saveOwners({ attacker }: BattleReport): void {
    this.owners.clear();
    for (const { playerInfo, goddess } of attacker ? teamsOf(attacker) : []) {
      if (!playerInfo) continue;
      const { playerId, name } = playerInfo;
      this.owners.set(playerId, playerId);
      for (const { id } of goddess ?? []) this.owners.set(id, playerId);
      if (!this.damages.has(playerId)) this.damages.set(playerId, { playerId, name, hurt: 0 });
    }
  }
  /** The members walk to where the layer is fought. */
  private moveTeam({ attacker }: BattleReport): void {
    const place = teamFbModel.getFightPos();
    const teams = attacker ? teamsOf(attacker) : [];
    for (const [i, { playerInfo }] of teams.entries()) {
      const unit = map.units.getRole(playerInfo?.playerId);
      if (unit && place) unit.search({ x: place.x + (PLACES[i] ?? 0), y: place.y });
    }
  }

  /** The first fight waits until the team has come. */
  hold(start: () => void): void {
    if (this.reportIndex === 1) loopMgr.once(start, runningPlay, WALK, false);
    else start();
  }

  /** Counts what an action does to the enemies. */
  count({ actor, skillInfo }: FightAction): void {
    const damage = this.damages.get(this.owners.get(actor) ?? 0);
    if (!damage) return;
    for (const { target, hurt } of skillInfo ?? []) if (!this.owners.has(target)) damage.hurt -= hurt;
    observer.post(TEAM_HURTS_CHANGED);
  }

  clear(): void {
    this.reportIndex = this.endTime = 0;
    this.damages.clear();
    this.owners.clear();
    this.places.clear();
  }
}

export const teamRun = new TeamRun();
