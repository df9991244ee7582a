/*
 * Presents one attire with its texts, attributes and skills, while the goddess poses in it and
 * speaks. The showcase owns the figure: it's opened with the goddess and the attire before she
 * first speaks, and closed with the view.
 */
import { GodShowcase } from '#common/goddess/GodShowcase';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { type GoddessAttireRow, goddessModel } from '#module/goddess/GoddessModel';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';
import { herProps } from './gearTexts.ts';

/** Presents an attire. With `showTitle`, it says that the attire was just won. */
export class GodDressItemTipsView extends View('GodDressItemTipsSkin') {
  private readonly showcase = new GodShowcase(this);

  override onOpen(attire?: GoddessAttireRow, showTitle = false): void {
    const row = config.goddess.get(attire?.goddessId);
    // Both the attire and its goddess's row are needed below, so the view closes if either is
    // missing.
    if (!attire || !row) return this.close();
    const speak = () => this.showcase.figure.speak(row, false, attire);
    this.img_title.visible = showTitle;
    this.lbl_name.text = attire.attire;
    this.lbl_des.text = attire.des;
    this.list_prop.setDataArr([
      ...PropUtil.getPropVos(attire.prop),
      ...herProps(attire.goddessProp, { worldSize: 18 }),
    ]);
    this.list_skill.setDataArr(
      goddessUpModel.getSkillInfos(row.id, 2, goddessModel.getGoddessByID(row.id), false),
    );
    this.showcase.open(row, attire);
    // The same function serves the tap and the opening, so each tap makes her speak the line for
    // this attire again.
    this.group_touchArea.clk(speak, this);
    speak();
  }
  override destroy(): void {
    this.showcase.close();
  }
}
