/*
 * Puts inscriptions into holes, switches pages, and washes, fuses or recycles inscriptions. The
 * inscriptions themselves stay in `boxes`, and a hole holds only an index into it. Whatever uses
 * inscriptions up therefore has to leave out those that sit in a hole, which `spareOf` and
 * `spareAt` take care of. Washing takes two requests: one rolls new entries and sets them aside,
 * the other puts them in force.
 */
import { Module } from '#core/jumps/modules';
import type { AbyssFailInfo, AbyssInscription, AbyssPagePart } from '#protocol/abyss';
import { addInscription, constantFor, holes, inscriptions, roll, stateOf } from './state.ts';
import { recoveredBy, WASH_STONE } from '../../content/abyss.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { countTask } from '../../world/tasks.ts';
import { bonusOf, grant, keepers, spend } from '../bag.ts';
import { totalLevelOf } from '../login.ts';
import { sendAttributes } from '../player.ts';

const SOCKET = 1;
/**
 * Ids of constants. `count` is read as a single value, the others by the quality of what is fused.
 */
const Fusion = { count: 3322, cost: 3323, chance: 3324, perFailure: 3325 };
const [WASH_COSTS, SECOND_PAGE_LEVEL] = [80_002, 80_004];

const rowOf = ({ id }: AbyssInscription) => inscriptions.get(id)!;
/**
 * Any page other than 0 and 1 is refused, which the handlers rely on when they index `pages` with
 * a number from the client.
 */
const hasPage = (player: Player, page: number): boolean =>
  page === 0 || (page === 1 && totalLevelOf(player) >= Number(constantFor(SECOND_PAGE_LEVEL)));

export const pagePartsOf = (player: Player): AbyssPagePart[] =>
  [...stateOf(player).worn].flatMap(([pos, { pages }]) =>
    pages.map((own, page) => ({ page, pos, inscriptions: own })),
  );
export const failsOf = (player: Player): AbyssFailInfo[] =>
  [...stateOf(player).fails].map(([quality, count]) => ({ quality, count }));

function sendBoxes(player: Player, indices: readonly number[]): void {
  const { boxes } = stateOf(player);
  // An index without an inscription is sent as null, which reports it as gone. Delete from `boxes`
  // before calling this.
  player.send(11559, { boxes: indices.map((index) => ({ index, inscription: boxes.get(index) ?? null })) });
}
function remove(player: Player, indices: readonly number[]): void {
  for (const index of indices) stateOf(player).boxes.delete(index);
  sendBoxes(player, indices);
}

/** Whether the inscription at this place sits in a hole. */
function isUsed(player: Player, index: number): boolean {
  // Both pages count, also the one not in use. `holes` is here the list of one page, not the
  // imported table.
  for (const { pages } of stateOf(player).worn.values())
    if (pages.some((holes) => holes.includes(index))) return true;
  return false;
}
function spareOf(player: Player, id: number): number[] {
  const places: number[] = [];
  for (const [index, own] of stateOf(player).boxes)
    if (own.id === id && !isUsed(player, index)) places.push(index);
  return places;
}
/** The inscriptions at these places, if each is named once and sits in no hole. */
function spareAt(player: Player, indices: readonly number[]): AbyssInscription[] {
  // All or nothing: one repeated, unknown or used index gives an empty list, which the callers
  // treat as a refusal.
  const { boxes } = stateOf(player);
  const isValid =
    new Set(indices).size === indices.length &&
    indices.every((index) => boxes.has(index) && !isUsed(player, index));
  return isValid ? indices.map((index) => boxes.get(index)!) : [];
}

keepers.push({
  keeps: (id) => inscriptions.has(id),
  count: (player, id) => spareOf(player, id).length,
  change(player, id, change) {
    // The lowest indices go first, because the map keeps the order in which they were added.
    // Gained inscriptions are rolled one by one, so copies of the same id differ.
    if (change < 0) remove(player, spareOf(player, id).slice(0, -change));
    else
      sendBoxes(
        player,
        Array.from({ length: change }, () => addInscription(stateOf(player), id)),
      );
  },
});

export const answers: ServerModule['answers'] = {
  c_11556(player, operate, page, pos, hole, index) {
    const { worn, boxes } = stateOf(player);
    const [part, inscription] = [worn.get(pos), boxes.get(index)];
    if (operate !== SOCKET || !part || !inscription || !hasPage(player, page) || hole >= part.openHole)
      return;
    const own = part.pages[page]!;
    const { type, type1 } = rowOf(inscription);
    // Only the chosen page is searched, so one inscription can serve on both pages at once, but
    // not in two places on the same page.
    const isUsed = [...worn.values()].some(({ pages }) => pages[page]!.includes(index));
    // A part takes one inscription of each `type1` per page. The hole being filled is left out, so
    // a like one can be replaced.
    const clashes = own.some(
      (other, at) => at !== hole && boxes.has(other) && rowOf(boxes.get(other)!).type1 === type1,
    );
    // Holes count from 0 in the request and from 1 in the table. A number without a row, such as
    // -1, has no type and is refused too.
    if (isUsed || clashes || holes.get(hole + 1)?.type !== type) return;
    // An inscription that sat here needs no move: without a hole pointing to it, it is spare
    // again.
    own[hole] = index;
    player.send(11557, { parts: [{ page, pos, inscriptions: own }] });
    sendAttributes(player);
  },

  c_11560(player, usePage) {
    if (!hasPage(player, usePage)) return;
    stateOf(player).usePage = usePage;
    player.send(11561, { usePage });
    sendAttributes(player);
  },

  c_11562(player, index) {
    const inscription = stateOf(player).boxes.get(index);
    if (!inscription) return;
    const cost = bonusOf(constantFor(WASH_COSTS, rowOf(inscription).quality));
    if (!spend(player, cost)) return;
    // The sum spent is kept because recycling gives half of it back.
    inscription.costNum += cost[0]!.count;
    // The entries in force stay as they are, so no attributes are sent. Washing again replaces a
    // result that was not accepted.
    inscription.backEnchants = roll(inscription.id);
    sendBoxes(player, [index]);
    countTask(player, Module.inscriptionWashing);
  },

  c_11558(player, index) {
    const inscription = stateOf(player).boxes.get(index);
    if (!inscription?.backEnchants?.length) return;
    // Emptying `backEnchants` makes a repeated request do nothing.
    Object.assign(inscription, { enchants: inscription.backEnchants, backEnchants: [] });
    sendBoxes(player, [index]);
    sendAttributes(player);
  },

  /** A success gives one of the next quality, a failure one of the same. */
  c_11564(player, indices) {
    const state = stateOf(player);
    // After a refusal by `spareAt` the quality is 0 and `others` is empty, so only one is counted
    // and the number test fails.
    const [quality = 0, ...others] = spareAt(player, indices).map((own) => rowOf(own).quality);
    const ofQuality = (wanted: number) => [...inscriptions.values()].filter((row) => row.quality === wanted);
    const isValid =
      others.length + 1 === Number(constantFor(Fusion.count)) && others.every((own) => own === quality);
    // The highest quality can't be fused, as no row has the next one. The price is taken only
    // after the other tests.
    if (!isValid || !ofQuality(quality + 1).length || !spend(player, constantFor(Fusion.cost, quality)))
      return;
    const fails = state.fails.get(quality) ?? 0;
    // In percent: a base of 40 and 10 per failure give 60 after two failures. From 100 on it can't
    // fail.
    const chance =
      Number(constantFor(Fusion.chance, quality)) + fails * Number(constantFor(Fusion.perFailure, quality));
    const success = Math.random() * 100 < chance;
    const rows = ofQuality(success ? quality + 1 : quality);
    const index = addInscription(state, rows[Math.floor(Math.random() * rows.length)]!.id);
    state.fails.set(quality, success ? 0 : fails + 1);
    // Deleted directly instead of with `remove`, so that one message reports both the used ones
    // and the new one.
    for (const used of indices) state.boxes.delete(used);
    sendBoxes(player, [...indices, index]);
    const box = { index, inscription: state.boxes.get(index)! };
    player.send(11563, { success: Number(success), box, fails: failsOf(player) });
    countTask(player, Module.inscriptionCompose);
  },

  c_11567(player, indices) {
    // Half of the stones spent on washing come back, rounded down: 5 spent add 2 to the amount for
    // the quality.
    const gains = spareAt(player, indices).map((own) => ({
      key: WASH_STONE,
      value: recoveredBy(rowOf(own).quality) + Math.floor(own.costNum / 2),
    }));
    if (!gains.length) return;
    remove(player, indices);
    player.send(11568, { rewards: grant(player, gains) });
  },
};
