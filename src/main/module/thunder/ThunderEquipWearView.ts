/*
 * Shows the set of the chosen tab with its parts, summed properties, skill and figure. Tabs and
 * model events lead to one redraw, which reads everything anew from thunderModel, so the view
 * keeps no state of its own besides the tab. A tap on a part opens the tip for a worn piece or the
 * bag for an empty place, and what is put on there comes back through the observed events.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, lanTxt, MovieClip, observer } from '#pub';
import { THUNDER_CHANGED } from '#common/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { THUNDER_LOADED, THUNDER_WORN_CHANGED } from './events.ts';
import { greenRows, setSkillLine } from './setTexts.ts';
import { THUNDER_PARTS, ThunderRed } from './tables.ts';
import type { ThunderEquipItemView } from './ThunderEquipItemView.ts';
import { ThunderEquipTipView } from './ThunderEquipTipView.ts';
import { ThunderKeyWearView } from './ThunderKeyWearView.ts';
import { thunderModel } from './ThunderModel.ts';
import { cellOf } from './ThunderSlot.ts';
import { ThunderWearBagView } from './ThunderWearBagView.ts';
import { TipMode } from './tipModes.ts';
import { openTypeTabs } from './typeTabs.ts';

/**
 * Ordered by type, so type 1 has the blue figure at index 0. A type beyond the list gets an empty
 * name.
 */
const FIGURES = ['kuafu_role_blue', 'kuafu_role_red', 'kuafu_role_purple'];

/** One set: its six parts, its skill, and what they give together. */
export class ThunderEquipWearView extends View('ThunderEquipWearSkin') {
  override onOpen(): void {
    openTypeTabs(this, ThunderRed.wear, (type) => thunderModel.checkWearRed(type), this.showSet);
    for (const event of [THUNDER_LOADED, THUNDER_WORN_CHANGED, THUNDER_CHANGED])
      observer.on(event, this.showSet, this);
    // Bound once to the part and not to its piece, because the cells stay while their contents
    // change.
    for (const part of THUNDER_PARTS) this.cellAt(part).clk(() => this.tapped(part), this);
    this.skillIcon.clk(this.describeSkill, this);
    this.btnKeyWear.clk(() => ui.popup(ThunderKeyWearView), this);
    this.showSet();
  }

  private get type(): number {
    // The first tab, index 0, is type 1.
    return this.tabBtn.selectIndex + 1;
  }
  private cellAt(part: number): ThunderEquipItemView {
    return this.part<ThunderEquipItemView>('equip', part);
  }

  private showSet(): void {
    const { type, boxAvatar } = this;
    for (const slot of thunderModel.slotsOf(type)) {
      const cell = this.cellAt(slot.part);
      cell.setEquipInfo(slot, slot.part);
      // The type is passed along because the same cell serves whichever set is chosen, so its red
      // dot has to be bound again at each redraw.
      this.bindRedCtrl(ThunderRed.wear, cell, type, slot.part);
    }
    const base = thunderModel.getBaseSumProps(type);
    this.lstProp0.setDataArr(greenRows(base));
    this.lstProp1.setDataArr(greenRows(thunderModel.getBattleSumProps(type)));
    // An empty list of base properties brings up the label in place of the rows.
    this.lblNone.visible = !base.length;
    this.combatView.setCombat(PropUtil.getCombat(base));
    const { skillId, actCount } = thunderModel.getSkillInfoByType(type);
    this.lblSkill.textFlow = setSkillLine(type, lanTxt.k_1968);
    this.skillIcon.source = ResNameUtil.getSkilIcon(skillId);
    // The figure is grey while the set's actCount is 0.
    boxAvatar.filters = actCount ? null : ColorUtil.FILTER_GRAY;
    MovieClip.addDisplayMc(boxAvatar, { url: FIGURES[type - 1] ?? '' }, true);
  }

  private tapped(part: number): void {
    // Reads the slot at the moment of the tap, so a piece put on since the last redraw counts.
    const { row, star, type } = thunderModel.slot(this.type, part);
    // Worn mode gives the tip its buttons for stars, energy and replacement, and lets it follow
    // the slot.
    if (row) ui.popup(ThunderEquipTipView, { params: [cellOf(row.id, star), TipMode.worn] });
    else ui.popup(ThunderWearBagView, { params: [part, type] });
  }
  private describeSkill(): void {
    const { type } = this;
    const skillId = thunderModel.getSkillId({ type });
    // Opened by name, with the type in otherInfo, so that the general skill tip knows which set is
    // meant.
    openNamed('GodDessSkillTipView', {
      params: [{ skillId, type: SkillFamily.thunderSet, otherInfo: { type } }],
    });
  }
}

linkModel.register(Module.thunderSets, { openView: ThunderEquipWearView });
