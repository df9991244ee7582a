import { callPlt, netSender, observer, onPlt } from '#pub';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { MAIN_VIEW_READY, STATE_AGAIN } from '#core/events';
import { Play } from '#core/play/playTypes';
import { whenIdle } from '#core/play/whenIdle';
import { userModel } from '#core/player/UserModel';
import { commonNum, CONFIG_READY } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { TEAM_BOSS_CHANGED, WHEEL_SPUN } from './events.ts';
import { BossCommon } from './ids.ts';
import { bossRows, type PortBossRewardRow } from './tables.ts';

export const TeamStatus = { usedUp: 0, alone: 1, ready: 2 } as const;

/** What the channel passes on when a link has opened the game, or brought it back. */
interface Launch {
  readonly query?: { readonly playerid?: number | string; readonly orgin?: number | string };
}

/** The channel's event when the game comes to the foreground. */
export const GAME_SHOWN = 18;
const INVITE = { shareScene: 1001, orgin: 2 };

/** A boss for two: the player, and a partner whom he has invited through the channel. Only mini games have it. */
export class TeamBossModel extends BaseModel {
  pltOpen = false;
  data: Msg<3051> | undefined;
  /** Challenges and helps that the player has used today. */
  teamNum = 0;
  helpCount = 0;
  private hasEntered = false;
  /** The invitation that the player has just accepted. A reconnection accepts it again: the request may be lost. */
  private lastInvitation: Launch | undefined;

  constructor() {
    super();
    observer.on(CONFIG_READY, () => (this.pltOpen ||= !!js_gameVars.miniGame), this);
    observer.on(MAIN_VIEW_READY, this.entered, this);
    observer.on(STATE_AGAIN, this.reconnected, this);
    onPlt(GAME_SHOWN, this.shown, this);
  }

  get bossCfg(): PortBossRewardRow | undefined {
    return this.pltOpen ? bossRows(Play.teamBoss)[0] : undefined;
  }
  get challengesLeft(): number {
    return Math.max(0, commonNum(BossCommon.teamChallenges) - this.teamNum);
  }
  get helpsLeft(): number {
    return Math.max(0, commonNum(BossCommon.helps) - this.helpCount);
  }
  /** One of `TeamStatus`. */
  get status(): number {
    if (!this.data || !this.challengesLeft) return TeamStatus.usedUp;
    return this.data.surface?.playerId ? TeamStatus.ready : TeamStatus.alone;
  }

  // ---- invitations ----

  invite(): void {
    const { shareScene, orgin } = INVITE;
    callPlt('toShare', { shareScene, query: `playerid=${userModel.playerid}&orgin=${orgin}` });
  }

  private entered(): void {
    if (!this.pltOpen || this.hasEntered) return;
    this.hasEntered = true;
    this.join(callPlt('launchParams') as Launch | undefined);
  }
  private shown(launch?: Launch): void {
    if (this.hasEntered && this.join(launch)) this.lastInvitation = launch;
  }
  private reconnected(): void {
    this.join(this.lastInvitation);
    this.lastInvitation = undefined;
  }
  /** Accepts the invitation of a link. False if the link is no invitation. */
  private join(launch: Launch | undefined): boolean {
    const { playerid, orgin } = launch?.query ?? {};
    const inviter = Number(playerid);
    if (Number(orgin) !== INVITE.orgin || !Number.isInteger(inviter) || !inviter) return false;
    netSender.c_10860(inviter, 0);
    return true;
  }

  // ---- messages ----

  n_3051(team: Msg<3051>): void {
    if (!this.pltOpen) return;
    this.data = team;
    this.teamNum = team.teamNum;
    observer.post(TEAM_BOSS_CHANGED);
  }
  n_3057({ rewards }: Msg<3057>): void {
    if (this.pltOpen) fightModel.setBattleResult(1, rewards ?? []);
  }
  n_10850({ helpNum }: Msg<10850>): void {
    this.helpCount = helpNum;
  }
  n_10862(spin: Msg<10862>): void {
    observer.post(WHEEL_SPUN, spin);
  }
  n_10863(help: Msg<10863>): void {
    if (this.pltOpen) whenIdle(() => openNamed('ShareHelpView', { params: [help], closeOnClick: false }));
  }
}

export const teamBossModel = new TeamBossModel();
