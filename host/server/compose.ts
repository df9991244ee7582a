/*
 * Turns materials, runes and tarot cards from a player's bag into other goods, in answer to client
 * messages. The handlers look up the recipe and check what the player owns, and return without a
 * reply if something is missing; after that cost and product change hands, the client is told and
 * a task is counted. In c_7603 and c_7806 a roll decides the outcome. The bonus for failures is
 * kept per player and recipe tag, so recipes with the same tag share it.
 */
import { Module } from '#core/jumps/modules';
import type { RuneBagInfo } from '#protocol/rune';
import { TAROT_DUST } from '../content/tarot.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { bonusOf, countOf, grant, spend } from './bag.ts';
import { spareRunesOf, takeRunes } from './rune.ts';
import { dustFor, namedTarots, spareTarotsOf, takeTarots, tellSpareTarots } from './tarot.ts';
import { hasClaimed } from './unlock.ts';

const recipes = rowsById('compose');
const runes = rowsById('rune');
const tarots = rowsById('goddessTarot');
const RUNE_KIND = 3;
/** Each failure adds this much to the chance of the same tag, until the next success. */
const CONSOLATION = 10;

/** The bonus chances, by tag. */
const bonusesOf = (player: Player) => player.part('compose', () => new Map<number, number>());
const sendBonuses = (player: Player): void =>
  player.send(7602, { bonuses: [...bonusesOf(player)].map(([tag, rate]) => ({ tag, rate })) });

const rolls = (percent: number): boolean => Math.random() * 100 < percent;

export const entered: ServerModule['entered'] = sendBonuses;

export const answers: ServerModule['answers'] = {
  c_7601: sendBonuses,

  c_7603(player, id, count) {
    const recipe = recipes.get(id);
    if (!recipe || (recipe.type === RUNE_KIND && !hasClaimed(player, Module.runeCompose))) return;
    const bonuses = bonusesOf(player);
    const bonus = bonuses.get(recipe.tag) ?? 0;
    const rate = recipe.probability + bonus;
    const needs = bonusOf(recipe.compose, count);
    // One roll decides the whole batch, so more than one piece at a time needs a rate of 100 or
    // more. These checks come before the first item is taken.
    if (count < 1 || (rate < 100 && count > 1) || needs.some((need) => countOf(player, need.id) < need.count))
      return;
    // Runes are taken in the order of the bag, which the player has seen.
    const used = needs.flatMap((need) =>
      spareRunesOf(player)
        .filter((rune) => rune.runeId === need.id)
        .slice(0, need.count),
    );
    // Runes are picked piece by piece and go through takeRunes, so they must be left out of this
    // payment.
    spend(
      player,
      needs.filter((need) => !runes.has(need.id)),
    );
    if (used.length) takeRunes(player, used);
    const success = rolls(rate);
    if (success) grant(player, [{ key: id, value: count }]);
    // With a probability of 30, two failures raise the next rate to 50, and a success brings it
    // back to 30. Recipes that are certain by themselves leave the bonus of their tag alone.
    if (recipe.probability < 100) bonuses.set(recipe.tag, success ? 0 : bonus + CONSOLATION);
    player.send(7604, { success: Number(success) });
    sendBonuses(player);
    countTask(player, Module.compose, count);
  },

  c_1520(player, itemId, count) {
    const row = rowsOf('goddessCombine').find((own) => own.itemId === itemId);
    if (!row || !spend(player, row.combine, count)) return;
    grant(player, [{ key: itemId, value: count }]);
    player.send(7606, { itemId });
    countTask(player, row.type === 1 ? Module.blueprintCompose : Module.materialCompose, count);
  },

  c_2012(player, id, levels) {
    const recipe = recipes.get(id);
    if (recipe?.type !== RUNE_KIND || !hasClaimed(player, Module.runeCompose)) return;
    // Collects the runes for the whole recipe first, so that a shortage at a later entry returns
    // with nothing taken.
    const used: RuneBagInfo[] = [];
    for (const [i, { key, value }] of recipe.compose.entries()) {
      // The client names one level for all runes of an id. Runes with that level are used first, then the lowest ones.
      const distance = ({ runeLv }: RuneBagInfo) => (runeLv === levels[i] ? 0 : runeLv);
      const spare = spareRunesOf(player).filter((rune) => rune.runeId === key && !used.includes(rune));
      if (spare.length < value) return;
      // With level 5 named and spare runes of levels 1, 5 and 3, the distances are 1, 0 and 3, so
      // a need of two takes levels 5 and 1.
      used.push(...spare.sort((a, b) => distance(a) - distance(b)).slice(0, value));
    }
    player.send(2013, { bonus: [...grant(player, [{ key: id, value: 1 }]), ...takeRunes(player, used)] });
    countTask(player, Module.runeCompose);
  },

  c_7806(player, ids, levels, exps) {
    const cards = namedTarots(player, ids, levels, exps) ?? [];
    // Cards of mixed quality leave something in `others`, and no cards leave `quality` undefined;
    // both are refused below.
    const [quality, ...others] = new Set(cards.map(({ id }) => tarots.get(id)!.quality));
    const row = rowsOf('goddessTarotCompose').find((own) => own.quality === quality);
    if (!row || others.length || cards.length !== row.number || !spend(player, row.cost)) return;
    const success = rolls(row.weight[1] ?? 50);
    // Success draws from the next quality up, failure from the same one: cards of quality 3 give a
    // 4 or a 3.
    const pool = [...tarots.values()].filter((own) => own.quality === row.quality + Number(success));
    const tarot = { id: pool[Math.floor(Math.random() * pool.length)]!.id, level: 1, exp: 0 };
    takeTarots(player, cards);
    spareTarotsOf(player).push(tarot);
    tellSpareTarots(player);
    player.send(7807, {
      tarot,
      bonus: grant(player, [{ key: TAROT_DUST, value: dustFor(cards) }]),
      success: Number(success),
    });
    countTask(player, Module.tarotCompose);
  },
};
