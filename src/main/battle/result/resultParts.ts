import type { UIComponent } from '#engine';
import { battleAsks } from '../asks.ts';
// The layouts of both screens name its button.
import '../stats/BattlePropView.ts';
import { gridModel, GridType, type GridVo } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';

const STEP = { two: 220, three: 176 };

/** The rewards, the best first. Plain cells have neither name nor level. */
export function cellsOf(rewards: readonly GridKey[], isPlain = false): GridVo[] {
  const cells = rewards.flatMap((reward) => gridModel.getGridVo(reward, !isPlain, !isPlain) ?? []);
  for (const cell of cells) {
    const star = cell.type === GridType.abyssEquip ? battleAsks.gainedAbyssStar(cell.id) : undefined;
    if (star !== undefined) cell.star = star;
  }
  return cells.sort((a, b) => (b.cfg.quality ?? 0) - (a.cfg.quality ?? 0));
}

/** Puts those buttons that are shown side by side around the middle. */
export function spreadButtons(buttons: readonly UIComponent[]): void {
  const shown = buttons.filter(({ visible }) => visible);
  const step = shown.length > 2 ? STEP.three : STEP.two;
  shown.forEach((button, i) => (button.horizontalCenter = (i - (shown.length - 1) / 2) * step));
}
