import type { NodeCfg } from '#common/activity/records/rows';
import { paidRows, purchasesOf } from '../activity/rules.ts';
import { addRules } from '../activity/Run.ts';
import { grant } from './bag.ts';

/** What the payments for packs name as their source. */
const PACKS = 19;
const [READY, COLLECTED] = [1, 2];
const isFree = ({ giftRecharge }: NodeCfg): boolean => !giftRecharge;
const sold = paidRows(PACKS);

/** Packs for money; those without a price are given away once. */
addRules('DirectBuyGift', {
  ...sold,
  content: (run) => ({
    info: purchasesOf(run).filter(({ id }) => !isFree(run.row(id)!)),
    states: Object.fromEntries(
      run.rows.filter(isFree).map(({ id }) => [id, run.progress.states[id] ?? READY]),
    ),
  }),
  operate(run, subId, op, kind) {
    const row = run.row(subId);
    if (!row) return;
    if (!isFree(row)) return sold.operate!(run, subId, op, kind);
    const { states, counts } = run.progress;
    if (states[subId] === COLLECTED) return;
    states[subId] = COLLECTED;
    counts[subId] = 1;
    grant(run.player, row.reward);
  },
});
