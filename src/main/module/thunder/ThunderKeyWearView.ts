/*
 * Lists the sets with their pieces, combat power and skill text, and lets the player choose which
 * one fights. Tapping a row changes just the view's own `type`; the button sends the request.
 * Marks and button follow `thunderModel.battleEffect`, so they change once the model has taken the
 * server's message and posted `BATTLE_EFFECT_SET`.
 */
import { lanTxt, observer, request } from '#pub';
import { powerText } from '#core/player/powerText';
import type { ThunderEquipVo } from '#protocol/thunder';
import { THUNDER_CHANGED } from '#common/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BATTLE_EFFECT_SET } from './events.ts';
import { setSkillText } from './setTexts.ts';
import { EFFECT_TYPES } from './tables.ts';
import { thunderModel } from './ThunderModel.ts';
import { cellOf } from './ThunderSlot.ts';

export class ThunderKeyItemRender extends Row('ThunderKeyItemRenderSkin')<{
  pos: number;
  info: ThunderEquipVo | null;
}> {
  protected override dataChanged(): void {
    const { itemView } = this;
    const { pos, info } = this.data;
    itemView.setData(info && cellOf(info.id, info.star));
    itemView.lblName.visible = false;
    // Set in both cases, so a row that goes from an empty slot to a filled one loses its fade.
    itemView.imgIcon.alpha = info ? 1 : 0.4;
    if (!info) itemView.imgIcon.source = ResNameUtil.getEquipTypeIconByPos(pos);
  }
}

/** A set, by its type. */
export class ThunderKeyRender extends Row('ThunderKeyRenderSkin')<number> {
  protected override dataChanged(): void {
    const type = this.data;
    // Covers the worn pieces at their slots' energy and the bonus of a complete set, but neither
    // battlefield attributes nor extraction.
    const combat = PropUtil.getCombat(thunderModel.getBaseSumProps(type));
    this.lstEquip.setDataArr(thunderModel.getEffectEquipByType(type));
    // Types count from 1 and the array from 0: type 2 reads index 1.
    this.lblName.text = [lanTxt.k_1856, lanTxt.k_1857, lanTxt.k_1858][type - 1];
    this.fntCombat.text = powerText(combat);
    this.lblDesc.textFlow = setSkillText(type);
    this.imgWear.visible = type === thunderModel.battleEffect;
  }
}

/** Chooses the set that goes into the battlefield. */
export class ThunderKeyWearView extends View('ThunderKeyWearSkin') {
  private type = 1;
  /**
   * The set as last seen by this view. `effectSet` compares against it to tell a new choice from a
   * repeated message.
   */
  private fighting = 0;

  override onOpen(): void {
    const { lstThunder } = this;
    observer.on(THUNDER_CHANGED, this.showSets, this);
    observer.on(BATTLE_EFFECT_SET, this.effectSet, this);
    lstThunder.on(ROW_SELECTED, this.selected, this);
    this.btnKeyWear.clk(this.choose, this);
    this.type = 1;
    this.fighting = thunderModel.battleEffect;
    this.showSets();
  }

  private showSets(): void {
    const { lstThunder, type } = this;
    // Filling the list again makes the rows compare themselves with `battleEffect` anew; the
    // selection is then put back from `type`.
    lstThunder.setDataArr(EFFECT_TYPES);
    lstThunder.selectedIndex = type - 1;
    this.showBottom();
  }
  private selected({ data }: { data: unknown }): void {
    // The cells within a row also send this event. Only the data of a row is a number.
    if (typeof data === 'number') this.type = data;
    this.showBottom();
  }
  private showBottom(): void {
    const fights = this.type === thunderModel.battleEffect;
    this.imgWear.visible = fights;
    this.btnKeyWear.visible = !fights;
    // Glows just where a tap would lead to a request: the set isn't fighting yet and the player is
    // outside the battlefield.
    this.btnKeyWear.showEffect = !fights && !thunderModel.isInBattlefield;
  }
  private effectSet(): void {
    const { battleEffect } = thunderModel;
    this.showSets();
    // This event also comes after a reconnect, with the same set as before.
    if (battleEffect !== this.fighting) ui.showMsg(lanTxt.k_1863);
    this.fighting = battleEffect;
  }

  private choose(): void {
    if (thunderModel.isInBattlefield) ui.showMsg(lanTxt.k_1976);
    else if (this.type === thunderModel.battleEffect) ui.showMsg(lanTxt.k_1974);
    else request(9812).c_9811(this.type);
  }
}
