/*
 * Shows the details of one piece, along with the buttons that suit the way it was opened. The
 * input may be a box from the bag or a plain grid item; both are reduced to a table row and a
 * star, from which all drawing starts. A worn piece is read again from its slot at each model
 * event, so it follows a new star or a replacement, while the other modes keep the piece they were
 * opened with. Wearing needs the box itself, the other buttons just the type and part.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, markup, observer, request } from '#pub';
import type { ThunderBoxVo } from '#protocol/thunder';
import { equipModel } from '#core/items/EquipModel';
import { GridType, type GridVo } from '#core/items/GridModel';
import { tipsOfType } from '#core/items/itemTips';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { THUNDER_LOADED, THUNDER_WORN_CHANGED } from './events.ts';
import { greenRows, setSkillLine, setSkillText } from './setTexts.ts';
import { type ThunderEquipRow } from './tables.ts';
import { thunderModel } from './ThunderModel.ts';
import { cellOf, type ThunderSlot } from './ThunderSlot.ts';
import { ThunderUpStarView } from './ThunderUpStarView.ts';
import { ThunderWearBagView } from './ThunderWearBagView.ts';
import { TipMode } from './tipModes.ts';

/**
 * The width of the energy bar at full energy.
 */
const BAR = 480;
/** Space below the last box: with buttons, and without them. */
const FOOT = { buttons: 95, bare: 50 };

/** A piece with the energy of its slot, and the skill of its set. */
export class ThunderEquipTipView extends View('ThunderEquipTipSkin') {
  override isSingle = false;
  /**
   * Set just when the tip was opened with a box; wear needs its index in the bag.
   */
  private box: ThunderBoxVo | undefined;
  private row: ThunderEquipRow | undefined;
  private star = 0;
  private mode: number = TipMode.plain;

  /** `mode` is a `TipMode`. Cells pass a boolean instead, as they do to every tip. */
  override onOpen(piece?: GridVo | ThunderBoxVo, mode?: number | boolean): void {
    this.box = piece && 'equip' in piece ? piece : undefined;
    // A box carries its piece in equip, whereas a grid item is the piece itself.
    const shown = piece && 'equip' in piece ? piece.equip : piece;
    const row = (this.row = config.thunderEquip.get(shown?.id));
    this.star = shown?.star ?? 0;
    // A boolean from a cell counts as plain, which shows no buttons.
    this.mode = typeof mode === 'number' ? mode : TipMode.plain;
    // An id without a row closes the tip before anything is observed, so showPiece can rely on the
    // row.
    if (!row) return this.close();
    for (const event of [THUNDER_LOADED, THUNDER_WORN_CHANGED]) observer.on(event, this.showPiece, this);
    this.btnWear.clk(this.wear, this);
    this.btnUpStar.clk(() => ui.popup(ThunderUpStarView, { params: [row.type, row.part] }), this);
    this.btnEnergy.clk(this.toEnergy, this);
    this.btnReplace.clk(() => ui.popup(ThunderWearBagView, { params: [row.part, row.type] }), this);
    this.showPiece();
  }

  private showPiece(): void {
    const { type, part } = this.row!;
    const slot = thunderModel.slot(type, part);
    // If the slot has become empty, the last known piece stays in view. The type and part read
    // above remain valid, because the new row comes from the same slot.
    if (this.mode === TipMode.worn && slot.row) Object.assign(this, { row: slot.row, star: slot.star });
    this.showAttributes(slot, this.row!);
    this.showSetSkill(type);
    this.showMode(slot);
    this.btnWear.showEffect = this.btnReplace.showEffect = thunderModel.checkWearRed(type, part, false);
    this.btnUpStar.showEffect = thunderModel.checkUpStar(type, part);
  }

  private showAttributes(slot: ThunderSlot, row: ThunderEquipRow): void {
    const { star } = this;
    // The combat value below is worked out from these base properties alone, without those from
    // propWar.
    const base = slot.propsOf('prop', row, star);
    this.imgBg.source = `tips_bg_pz_${row.quality}_png`;
    this.lblName.text = row.name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[row.quality]!;
    this.lblStar.text = star;
    this.lblPart.text = equipModel.equipPosStr[row.part];
    this.equipView.setGridInfo(cellOf(row.id, star));
    this.lblPropStar.textFlow = fill(lanTxt.k_1969, star);
    this.lblPropStar0.textFlow = fill(lanTxt.k_1970, star);
    this.lstProp.setDataArr(greenRows(base));
    this.lstProp0.setDataArr(greenRows(slot.propsOf('propWar', row, star)));
    this.combatTipsView.setCombat(PropUtil.getCombat(base));
  }

  private showSetSkill(type: number): void {
    const level = fill(lanTxt.k_81, thunderModel.getEffectSkillStarByType(type));
    this.lblSPDesc.textFlow = fill(
      lanTxt.k_1971,
      thunderModel.getSkillInfoByType(type).isAct ? level : lanTxt.k_58,
    );
    this.lblAct.textFlow = setSkillLine(type, lanTxt.k_1972);
    this.lblDecs.textFlow = setSkillText(type, '{0}');
  }

  private showMode({ energy }: ThunderSlot): void {
    const { mode, boxEnergy, boxes } = this;
    const isWorn = mode === TipMode.worn;
    this.btnWear.visible = mode === TipMode.offered;
    this.btnUpStar.visible = this.btnEnergy.visible = this.btnReplace.visible = isWorn;
    // Besides being hidden, the box leaves the layout, so that it takes up no room in tips for
    // pieces that aren't worn.
    boxEnergy.visible = boxEnergy.inLayout = isWorn;
    this.lblEnergy.textFlow = markup(config.thunderEnergize.get(energy)?.desc);
    // With a maximum of 10, an energy of 5 gives 480 * 5 / 10 = 240. A maximum of 0 is replaced by
    // 1 to avoid dividing by zero.
    this.imgBar.width = (BAR * energy) / (thunderModel.maxEnergyLvl || 1);
    // The tip ends below the boxes: 50 further down in plain mode, 95 in the others, which have
    // buttons.
    this.height = boxes.y + boxes.height + (mode === TipMode.plain ? FOOT.bare : FOOT.buttons);
  }

  private toEnergy(): void {
    this.close();
    linkModel.doLinkTo(Module.thunderEnergy);
  }
  /** Puts the piece on, unless it has left the bag while the tip was open. */
  private wear(): void {
    const { box, row, star } = this;
    // Compares the object and not just the index, since another box may have moved into that
    // place. Without a box this is falsy too.
    const isThere = box && thunderModel.getBagEquipByIndex(box.index) === box;
    // The request is sent only if the box is there and the row is known. The tip also closes when
    // the request returns a truthy value, and stays open otherwise.
    if (!isThere || !row || request(9802).c_9803([row.part], [row.id], [star])) this.close();
  }
}

tipsOfType.add(GridType.thunderEquip, 'ThunderEquipTipView');
