import type { Img, Label } from '#engine';
import { fill, lanTxt, RechargeType } from '#pub';

/** The progress to the next VIP level, in cents. At the highest level, `next` is the level itself. */
export interface VipProgress {
  readonly level: number;
  readonly next: number;
  readonly exp: number;
  readonly target: number;
}

interface Parts {
  readonly txtCur: Label;
  readonly txtProgress: Label;
  readonly txtNextInfo: Label;
  readonly vipBar: Img;
}

const BAR_WIDTH = 382;

/** Fills the parts of the layouts' piece `vipHead`. */
export function showVipProgress(parts: Parts, { level, next, exp, target }: VipProgress): void {
  const shown = Math.min(exp, target);
  const missing = target - shown;
  parts.txtCur.text = level;
  parts.txtProgress.text = `${shown}/${target}`;
  parts.vipBar.width = target ? (shown / target) * BAR_WIDTH : BAR_WIDTH;
  if (next <= level) parts.txtNextInfo.textFlow = '';
  else if (RechargeType.isDollar) parts.txtNextInfo.textFlow = fill(lanTxt.k_1299, missing, next);
  else parts.txtNextInfo.textFlow = fill(lanTxt.k_144, missing / 100, next);
}
