/*
 * Keeps a player's contract level, the bonds between goddesses, their story chapters and the
 * entrances that he has unlocked or wears. The handlers check a request against the tables and the
 * player's goddesses, change the shared state, and then tell the client. Contract level and bonds
 * also feed two sources of attributes, one for the hero and one for single goddesses, so the state
 * has to be changed before attributes are sent again.
 */
import { Module } from '#core/jumps/modules';
import { type BondRow, numbersIn } from '#module/contract/tables';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { award, spend } from './bag.ts';
import { goddessesOf, ownPropSources, tellGoddess, tellGoddesses } from './goddess.ts';
import { attributeSources, sendAttributes } from './player.ts';

const levels = rowsById('goddessContract');
const bonds = rowsById('goddessBondage');
const stories = rowsById('goddessStory');
const entrances = rowsById('goddessEntrance');

const stateOf = (player: Player) =>
  player.part('contract', (isLateGame) => ({
    level: isLateGame ? 3 : 0,
    bonds: isLateGame ? [10, 30] : [],
    /** The unlocked chapters by goddess. */
    chapters: new Map<number, number[]>(
      isLateGame
        ? [
            [1, [0]],
            [7, [0]],
            [10, [0, 1, 2]],
          ]
        : [],
    ),
    entrances: isLateGame ? [1] : [],
    wearId: 0,
  }));

export const contractLevelOf = (player: Player): number => stateOf(player).level;

/** The active levels of all bonds. */
const bondsOf = (player: Player): BondRow[] => stateOf(player).bonds.map((id) => bonds.get(id)!);
// For the hero, only the highest active level of each bond counts.
attributeSources.push((player) => {
  const active = bondsOf(player);
  // Bond rows with the same tag are levels of one bond. If stars 1 and 3 of a tag are active, only
  // the row with star 3 stays.
  const highest = active.filter((row) => !active.some(({ tag, star }) => tag === row.tag && star > row.star));
  return attributesIn([
    ...pairsIn(levels.get(contractLevelOf(player))?.prop),
    ...highest.flatMap(({ prop1 }) => pairsIn(prop1)),
  ]);
});
// A goddess gets the props of the contract level and of the bonds that name her. Unlike for the
// hero, lower levels of a bond aren't filtered out here.
ownPropSources.push(({ configId }, player) => [
  ...pairsIn(levels.get(contractLevelOf(player))?.goddessProp),
  ...bondsOf(player)
    .filter(({ goddessBondageId }) => numbersIn(goddessBondageId).includes(configId))
    .flatMap(({ prop1 }) => pairsIn(prop1)),
]);

export const entered: ServerModule['entered'] = (player) => {
  const state = stateOf(player);
  player.send(1454, { contractLv: state.level });
  player.send(1416, { bondage: state.bonds });
  player.send(1431, { storyList: [...state.chapters].map(([configId, storys]) => ({ configId, storys })) });
  player.send(1449, { entrances: state.entrances, wearId: state.wearId });
};

export const answers: ServerModule['answers'] = {
  c_1457(player) {
    const state = stateOf(player);
    const power = [...goddessesOf(player).values()].reduce(
      (sum, { info }) => sum + Number(info?.power ?? 0),
      0,
    );
    // Without a next level the needed power is Infinity, so the highest level can't be passed.
    if (power < (levels.get(state.level + 1)?.goddessPower ?? Infinity)) return;
    player.send(1458, { contractLv: ++state.level });
    tellGoddesses(player);
    sendAttributes(player);
    countTask(player, Module.contract);
  },

  c_1415(player, id) {
    const row = bonds.get(id);
    const { bonds: active } = stateOf(player);
    if (!row || active.includes(id)) return;
    // A goddess that the player doesn't have counts as star -1, so she fails even a bond that asks
    // for star 0.
    if (numbersIn(row.goddessBondageId).some((one) => (goddessesOf(player).get(one)?.star ?? -1) < row.star))
      return;
    active.push(id);
    player.send(1426, { bondageIds: [id] });
    for (const one of numbersIn(row.goddessBondageId)) tellGoddess(player, goddessesOf(player).get(one)!);
  },

  c_1432(player, configId, index) {
    const row = stories.get(configId);
    const { chapters } = stateOf(player);
    const unlocked = chapters.get(configId) ?? [];
    const level = goddessesOf(player).get(configId)?.level ?? 0;
    // An index without a level in the table needs level Infinity and is refused, as is a chapter
    // that is already unlocked. This also covers a missing row, which is why the row can be relied
    // on below.
    if (unlocked.includes(index) || level < (numbersIn(row?.level)[index] ?? Infinity)) return;
    // For the first chapter `unlocked` is a new array outside the map, so the list has to be set
    // and not just extended.
    chapters.set(configId, [...unlocked, index]);
    award(player, row!.reward?.[index]);
    player.send(1433, { storyList: { configId, storys: chapters.get(configId)! } });
    countTask(player, Module.goddessStory);
  },

  c_1473(player, id) {
    const row = entrances.get(id);
    const state = stateOf(player);
    if (!row || state.entrances.includes(id)) return;
    // storyCost lists chapter indexes of one goddess, and the player must have unlocked them all.
    // A cost of chapters 0 and 1 is met by [0, 1, 2], but not by [0].
    const isTold = numbersIn(row.storyCost).every((index) =>
      state.chapters.get(row.goddessId)?.includes(index),
    );
    if (!isTold || !spend(player, row.cost)) return;
    state.entrances.push(id);
    player.send(1451, { entrances: state.entrances });
    countTask(player, Module.goddessBoard);
  },

  c_1474(player, wearId) {
    const state = stateOf(player);
    // A wearId of 0 takes the entrance off and needs no unlocking.
    if (wearId && !state.entrances.includes(wearId)) return;
    state.wearId = wearId;
    player.send(1453, { wearId });
  },
};
