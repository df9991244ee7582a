import type { Group } from '#engine';
import { ColorUtil, MovieClip } from '#pub';
import { Row } from '#core/views/Row';
import { skillModel } from '#module/skill/SkillModel';
import type { AwakeSkillGridRender } from './awakeCells.ts';
import { awakeSkillModel } from './AwakeSkillModel.ts';

const DIGIT_WIDTH = 24;
/** The lines of a tree: the index of the skill where each begins, and the clip of the light that flows along it. */
const CONNECTORS = [
  { from: 0, url: 'skill_line3', x: 55, y: 10 },
  { from: 0, url: 'skill_line2', x: 55, y: 20 },
  { from: 2, url: 'skill_line1', x: 5, y: 8 },
  { from: 3, url: 'skill_line1', x: 5, y: 8 },
];

/** The tree of awakening skills of one job stage, for the hero's job. */
export class AwakSkillRender extends Row('AwakSkillRenderSkin')<number> {
  override onToStage(): void {
    this.dataChanged();
  }

  protected override dataChanged(): void {
    const { data: stage, txtZs } = this;
    if (!stage) return;
    const skills = awakeSkillModel.getZsTransSKills(stage, skillModel.transId);
    txtZs.text = String(stage);
    this.jtName.x = txtZs.x + DIGIT_WIDTH * String(stage).length;
    skills.forEach((skill, place) => {
      const cell = this.part<AwakeSkillGridRender>('grid', place);
      cell.visible = !!skill;
      if (skill) cell.data = skill;
    });
    CONNECTORS.forEach(({ from, url, x, y }, i) => {
      const line = this.part<Group>('jt', i);
      const isLit = !!skills[from]?.level;
      const pos = { x: line.x + x, y: line.y + y };
      line.filters = isLit ? null : ColorUtil.FILTER_GRAY;
      MovieClip.addDisplayMc(this.part<Group>('flow', i), { url, pos }, isLit && !!this.stage);
    });
  }
}
