import type { Img, Label } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import type { RuneCfg } from './tables.ts';

/** A rune's icon, its name in the colour of its quality, and its level. */
export function showRune(
  parts: { imgIcon: Img; lblName: Label; lblLvl: Label },
  cfg: RuneCfg,
  level: number,
): void {
  parts.imgIcon.source = `${cfg.icon}_png`;
  parts.lblName.text = cfg.name;
  parts.lblName.textColor = ColorUtil.COLOR_NUM[cfg.quality]!;
  parts.lblLvl.textFlow = fill(lanTxt.k_81, level);
}
