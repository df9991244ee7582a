import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { award, spend } from './bag.ts';
import { goddessesOf } from './goddess.ts';
import { attributeSources } from './player.ts';

/** By the `type` of an ability, the role in fights of the goddesses whose stars raise it. */
const ROLES: Readonly<Record<number, number>> = { 14: 1, 15: 3, 16: 2 };
const abilities = rowsOf('goddessAbility');
const rows = rowsById('goddess');

// A goddess with enough stars has an ability, which gives attributes for every star of all goddesses with one role.
attributeSources.push((player) => {
  const gods = [...goddessesOf(player).values()];
  const starsOf = (role?: number) =>
    gods.reduce((sum, { configId, star }) => sum + (rows.get(configId)!.godType === role ? star : 0), 0);
  const active = gods.flatMap(
    ({ configId, star }) => abilities.findLast((row) => row.goddess === configId && row.star <= star) ?? [],
  );
  return attributesIn(
    active.flatMap(({ type = 0, factor }) =>
      pairsIn(factor).map(({ key, value }) => ({ key, value: value * starsOf(ROLES[type]) })),
    ),
  );
});

export const answers: ServerModule['answers'] = {
  c_1437(player, cards) {
    const { id, count } = JSON.parse(cards) as { id: number; count: number };
    const split = rowsById('goddessMaterial').get(id)?.goddessSplit;
    if (split && Number.isInteger(count) && spend(player, [{ key: id, value: 1 }], count))
      award(player, split, count);
  },
};
