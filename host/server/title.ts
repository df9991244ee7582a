import { rowsById, rowsOf } from '../world/tables.ts';
import type { Fields, Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, DAY, SECOND } from '../world/clock.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { lookSources } from '../world/people.ts';
import { spend } from './bag.ts';
import { roleOf } from './login.ts';
import { mailEndOfLook } from './mail.ts';
import { attributeSources, sendAttributes, testSetters } from './player.ts';
import { rankingOf } from './rank/rank.ts';

const rows = rowsById('title');
const rankings = rowsOf('rankingList').filter(({ title }) => title.length);
const [WON, LOST] = [0, 1];

interface State {
  /** The titles with the time at which the player got them. */
  owned: Map<number, number>;
  worn: number;
  /** News of rankings' titles for an offline player, by title: they change at midnight, when most are. */
  news: Map<number, Fields<1651>>;
}

const stateOf = (player: Player): State =>
  player.part('title', (isLateGame) => {
    const owned = new Map(isLateGame ? [3404, 3407].map((id) => [id, clock.now - 2 * DAY]) : []);
    return { owned, worn: isLateGame ? 3404 : 0, news: new Map() };
  });

function send(player: Player): void {
  const state = stateOf(player);
  if (!state.owned.has(state.worn)) state.worn = 0;
  player.send(1648, { titles: [...state.owned].map(([id, getTime]) => ({ id, getTime })) });
  sendWorn(player);
}
function sendWorn(player: Player): void {
  player.send(1649, { titleId: stateOf(player).worn });
  player.tell('lookChanged');
}

/** Takes a timed title away at its end, unless the player has got it again meanwhile. */
function watchEnd(player: Player, id: number): void {
  const { owned } = stateOf(player);
  const [since, duration] = [owned.get(id)!, rows.get(id)?.duration];
  if (duration) clock.at(since + duration * SECOND, () => owned.get(id) === since && endTitle(player, id));
}

/** Gives the player a title. Other features use it for their rewards. */
export function giveTitle(player: Player, id: number, since = clock.now): void {
  stateOf(player).owned.set(id, since);
  watchEnd(player, id);
  send(player);
  sendAttributes(player);
}
function takeTitle(player: Player, id: number): void {
  stateOf(player).owned.delete(id);
  send(player);
  sendAttributes(player);
}
/** Takes a title away because its time is over, if the player has it. */
export function endTitle(player: Player, id: number): void {
  if (!hasTitle(player, id)) return;
  takeTitle(player, id);
  mailEndOfLook(player, '称号', rows.get(id)!.name);
}

export const hasTitle = (player: Player, id: number): boolean => stateOf(player).owned.has(id);

function passRankTitle(player: Player, titleId: number, isFirst: boolean, nowFirstName: string): void {
  if (isFirst === stateOf(player).owned.has(titleId)) return;
  (isFirst ? giveTitle : takeTitle)(player, titleId);
  const message = { rankTitle: { titleId, type: isFirst ? WON : LOST, nowFirstName } };
  const { news } = stateOf(player);
  if (player.connection) player.send(1651, message);
  // A title that he has lost and won back, or the other way round, is no news.
  else if (!news.delete(titleId)) news.set(titleId, message);
}

/**
 * `test/player?account=ann&rankTitle=1` puts the player first in the ranking of power until the next day, `=0` lets
 * another one overtake him.
 */
testSetters['rankTitle'] = (player, isFirst) =>
  passRankTitle(player, rankings[0]!.title[0]!.key, !!isFirst, player.world.locals[0]!.name);

attributeSources.push((player) =>
  attributesIn([...stateOf(player).owned.keys()].flatMap((id) => pairsIn(rows.get(id)?.prop))),
);

lookSources.push((player) => ({ titleId: stateOf(player).worn }));

export const entered: ServerModule['entered'] = (player) => {
  const { owned, news } = stateOf(player);
  for (const id of owned.keys()) watchEnd(player, id);
  send(player);
  for (const message of news.values()) player.send(1651, message);
  news.clear();
};

function settleRankings(player: Player): void {
  for (const { id, title } of rankings) {
    const [first] = rankingOf(player, id);
    if (first) passRankTitle(player, title[0]!.key, first.id === roleOf(player).id, first.name);
  }
}
export const hears: ServerModule['hears'] = {
  // A new day may weaken a player. So the rankings are only compared when all players have begun it.
  newDay: (player) => void clock.at(clock.now, () => settleRankings(player)),
};

export const answers: ServerModule['answers'] = {
  c_1602(player, id) {
    const row = rows.get(id);
    const since = stateOf(player).owned.get(id);
    if (!row?.active || (since && !row.duration) || !spend(player, row.cost)) return;
    // A timed title that the player has becomes longer.
    giveTitle(player, id, since && since + row.duration! * SECOND);
    player.send(1650, { titleId: id });
  },
  c_1604(player, id) {
    const state = stateOf(player);
    if (state.owned.has(id)) state.worn = id;
    sendWorn(player);
  },
  c_1606(player) {
    stateOf(player).worn = 0;
    sendWorn(player);
  },
};
