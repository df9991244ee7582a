import type { UIComponent } from '#engine';
import type { ResultVo } from '#battle/result/ResultVo';
// The layouts of both screens name its button.
import '#battle/stats/BattlePropView';
import { gridModel, type GridVo } from '#core/items/GridModel';

const STEP = { two: 220, three: 176 };

/** The rewards, the best first. */
export function cellsOf({ rewards }: ResultVo): GridVo[] {
  const cells = rewards.flatMap((reward) => gridModel.getGridVo(reward) ?? []);
  return cells.sort((a, b) => (b.cfg.quality ?? 0) - (a.cfg.quality ?? 0));
}

/** Puts those buttons that are shown side by side around the middle. */
export function spreadButtons(buttons: readonly UIComponent[]): void {
  const shown = buttons.filter(({ visible }) => visible);
  const step = shown.length > 2 ? STEP.three : STEP.two;
  shown.forEach((button, i) => (button.horizontalCenter = (i - (shown.length - 1) / 2) * step));
}
