/*
 * Keeps the cast equipment of goddesses and handles wearing, moving, casting, refining and
 * recycling it. A piece lies either in the player's store or in the `godEquipInfo` of a goddess,
 * and takes its refinement along when it moves. On loading, the code adds its share to the lists
 * that dress new goddesses and sum up power and attributes, and registers the store as the keeper
 * of these item ids. Clients name stored pieces by their index, so the store is sent again
 * whenever its content changes.
 */
import { Module } from '#core/jumps/modules';
import type { GoddessInfo } from '#protocol/goddess';
import type { GodEquipVo } from '#protocol/goddessGear';
import { BLUEPRINT, DUST, equipId, holyGift, ORE } from '../../content/goddessGear.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { pairsIn } from '../../world/formulas.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { grant, keepers, spend, stock } from '../bag.ts';
import { dressers, goddessesOf, heroPropSources, powerSources, tellGoddess } from '../goddess.ts';

const rows = rowsById('goddessEquip');
const steps = rowsById('goddessEquipRefine');
const sets = rowsOf('goddessEquipSet');

const piece = (pos: number, quality: number, godProgress = 0) => ({
  pos,
  id: equipId(pos, quality),
  godProgress,
});

// Goddesses outside the first two places keep null in `godEquipInfo`, which is why the readers
// below fall back to an empty list.
dressers.push((god, place) => {
  if (place === 0) god.godEquipInfo = [piece(1, 4, 2), piece(3, 4), piece(4, 3), piece(7, 4)];
  if (place === 1) god.godEquipInfo = [piece(1, 3), piece(6, 3, 1)];
});
// Power rises with the square of the quality: a piece of quality 4 at refinement step 2 gives 16 *
// (60 + 30) = 1440.
powerSources.push(({ godEquipInfo }) =>
  (godEquipInfo ?? []).reduce(
    (sum, { id, godProgress }) => sum + rows.get(id)!.quality ** 2 * (60 + 15 * godProgress),
    0,
  ),
);

heroPropSources.push(({ godEquipInfo }) => {
  const worn = (godEquipInfo ?? []).map(({ id, godProgress }) => ({ row: rows.get(id)!, godProgress }));
  const ofPieces = worn.flatMap(({ row: { pos, quality, set, prop1, prop2, prop3 }, godProgress }) => {
    // `prop3` holds the bonus of a fully refined piece. A piece gets the part that its steps make
    // up of all steps, so half of them give half the bonus, unrounded.
    const refined = pairsIn(prop3).map(({ key, value }) => ({
      key,
      value: (value * godProgress) / steps.size,
    }));
    // The holy gift belongs to pieces without a set; pieces of a set have the set's attributes
    // instead.
    const gift = set ? [] : pairsIn(holyGift(pos, quality).attribute);
    return [...pairsIn(prop1), ...pairsIn(prop2), ...refined, ...gift];
  });
  // Reaching a number is enough here, so if a set has rows for two and for four pieces, four
  // pieces give both.
  const whole = sets.filter(
    ({ type, number }) => worn.filter(({ row }) => row.set === type).length >= number,
  );
  return [...ofPieces, ...whole.flatMap(({ prop }) => pairsIn(prop))];
});

/** The stored pieces. Whoever changes them must send them. */
const storeOf = (player: Player): GodEquipVo[] =>
  player.part('goddessEquip', (isLateGame) => {
    // This comes before the look at the profile, so a new player gets the materials too, though
    // his store starts empty.
    stock(player, `${BLUEPRINT + 3}:1,${ORE}:24,${DUST}:30`);
    const few = [piece(1, 3), piece(1, 5), piece(2, 4), piece(5, 3), piece(8, 3)];
    const more = [piece(4, 5, 4), piece(6, 4), piece(3, 6), piece(7, 6)];
    return player.profile === 'new' ? [] : [...few, ...(isLateGame ? more : [])];
  });
const tellStore = (player: Player): void => player.send(1526, { items: storeOf(player) });

keepers.push({
  keeps: (id) => rows.has(id),
  count: (player, id) => storeOf(player).filter((one) => one.id === id).length,
  change(player, id, change) {
    const store = storeOf(player);
    for (let i = 0; i < change; i++) store.push({ id, godProgress: 0 });
    // Of several pieces with the same id, the one that was added last goes first, whatever its
    // refinement.
    for (let i = 0; i > change; i--)
      store.splice(
        store.findLastIndex((one) => one.id === id),
        1,
      );
    tellStore(player);
  },
});

const wornAt = (god: GoddessInfo | undefined, pos: number) =>
  god?.godEquipInfo?.find((one) => one.pos === pos);

function mayWear(god: GoddessInfo, pos: number, { id }: GodEquipVo): boolean {
  const row = rows.get(id)!;
  // A row without an `IDlimit` suits any goddess of sufficient level.
  return row.pos === pos && god.level >= row.limit && (!row.IDlimit || row.IDlimit === god.configId);
}
function takeOff(god: GoddessInfo, pos: number): GodEquipVo[] {
  const worn = wornAt(god, pos);
  // This also turns null into an array, on which `dress` relies when it adds the new piece.
  god.godEquipInfo = (god.godEquipInfo ?? []).filter((one) => one !== worn);
  return worn ? [worn] : [];
}
/** Puts a piece on a goddess. The piece that she wore goes to the store. */
function dress(player: Player, god: GoddessInfo, pos: number, pieces: readonly GodEquipVo[]): void {
  storeOf(player).push(...takeOff(god, pos));
  // Pieces that come through the keeper have no `pos`, so the slot is written here, on a copy that
  // keeps id and refinement.
  god.godEquipInfo!.push(...pieces.map((one) => ({ ...one, pos })));
  tellStore(player);
  tellGoddess(player, god);
}

export const entered: ServerModule['entered'] = tellStore;

export const answers: ServerModule['answers'] = {
  c_1525(player, godId, pos, index) {
    const god = goddessesOf(player).get(godId);
    const wanted = storeOf(player)[index];
    // The splice runs before `dress` puts the old piece into the store, so the index still points
    // to the wanted one.
    if (god && wanted && mayWear(god, pos, wanted)) dress(player, god, pos, storeOf(player).splice(index, 1));
  },

  c_1530(player, godId, pos, fromId, fromPos) {
    const [god, from] = [godId, fromId].map((id) => goddessesOf(player).get(id));
    const wanted = wornAt(from, fromPos);
    if (!god || !from || !wanted || !mayWear(god, pos, wanted)) return;
    dress(player, god, pos, takeOff(from, fromPos));
    // `dress` has sent the receiver alone; the goddess who gave the piece away has changed as
    // well.
    tellGoddess(player, from);
  },

  c_1545(player, godId, pos) {
    const god = goddessesOf(player).get(godId);
    if (god) dress(player, god, pos, []);
  },

  c_1527(player, id) {
    const row = rows.get(id);
    if (!row || !spend(player, [...row.zblueprint, ...row.zformula])) return;
    grant(player, id);
    player.send(1532, { id });
    countTask(player, Module.casting);
  },

  c_1528(player, godId, place) {
    const god = goddessesOf(player).get(godId);
    // With a `godId` of 0, `place` is an index in the store, otherwise a slot of that goddess.
    const one = godId ? wornAt(god, place) : storeOf(player)[place];
    // After the last step there is no further row, so a fully refined piece is refused before
    // anything is paid.
    const step = one && steps.get(one.godProgress + 1);
    if (!step || !spend(player, step.cost)) return;
    // The cost is gone by now, whether or not the step succeeds. The roll is below 100, so a rate
    // of 100 can't fail.
    const success = Math.random() * 100 < step.rate;
    if (success) one.godProgress++;
    if (god) tellGoddess(player, god);
    else tellStore(player);
    player.send(1537, { success: Number(success) });
  },

  c_1543(player, indexes) {
    const store = storeOf(player);
    // Repeated indexes count once, and the highest goes first: if 1 were removed before 3, the
    // piece at 3 would have moved to 2.
    const places = [...new Set(indexes)].sort((a, b) => b - a);
    // One wrong index refuses the whole request, before any piece is removed.
    if (!places.every((place) => store[place])) return;
    const left = places.flatMap((place) => rows.get(store.splice(place, 1)[0]!.id)!.split ?? []);
    tellStore(player);
    player.send(1544, { rewards: grant(player, left) });
  },
};
