/*
 * Tells the shared resolve view how to treat runes: which to list, what each yields, and how to
 * send the chosen ones. The list starts with the worst runes and nothing selected. Equal runes are
 * sent as one lot with a count.
 */
import { lanTxt, purchase } from '#pub';
import type { RuneBagInfo } from '#protocol/rune';
import { type ResolveKind, ResolveView } from '#common/frame/ResolveView';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RUNES_RESOLVED } from './events.ts';
import { type RuneCandidate, runeModel } from './RuneModel.ts';

/** From this quality on the player is asked once more. */
const RARE = 4;

const runes: ResolveKind<RuneCandidate & { select: boolean }> = {
  done: RUNES_RESOLVED,
  candidates: () => runeModel.getRuneInfos().map((candidate) => ({ ...candidate, select: false })),
  qualityOf: ({ cfg }) => cfg.quality,
  yieldOf: ({ cfg, rune }) => ComUtil.convertFormulaKVData(cfg.split, { RUNE_LV: rune.runeLv }),
  offersRed: () => runeModel.hasRedRune(),
  async resolve(chosen) {
    // A refusal returns false before anything is sent. Lower qualities skip the question.
    if (chosen.some(({ cfg }) => cfg.quality >= RARE) && !(await ui.ask(lanTxt.k_15))) return false;
    const lots = new Map<string, RuneBagInfo & { count: number }>();
    for (const { runeId, runeLv } of chosen.map(({ rune }) => rune)) {
      // Level is part of the key: three runes 7 at level 2 make one lot, and a rune 7 at level 3
      // another.
      const key = `${runeId} ${runeLv}`;
      lots.set(key, { runeId, runeLv, count: (lots.get(key)?.count ?? 0) + 1 });
    }
    // The three columns come from one map in the same order, so equal indexes describe the same
    // lot.
    const column = (name: 'runeId' | 'runeLv' | 'count') => [...lots.values()].map((lot) => lot[name]);
    return purchase(2035).c_2003(column('runeId'), column('runeLv'), column('count'));
  },
};

export class RuneResolveView extends View('RuneResolveSkin', ResolveView) {
  override onOpen(): void {
    this.begin(this.lstRune, runes);
  }
}
