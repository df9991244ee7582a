/*
 * Manages tarot cards: those in the player's bag, those worn by goddesses, and the attributes that
 * worn cards give. A card is one object that lives in exactly one of these lists, and the handlers
 * move it between them by identity. Requests name cards by id, level and experience, so they are
 * first matched to objects in the bag, and nothing changes unless all are found. After a change,
 * the bag is sent before the goddesses concerned. The lists of sources, dressers and keepers hook
 * the cards into the code for goddesses and the bag.
 */
import { Module } from '#core/jumps/modules';
import { type CostSource, firstCost } from '#core/items/costs';
import type { GoddessInfo, TarotInfo } from '#protocol/goddess';
import { TAROT_DUST, tarotId } from '../content/tarot.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { amountOf, pairsIn } from '../world/formulas.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { keepers, spend, stock } from './bag.ts';
import { dressers, goddessesOf, heroPropSources, ownPropSources, tellGoddess } from './goddess.ts';
import { passiveAt } from './player.ts';

const rows = rowsById('goddessTarot');
const sets = rowsOf('goddessTarotSet');
const items = rowsById('item');
const EXP_USE = 1008;
/**
 * The experience from one item of this use type. It is read once from the item's use row, so all
 * items of the type count the same.
 */
const ITEM_EXP = firstCost(rowsById('useItem').get(EXP_USE)?.getParam)!.value;

const card = (type: number, pos: number, quality: number, level = 1): TarotInfo => ({
  id: tarotId(type, pos, quality),
  level,
  exp: 0,
});
const posOf = ({ id }: TarotInfo): number => rows.get(id)!.pos;

/** The experience that another card gets when this one is fed to it. */
const yieldOf = ({ id, level, exp }: TarotInfo): number =>
  exp + amountOf(`$${rows.get(id)!.recExp}`, { TAROT_LV: level });
/** The dust that gives as much experience as the levels of these cards would if they were fed. */
export function dustFor(cards: readonly TarotInfo[]): number {
  // Subtracts what the same card would yield at level 1 without experience, so an untrained card
  // adds nothing.
  const ofLevels = cards.map((one) => yieldOf(one) - yieldOf({ ...one, level: 1, exp: 0 }));
  // Rounds up once, after the sum: if one item gave 100, a total of 250 would make 3.
  return Math.ceil(ofLevels.reduce((sum, exp) => sum + exp, 0) / ITEM_EXP);
}

// In the team of a late-game player, the first goddess lacks two cards of a set, and the second one has a complete set.
dressers.push((god, place) => {
  if (place === 0) god.wearTarots = [card(1, 1, 4, 3), card(1, 2, 5, 6)];
  // The qualities are 3, 4, 3 and 5, so the set bonus is that of quality 3.
  if (place === 1) god.wearTarots = [card(2, 1, 3, 4), card(2, 2, 4), card(2, 3, 3, 2), card(2, 4, 5, 2)];
});

const propsOf = ({ wearTarots }: GoddessInfo, column: 'prop' | 'goddessProp') =>
  (wearTarots ?? []).flatMap(({ id, level }) =>
    pairsIn(rows.get(id)![column] as CostSource, { TAROT_LV: level }),
  );
// The same cards feed two lists: `prop` goes to the hero's attributes, `goddessProp` and the set
// bonus to the goddess's own.
heroPropSources.push((god) => propsOf(god, 'prop'));
ownPropSources.push((god) => [...propsOf(god, 'goddessProp'), ...setPropsOf(god)]);

/** What four cards of one type give their wearer, by the lowest quality among them. */
function setPropsOf({ wearTarots }: GoddessInfo) {
  const cards = (wearTarots ?? []).map(({ id }) => rows.get(id)!);
  // Without cards the minimum is Infinity, which matches no set. The lowest quality is taken over
  // all worn cards, whatever their type.
  const lowest = Math.min(...cards.map(({ quality }) => quality));
  const set = sets.find(({ type, setQuality, number }) => {
    return setQuality === lowest && cards.filter((one) => one.type === type).length === number;
  });
  return pairsIn(passiveAt(set?.setSkill ?? 0, 1)?.attribute);
}

/** The cards in the bag. Whoever changes them must send them. */
export const spareTarotsOf = (player: Player): TarotInfo[] =>
  player.part('tarot', (isLateGame) => {
    // The callback prepares a player's first bag, dust included. A new player starts without
    // cards, a late-game one with the 6 listed and 16 more.
    stock(player, `${TAROT_DUST}:${isLateGame ? 300 : 12}`);
    if (player.profile === 'new') return [];
    const few = [
      card(1, 3, 4),
      card(1, 4, 5, 2),
      card(1, 1, 5),
      card(2, 3, 6),
      card(3, 3, 2),
      card(3, 1, 3, 2),
    ];
    const more = [2, 3, 4, 6].flatMap((quality) => [1, 2, 3, 4].map((pos) => card(3, pos, quality)));
    return isLateGame ? [...few, ...more] : few;
  });
export const tellSpareTarots = (player: Player): void => player.send(1421, { tarots: spareTarotsOf(player) });

function tell(player: Player, ...gods: GoddessInfo[]): void {
  tellSpareTarots(player);
  for (const { configId, wearTarots } of gods) player.send(1418, { configId, wearTarots });
  for (const god of gods) tellGoddess(player, god);
}

// Lets the general bag code count, give and take cards like other items. Cards are counted by id
// alone, whatever their level.
keepers.push({
  keeps: (id) => rows.has(id),
  count: (player, id) => spareTarotsOf(player).filter((one) => one.id === id).length,
  change(player, id, change) {
    const spare = spareTarotsOf(player);
    // Trained cards go last: taking two from levels 1, 3 and 7 removes those of levels 1 and 3.
    // The filter makes a copy, so sorting it leaves the bag's order alone.
    const lowestFirst = spare.filter((one) => one.id === id).sort((a, b) => a.level - b.level);
    if (change < 0) remove(spare, lowestFirst.slice(0, -change));
    else spare.push(...Array.from({ length: change }, () => ({ id, level: 1, exp: 0 })));
    tellSpareTarots(player);
  },
});

/** The cards in the bag that a request names, or null if one of them isn't there. */
export function namedTarots(
  player: Player,
  ids: number[],
  levels: number[],
  exps: number[],
): TarotInfo[] | null {
  // Remembers the cards already matched, so a request that names two equal cards needs two of them
  // in the bag.
  const found = new Set<TarotInfo>();
  for (const [i, id] of ids.entries()) {
    const fits = (one: TarotInfo) => one.id === id && one.level === levels[i] && one.exp === exps[i];
    const one = spareTarotsOf(player).find((spare) => fits(spare) && !found.has(spare));
    if (!one) return null;
    found.add(one);
  }
  // These are the bag's own objects, not copies; `remove` depends on that.
  return [...found];
}
function remove(list: TarotInfo[], cards: readonly TarotInfo[]): void {
  // Finds cards by identity, and each must be in the list. For a missing one, `indexOf` gives -1
  // and `splice` would cut off the last card instead.
  for (const one of cards) list.splice(list.indexOf(one), 1);
}

/** Removes these cards from the bag. The caller must send the new list. */
export const takeTarots = (player: Player, cards: readonly TarotInfo[]): void =>
  remove(spareTarotsOf(player), cards);

/**
 * The cards returned are in no list any more, so the caller must put them somewhere or they are
 * lost.
 */
function takeOff(god: GoddessInfo, pos: number): TarotInfo[] {
  const cards = (god.wearTarots ?? []).filter((one) => posOf(one) === pos);
  remove(god.wearTarots ?? [], cards);
  return cards;
}
/** Puts cards on a goddess. The cards that she wore in their slots go back to the bag. */
function putOn(player: Player, god: GoddessInfo, cards: readonly TarotInfo[]): void {
  for (const one of cards) {
    // The slot is cleared before the new card is pushed; the other way round, the new card would
    // be taken off as well. The cards passed in must already have left their old list.
    spareTarotsOf(player).push(...takeOff(god, posOf(one)));
    (god.wearTarots ??= []).push(one);
  }
}

/** Takes off all cards of a goddess. They go back to the bag unchanged. */
export function stripTarots(player: Player, god: GoddessInfo): void {
  // `splice(0)` empties the worn list in place and hands over its cards.
  spareTarotsOf(player).push(...(god.wearTarots?.splice(0) ?? []));
  tell(player, god);
}

function wear(player: Player, godId: number, ids: number[], levels: number[], exps: number[]): void {
  const god = goddessesOf(player).get(godId);
  const cards = namedTarots(player, ids, levels, exps);
  // Both checks come before the first change, so a failed request leaves the bag and the goddess
  // as they were.
  if (!god || !cards) return;
  takeTarots(player, cards);
  putOn(player, god, cards);
  tell(player, god);
}

function raise(one: TarotInfo, gain: number): void {
  const { maxLevel, expId } = rows.get(one.id)!;
  // The experience needed to leave the current level, looked up under the next one.
  const need = () => amountOf(`$${expId}`, { TAROT_LV: one.level + 1 });
  // The cost is subtracted before the level rises, so both calls of `need` in a round mean the
  // same level. If levels 2 and 3 cost 100 and 200, a gain of 350 lifts an empty card from level 1
  // to 3 and leaves 50.
  for (one.exp += gain; one.level < maxLevel && one.exp > need(); one.level++) one.exp -= need();
  // Experience beyond the highest level is dropped.
  if (one.level === maxLevel) one.exp = 0;
}

export const entered: ServerModule['entered'] = tellSpareTarots;

export const answers: ServerModule['answers'] = {
  // The form for a single card, wrapped into the lists that `wear` expects.
  c_1417: (player, godId, id, level, exp) => wear(player, godId, [id], [level], [exp]),
  c_1420: wear,

  c_1425(player, godId, pos) {
    const god = goddessesOf(player).get(godId);
    if (!god) return;
    spareTarotsOf(player).push(...takeOff(god, pos));
    tell(player, god);
  },

  c_1434(player, godId, pos, fromId) {
    const [god, from] = [godId, fromId].map((id) => goddessesOf(player).get(id));
    if (!god || !from) return;
    // The card moves straight from one goddess to the other. A card that it displaces goes to the
    // bag, not to the first owner.
    putOn(player, god, takeOff(from, pos));
    tell(player, from, god);
  },

  c_1419(player, godId, pos, ids, levels, exps, itemIds, counts) {
    const god = goddessesOf(player).get(godId);
    const worn = god?.wearTarots?.find((one) => posOf(one) === pos);
    const cards = namedTarots(player, ids, levels, exps);
    const price = itemIds.map((key, i) => ({ key, value: counts[i] ?? 0 }));
    const areExp = price.every(({ key, value }) => items.get(key)?.useType === EXP_USE && value > 0);
    // `spend` stands last because it takes the items; all other conditions must hold before it
    // runs. A missing count becomes 0 and fails the check of the items.
    if (!worn || worn.level >= rows.get(worn.id)!.maxLevel || !cards || !areExp || !spend(player, price))
      return;
    // Items and cards are added into one gain, so the worn card is raised in a single pass.
    const gains = [...price.map(({ value }) => value * ITEM_EXP), ...cards.map(yieldOf)];
    takeTarots(player, cards);
    raise(
      worn,
      gains.reduce((sum, gain) => sum + gain, 0),
    );
    tell(player, god!);
    countTask(player, Module.tarot);
  },
};
