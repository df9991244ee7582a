import type { BattleReport } from '#protocol/battle';
import type { BonusData } from '#protocol/item';
import { Play } from '#core/play/playTypes';
import type { Player } from '../Player.ts';
import { type Goods, grant, spend } from '../server/bag.ts';
import { enterPlay, playWatchers } from '../server/player.ts';
import { clock, SECOND } from '../world/clock.ts';
import { personOf } from '../world/people.ts';
import { combatantOf } from './combatants.ts';
import { armed } from './might.ts';
import { type Party, reportsOf } from './reports.ts';

/** A fight that the server works out and the client replays. */
export interface ReportPlay {
  readonly playType: number;
  /** The stage group, where the play has several. */
  readonly group?: number;
  readonly cost?: Goods;
  /** The attackers; by default the player's hero with his goddesses. */
  readonly attackers?: Party;
  readonly waves: readonly Party[];
  /** The attackers fight one after another. */
  readonly relay?: boolean;
  /** The player stays in his play: the fight only interrupts a shared scene. Skipped fights never switch the play. */
  readonly stays?: boolean;
  /**
   * A player who leaves early or loses the connection gets the result all the same, as the fight has cost him
   * something.
   */
  readonly settles?: boolean;
  /** The rewards for a victory. The player gets them when the replay has ended. */
  readonly rewards?: Goods;
  /** Sends the reports, in place of the usual message. */
  send?(reports: BattleReport[]): void;
  /** Called when the replay has ended, to count the fight and to save progress. */
  ended?(win: boolean): void;
  /** Sends the result, in place of the usual message. */
  result?(win: boolean, rewards: BonusData[]): void;
}

interface State {
  lastId: number;
  /** Fights that weren't seen to their ends yet, by play type. */
  readonly open: Map<number, { readonly play: ReportPlay; readonly id: number; readonly win: boolean }>;
}
const stateOf = (player: Player): State => player.part('reports', () => ({ lastId: 0, open: new Map() }));

/** A stage's boss is fought with all screens at hand, so any other fight may begin meanwhile. */
const mayStart = ({ open }: State, playType: number): boolean =>
  [...open.keys()].every((running) => running === Play.stageBoss && running !== playType);

/** The plays whose fights the player doesn't want to see. */
export const skipsOf = (player: Player): Set<number> => player.part('skips', () => new Set());

// If the player changes the play during a replay, only fights with `settles` still give their result; others return
// their cost. After a lost connection this happens at the next login, which begins with a change of play.
playWatchers.push((player) => {
  const { open } = stateOf(player);
  for (const [playType, { play }] of open) {
    if (play.settles) endReport(player, playType);
    else grant(player, play.cost);
  }
  open.clear();
});

/**
 * Takes the cost, switches the play and sends the fight. Returns false and does nothing if the player can't pay or is
 * in another fight.
 */
export function startReport(player: Player, play: ReportPlay): boolean {
  const state = stateOf(player);
  const { playType, group, cost, waves, relay, attackers = [combatantOf(personOf(player))] } = play;
  if (!mayStart(state, playType) || !waves.length || !spend(player, cost)) return false;
  const id = ++state.lastId;
  const side = attackers.map((one) => armed(player, one));
  const reports = reportsOf({ playType, attackers: side, waves, relay }, id);
  if (skipsOf(player).has(playType)) {
    // The splash that the client shows instead compares the power of both.
    player.send(1035, { powers: [attackers, waves[0]!].map(([leader]) => leader?.person?.power ?? 0) });
  } else if (!play.stays) enterPlay(player, playType, group);
  state.open.set(playType, { play, id, win: !reports.at(-1)!.battleResult });
  if (play.send) play.send(reports);
  else player.send(1206, { reports });
  return true;
}

/**
 * Answers the client's request to end a fight: gives the rewards, once, and sends the result. `reportId` is the
 * fight's id, if the request contains it.
 */
export function endReport(player: Player, playType: number, reportId?: number): void {
  const { open } = stateOf(player);
  const fight = open.get(playType);
  if (!fight || (reportId ?? fight.id) !== fight.id) return;
  const { play, win } = fight;
  open.delete(playType);
  const rewards = win ? grant(player, play.rewards) : [];
  play.ended?.(win);
  if (play.result) play.result(win, rewards);
  else sendResult(player, playType, win, rewards);
}

/** The usual result message: the rewards drop, and the screen of the win or loss follows with the play's page. */
export function sendResult(player: Player, playType: number, win: boolean, rewards: BonusData[] = []): void {
  player.send(1208, { win: Number(win), rewards, playType });
}

/** How long the clouds cover the screen when the map changes. */
const MAP_CHANGE = 1.5 * SECOND;
/** Shows the rewards of a fight that the player has left early, once he is back on the field. */
export function showOnceBack(player: Player, rewards: BonusData[]): void {
  if (rewards.length) clock.after(MAP_CHANGE, () => player.send(1126, { rewards }));
}
