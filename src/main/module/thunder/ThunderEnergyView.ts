/*
 * Lets the player energize the parts of a set and, once a part is full, raise its extraction
 * level. A tab chooses the set, the ring chooses the part, and the panel shows that part's price
 * and progress. The ring's front changes as soon as a turn begins, while the panel follows when an
 * item arrives, so the two can differ for a moment; purchases are held back until they agree.
 * Model events redraw the whole set, whereas a change of items redraws just the panel. The slots
 * are filled before the panel, which takes its animation name from them.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, markup, observer, purchase, StringUtil } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ITEMS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { THUNDER_LOADED, THUNDER_WORN_CHANGED } from './events.ts';
import { partAfter, PartRing } from './PartRing.ts';
import { THUNDER_PARTS, ThunderRed } from './tables.ts';
import { showEnergyBar, showPart, type ThunderEnergyItemView } from './ThunderEnergyItemView.ts';
import { thunderModel } from './ThunderModel.ts';
import type { ThunderSlot } from './ThunderSlot.ts';
import { openTypeTabs } from './typeTabs.ts';

/**
 * Takes the place of the slots' own small bar in showEnergyBar. With a maximum of 10, an energy of
 * 4 gives a width of 475 * 4 / 10 = 190.
 */
const BAR = { width: 475, low: 'lt_bar_a00_png', high: 'lt_bar_a01_png' };
/** The x of the present extraction level: beside the next level, or alone. */
const LEVEL_X = { beside: 143, alone: 276 };
/** The red dot is close to the piece, because the corner of an item lies nearer to the next item. */
const DOT = { x: 92, y: 22 };

/** The slots of one set on a ring. The one in front is energized, and once it is full, extracted. */
export class ThunderEnergyView extends View('ThunderEnergySkin') {
  /**
   * Part 1 is at index 0: the ring and the lookups with part - 1 rely on this order. The field
   * must stand before the ring, which receives it.
   */
  private readonly items = THUNDER_PARTS.map((part) => this.part<ThunderEnergyItemView>('item', part));
  private readonly ring = new PartRing(this.items, (part) => this.showDetail(part));
  /** The part that the panel shows. It only follows the selected part once the ring has turned. */
  private shown = 1;

  override onOpen(): void {
    const { ring } = this;
    // The wrapper drops the arguments of the callbacks. Passed directly, showSet would take the
    // first of them for a part.
    const redraw = (): void => this.showSet();
    openTypeTabs(this, ThunderRed.energy, (type) => thunderModel.checkEnergyRed(type), redraw);
    for (const event of [THUNDER_LOADED, THUNDER_WORN_CHANGED]) observer.on(event, redraw, this);
    // Uses the shown part and not the ring's front, so the panel doesn't run ahead of a turning
    // ring.
    observer.on(ITEMS_CHANGED, () => this.showDetail(this.shown), this);
    this.items.forEach((item, i) => item.boxSelect.clk(() => ring.turnTo(i + 1), this));
    // The front is already the target of a running turn, so quick taps add up. From part 6 this
    // button leads to part 1, and from part 1 the other leads to part 6.
    this.btnLeft.clk(() => ring.turnTo(partAfter(ring.front, 1)), this);
    this.btnRight.clk(() => ring.turnTo(partAfter(ring.front, -1)), this);
    this.btnInfo.clk(() => ui.popup(ExplainPlayView, { params: [Module.thunder] }), this);
    this.btnEnergy.clk(this.energize, this);
    this.btnExtraction.clk(this.extract, this);
    // The ring starts from part 1, then turns to the first part with a red dot, if there is one.
    ring.front = 1;
    this.showSet(THUNDER_PARTS.find((part) => thunderModel.checkEnergyRed(this.curEffType, part)) ?? 1);
  }
  override destroy(): void {
    // Drops the pending steps and arrivals, which would otherwise still call showDetail on the
    // closed page.
    this.ring.stop();
  }

  get curEffType(): number {
    // Tabs count from 0 and types from 1.
    return this.tabBtn.selectIndex + 1;
  }

  // ---- what it shows ----

  private showSet(part = this.ring.front): void {
    const type = this.curEffType;
    for (const slot of thunderModel.slotsOf(type)) {
      const item = this.items[slot.part - 1]!;
      // Sets showUrl, which showDetail reads below, so the slots must be filled first.
      item.setEnergyInfo(slot, slot.part);
      this.bindRedCtrl(ThunderRed.energy, { ctrl: item, pos: DOT }, type, slot.part);
    }
    // In a redraw the part is already the front. That is a turn of zero steps, which cancels the
    // steps still waiting and moves the items straight to their places.
    this.ring.turnTo(part);
    this.combatView.setCombat(PropUtil.getCombat(thunderModel.getExtrationSumProps(type)));
    // Fills the panel at once, so that it doesn't show the former set until the ring arrives.
    this.showDetail(part);
  }

  private showDetail(part: number): void {
    const slot = thunderModel.slot(this.curEffType, part);
    const { row, energy } = slot;
    const { maxEnergyLvl } = thunderModel;
    const isFull = energy >= maxEnergyLvl;
    this.shown = part;
    showPart(this.boxIcon, this.items[part - 1]!.showUrl, !!row);
    this.imgEmpty.visible = !row;
    this.costItem.visible = this.lblName.visible = !!row;
    // At most one of the two boxes is visible: energy up to the maximum, extraction from there on,
    // and neither for an empty slot.
    this.boxEnergy.visible = !!row && !isFull;
    this.boxExtraction.visible = !!row && isFull;
    // The name, the price and the levels exist just for a worn piece.
    if (!row) return;
    this.lblName.textFlow = fill(lanTxt.k_16, row.name, energy, maxEnergyLvl);
    this.btnEnergy.showEffect = this.btnExtraction.showEffect = thunderModel.checkEnergyRed(slot.type, part);
    if (isFull) this.showExtraction(slot);
    else this.showEnergy(slot);
  }

  private showEnergy({ energy, energyCost }: ThunderSlot): void {
    showEnergyBar(this.imgBar, energy, BAR);
    this.lblEnergy.textFlow = markup(config.thunderEnergize.get(energy)?.desc);
    this.costItem.setData(energyCost);
  }

  private showExtraction(slot: ThunderSlot): void {
    const { maxView, lblCurLvl } = this;
    const { extractLv: level, extractCost } = slot;
    const isTop = level >= thunderModel.maxExtractLvl;
    // At the top level the model isn't asked, and the level counts as one that can't rise.
    const mayRise = !isTop && thunderModel.checkIsExtractCanLvl(slot.type, slot.part);
    lblCurLvl.textFlow = fill(lanTxt.k_1828, level);
    lblCurLvl.x = isTop ? LEVEL_X.alone : LEVEL_X.beside;
    this.lblNextLvl.textFlow = fill(lanTxt.k_1828, level + 1);
    this.lblNextLvl.visible = !isTop;
    // Without a second set of properties at the top level, there is no next level to compare with.
    this.lstProps.setDataArr(
      PropUtil.getPropVos(slot.extractProps(), isTop ? undefined : slot.extractProps(level + 1)),
    );
    // Overrides the visibility that showDetail gave the price, so this must run after it.
    this.btnExtraction.visible = this.costItem.visible = mayRise && !!extractCost;
    this.costItem.setData(extractCost);
    maxView.visible = !mayRise;
    // Two things can stop the level: it is the highest, or the piece doesn't yet allow the next
    // one, in which case the limit is named.
    maxView.maxDesc = isTop
      ? lanTxt.k_12
      : StringUtil.substitute(lanTxt.k_1850, thunderModel.getEquipExtracLimitLvl(level));
  }

  // ---- what the player does ----

  /** The selected slot; undefined while the panel still shows the price of another part. */
  private get selected(): ThunderSlot | undefined {
    // Going from part 1 to part 3, the front is 3 at once, but the panel shows 1, then 2 after 300
    // ms and 3 after 650 ms. Until then this is undefined and the buttons do nothing.
    return this.shown === this.ring.front ? thunderModel.slot(this.curEffType, this.shown) : undefined;
  }

  private energize(): void {
    const slot = this.selected;
    if (!slot?.energyCost || slot.energy >= thunderModel.maxEnergyLvl) return;
    if (ComUtil.checkItemIsEnough(slot.energyCost)) purchase(9802).c_9809(slot.part, slot.type);
  }
  private extract(): void {
    const slot = this.selected;
    if (!slot?.extractCost || slot.energy < thunderModel.maxEnergyLvl) return;
    const { type, part, extractCost } = slot;
    // The items are checked last, so a level that may not rise ends the attempt before the price
    // matters.
    if (thunderModel.checkIsExtractCanLvl(type, part, true) && ComUtil.checkItemIsEnough(extractCost))
      purchase(9802).c_9810(part, type);
  }
}

linkModel.register(Module.thunderEnergy, { openView: ThunderEnergyView });
