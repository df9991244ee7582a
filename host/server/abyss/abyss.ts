/*
 * Lets a player wear abyss pieces, feed them for stars and open their holes. `stateOf` holds all
 * of it: loose pieces lie in `bag` as stacks by id and star, while `worn` has one entry per part
 * of the body that outlives the piece in it. Loose pieces change through `changeAbyssEquip`, which
 * also tells the client. The handlers check first, spend next and change the state last, then send
 * new attributes where these may differ.
 */
import { Module } from '#core/jumps/modules';
import type { EquipHuntingEntryRow } from '#module/abyss/tables';
import type { AbyssEquipInfo } from '#protocol/abyss';
import { constantFor, entries, holes, newWorn, pieces, stages, stateOf, type Worn } from './state.ts';
import { SLAY_BOSSES } from '../../content/abyss.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { sumProps } from '../../world/props.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask, doneEver } from '../../world/tasks.ts';
import { failsOf, pagePartsOf } from './inscriptions.ts';
import { keepers, spend } from '../bag.ts';
import { totalLevelOf } from '../login.ts';
import { passiveAt, powerParts, sendAttributes } from '../player.ts';
import { unlockCounts } from '../unlock.ts';

const stars = rowsOf('equipHuntingStar');
const uses = rowsById('useItem');

const [WEAR, FEED] = [1, 2];
const [STAR_ITEMS, FIRST_HOLES] = [80_001, 80_003];

/**
 * Undefined where the table has no row for this star, so the attributes below read it with `?.`.
 */
const starRow = (pos: number, star: number) => stars.find((row) => row.pos === pos && row.star === star);
const stageOf = ({ equipId }: Worn) => stages.get(pieces.get(equipId)!.stage)!;
const wearInfo = ({ equipId, star, starExp }: Worn) => ({ equipId, star, starExp });
/**
 * Stage outweighs quality while quality stays below 10: stage 3 with quality 6 ranks 36, stage 4
 * with quality 1 ranks 41. An empty part ranks 0, so a ranked piece beats it.
 */
function rankOf(id: number | undefined): number {
  const row = pieces.get(id ?? 0);
  return row ? row.stage * 10 + row.quality : 0;
}

/** Gives pieces, or takes them with a negative `change`. */
function changeAbyssEquip(player: Player, id: number, star: number, change: number): void {
  // An emptied stack leaves the bag but is still sent, with `num` 0, so that the client drops it
  // too. The bag is replaced rather than edited, which keeps lists taken from it earlier intact.
  const state = stateOf(player);
  const old = state.bag.find((piece) => piece.id === id && piece.star === star);
  const piece: AbyssEquipInfo = { id, star, num: (old?.num ?? 0) + change };
  state.bag = [...state.bag.filter((other) => other !== old), piece].filter(({ num }) => num > 0);
  player.send(11566, { code: 0, equips: [piece] });
}

const stacksOf = (player: Player, id: number) => stateOf(player).bag.filter((piece) => piece.id === id);

keepers.push({
  keeps: (id) => pieces.has(id),
  count: (player, id) => stacksOf(player, id).reduce((sum, { num }) => sum + num, 0),
  change(player, id, change) {
    if (change > 0) return changeAbyssEquip(player, id, 0, change);
    // Taking 4 from 3 starless pieces and 2 with two stars uses all 3, then 1 of the others.
    // Nothing here reports a shortage, so compare with `count` beforehand.
    let left = -change;
    // Pieces with the fewest stars are used up first.
    for (const { star, num } of stacksOf(player, id).sort((a, b) => a.star - b.star)) {
      if (left > 0) changeAbyssEquip(player, id, star, -Math.min(left, num));
      left -= num;
    }
  },
});

/** All but new players have already beaten a boss. */
unlockCounts[SLAY_BOSSES] = (player, { moduleID = 0, param }) =>
  player.profile === 'new' ? doneEver(player, moduleID) : param;

/** The entries of the inscriptions on the page in use. */
function entriesOf(player: Player): { row: EquipHuntingEntryRow; value: number }[] {
  // Empty holes hold -1, and bag indices start at 1, so the lookup finds nothing there and adds no
  // entry.
  const { worn, boxes, usePage } = stateOf(player);
  return [...worn.values()]
    .flatMap(({ pages }) => pages[usePage]!.flatMap((index) => boxes.get(index)?.enchants ?? []))
    .map(({ id, value }) => ({ row: entries.get(id)!, value }));
}

powerParts.equipPower.attributes.push((player) => {
  const ofPieces = [...stateOf(player).worn].flatMap(([pos, { equipId, star }]) => [
    pieces.get(equipId)!.prop,
    starRow(pos, star)?.prop,
  ]);
  // The row names the attribute and the inscription brings the amount: `prop` 3 with value 40
  // becomes "3:40".
  const ofEntries = entriesOf(player).map(({ row, value }) => row.prop && `${row.prop}:${value}`);
  return sumProps([...ofPieces, ...ofEntries].map((prop) => [prop, 1]));
});
powerParts.equipPower.passives.push((player) =>
  entriesOf(player).map(({ row, value }) => (row.skill ? passiveAt(row.skill, value) : undefined)),
);

/** Stars and holes stay with the part; the old piece goes to the bag without them. */
function wearBest(player: Player, pos: number): Worn | undefined {
  const state = stateOf(player);
  const old = state.worn.get(pos);
  // The highest rank comes first and stars only settle a tie. `filter` has made a copy, so sorting
  // leaves the bag's order alone.
  const [best] = state.bag
    .filter(({ id }) => pieces.get(id)!.pos === pos && pieces.get(id)!.limit <= totalLevelOf(player))
    .sort((a, b) => rankOf(b.id) - rankOf(a.id) || b.star - a.star);
  // Only a strictly higher rank is worn; the same rank with more stars stays in the bag.
  if (!best || rankOf(best.id) <= rankOf(old?.equipId)) return undefined;
  changeAbyssEquip(player, best.id, best.star, -1);
  if (old) changeAbyssEquip(player, old.equipId, 0, 1);
  // Reusing the old entry keeps its holes, inscriptions and star experience. A part worn for the
  // first time starts with the holes that the constant lists for it.
  const worn = old ?? newWorn(best.id, Number(constantFor(FIRST_HOLES, pos)));
  // The higher star count wins: a part with 3 stars keeps them under a piece with 2, and a part
  // with none rises to 2.
  state.worn.set(pos, Object.assign(worn, { equipId: best.id, star: Math.max(worn.star, best.star) }));
  return worn;
}

/** The experience of one piece; 0 for what can't be fed. */
function expOf(player: Player, id: number): number {
  const row = pieces.get(id);
  if (!row)
    return [1, 2].some((nth) => Number(constantFor(STAR_ITEMS, nth)) === id)
      ? Number(uses.get(id)!.getParam2)
      : 0;
  // A piece counts only if the part it belongs to is worn and is of the same or a higher stage.
  const worn = stateOf(player).worn.get(row.pos);
  return worn && row.stage <= stageOf(worn).id ? row.expHunting : 0;
}

export const entered: ServerModule['entered'] = (player) => {
  const { worn, bag, boxes, usePage } = stateOf(player);
  player.send(11565, {
    wears: [...worn.values()].map(wearInfo),
    holes: [...worn].map(([pos, { openHole }]) => ({ pos, openHole })),
    equips: bag,
    boxes: [...boxes].map(([index, inscription]) => ({ index, inscription })),
    parts: pagePartsOf(player),
    usePage,
    fails: failsOf(player),
  });
};

export const answers: ServerModule['answers'] = {
  c_11551(player) {
    const changed = [1, 2, 3, 4, 5, 6, 7, 8].flatMap((pos) => wearBest(player, pos) ?? []);
    player.send(11552, { operate: WEAR, wearChange: changed.map(wearInfo) });
    sendAttributes(player);
    if (changed.length) countTask(player, Module.abyssEquipment, changed.length);
  },

  c_11553(player, pos, equipIds, equipNums, itemIds, itemNums) {
    const worn = stateOf(player).worn.get(pos);
    const nums = [...equipNums, ...itemNums];
    // Ids and numbers are matched by position, pieces before items. A missing number becomes 0,
    // which makes the gain 0 and refuses the whole request.
    const fed = [...equipIds, ...itemIds].map((key, i) => ({ key, value: nums[i] ?? 0 }));
    const gains = fed.map(({ key, value }) => expOf(player, key) * value);
    // `spend` stands last because it takes the goods; a request that fails an earlier test costs
    // nothing.
    if (!worn || worn.star >= stageOf(worn).maxStar || gains.some((gain) => gain <= 0) || !spend(player, fed))
      return;
    worn.starExp += gains.reduce((sum, gain) => sum + gain, 0);
    // One feeding can give several stars. With 250 experience and costs of 100 and 120 for the
    // next two, both are gained and 30 stays for later. The test and the step read the same row,
    // since `++` comes before the lookup.
    while (worn.star < stageOf(worn).maxStar && worn.starExp >= starRow(pos, worn.star + 1)!.cost!) {
      worn.starExp -= starRow(pos, ++worn.star)!.cost!;
    }
    player.send(11552, { operate: FEED, wearChange: [wearInfo(worn)] });
    sendAttributes(player);
    countTask(player, Module.abyssStars);
  },

  c_11554(player, pos) {
    const worn = stateOf(player).worn.get(pos);
    // `openHole` is a count and the rows start at 1: with 2 open, the price is that of row 3. A
    // new hole is empty, so the attributes need no update.
    if (!worn || worn.openHole >= stageOf(worn).maxHole || !spend(player, holes.get(worn.openHole + 1)!.cost))
      return;
    player.send(11555, { pos, openHole: ++worn.openHole });
  },
};
