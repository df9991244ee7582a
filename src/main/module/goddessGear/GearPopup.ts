import type { PartsOf } from '#engine';
import { WearPopup } from '#common/goddess/WearPopup';
import { goddessModel } from '#module/goddess/GoddessModel';
import { showName } from './gearTexts.ts';

/** The popup in which a goddess gets jewelry or equipment: the piece that she wears, and below it all others. */
export abstract class GearPopup extends WearPopup {
  declare wearEquip: { data: unknown };

  protected get otherGodIds(): number[] {
    return goddessModel.allActGodIds.filter((id) => id !== this.godId);
  }

  protected abstract ownRow(): object | undefined;

  protected override drawRows(): void {
    const own = this.ownRow();
    super.drawRows();
    if (own) this.wearEquip.data = own;
    this.currentState = own ? 'worn' : 'free';
  }
}

/** Shows a piece and the head of the goddess who wears it. */
export function showPiece(
  { item_equip, lbl_name, godIcon }: PartsOf<'GodEquipDressRenderSkin'>,
  row: { id: number; name: string; quality: number },
  wearer: number | undefined,
  cell: object | number = row.id,
): void {
  item_equip.setData(cell);
  item_equip.lblName.visible = false;
  showName(lbl_name, row);
  godIcon.visible = !!wearer;
  if (wearer) godIcon.setData(wearer);
}
