/*
 * Shows the hero or the clone chosen in the role list, with his figure, combat power and the
 * buttons to equip, win or raise him. choose stores the choice in one field, passes it to the
 * equipment list and calls showRole; events call showRole or just the part of it that they affect,
 * and all of these read that field. Winning a clone takes an answer from the server: win notes the
 * clone that was asked for, and cloneChanged celebrates once its record has a level.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, MovieClip, netSender, observer, request } from '#pub';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { CLONE_MARKS_CHANGED } from '#common/events';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { BLESSING_CHANGED, COMBAT_CHANGED, EQUIP_CHANGED, LOOK_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { getLvstring } from '#core/player/levelText';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { SHOWN_WING_CHANGED } from '#module/wing/events';
import { showCloneFigure } from './cloneFigure.ts';
import { CLONE_CHANGED, WEAR_MARKS_CHANGED } from './events.ts';
import { RoleAttributeView } from './RoleAttributeView.ts';
import { RoleCloneUpView } from './RoleCloneUpView.ts';
import { HERO, roleModel } from './RoleModel.ts';

const FIGURE_SCALE = 1.25;
/** The effect of a clone that was just won. */
const UNLOCK_EFFECT = 4;
const Colour = { level: '#ffb739', cap: '#6eb84a' };

/** The tabs at the foot, which open other modules. */
const LINKS: readonly { red: number; open(): unknown }[] = [
  { red: 87, open: () => linkModel.linkModuleByRed(Module.legend, true) },
  { red: 199, open: () => linkModel.linkModuleByRed(Module.abyssEquipment, true) },
  { red: 291, open: () => linkModel.doLinkTo(Module.thunder, true) },
  { red: 52, open: () => linkModel.linkModuleByRed(Module.fashion, true) },
  { red: 57, open: () => linkModel.doLinkTo(Module.title, true) },
];

/** The hero or one of his clones, between the cells of the equipment. */
export class NewRoleEquipView extends View('NewRoleEquipSkin') {
  override moduleId = Module.role;
  /** 0 for the hero, 1 to 3 for a clone. */
  private type = HERO;
  /** The clone whose activation was sent and not yet answered. */
  private awaited = 0;

  override onOpen(): void {
    const { combatView, lstRole, tabBtn } = this;
    combatView.bindModuleId = Module.role;
    combatView.on(COMBAT_DETAIL, () => ui.popup(RoleAttributeView), this);
    this.btnKeyWear.clk(this.wearAll, this);
    this.btnCloneKey.clk(this.wearOrForge, this);
    // Both buttons share one handler, which decides by the clone's level whether to raise it or to
    // win it.
    for (const button of [this.btnUp, this.btnAct]) button.clk(this.raiseOrWin, this);

    for (const event of [EQUIP_CHANGED, BLESSING_CHANGED]) observer.on(event, this.showRole, this);
    for (const event of [SHOWN_WING_CHANGED, LOOK_CHANGED]) observer.on(event, this.showFigure, this);
    for (const event of [WEAR_MARKS_CHANGED, CLONE_MARKS_CHANGED]) observer.on(event, this.showMarks, this);
    observer.on(CLONE_CHANGED, this.cloneChanged, this);
    observer.on(COMBAT_CHANGED, this.showCombat, this);

    tabBtn.init(null, null, -1);
    tabBtn.on(TAB_CHANGED, this.followLink, this);
    // A tab's tag is its index in LINKS, so the tags in the skin and the order of that list have
    // to match.
    for (const tab of tabBtn.items) this.bindRedCtrl(LINKS[tab.tag]!.red, tab);

    lstRole.setDataArr(roleModel.typeList);
    // The index of a row serves as the type, so the hero has to come first and the clones in order
    // after him. The listener is added afterwards, and the call of choose at the end draws the
    // first page.
    lstRole.selectedIndex = HERO;
    lstRole.on(Ev.CHANGE, () => this.choose(lstRole.selectedIndex), this);
    // A request left open by an earlier visit must not set off the effect now.
    this.awaited = 0;
    this.choose(HERO);
  }
  override destroy(): void {
    for (const button of [this.btnKeyWear, this.btnCloneKey, this.btnUp, this.btnAct])
      button.showEffect = false;
    // Both boxes are cleared, because hero and clone are drawn in separate ones and each may have
    // been used.
    uiAvatarMgr.rmv(this.boxAvatar);
    uiAvatarMgr.rmv(this.boxClone);
  }

  private choose(type: number): void {
    this.type = type;
    if (type) this.imgName.source = `jsfs_title_${type}_png`;
    this.equipList.updateRoleChange(type);
    this.showRole();
  }

  private cloneChanged(): void {
    const { awaited } = this;
    this.showRole();
    // With nothing awaited this asks for type 0, which is no clone and has level 0. If another
    // clone changed, the awaited one still has level 0 and goes on waiting.
    if (!roleModel.clones.levelOf(awaited)) return;
    // Cleared so that later changes of the clone, such as a new level, don't play the effect
    // again.
    this.awaited = 0;
    this.lstRole.rowAt(awaited)?.playUnlock();
    MovieClip.playViewMc({ contianer: this, playTp: UNLOCK_EFFECT });
  }

  // ---- drawing ----

  private showRole(): void {
    const { type } = this;
    // Type 0 is the hero; a clone of level 0 is still to be won and counts as locked.
    this.currentState = type ? (roleModel.clones.levelOf(type) ? 'clone' : 'locked') : 'hero';
    this.combatView.isShowDatail = !type;
    this.showFigure();
    this.showCombat();
    this.showMarks();
  }

  private showFigure(): void {
    const { type, boxClone } = this;
    if (type) {
      showCloneFigure(boxClone, type, FIGURE_SCALE);
      // All clones share this box, so the grey of a locked one has to be taken off again for the
      // next.
      boxClone.filters = roleModel.clones.levelOf(type) ? null : ColorUtil.FILTER_GRAY;
      return;
    }
    const look = ResNameUtil.getShowAvatarInfo(null, true);
    uiAvatarMgr.show(look, this.boxAvatar, false, userModel.sex, FIGURE_SCALE);
  }

  private showCombat(): void {
    this.combatView.setCombat(roleModel.getCloneCombatByType(this.type));
  }

  private showMarks(): void {
    const { type, btnKeyWear } = this;
    const hasClones = ModuleOpenUtil.checkModuleOpenById(Module.clone);
    this.lstRole.visible = this.imgRoleBg.visible = hasClones;
    // One value drives both: the hero's button appears, with its effect, only while there is
    // something for him to put on. For a clone it is hidden, as btnCloneKey does that work.
    btnKeyWear.visible = btnKeyWear.showEffect = !type && roleModel.getWearEquipRedByType(HERO);
    if (type) this.showClone(hasClones);
  }

  private showClone(hasClones: boolean): void {
    const { type, btnCloneKey, btnAct, skillItem } = this;
    // The cap is -1 for a clone still to be won and is shown as level 0. Otherwise it is the lower
    // of two limits: a player of level 120 with a row that allows 100 gives 100.
    const cap = getLvstring(Math.max(0, roleModel.clones.equipLevelCap(type)), 1);
    const wears = roleModel.getWearEquipRedByType(type);
    const skill = roleModel.clones.skillOf(type);
    this.lblLvl.textFlow = fill(lanTxt.k_205, roleModel.clones.levelOf(type) + lanTxt.k_698, Colour.level);
    this.lblStage.textFlow = fill(lanTxt.k_2420, Colour.cap, cap);
    // The text stands on the row of level 1, so that level is asked for explicitly; by default a
    // won clone would give the row of its current level.
    this.maxTxt.text = roleModel.clones.rowOf(type, 1)?.conditionDes;
    this.btnUp.showEffect = roleModel.getCloneUpRedByType(type);
    // The label follows the same test as wearOrForge, so it names what a tap will do.
    btnCloneKey.label = wears ? lanTxt.k_2424 : lanTxt.k_2425;
    btnCloneKey.showEffect = wears || roleModel.getCloneComposeRedByType(type);
    // canWin looks only at the clone's own condition, so whether the module is open is added here.
    btnAct.showEffect = hasClones && roleModel.clones.canWin(type);
    btnAct.label = btnAct.showEffect ? lanTxt.k_167 : lanTxt.k_284;
    skillItem.visible = !!skill;
    // Without a skill the cell is hidden and keeps its old data, as it can't draw undefined.
    if (skill) skillItem.data = skill;
  }

  // ---- taps ----

  private wearAll(): void {
    const { type } = this;
    // Sends nothing when there is nothing to put on. A clone's message carries its type; the hero
    // has a message of his own.
    if (!roleModel.getWearEquipRedByType(type)) ui.showMsg(lanTxt.k_48);
    else if (type) netSender.c_9353(type);
    else netSender.c_1113();
  }
  private wearOrForge(): void {
    const { type } = this;
    // With nothing to wear, the tap leads to the forge, opened for this figure and the equipment
    // level of its row. That level isn't lowered to the player's own, unlike the cap shown on the
    // page.
    if (roleModel.getWearEquipRedByType(type)) this.wearAll();
    else linkModel.doLinkTo(Module.forge, false, [type, roleModel.clones.rowOf(type)?.equip]);
  }

  private raiseOrWin(): void {
    const { type } = this;
    if (roleModel.clones.levelOf(type)) ui.popup(RoleCloneUpView, { params: [type] });
    else if (ModuleOpenUtil.checkModuleOpenById(Module.clone, true)) this.win(type);
  }
  private win(type: number): void {
    if (!roleModel.clones.canWin(type)) {
      // An unwon clone has the row of level 1, which holds the condition; the value of its first
      // part tells the goals page what to show.
      linkModel.doLinkTo(Module.growthGoals, false, [roleModel.clones.rowOf(type)?.condition?.[0]?.value]);
      return;
    }
    // Noted with the request, so that cloneChanged can tell which clone to celebrate when the
    // record arrives.
    this.awaited = type;
    request(9351).c_9357(type);
  }

  /** Opens the tab's module. No tab stays selected: a second tap on the same tab would do nothing. */
  private followLink(): void {
    const { tabBtn } = this;
    const link = LINKS[tabBtn.selectIndex];
    // Index -1 has no link, so should the reset below raise the event again, that call ends here.
    if (!link) return;
    tabBtn.selectIndex = -1;
    link.open();
  }
}

linkModel.register(Module.role, { openView: NewRoleEquipView });
