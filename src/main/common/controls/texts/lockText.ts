/*
 * Words what a locked module still needs: a level condition in first place gives one filled
 * sentence and leaves the others out, anything else becomes text runs.
 */
import type { TextRun } from '#engine';
import { fill, lanTxt, type Markup } from '#pub';
import { config } from '#core/tables/config';
import { conditionLines } from '#core/conditions/conditionTexts';
import { getLvstring } from '#core/player/levelText';

/** What opens a locked module, for a row that would lead there. */
export function lockText(moduleId: number): Markup | TextRun[] {
  // A module without a menu row counts as having no conditions.
  const conditions = config.menu?.get(moduleId)?.openParam ?? [];
  const [first] = conditions;
  if (first?.key === 'LEVEL') return fill(lanTxt.k_790, getLvstring(first.value));
  const runs = conditionLines(conditions, lanTxt.k_791, true);
  if (conditions.length < 2) return runs;
  return runs.map((run, i) => (i === 1 ? { ...run, text: run.text + lanTxt.k_792 } : run));
}
