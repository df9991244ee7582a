import { netSender, observer } from '#pub';
import type { TeamCandidate, TeamMember, TeamScore } from '#protocol/team';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { whenIdle } from '#core/play/whenIdle';
import { userModel } from '#core/player/UserModel';
import { commonNum, config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import {
  KF_BOSS_TIME_CHANGED,
  KF_CANDIDATES_CHANGED,
  KF_END_CHANGED,
  KF_HATRED_CHANGED,
  KF_HURTS_CHANGED,
  KF_LEFT_CHANGED,
  KF_SKILL_BROKEN,
  KF_TEAM_CHANGED,
} from './events.ts';
import { Invitations } from './invitations.ts';
import { type TeamBossRow, TeamCommon } from './tables.ts';

/** The team that fights a boss together with players of other servers. */
export class KFTeamModel extends BaseModel {
  /** The id of the room; 0 outside of one. */
  roomId = 0;
  /** The fight of the room's team; 0 while there is none. */
  fightIndex = 0;
  /** The id of the grade in `teamBoss`. */
  enterCfgId = 0;
  members: readonly TeamMember[] = [];
  /** The number of fights that still give rewards today. */
  left = 0;
  readonly invitations = new Invitations();
  inviteOnlineFamily: readonly TeamCandidate[] = [];
  inviteOnlineFriends: readonly TeamCandidate[] = [];

  /** The time at which the boss appears. */
  bossShowTime = 0;
  /** The time at which the fight ends. */
  endTime = 0;
  /** The unit that the boss is after. */
  hatredId = 0;
  hurts: readonly TeamScore[] = [];
  hideGod = false;
  hideEffect = false;

  get inviteRoleDic(): Record<number, number> {
    return this.invitations.times;
  }
  get inviteTeamCd(): number {
    return this.invitations.wait;
  }
  /** Seconds after leaving a fight until one may enter the next. */
  get enterTeamCd(): number {
    return commonNum(TeamCommon.enterWait);
  }

  get myIsCaptain(): boolean {
    return this.members[0]?.id === userModel.playerid;
  }
  get grade(): TeamBossRow | undefined {
    return config.teamBoss.get(this.enterCfgId);
  }
  isInTeam(playerId: number): boolean {
    return this.members.some(({ id }) => id === playerId);
  }
  isInPower({ minPower, maxPower }: TeamBossRow, power: number): boolean {
    return power >= minPower && (!maxPower || power <= maxPower);
  }

  leaveRoom(): void {
    if (this.roomId) netSender.c_12101(this.roomId);
  }

  n_12105({ roomId, fightIndex, gradeId, members }: Msg<12105>): void {
    const isNew = !!roomId && roomId !== this.roomId;
    Object.assign(this, { roomId, fightIndex, enterCfgId: gradeId, members: members ?? [] });
    observer.post(KF_TEAM_CHANGED);
    if (isNew) openNamed('KFTeamMatchView', { closeOnClick: false });
  }
  n_12106(invitation: Msg<12106>): void {
    whenIdle(() => openNamed('KFTeamReceiveView', { params: [invitation], closeOnClick: false }));
  }
  n_12107({ family, friends }: Msg<12107>): void {
    this.inviteOnlineFamily = family ?? [];
    this.inviteOnlineFriends = friends ?? [];
    observer.post(KF_CANDIDATES_CHANGED);
  }
  n_12108({ bossShowTime, endTime }: Msg<12108>): void {
    this.hatredId = 0;
    this.hurts = [];
    Object.assign(this, { bossShowTime, endTime });
    observer.post(KF_END_CHANGED);
    observer.post(KF_BOSS_TIME_CHANGED);
  }
  n_12109({ hurts }: Msg<12109>): void {
    this.hurts = hurts ?? [];
    observer.post(KF_HURTS_CHANGED);
  }
  n_12110({ unitId }: Msg<12110>): void {
    this.hatredId = unitId;
    observer.post(KF_HATRED_CHANGED);
  }
  n_12111({ skillId }: Msg<12111>): void {
    observer.post(KF_SKILL_BROKEN, skillId);
  }
  n_12112({ win, rewards, killRewards }: Msg<12112>): void {
    void fightModel.showResult(win, { rewards: rewards ?? [], data: { killRewards: killRewards ?? [] } });
  }
  n_12114({ left }: Msg<12114>): void {
    this.left = left;
    observer.post(KF_LEFT_CHANGED);
  }
}

export const kfTeamModel = new KFTeamModel();
