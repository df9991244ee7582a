/*
 * Tells the player that a formation has been activated, by filling the popup from the id that
 * `onOpen` receives.
 */
import { markup, MovieClip } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { faZhenModel } from './FaZhenModel.ts';
import { nameImage } from './tables.ts';

const CENTRE = { x: 0, y: 0 };

/** A formation has just been activated. */
export class FaZhenActiveSuccessView extends View('FaZhenActiveSuccessSkin') {
  override onOpen(id: number): void {
    const range = faZhenModel.getFaZhenEffect(config.formation.get(id));
    // Without a skill list there is no eye, and the description below becomes an empty text.
    const eye = faZhenModel.getFaZhenSkillList(id)?.zhenYanSkill;
    for (const side of [this.grpLeft, this.grpRight])
      MovieClip.addDisplayMc(side, { url: 'god_tptxt', pos: CENTRE }, true);
    // Passes undefined on when the formation has no effect.
    MovieClip.addDisplayMc(this.group_faZhenEff, range && { url: `${range.eff}_stand_1`, pos: CENTRE }, true);
    this.img_name.source = nameImage(id);
    this.zhenYanSkill.show(eye);
    this.lbl_faZhenSkillDes.textFlow = markup((eye && faZhenModel.getSkillCfg(eye)?.desc) ?? '');
  }
}
