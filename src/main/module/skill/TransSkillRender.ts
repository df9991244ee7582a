import type { PartsOf } from '#engine';
import { ColorUtil } from '#pub';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import type { SkillStage } from './tables.ts';

/** What a job gives at one stage. */
export class TransSkill1Render extends Row('TransSkillRender1Skin')<SkillStage> {
  protected override dataChanged(): void {
    const { zsLvl, skills } = this.data;
    this.imgType.source = `${skills[0]!.icon}_png`;
    this.txtZsLvl.text = zsLvl;
    this.list.setDataArr(skills);
  }
}

export interface TransSkillRender extends Pick<PartsOf<'TransSkillRenderSkin'>, 'imgJt'> {}
/** A stage whose skills can be raised; grey until it is reached. */
export class TransSkillRender extends TransSkill1Render {
  constructor() {
    super();
    this.skinName = 'TransSkillRenderSkin';
  }
  protected override dataChanged(): void {
    super.dataChanged();
    const isAhead = userModel.reinStage < this.data.zsLvl;
    for (const part of [this.imgType, this.txtZsLvl, this.imgJt, this.imgZ])
      part.filters = isAhead ? ColorUtil.FILTER_GRAY : null;
  }
}
