/*
 * Resets goddesses, moves levels from one to another, and exchanges items for souls or featured
 * goods. The two goddess requests work alike: they check, take the price, return materials worked
 * out from the cost tables, undress a goddess and then change her level. The refunds depend on the
 * old levels and stars, so they have to be granted before these are overwritten.
 */
import { Module } from '#core/jumps/modules';
import type { Pair } from '#core/tables/config';
import type { GoddessInfo } from '#protocol/goddess';
import { REBIRTH_STONE } from '../content/goddess.ts';
import { CANNOT_PAY, SOULS } from '../content/rebirth.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { award, grant, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';
import { goddessesOf, tellGoddess } from './goddess.ts';
import { stripTarots } from './tarot.ts';

const goddesses = rowsById('goddess');
const levels = rowsOf('goddessLevel');
const stars = rowsOf('goddessStar');
const materials = rowsOf('goddessMaterial');
const recoveries = rowsById('goddessRecover');
const featured = rowsById('shopGoddessAttire');
const TAGGED = 1;

/**
 * Level 1 costs nothing, hence the default. `levelCosts(5)` adds rows 2 to 5, `levelCosts(5, 3)`
 * only rows 4 and 5.
 */
const levelCosts = (level: number, kept = 1): Pair[] =>
  levels.filter(({ id }) => id > kept && id <= level).flatMap(({ cost }) => cost);

const starsOf = ({ configId, star }: GoddessInfo) =>
  stars.filter((row) => row.goddessId === configId && row.star <= star);

/**
 * The second cost comes back as the parts of its material, not as the material itself: with a cost
 * of 3 and a part of value 2, the player gets 6 of that part. Without a matching material there
 * are no parts, and `tagged` isn't read.
 */
const starCosts = (god: GoddessInfo): Pair[] =>
  starsOf(god).flatMap(({ cost, number, cost2: [tagged] = [] }) => {
    const { split = [] } = materials.find(({ type, tag }) => type === TAGGED && tag === tagged?.key) ?? {};
    const others = split.map(({ key, value }) => ({ key, value: value * tagged!.value }));
    return [{ key: cost[0]!.key, value: number }, ...others];
  });

/**
 * Charges the first way that the player can afford and stops there. An empty or missing list
 * counts as not payable, not as free.
 */
const payAny = (player: Player, ways: readonly Pair[] = []): boolean =>
  ways.some((cost) => spend(player, [cost]));

/** Takes off the cards and the jewelry of a goddess. */
function undress(player: Player, god: GoddessInfo): void {
  // `splice(0)` empties the goddess's own list while handing over the pieces, so she doesn't keep
  // what the bag receives.
  const jewelry = (god.equipInfo?.splice(0) ?? []).map(({ id }) => ({ key: id, value: 1 }));
  grant(player, jewelry);
  stripTarots(player, god);
}

export const entered: ServerModule['entered'] = (player) => {
  // Hanging the stock on the creation of the part gives it once, not at each entry.
  player.part('rebirth', () => {
    stock(player, `${REBIRTH_STONE}:1,${SOULS}:100`);
    return {};
  });
};

export const answers: ServerModule['answers'] = {
  c_1442(player, goddessId) {
    const god = goddessesOf(player).get(goddessId);
    const worn = [...(god?.equipInfo ?? []), ...(god?.wearTarots ?? [])];
    // There is nothing to reset.
    if (!god || (god.level === 1 && !god.star && !worn.length)) return;
    if (!payAny(player, goddesses.get(goddessId)!.resetCost)) return refuse(player, CANNOT_PAY);
    grant(player, [...levelCosts(god.level), ...starCosts(god)]);
    undress(player, god);
    tellGoddess(player, Object.assign(god, { level: 1, star: 0 }));
    player.send(1443, { goddessId });
    countTask(player, Module.rebirth);
  },

  c_1444(player, fromId, targetId) {
    const [from, target] = [fromId, targetId].map((id) => goddessesOf(player).get(id));
    if (!from || !target) return;
    // The target's stars cap the level she can take over; without a star row, her own highest
    // level does. The last row counts, so the table has to list stars in ascending order.
    const level = Math.min(
      from.level,
      starsOf(target).at(-1)?.levelUp ?? goddesses.get(targetId)!.levelHighest,
    );
    // The level is compared first, so a useless transfer costs nothing. This also stops a goddess
    // from being her own target.
    if (level <= target.level || !payAny(player, goddesses.get(fromId)!.extendsCost)) return;
    // Returns what the target's old level cost and what exceeds the cap. From 50 to a target at 10
    // with a cap of 40, that is rows 2 to 10 and 41 to 50.
    grant(player, [...levelCosts(target.level), ...levelCosts(from.level, level)]);
    undress(player, target);
    tellGoddess(player, Object.assign(from, { level: 1 }));
    tellGoddess(player, Object.assign(target, { level }));
    player.send(1445, { fromId, targetId });
  },

  c_1624(player, itemIds, counts) {
    const items = itemIds.map((key, i) => ({ key, value: counts[i] ?? 0 }));
    // A missing count became 0 above, so one bad entry rejects the whole request before anything
    // is spent.
    if (!items.every(({ key, value }) => recoveries.has(key) && value > 0) || !spend(player, items)) return;
    const souls = items.reduce((sum, { key, value }) => sum + recoveries.get(key)!.value * value, 0);
    player.send(1635, { bonus: grant(player, `${SOULS}:${souls}`) });
  },

  c_3511(player, id) {
    const offer = featured.get(id);
    if (offer?.onoff === 1 && spend(player, offer.price.slice(0, 1))) award(player, offer.item);
  },
};
