import type { DisplayObject, PartsOf } from '#engine';
import { markup } from '#pub';
import type { SkillTipContent } from './goddessTipsAsks.ts';

/**
 * Fills the parts that the tips of skills and of abilities share. Hidden parts leave the column, so that the tip
 * shrinks.
 */
export function drawSkillTip(tip: PartsOf<'GodAbiliitySkillTipSkin'>, content: SkillTipContent): void {
  const { name, icon, level, desc, stamp, activation, next } = content;
  const place = (part: DisplayObject, isShown: boolean): void => {
    part.visible = isShown;
    (isShown ? tip.boxDesc : tip.boxBg).addChild(part);
  };
  tip.imgIcon.source = icon ?? null;
  tip.lblName.text = name ?? '';
  tip.lblLvl.textFlow = level ?? markup('');
  tip.lblCurDesc.textFlow = markup(desc);
  tip.grpStatus.visible = !!stamp;
  if (stamp) tip.img_states.source = stamp;
  // Without a condition the next description moves up into its place.
  if (next?.condition) tip.nextGrp.addChildAt(tip.grpNxt, 1);
  else tip.boxBg.addChild(tip.grpNxt);
  tip.lbl_nxtStar.textFlow = next?.condition ?? markup('');
  tip.lblNextDesc.textFlow = markup(next?.desc);
  tip.lbl_actDes.textFlow = activation ?? markup('');
  place(tip.nextGrp, !!next);
  place(tip.lbl_actDes, !!activation);
}
