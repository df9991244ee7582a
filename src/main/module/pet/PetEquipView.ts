/*
 * Lets the player put equipment on the selected pet or take it off. The flow runs one way: `begin`
 * forgets the selected piece, `draw` fills the positions, `showChoices` the pieces for the
 * position, and `showChosen` the details and the button. Server answers are not applied here; the
 * events they lead to run `draw` again. `piece` carries the selection across these redraws.
 */
import { Ev } from '#engine';
import { fill, lanTxt, observer, purchase, request } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PET_EQUIPS_CHANGED, PET_SELECTED, PET_UPDATED } from './events.ts';
import { PetEquipComposeView } from './PetEquipComposeView.ts';
import { equipRows } from './PetEquipTipsView.ts';
import { showName, showPet } from './petLooks.ts';
import { type EquipChoice, petModel, pieceOf } from './PetModel.ts';
import { PetRed, positionsOf } from './tables.ts';

/** What the selected pet wears, and the pieces for one of its positions. */
export class PetEquipView extends View('PetEquipSkin') {
  /** The selected piece by its id: it stays selected while it moves between the box and the pet. */
  private piece = 0;

  private get pos(): number {
    return (this.listPos.selectedItem as number | undefined) ?? 0;
  }
  private get chosen(): EquipChoice | undefined {
    return this.listEquip.selectedItem as EquipChoice | undefined;
  }

  override onOpen(): void {
    // Both events redraw but keep the selected piece; only another pet goes through `begin` and
    // clears it.
    for (const event of [PET_UPDATED, PET_EQUIPS_CHANGED]) observer.on(event, this.draw, this);
    observer.on(PET_SELECTED, this.begin, this);
    this.listPos.on(Ev.CHANGE, this.showChoices, this);
    this.listEquip.on(Ev.CHANGE, this.choose, this);
    this.btnWear.clk(this.wear, this);
    this.btnCompose.clk(() => ui.popup(PetEquipComposeView, { params: [this.pos] }), this);
    this.begin();
  }

  private begin(): void {
    this.piece = 0;
    this.draw();
  }
  private draw(): void {
    // The position is read before the list gets new data, so that the redraw can select it again.
    const { listPos, pos } = this;
    const id = petModel.curSelectPetId;
    const positions = positionsOf(config.pet.get(id));
    showPet(this.petGrp, id);
    this.combatView.setCombat(PropUtil.getCombat(petModel.getRoleEqpAddProps(id)));
    listPos.setDataArr(positions);
    // A position that this pet lacks gives -1, which becomes the first one.
    listPos.selectedIndex = Math.max(0, positions.indexOf(pos));
    this.showChoices();
  }

  /** Lists the pieces, the strongest first; that one is selected unless the player has selected another. */
  private showChoices(): void {
    const { listEquip, pos } = this;
    const id = petModel.curSelectPetId;
    const choices = petModel.getShowEquips(id, pos).sort((a, b) => b.order - a.order);
    listEquip.setDataArr(choices, true);
    // The lists are rebuilt on each redraw, so the selection is found again by piece id and not by
    // index. If the piece is missing, as after a change of position, -1 becomes 0, the strongest.
    // An empty list gets -1, so that nothing is selected.
    const at = choices.findIndex((choice) => pieceOf(choice) === this.piece);
    listEquip.selectedIndex = choices.length ? Math.max(0, at) : -1;
    this.lblNone.visible = !choices.length;
    this.lblNone.textFlow = fill(lanTxt.petNoEquips, petModel.getEquipPosByName(pos));
    this.bindRedCtrl(PetRed.compose, this.btnCompose, id, pos);
    this.showChosen();
  }

  private choose(): void {
    // Only a choice by the player is remembered here; the default selection leaves `piece` as it
    // was.
    this.piece = this.chosen ? pieceOf(this.chosen) : 0;
    this.showChosen();
  }
  private showChosen(): void {
    const { chosen } = this;
    const row = chosen && config.petEquip.get(pieceOf(chosen));
    // Without a row the button, name and attributes are cleared before the early return, so
    // nothing of the previous piece remains.
    this.btnWear.visible = this.lblName.visible = !!row;
    this.listProps.setDataArr(row ? equipRows(row) : []);
    if (!row) return;
    showName(this.lblName, row);
    this.btnWear.label = chosen.isWear ? lanTxt.k_1141 : chosen.wearId ? lanTxt.k_19 : lanTxt.k_266;
  }

  private wear(): void {
    const { chosen } = this;
    const pet = petModel.getPetInfoByCfgId(petModel.curSelectPetId);
    if (!chosen || !pet) return;
    // Remembers the piece even if it was only selected by default. Otherwise the redraw after the
    // change could jump to another piece that is now first.
    this.piece = pieceOf(chosen);
    // Taking off names the position, putting on names the piece.
    if (chosen.isWear) request(10380).c_10365(pet.petId, this.pos);
    else purchase(10380).c_10364(pet.petId, pieceOf(chosen));
  }
}

/** A position of the selected pet. */
export class PetEqpItemRender extends Row('PetEqpItemSkin')<number> {
  protected override dataChanged(): void {
    const [id, pos] = [petModel.curSelectPetId, this.data];
    const worn = petModel.wornAt(id, pos);
    // An empty position gets the background of quality 1.
    this.img_bg.source = ResNameUtil.getItemColorById(worn?.quality ?? 1);
    this.img_icon.source = worn ? ResNameUtil.getItemIconByIcon(worn.icon) : null;
    this.img_add.visible = !worn;
    this.lblPos.text = petModel.getEquipPosByName(pos);
    this.bindRedCtrl(PetRed.equip, this, id, pos);
  }
}

export class PetEqpWearRender extends Row('PetEqpWearRenderSkin')<EquipChoice> {
  protected override dataChanged(): void {
    const { info, isWear, petId } = this.data;
    const row = config.petEquip.get(pieceOf(this.data));
    // Compares row objects and not ids, so it relies on the table returning the same object for an
    // id. The dot then marks the best piece alone, and not each piece that could be worn.
    const isBest = !!row && petModel.getEquipBestDic()[row.pos]?.cfg === row;
    this.item.setData(info);
    this.item.lblName.visible = false;
    this.imgWear.visible = isWear;
    this.imgRed.visible = isBest && petModel.checkPetEquipDressRed(petId, row.pos);
  }
}
