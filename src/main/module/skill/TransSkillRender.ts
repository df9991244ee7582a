import type { List, PartsOf } from '#engine';
import { ColorUtil } from '#pub';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import type { HeroSkill, SkillStage } from './tables.ts';

type StageParts = Pick<PartsOf<'TransSkillRenderSkin'>, 'imgType' | 'txtZsLvl'> & {
  readonly list: List<HeroSkill>;
};

function showStage({ imgType, txtZsLvl, list }: StageParts, { zsLvl, skills }: SkillStage): void {
  imgType.source = `${skills[0]!.icon}_png`;
  txtZsLvl.text = zsLvl;
  list.setDataArr(skills);
}

/** The skills that a job gives at one stage, in the preview of the job. */
export class TransSkill1Render extends Row('TransSkillRender1Skin')<SkillStage> {
  protected override dataChanged(): void {
    showStage(this, this.data);
  }
}

/** The same skills where the player can raise them; grey until he reaches the stage. */
export class TransSkillRender extends Row('TransSkillRenderSkin')<SkillStage> {
  protected override dataChanged(): void {
    showStage(this, this.data);
    const isAhead = userModel.reinStage < this.data.zsLvl;
    for (const part of [this.imgType, this.txtZsLvl, this.imgJt, this.imgZ])
      part.filters = isAhead ? ColorUtil.FILTER_GRAY : null;
  }
}
