/*
 * Fills a view with the weapon figure, name and skill of one level, and takes the figure down
 * again when the view is destroyed.
 */
import { markup } from '#pub';
import { View } from '#core/views/View';
import { lifeTreeModel } from '#module/life/LifeTreeModel';
import { experModel } from '../ExperModel.ts';
import { WeaponFigure } from './WeaponFigure.ts';

/** The weapon that a finished level has activated. */
export class ExperienceActiveView extends View('ExperienceActiveSkin') {
  private readonly weapon = new WeaponFigure(this.itemDroag, this.grpEff);

  override onOpen(level = 1): void {
    const row = experModel.getFirstCfg(level);
    if (!row) return;
    const { icon, name, desc } = lifeTreeModel.getSkillInfo(row.skillId);
    this.clk(() => this.close(), this);
    this.weapon.show(row);
    // Spreading the name splits it into characters, so it is written downwards: "AB" becomes "A"
    // above "B".
    this.lblName.text = [...row.name].join('\n');
    this.icon.source = `${icon}_png`;
    this.lblSkillName.text = name;
    this.lblSkillDes.textFlow = markup(desc);
  }
  override destroy(): void {
    this.weapon.clear();
  }
}
