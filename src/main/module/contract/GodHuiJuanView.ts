/*
 * Lays out the goddesses of one quality at the coordinates that the goddessHuiJuan table gives
 * them; those without a place there are left out. Each change of tab rebuilds the layout: the
 * shown entries go back to the pool, and new ones are made only when the pool runs empty. An entry
 * is therefore either shown or pooled.
 */
import { ColorUtil } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { godHuiJuanModel } from './GodHuiJuanModel.ts';

/** The quality that each tab shows. */
const QUALITIES = [3, 4, 5, 6];

/** A goddess on the scroll, grey until the player has her. A tap presents her. */
export class GodHuiJuanItemView extends View('GodHuiJuanItemSkin') {
  private godId = 0;

  override onOpen(): void {
    // The pool gives an entry to one goddess after another, so the handler reads the id at the
    // tap.
    this.clk(() => openNamed('GodDessGetTipsView', { params: [this.godId] }), this);
  }

  setData({ id, name, quality, godType }: GoddessRow): void {
    const isLit = godHuiJuanModel.isActive(id) > 0;
    this.godId = id;
    this.img_god.source = `goddessEntrance_${id}_png`;
    this.img_god.filters = isLit ? null : ColorUtil.FILTER_GRAY;
    this.img_type.source = `goddess_${godType}_png`;
    this.img_state.visible = !isLit;
    this.lbl_name.text = name;
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[quality]!;
  }

  /** Releases the picture of the goddess. */
  dispose(): void {
    this.img_god.source = null;
  }
}

/** The gallery of all goddesses, a quality on each tab. */
export class GodHuiJuanView extends View('GodHuiJuanSkin') {
  /**
   * In the order of QUALITIES and of the tabs: the mark at index 2 belongs to quality 5.
   */
  private readonly marks = [this.img_0, this.img_1, this.img_2, this.img_3];
  private readonly shown: GodHuiJuanItemView[] = [];
  private readonly pool: GodHuiJuanItemView[] = [];

  override onOpen(): void {
    const { tabBtn } = this;
    // A missing or negative tab opens the first one.
    tabBtn.init(null, null, Math.max(0, this.showOpt.tab ?? 0));
    this.showTab();
    // The mark has to be read before the reset, or it would never show. The model forgets all four
    // qualities at the opening, while a visible mark stays until its tab is chosen.
    QUALITIES.forEach((quality, i) => {
      this.marks[i]!.visible = godHuiJuanModel.getQualityHasNew(quality);
      godHuiJuanModel.resetQualityHasNew(quality);
    });
    tabBtn.on(TAB_CHANGED, this.tabChanged, this);
  }
  override destroy(): void {
    this.clear();
    // Only pooled entries are disposed, so `clear` must have moved the shown ones here first.
    for (const entry of this.pool.splice(0)) entry.dispose();
  }

  private tabChanged(): void {
    const mark = this.marks[this.tabBtn.selectIndex];
    if (mark) mark.visible = false;
    this.showTab();
  }

  private showTab(): void {
    const places = goddessModel.getCfgList().flatMap((row) => {
      const place = config.goddessHuiJuan?.get(row.id);
      return place && row.quality === QUALITIES[this.tabBtn.selectIndex]
        ? [{ row, x: place.x, y: place.y }]
        : [];
    });
    this.clear();
    this.group_items.scrollV = 0;
    // Sorted by y, so entries further down the scroll come later among the children.
    for (const { row, x, y } of places.sort((a, b) => a.y - b.y)) {
      const entry = Object.assign(this.pool.pop() ?? new GodHuiJuanItemView(), { x, y });
      this.shown.push(this.group_items.addChild(entry));
      entry.setData(row);
    }
  }
  private clear(): void {
    this.group_items.removeChildren();
    this.pool.push(...this.shown.splice(0));
  }
}
