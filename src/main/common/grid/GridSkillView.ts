import { tableOf } from '../../core/config.ts';
import { ResNameUtil } from '../../core/ResNameUtil.ts';
import { Row } from '../../core/Row.ts';

/** A buff or, with the flag, a skill. */
export interface PowerItem {
  readonly buffId: number;
  readonly isSkill?: boolean;
}

/** A skill or buff with its name, as a reward or in a list of them. */
export class GridSkillView extends Row('GridSkillSkin')<PowerItem> {
  protected override dataChanged(): void {
    const { buffId, isSkill } = this.data;
    const row = tableOf(isSkill ? 'skill' : 'buff')?.get(buffId);
    this.imgIcon.source = ResNameUtil.getSkilIcon(String(row?.['icon'] ?? buffId));
    this.lblName.text = String(row?.['name'] ?? '');
  }
}
