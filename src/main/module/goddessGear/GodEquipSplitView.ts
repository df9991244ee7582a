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

/** From this quality on the player is asked first, as he is for whatever is refined. */
const PRECIOUS = 5;

interface Offer {
  readonly piece: OwnedEquip;
  readonly isChosen: boolean;
}

export class GodEquipSplitGridRender extends Row('GodEquipSplitGridRenderSkin')<Offer> {
  protected override dataChanged(): void {
    showRefined(this.gridItem, this.data.piece);
    this.img_selectSplit.visible = this.img_cover.visible = this.data.isChosen;
  }
}

/** Splits pieces of the store into materials. */
export class GodEquipSplitView extends View('GodEquipSplitSkin') {
  /** Their places in the store. */
  private readonly places = new Set<number>();

  override onOpen(): void {
    this.list_items.on(Ev.ITEM_TAP, ({ data }) => this.toggle(data.item.piece), this);
    this.btn_oneKey.clk(this.choosePlain, this);
    this.btn_split.clk(() => void this.split(), this);
    observer.on(GODDESS_EQUIPS_CHANGED, this.reset, this);
    observer.on(EQUIPS_SPLIT, (gains) => openNamed('AlertRwdGetView', { params: [gains] }), this);
    this.reset();
  }

  private get chosen(): OwnedEquip[] {
    return godEquipModel.stored.filter(({ place }) => this.places.has(place));
  }

  /** Places mean other pieces once the store has changed. */
  private reset(): void {
    this.places.clear();
    this.draw();
  }
  private toggle({ place }: OwnedEquip): void {
    if (!this.places.delete(place)) this.places.add(place);
    this.draw();
  }
  private choosePlain(): void {
    const plain = godEquipModel.stored.filter((piece) => !isPrecious(piece));
    if (!plain.length) return ui.showMsg(lanTxt.gearNothingPlain);
    for (const { place } of plain) this.places.add(place);
    this.draw();
  }

  private draw(): void {
    const pieces = godEquipModel.stored.sort((a, b) => a.row.quality - b.row.quality);
    this.list_items.setDataArr(pieces.map((piece) => ({ piece, isChosen: this.places.has(piece.place) })));
    this.lbl_none.visible = !pieces.length;
    this.list_gains.setDataArr(sumRewards(this.chosen.map(({ row }) => row.split ?? [])));
    this.lbl_choose.visible = !this.places.size;
  }

  private async split(): Promise<void> {
    const { chosen } = this;
    const { items } = godEquipModel;
    if (!chosen.length) return ui.showMsg(lanTxt.gearChooseToSplit);
    if (chosen.some(isPrecious) && !(await ui.ask(lanTxt.gearSplitPrecious))) return;
    if (items === godEquipModel.items && !godEquipModel.arePlacesMoving)
      purchase(1544).c_1543(chosen.map(({ place }) => place));
  }
}

const isPrecious = ({ row, godProgress }: OwnedEquip): boolean => row.quality >= PRECIOUS || godProgress > 0;
