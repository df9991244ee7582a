import { netSender, observer } from '#pub';
import type { TeamHurt, TeamMember, TeamRecord } from '#protocol/team';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { Play } from '#core/play/playTypes';
import { whenIdle } from '#core/play/whenIdle';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { PointType } from '#scene/map/mapRow';
import type { Spot } from '#scene/move/DirUtil';
import { map } from '#scene/world';
import { TEAM_INFO_CHANGED, TEAM_RANKS_ARRIVED } from './events.ts';
import { Invitations } from './invitations.ts';
import type { TeamLayerRow } from './tables.ts';
import type { TeamPlayersView } from './TeamPlayersView.ts';

const ROOM = 'TeamPlayersView';

/** The team dungeon: the player's room, and what his team has reached. */
export class TeamFbModel extends BaseModel {
  /** `undefined` outside of a room. */
  roomId: number | undefined;
  members: readonly TeamMember[] = [];
  readonly invitations = new Invitations();
  /** The highest layer that the player has passed. */
  best = 0;
  /** The number of runs that still give rewards today. */
  left = 0;
  /** The layer that the team has reached. */
  layer = 0;
  /** The layer that is being fought. */
  nowLayer = 0;
  /** Whether the last run has given rewards. */
  isPaid = false;
  ranks: readonly TeamRecord[] = [];
  private hurts: readonly TeamHurt[] = [];

  get myIsCaptain(): boolean {
    return this.members[0]?.id === userModel.playerid;
  }

  reqStartFight(_now = 0): void {
    netSender.c_11205();
  }
  leaveRoom(): void {
    netSender.c_11210();
  }
  /** A layer's replay has ended: asks for the next layer, or the result. */
  battleOver(_result: number): void {
    netSender.c_11214();
  }

  // ---- the run ----

  /** Where the team enters the map. */
  getBornPos(): Spot | undefined {
    return map.data.getPoints(PointType.leader)[0];
  }
  /** Where the team stands before each fight. */
  getFightPos(): Spot | undefined {
    return map.data.getPoints(PointType.leader)[1] ?? this.getBornPos();
  }
  getCFG(layer: number): TeamLayerRow | undefined {
    return config.teamFbLayer.get(layer);
  }
  /** The member with the most damage. */
  getMvpInfo(): TeamHurt | undefined {
    return this.hurts.reduce<TeamHurt | undefined>(
      (best, one) => (one.hurt > (best?.hurt ?? 0) ? one : best),
      undefined,
    );
  }
  get myHurtInfo(): TeamHurt | undefined {
    return this.hurts.find(({ playerId }) => playerId === userModel.playerid);
  }

  // ---- from the server ----

  n_11201({ roomId, members }: Msg<11201>): void {
    const view = ui.getViewByName(ROOM) as TeamPlayersView | undefined;
    this.roomId = roomId || undefined;
    this.members = members ?? [];
    if (!roomId) view?.close();
    else if (view?.stage) view.setData(this.members);
    else openNamed(ROOM, { params: [this.members], closeOnClick: false });
  }
  n_11202(invitation: Msg<11202>): void {
    whenIdle(() => openNamed('TeamFbReceiveView', { params: [invitation], closeOnClick: false }));
  }
  n_11208({ best, left }: Msg<11208>): void {
    Object.assign(this, { best, left });
    observer.post(TEAM_INFO_CHANGED);
  }
  n_11212({ ranks }: Msg<11212>): void {
    this.ranks = ranks ?? [];
    observer.post(TEAM_RANKS_ARRIVED);
  }
  n_11215({ win, layer, paid, hurts, rewards }: Msg<11215>): void {
    this.layer = layer;
    this.isPaid = !!paid;
    this.hurts = hurts ?? [];
    // A player who has left meanwhile doesn't see the result.
    if (userModel.playsType === Play.teamDungeon) void fightModel.setDropResult(rewards ?? [], !!win);
  }
}

export const teamFbModel = new TeamFbModel();
