/*
 * Builds the markup for one entry of the robbery log. A start entry has a fixed text; others
 * combine name, dragon quality and outcome, with separate wording for the robbed.
 */
import { ColorUtil, fill, lanTxt, type Markup, markup } from '#pub';
import type { RobLog } from '#protocol/escort';
import { config } from '#core/tables/config';
import { RobType } from './tables.ts';

/** What a line of the log tells. */
export function robText({ type, dartId, name, win }: RobLog): Markup {
  if (type === RobType.start) return markup(lanTxt.k_926);
  // An unknown dartId gives quality 0, which then picks entry 0 of both colour tables.
  const quality = config.dragonGame.get(dartId)?.quality ?? 0;
  return fill(
    type === RobType.robbed ? lanTxt.k_1217 : lanTxt.k_1218,
    name,
    ColorUtil.COLOR_STR[quality],
    ColorUtil.COLOR_NAME[quality],
    win ? ColorUtil.GREEN_S : ColorUtil.RED_S,
    markup(win ? lanTxt.k_928 : lanTxt.k_929),
  );
}
