/*
 * Asks the registry for the describer of the skill's type and splits the answer: `drawSkillTip`
 * fills the shared parts, and the family, `cd` and badge are filled here.
 */
import { ColorUtil, fill, lanTxt, markup } from '#pub';
import { View } from '#core/views/View';
import { drawSkillTip } from './drawSkillTip.ts';
import { skillFamilies, type SkillTipParam } from './goddessTipsAsks.ts';
import './skillFamilies.ts';

const INDENTED = `${' '.repeat(7)}{0}`;

/** The tip that ten families of skills share. It doesn't redraw while it is open. */
export class GodDessSkillTipView extends View('GodDessSkillTipSkin') {
  override onOpen(param: SkillTipParam): void {
    // A type that nobody registered gives empty content, so the tip opens blank instead of
    // throwing.
    const content = skillFamilies.get(param.type)?.(param) ?? {};
    const { family, cd, badge, activation } = content;
    // A missing activation must stay undefined, since `drawSkillTip` hides the part by it.
    drawSkillTip(this, { ...content, activation: activation && fill(INDENTED, activation) });
    this.lblType.textFlow = family ? fill(lanTxt.k_388, family) : markup('');
    this.lblCd.textFlow = cd ?? markup('');
    this.img_exit.visible = !!badge;
    this.img_exit.source = badge?.source || null;
    this.img_exit.filters = badge?.isGrey ? ColorUtil.FILTER_GRAY : null;
  }
}
