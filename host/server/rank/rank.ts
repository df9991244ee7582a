import type { GoddessInfo } from '#protocol/goddess';
import type { RankEntry, StandardHolder } from '#protocol/rank';
import { Refusal } from '../../content/rank.ts';
import type { Player } from '../../Player.ts';
import { standOf } from '../../scene/combatants.ts';
import type { ServerModule } from '../../Server.ts';
import { type Person, totalLevel } from '../../world/Person.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { everyone, playerOf } from '../../world/people.ts';
import { rowsById } from '../../world/tables.ts';
import { grant } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { goddessesOfPerson, powerPartsOf } from './playerDetails.ts';

const REFRESH = 10 * MINUTE;
/** How many places the rankings show. Whoever is behind them has no place. */
export const PLACES = 50;
const GODDESS = 4;
const standards = rowsById('rankingReward');

const strongestOf = (viewer: Player, person: Person): GoddessInfo | undefined =>
  goddessesOfPerson(viewer, person).sort((a, b) => (b.info?.power ?? 0) - (a.info?.power ?? 0))[0];

/** Rankings whose values follow from the person, by rank type. */
const values: Record<number, (person: Person, viewer: Player) => number> = {
  1: ({ power }) => power,
  2: totalLevel,
  3: (person, viewer) => powerPartsOf(viewer, person).wingPower,
  [GODDESS]: (person, viewer) => strongestOf(viewer, person)?.info?.power ?? 0,
};
/** The value of the strongest robot in each other ranking. Weaker robots have lower values. */
const BEST: Record<number, number> = { 5: 120, 7: 8, 8: 90, 9: 120, 11: 2400 };
/** A player's value in those rankings. Their features add it: `rankValues[8] = (player) => floorOf(player)`. */
export const rankValues: Record<number, (player: Player) => number> = {};

function valueOf(viewer: Player, person: Person, type: number): number {
  const played = playerOf(viewer.world, person.id);
  const own = played && rankValues[type];
  if (own) return own(played);
  if (values[type]) return values[type](person, viewer);
  return played ? 0 : Math.round((BEST[type] ?? 0) * (person.power / viewer.world.robots[0]!.power) ** 0.4);
}

/** Everybody on the server who has a value in this ranking, the best first. */
export function rankingOf(viewer: Player, type: number): RankEntry[] {
  const valued = everyone(viewer).map((person) => ({ person, rankValue: valueOf(viewer, person, type) }));
  const sorted = valued.filter(({ rankValue }) => rankValue > 0).sort((a, b) => b.rankValue - a.rankValue);
  return sorted.map(({ person, rankValue }, i) => {
    const { id, name, vipLv, vipCard, head, headFrame, sex } = person;
    const godId = type === GODDESS ? strongestOf(viewer, person)!.configId : 0;
    const look = { head, headFrame, sex, showStand: standOf(person), wingId: person.wingId ?? 0 };
    return { id, name, rankLv: i + 1, rankValue, vipLv, vipCard, blueDiamondInfo: null, godId, ...look };
  });
}

/** By standard, the player who was the first of its ranking when the standard was reached. */
function holdersOf(player: Player): Map<number, Person> {
  const ids = player.world.part('standards', () => new Map<number, number>());
  const people = new Map(everyone(player).map((person) => [person.id, person]));
  const holders = new Map<number, Person>();
  for (const { id, type, condition } of standards.values()) {
    // The gallery removes players, so a holder may be gone. Then the standard is the present first player's.
    if (!people.has(ids.get(id)!)) {
      const [first] = rankingOf(player, type);
      if (!first || first.rankValue < condition) continue;
      ids.set(id, first.id);
    }
    holders.set(id, people.get(ids.get(id)!)!);
  }
  return holders;
}
const claimedOf = (player: Player): number[] => player.part('standards', () => []);

function sendStandards(player: Player): void {
  const holders = [...holdersOf(player)].map(([id, { name, head, headFrame }]): StandardHolder => ({
    id,
    playerName: name,
    head,
    headFrame,
  }));
  player.send(2953, { holders, claimed: claimedOf(player) });
}

export const entered: ServerModule['entered'] = sendStandards;

export const answers: ServerModule['answers'] = {
  c_2902(player, type) {
    const all = rankingOf(player, type);
    const own = all.find(({ id }) => id === roleOf(player).id);
    player.send(2903, {
      type,
      entries: all.slice(0, PLACES),
      myRank: own && own.rankLv <= PLACES ? own.rankLv : 0,
      myValue: own?.rankValue ?? 0,
      refreshTime: clock.now - (clock.now % REFRESH) + REFRESH,
    });
  },
  c_2951(player, id) {
    const claimed = claimedOf(player);
    if (!holdersOf(player).has(id)) return refuse(player, Refusal.notReached);
    if (claimed.includes(id)) return refuse(player, Refusal.claimed);
    claimed.push(id);
    player.send(2954, { id, rewards: grant(player, standards.get(id)!.reward) });
  },
  c_2952: sendStandards,
};
