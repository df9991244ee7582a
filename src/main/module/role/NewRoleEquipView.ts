import { Ev } from '#engine';
import { ColorUtil, HtmlUtil, netSender, observer, StringUtil } from '#pub';
import { COMBAT_DETAIL } from '#common/combat/CombatModuleView';
import { ComUtil } from '#core/util/ComUtil';
import { TweenUtil } from '#core/effect/TweenUtil';
import { EquipPosList } from '#core/items/EquipModel';
import { COMBAT_CHANGED, EQUIP_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { CLONE_CHANCES, CLONE_CHANGED, CLONE_MODULE, cloneModel, CLONES } from './CloneModel.ts';
import { RoleAttributeView } from './RoleAttributeView.ts';
import { RoleCloneUpView } from './RoleCloneUpView.ts';
import type { RoleEquipItemView } from './RoleEquipItemView.ts';
import { RoleEquipTipsView } from './RoleEquipTipsView.ts';
import { HERO, roleModel } from './RoleModel.ts';

const CHARACTER = 1;
/** The parts slide in from both edges. */
const COLUMN = 4;
const EDGE = 26;
const [FROM_LEFT, FROM_RIGHT] = [1, 2];
const FIGURE_SCALE = 1.6;
const TO_VIEWER = 4;
const LEVEL = "分身等级：<font color='#ffb739'>{0}级</font>";
const CAP = "可穿戴装备：<font color='#6eb84a'>{0}</font>";

/** The character or one of his clones, between the parts of the equipment. */
export class NewRoleEquipView extends View('NewRoleEquipSkin') {
  override moduleId = CHARACTER;
  /** 0 for the character, 1 to 3 for a clone. */
  private type = HERO;
  /** What the parts showed last, so that only a change is celebrated. */
  private shown: Readonly<Record<number, number>> = {};

  override onOpen(): void {
    const { combatView, lstRole } = this;
    combatView.bindModuleId = CHARACTER;
    combatView.on(COMBAT_DETAIL, () => ui.popup(RoleAttributeView), this);
    this.btnKeyWear.clk(this.wearAll, this);
    this.btnUp.clk(() => ui.popup(RoleCloneUpView, { params: [this.type] }), this);
    this.btnAct.clk(() => netSender.c_9357(this.type), this);
    for (const cell of this.cells) cell.clk(() => this.tapped(cell.pos), this);
    lstRole.on(Ev.ITEM_TAP, () => this.choose(lstRole.selectedIndex), this);
    observer.on(EQUIP_CHANGED, this.showRole, this);
    observer.on(CLONE_CHANGED, this.showRole, this);
    observer.on(COMBAT_CHANGED, this.showCombat, this);
    for (const event of CLONE_CHANCES) observer.on(event, this.showMarks, this);
    lstRole.setDataArr([HERO, ...CLONES]);
    lstRole.selectedIndex = HERO;
    this.choose(HERO);
    const { cells } = this;
    TweenUtil.ins.playAct(cells.slice(0, COLUMN), FROM_LEFT, EDGE);
    TweenUtil.ins.playAct(cells.slice(COLUMN), FROM_RIGHT, EDGE);
  }
  override destroy(): void {
    for (const button of [this.btnKeyWear, this.btnUp, this.btnAct]) button.showEffect = false;
    uiAvatarMgr.rmv(this.boxAvatar);
  }

  private get cells(): RoleEquipItemView[] {
    return EquipPosList.map((pos) => this.part<RoleEquipItemView>('equip', pos));
  }

  private choose(type: number): void {
    this.type = type;
    this.shown = {};
    this.showRole();
  }

  // ---- what it shows ----

  private showRole(): void {
    const { type } = this;
    const isWon = !type || !!cloneModel.getCloneInfoByType(type);
    this.currentState = type ? (isWon ? 'clone' : 'locked') : 'hero';
    this.combatView.isShowDatail = !type;
    this.showEquips();
    this.showFigure(isWon);
    this.showCombat();
    if (type) this.showClone();
    this.showMarks();
  }

  private showEquips(): void {
    const equips = roleModel.getEquipsByType(this.type);
    const { shown } = this;
    this.cells.forEach((cell, i) => {
      const pos = EquipPosList[i]!;
      const worn = equips[pos];
      cell.setRoleEquip(worn, pos);
      if (pos in shown && shown[pos] !== worn?.equipId) cell.playChange();
    });
    this.shown = Object.fromEntries(EquipPosList.map((pos) => [pos, equips[pos]?.equipId ?? 0]));
  }

  private showFigure(isWon: boolean): void {
    const { type, boxAvatar } = this;
    const look = type ? { bodyUrl: cloneModel.rowOf(type)?.res } : ResNameUtil.getShowAvatarInfo(null, true);
    uiAvatarMgr.show(look, boxAvatar, false, userModel.sex, FIGURE_SCALE, TO_VIEWER);
    boxAvatar.filters = isWon ? null : ColorUtil.FILTER_GRAY;
  }

  private showClone(): void {
    const { type } = this;
    const level = cloneModel.getCloneInfoByType(type)?.level;
    const cap = ComUtil.getLvstring(cloneModel.capOf(type), 1);
    this.lblLvl.textFlow = HtmlUtil.getHtmlStr(StringUtil.substitute(LEVEL, level));
    this.lblStage.textFlow = HtmlUtil.getHtmlStr(StringUtil.substitute(CAP, cap));
    this.maxTxt.text = cloneModel.rowOf(type, 1)?.conditionDes;
  }

  private showCombat(): void {
    this.combatView.setCombat(roleModel.getCloneCombatByType(this.type));
  }

  private showMarks(): void {
    const { type, btnKeyWear, btnUp, btnAct, lstRole } = this;
    for (const cell of this.cells) cell.imgRed.visible = roleModel.getWearEquipRedByType(type, cell.pos);
    btnKeyWear.visible = btnKeyWear.showEffect = roleModel.getWearEquipRedByType(type);
    btnUp.horizontalCenter = btnKeyWear.visible ? -btnKeyWear.horizontalCenter : 0;
    btnUp.showEffect = cloneModel.getCloneUpRedByType(type);
    btnAct.visible = btnAct.showEffect = !!type && cloneModel.canWin(type);
    lstRole.visible = ModuleOpenUtil.checkModuleOpenById(CLONE_MODULE);
  }

  // ---- what the player does ----

  private wearAll(): void {
    if (this.type) netSender.c_9353(this.type);
    else netSender.c_1113();
  }

  /** There is nothing to tell of an empty part: what waits for it is put on at once. */
  private tapped(pos: number): void {
    const { type } = this;
    if (roleModel.getEquipsByType(type)[pos]?.equipId) {
      ui.popup(RoleEquipTipsView, { params: [pos, type] });
      return;
    }
    const piece = roleModel.betterPiece(type, pos, true) ?? roleModel.betterPiece(type, pos);
    if (piece && type) netSender.c_9353(type);
    else if (piece) netSender.c_1130(piece.index);
  }
}

linkModel.register(CHARACTER, { openView: NewRoleEquipView });
