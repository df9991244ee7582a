import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { lanTxt, MovieClip, observer, request } from '#pub';
import { EquipStrengPosList } from '#core/items/EquipModel';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { EQUIP_CHANGED } from '#core/events';
import { duanZaoModel, GEM_TYPES } from './DuanZaoModel.ts';
import { FORGE_CHANGED, GEMS_CHANGED } from './events.ts';
import type { GemStoneRow } from './tables.ts';

const INLAID = 'us_up1';

/** Puts gems into the parts of the equipment. */
export class GemInlayView extends View('GemInlaySkin') {
  private pos = 1;
  private type = 1;
  /** The gem that the player has tapped. It stays selected until it lies in the slot, even if better ones arrive. */
  private picked: GemStoneRow | undefined;

  override onOpen(): void {
    for (const event of [FORGE_CHANGED, GEMS_CHANGED, EQUIP_CHANGED]) observer.on(event, this.show, this);
    this.lstEquip.on(Ev.ITEM_TAP, this.partTapped, this);
    this.lstSlot.on(Ev.ITEM_TAP, this.slotTapped, this);
    this.lstGem.on(Ev.ITEM_TAP, this.gemTapped, this);
    this.btnPut.clk(this.put, this);
    this.btnTake.clk(() => request(1152).c_1155(this.pos, this.type, 0), this);
    this.btnPut.label = lanTxt.gemPut;
    this.btnTake.label = lanTxt.gemTake;
    this.lblNone.text = lanTxt.gemNone;
    this.pos = EquipStrengPosList.find((pos) => this.improvable(pos)) ?? 1;
    this.chooseSlot();
    this.show();
  }

  /** The first type of gem for which the store has a better one than the part. */
  private improvable(pos: number): number | undefined {
    return GEM_TYPES.find((type) => duanZaoModel.canImproveGem(pos, type));
  }
  private chooseSlot(): void {
    this.picked = undefined;
    this.type = this.improvable(this.pos) ?? 1;
  }

  private show(): void {
    const { pos, type, lstEquip, lstSlot, lstGem } = this;
    const slots = GEM_TYPES.map((gemStoneType) => ({ pos, gemStoneType }));
    const worn = duanZaoModel.getGemInfoByPosAndType(pos, type);
    const gems = duanZaoModel.getStoredGems(type).map((gem) => ({ gem, isWorn: false }));
    if (this.picked === worn) this.picked = undefined;
    const picked = gems.findIndex(({ gem }) => gem === this.picked);
    lstEquip.setDataArr(EquipStrengPosList);
    lstEquip.selectedIndex = EquipStrengPosList.indexOf(pos);
    lstSlot.setDataArr(slots);
    lstSlot.selectedIndex = type - 1;
    this.lstProp.setDataArr(slots);
    lstGem.setDataArr(worn ? [{ gem: worn, isWorn: true }, ...gems] : gems);
    // Only a better gem is offered, so that a second tap never swaps in a worse one.
    const better = duanZaoModel.canImproveGem(pos, type) ? 0 : -1;
    const chosen = picked < 0 ? better : picked;
    lstGem.selectedIndex = chosen < 0 ? -1 : chosen + Number(!!worn);
    this.lblType.text = duanZaoModel.getGemNameByType(type);
    this.lblNone.visible = !lstGem.itemCount;
    this.showButtons();
  }
  /** The chosen gem of the store, unless the slot has the same one. */
  private get chosen(): GemStoneRow | undefined {
    const gem = this.lstGem.selectedItem?.gem;
    return gem === duanZaoModel.getGemInfoByPosAndType(this.pos, this.type) ? undefined : gem;
  }
  private showButtons(): void {
    const { pos, type, btnPut, btnTake, chosen } = this;
    const worn = duanZaoModel.getGemInfoByPosAndType(pos, type);
    btnPut.enabled = !!chosen;
    btnPut.showEffect = !!chosen && chosen.level > (worn?.level ?? 0);
    btnTake.enabled = !!worn;
  }

  private partTapped(): void {
    this.pos = EquipStrengPosList[this.lstEquip.selectedIndex]!;
    this.chooseSlot();
    this.show();
  }
  private slotTapped(): void {
    this.picked = undefined;
    this.type = GEM_TYPES[this.lstSlot.selectedIndex]!;
    this.show();
  }

  private gemTapped(): void {
    this.picked = this.chosen;
    this.showButtons();
  }

  private put(): void {
    const { pos, type, chosen, lstSlot } = this;
    if (!chosen || !request(1152).c_1155(pos, type, chosen.id)) return;
    // If the effect played in the slot itself, the next slot would cover its words.
    const middle = { x: this.width / 2, y: lstSlot.y + lstSlot.height / 2 };
    MovieClip.playViewMc({ contianer: this, playTp: INLAID, mcCount: 1, pos: middle });
  }
}

linkModel.register(Module.gem, { openView: GemInlayView });
