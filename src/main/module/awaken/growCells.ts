import type { ComponentProps, KindOf } from '#engine';
import { markup } from '#pub';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { growRow, type GrowSkill } from './GrowSkillModel.ts';

declare module '#engine' {
  interface Kinds {
    GrowSkillStarTipView: KindOf<GrowSkillStarTipView, ComponentProps>;
  }
}

/** The card of a growth skill. */
export class GrowSkillItemView extends View('GrowSkillItemSkin') {
  skill: GrowSkill | undefined;
  private description = '';

  setData(skill: GrowSkill): void {
    const { id, level, cfg } = skill;
    const description = growRow(id, level)?.des ?? '';
    this.skill = skill;
    this.imgBg.source = `ccjn_bg_${id}_jpg`;
    this.lblName.textFlow = markup(cfg.name);
    if (description !== this.description) this.lbl_des.textFlow = markup(description);
    this.description = description;
  }
}

/** One star of a growth skill; its data tells whether it is reached. */
export class GrowStarItemRender extends Row('StarItemSkin')<boolean> {
  protected override dataChanged(): void {
    this.currentState = this.data ? 'light' : 'dark';
  }
}

/** The tip with the effect of a star; `PlayerGrowSkillView` fills it. */
export class GrowSkillStarTipView extends View('GrowSkillStarTipSkin') {}
