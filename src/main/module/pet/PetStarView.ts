/*
 * Shows level, price, attributes and combat value of the pet selected in `petModel`, and asks the
 * server for the next level. `draw` runs on opening, on a new selection and on each pet update,
 * and it does nothing if the selected id has no row. Raising only sends a request; the new level
 * shows when `PET_UPDATED` arrives, and `updated` then decides whether an effect plays.
 */
import { lanTxt, MovieClip, observer, purchase } from '#pub';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { ShowKind } from '#common/appearance/showcases';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PET_SELECTED, PET_UPDATED } from './events.ts';
import { showName, showPet } from './petLooks.ts';
import { petModel } from './PetModel.ts';
import { PetPropView } from './PetPropView.ts';
import { PetRed } from './tables.ts';

const Effect = { risen: 2, transformed: 9 } as const;

/** Raises the selected pet's level with copies of its item. */
export class PetStarView extends View('PetStarSkin') {
  /**
   * The level last drawn, for whichever pet was selected then; `updated` compares it with the new
   * one.
   */
  private shownLevel = 0;

  override onOpen(): void {
    observer.on(PET_SELECTED, this.draw, this);
    observer.on(PET_UPDATED, this.updated, this);
    this.combatView.on(
      COMBAT_DETAIL,
      () => ui.popup(PetPropView, { params: [petModel.curSelectPetId] }),
      this,
    );
    this.btnUp.clk(this.raise, this);
    this.draw();
  }

  private draw(): void {
    const pet = config.pet.get(petModel.curSelectPetId);
    if (!pet) return;
    const { id, quality, itemId } = pet;
    const [level, most] = [petModel.getCurLvl(id), petModel.getMaxLvl(quality)];
    const isMax = level >= most;
    this.shownLevel = level;
    // At the top level there is no next row, so the price of the top level itself is shown.
    const priced = petModel.getLvlCfg(id, level + 1) ?? petModel.getLvlCfg(id, most);
    showPet(this.petGrp, id);
    showName(this.lblName, pet, `[${pet.name}]`);
    this.lblLevel.text = level + lanTxt.k_27;
    this.cost.setData({ key: itemId, value: priced?.cost ?? 0 });
    this.imgMax.visible = isMax;
    this.btnUp.visible = this.boxLink.visible = !isMax;
    this.bindRedCtrl(PetRed.star, { ctrl: this.btnUp, eff: true }, id);
    this.listProps.setDataArr(
      petModel.getRoleLvlAddPropVos(id).map((prop) => ({ prop, isChange: false, isMax })),
    );
    this.combatView.setCombat(PropUtil.getCombat(petModel.getRoleLvlAddProps(id)));
    this.lblCurLv.text = `${petModel.getCurStarMaxLvl(quality, level)} `;
    this.lblNextLv.text = ` ${petModel.getCurStarMaxLvl(quality, level + 1)}`;
  }

  private updated(levelRose: boolean): void {
    // Has to be read before `draw`, which overwrites `shownLevel`; read afterwards, it would equal
    // the new level and no effect would ever play.
    const before = this.shownLevel;
    this.draw();
    const { shownLevel: level } = this;
    // A late answer may be about the pet that was selected before.
    if (!levelRose || level <= before) return;
    const id = petModel.curSelectPetId;
    // A level counts as great if a body or the present skill level starts exactly there. If a body
    // starts at level 6, going from 5 to 6 opens the showcase, while 7 plays the smaller effect
    // unless a skill level starts there.
    const isGreat =
      level === petModel.getCurResLvl(id, level) ||
      level === petModel.getSkillOpenLvl(petModel.getPetSkillLvl(id), id);
    if (isGreat) AlertBigImgView.show(ShowKind.pet, { data: id });
    MovieClip.playViewMc({
      contianer: this.grpEffect,
      playTp: isGreat ? Effect.transformed : Effect.risen,
      loopCnt: 2,
    });
  }

  private raise(): void {
    const id = petModel.curSelectPetId;
    const pet = petModel.getPetInfoByCfgId(id);
    if (!pet) return ui.showMsg(lanTxt.k_2103);
    // The held pet's own level counts here, not the drawn one. Without a next row the pet is at
    // its top, and nothing is sent.
    const next = petModel.getLvlCfg(id, pet.level + 1);
    if (!next) return ui.showMsg(lanTxt.k_1961);
    if (ComUtil.checkItemIsEnough(config.pet.get(id)!.itemId, next.cost)) purchase(10380).c_10363(pet.petId);
  }
}
