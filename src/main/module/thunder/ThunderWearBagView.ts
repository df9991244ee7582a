/*
 * Lists the pieces for one part, best first, and opens a tip for the tapped one. The tip does the
 * wearing; this view closes as soon as a slot changes, and refills its list when the bag does.
 */
import { Ev, type ItemTap } from '#engine';
import { lanTxt, markup, observer } from '#pub';
import type { ThunderBoxVo } from '#protocol/thunder';
import { THUNDER_CHANGED } from '#common/events';
import { equipModel } from '#core/items/EquipModel';
import { linkModel } from '#core/jumps/LinkModel';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { THUNDER_WORN_CHANGED } from './events.ts';
import { thunderModel } from './ThunderModel.ts';
import { TipMode } from './tipModes.ts';

/** The pieces of the bag that fit one slot. */
export class ThunderWearBagView extends View('ThunderWearBagSkin') {
  override onOpen(part = 1, type = 0): void {
    // Type 0 stands for all sets: the title then names none, and `getEquipsByPos` skips its check
    // of the set.
    const set = type ? `·${thunderModel.getEffectName(type)}` : '';
    const showPieces = (): void => {
      const boxes = thunderModel.getEquipsByPos(part, type);
      this.lstEquip.setDataArr(boxes);
      this.group_none.visible = !boxes.length;
    };
    // Any changed slot closes the view, not just the one it was opened for.
    observer.on(THUNDER_WORN_CHANGED, () => this.close(), this);
    observer.on(THUNDER_CHANGED, showPieces, this);
    this.lstEquip.on(Ev.ITEM_TAP, this.describe, this);
    this.txtLinkTo.textFlow = markup(lanTxt.k_2692);
    this.txtLinkTo.on(Ev.LINK, () => linkModel.linkToCrossBossView(), this);
    this.lblName.text = `${lanTxt.k_1793}${set}-${equipModel.equipPosStr[part] ?? ''}`;
    showPieces();
  }

  private describe({ data }: { data: ItemTap<ThunderBoxVo> }): void {
    openNamed('ThunderEquipTipView', { params: [data.item, TipMode.offered] });
  }
}
