import { Ev } from '#engine';
import { lanTxt, observer, purchase } from '#pub';
import { sumRewards } from '#core/items/sumRewards';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { EQUIPS_SPLIT, GODDESS_EQUIPS_CHANGED } from './events.ts';
import { godEquipModel, type OwnedEquip } from './GodEquipModel.ts';
import { showRefined } from './GodEquipShenLianView.ts';

/** From this quality on the player is asked before a piece is recycled, and so for all refined pieces. */
const PRECIOUS = 5;

interface SplitRow {
  readonly piece: OwnedEquip;
  readonly isSelected: boolean;
}

export class GodEquipSplitGridRender extends Row('GodEquipSplitGridRenderSkin')<SplitRow> {
  protected override dataChanged(): void {
    showRefined(this.gridItem, this.data.piece);
    this.img_selectSplit.visible = this.img_cover.visible = this.data.isSelected;
  }
}

/** Here the player recycles stored equipment to materials. */
export class GodEquipSplitView extends View('GodEquipSplitSkin') {
  /** The places of the selected pieces in the store. */
  private readonly places = new Set<number>();

  override onOpen(): void {
    this.list_items.on(Ev.ITEM_TAP, ({ data }) => this.toggle(data.item.piece), this);
    this.btn_oneKey.clk(this.selectPlain, this);
    this.btn_split.clk(() => void this.split(), this);
    observer.on(GODDESS_EQUIPS_CHANGED, this.reset, this);
    observer.on(EQUIPS_SPLIT, (gains) => openNamed('AlertRwdGetView', { params: [gains] }), this);
    this.reset();
  }

  private get selected(): OwnedEquip[] {
    return godEquipModel.stored.filter(({ place }) => this.places.has(place));
  }

  private reset(): void {
    // After a change of the store, the places may belong to other pieces.
    this.places.clear();
    this.draw();
  }
  private toggle({ place }: OwnedEquip): void {
    if (!this.places.delete(place)) this.places.add(place);
    this.draw();
  }
  private selectPlain(): void {
    const plain = godEquipModel.stored.filter((piece) => !isPrecious(piece));
    if (!plain.length) return ui.showMsg(lanTxt.gearNothingPlain);
    for (const { place } of plain) this.places.add(place);
    this.draw();
  }

  private draw(): void {
    const pieces = godEquipModel.stored.sort((a, b) => a.row.quality - b.row.quality);
    this.list_items.setDataArr(pieces.map((piece) => ({ piece, isSelected: this.places.has(piece.place) })));
    this.lbl_none.visible = !pieces.length;
    this.list_gains.setDataArr(sumRewards(this.selected.map(({ row }) => row.split ?? [])));
    this.lbl_choose.visible = !this.places.size;
  }

  private async split(): Promise<void> {
    const { selected } = this;
    const { items } = godEquipModel;
    if (!selected.length) return ui.showMsg(lanTxt.gearChooseToSplit);
    if (selected.some(isPrecious) && !(await ui.ask(lanTxt.gearSplitPrecious))) return;
    // The places are only right while the store is still the same.
    if (items === godEquipModel.items && !godEquipModel.arePlacesMoving)
      purchase(1544).c_1543(selected.map(({ place }) => place));
  }
}

const isPrecious = ({ row, godProgress }: OwnedEquip): boolean => row.quality >= PRECIOUS || godProgress > 0;
