import { netSender, observer } from '#pub';
import { COMBAT_DETAIL } from '../../common/combat/CombatModuleView.ts';
import { EQUIP_CHANGED, equipModel, EquipPosList } from '../../core/EquipModel.ts';
import { COMBAT_CHANGED, LEVEL_CHANGED } from '../../core/events.ts';
import { linkModel } from '../../core/LinkModel.ts';
import { ResNameUtil } from '../../core/ResNameUtil.ts';
import { ui } from '../../core/UIMgr.ts';
import { userModel } from '../../core/UserModel.ts';
import { View } from '../../core/View.ts';
import { uiAvatarMgr } from '../../scene/figure/UIAvatarMgr.ts';
import { RoleAttributeView } from './RoleAttributeView.ts';
import type { RoleEquipItemView } from './RoleEquipItemView.ts';
import { RoleEquipTipsView } from './RoleEquipTipsView.ts';
import { roleModel } from './RoleModel.ts';

const CHARACTER = 1;
const FIGURE_SCALE = 1.6;
const TO_VIEWER = 4;

/** The character between the parts of its equipment. */
export class NewRoleEquipView extends View('NewRoleEquipSkin') {
  override moduleId = CHARACTER;
  /** What the parts showed last, so that only a change is celebrated. */
  private shown: Readonly<Record<number, number>> = {};

  override onOpen(): void {
    const { combatView, btnKeyWear } = this;
    this.shown = {};
    combatView.bindModuleId = CHARACTER;
    combatView.on(COMBAT_DETAIL, () => ui.popup(RoleAttributeView), this);
    btnKeyWear.clk(() => netSender.c_1113(), this);
    for (const cell of this.cells) cell.clk(() => this.tapped(cell.pos), this);
    observer.on(EQUIP_CHANGED, this.showEquips, this);
    observer.on(LEVEL_CHANGED, this.showMarks, this);
    observer.on(COMBAT_CHANGED, this.showCombat, this);
    this.showEquips();
    this.showCombat();
  }
  override destroy(): void {
    this.btnKeyWear.showEffect = false;
    uiAvatarMgr.rmv(this.boxAvatar);
  }

  private get cells(): RoleEquipItemView[] {
    return EquipPosList.map((pos) => this.part<RoleEquipItemView>('equip', pos));
  }

  private showEquips(): void {
    const equips = equipModel.showMyEquips;
    const { shown } = this;
    this.cells.forEach((cell, i) => {
      const pos = EquipPosList[i]!;
      const worn = equips[pos];
      cell.setRoleEquip(worn, pos);
      if (pos in shown && shown[pos] !== worn?.equipId) cell.playChange();
    });
    this.shown = Object.fromEntries(EquipPosList.map((pos) => [pos, equips[pos]?.equipId ?? 0]));
    this.showFigure();
    this.showMarks();
  }

  private showFigure(): void {
    const look = ResNameUtil.getShowAvatarInfo(null, true);
    uiAvatarMgr.show(look, this.boxAvatar, false, userModel.sex, FIGURE_SCALE, TO_VIEWER);
  }

  private showMarks(): void {
    const { btnKeyWear, cells } = this;
    for (const cell of cells) cell.imgRed.visible = roleModel.canWear(cell.pos);
    btnKeyWear.visible = btnKeyWear.showEffect = cells.some(({ imgRed }) => imgRed.visible);
  }

  private showCombat(): void {
    this.combatView.setCombat(userModel.combat);
  }

  /** There is nothing to tell of an empty part: what waits for it is put on at once. */
  private tapped(pos: number): void {
    if (equipModel.showMyEquips[pos]?.equipId) {
      ui.popup(RoleEquipTipsView, { params: [pos] });
      return;
    }
    const piece = roleModel.betterPiece(pos, true) ?? roleModel.betterPiece(pos, false);
    if (piece) netSender.c_1130(piece.index);
  }
}

linkModel.register(CHARACTER, { openView: NewRoleEquipView });
