import { Row } from '#core/views/Row';
import { type PowerItem, powerOf } from '../tips/skill/powers.ts';

/** A skill or buff with its name, as a reward or in a list of them. */
export class GridSkillView extends Row('GridSkillSkin')<PowerItem> {
  protected override dataChanged(): void {
    const { name, icon } = powerOf(this.data);
    this.imgIcon.source = icon;
    this.lblName.text = name;
  }
}
