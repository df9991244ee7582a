import {
  type CheckBox,
  Ev,
  type EventType,
  type Img,
  type ItemTap,
  type Label,
  type List,
  type PartsOf,
} from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, observer } from '#pub';
import type { BonusData } from '#protocol/item';
import { STATE_AGAIN } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { sumRewards } from '#core/items/sumRewards';
import type { Pair } from '#core/tables/config';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { AlertRwdGetView } from '../rewards/AlertRwdGetView.ts';
import type { Selectable } from './resolveCells.ts';

/** How one kind of things is recycled. */
export interface ResolveKind<C extends Selectable> {
  /** The event that brings the items received. */
  readonly done: EventType;
  /** New records for the popup, none of them selected. */
  candidates(): C[];
  qualityOf(candidate: C): number;
  yieldOf(candidate: C): readonly Pair[];
  /** Sorts the items gained by their ids. By default they keep the order of the selection. */
  readonly sortsYield?: boolean;
  /** Whether there is a box for selecting the best quality; true by default. */
  offersRed?(): boolean;
  /** The toast when nothing is selected. */
  nothingChosen?(): string;
  /**
   * Recycles the selected things, in the order of their selection. Returns true if the selection should be cleared.
   */
  resolve(chosen: readonly C[]): boolean | Promise<boolean>;
}

const QUALITIES = [2, 3, 4, 5, 6];
const COLUMNS = 5;
const LINE = 124;
const BAR = { all: 503, withoutRed: 403 };
const SCROLL_AFTER = 50;

export interface ResolveView extends Omit<PartsOf<'ResolveSkin'>, 'lstCells'> {}
/**
 * The base of popups that recycle things: the player selects them one by one or by quality, and sees what they give.
 * The layout is made by `resolvePopup`; the view calls `begin` when it opens.
 */
export class ResolveView extends Component {
  private kind!: ResolveKind<Selectable>;
  private list!: List;
  private candidates: readonly Selectable[] = [];
  private readonly chosen = new Set<Selectable>();

  protected begin<C extends Selectable>(list: List, kind: ResolveKind<C>): void {
    this.list = list;
    this.kind = kind;
    observer.on(kind.done, this.resolved, this);
    observer.on(STATE_AGAIN, this.checkCandidates, this);
    list.on(Ev.ITEM_TAP, this.toggle, this);
    for (const quality of QUALITIES) this.boxOf(quality).on(Ev.CHANGE, () => this.tickQuality(quality), this);
    this.btnResolve.clk(this.resolve, this);
    this.load();
  }
  override destroy(): void {
    this.candidates = [];
    this.clear();
  }

  /** While the connection was lost, things may have been recycled without an answer. */
  private checkCandidates(): void {
    if (this.kind.candidates().length !== this.candidates.length) this.load();
  }
  private load(): void {
    const { kind, list } = this;
    this.candidates = kind.candidates();
    this.select6.visible = kind.offersRed?.() ?? true;
    this.boxSelect.width = this.select6.visible ? BAR.all : BAR.withoutRed;
    this.boxEmpty.visible = !this.candidates.length;
    list.scrollV = 0;
    this.clear();
  }
  private boxOf(quality: number): CheckBox {
    return this.part<CheckBox>('select', quality);
  }

  // ---- the selection ----

  private mark(candidates: readonly Selectable[], select: boolean): void {
    for (const candidate of candidates) {
      candidate.select = select;
      if (select) this.chosen.add(candidate);
      else this.chosen.delete(candidate);
    }
    this.list.setDataArr(this.candidates);
    this.btnResolve.showEffect = this.boxResolve.visible = this.chosen.size > 0;
    this.showYield();
  }
  private clear(): void {
    for (const quality of QUALITIES) this.boxOf(quality).selected = false;
    this.mark([...this.chosen], false);
  }
  private toggle({ data: { item } }: { data: ItemTap<Selectable> }): void {
    this.mark([item], !item.select);
  }

  private tickQuality(quality: number): void {
    const { selected } = this.boxOf(quality);
    const alike = this.candidates.filter((candidate) => this.kind.qualityOf(candidate) === quality);
    this.mark(alike, selected);
    const first = selected ? this.candidates.indexOf(alike[0]!) : 0;
    const top = first > COLUMNS ? LINE * Math.floor(first / COLUMNS) : 0;
    loopMgr.once(this.scrollTo, this, SCROLL_AFTER, false, top);
  }
  private scrollTo(top: number): void {
    const { list } = this;
    list.scrollV = Math.min(top, Math.max(0, list.contentHeight - this.scroller.height));
  }

  /** Shows the first two kinds of items that recycling gives. */
  private showYield(): void {
    const { kind } = this;
    const sums = sumRewards([...this.chosen].map((candidate) => kind.yieldOf(candidate)));
    if (kind.sortsYield) sums.sort((a, b) => a.key - b.key);
    this.lblDian.text = sums.length > 1 ? ',' : '';
    for (const i of [0, 1]) {
      const [sum, icon, label] = [sums[i], this.part<Img>('imgIcon', i), this.part<Label>('lblName', i)];
      icon.visible = icon.inLayout = label.visible = label.inLayout = !!sum;
      if (!sum) continue;
      const { name, quality = 1 } = gridModel.getIdCfg(sum.key) ?? {};
      icon.source = ResNameUtil.getItemIconById(sum.key);
      label.textFlow = fill(lanTxt.k_40, ColorUtil.COLOR_STR[quality], name, sum.value);
    }
  }

  // ---- resolving ----

  private async resolve(): Promise<void> {
    const { kind, chosen } = this;
    if (!chosen.size) ui.showMsg(kind.nothingChosen?.() ?? lanTxt.k_47);
    else if (await kind.resolve([...chosen])) this.clear();
  }
  private resolved(rewards: readonly BonusData[]): void {
    this.close();
    const layoutOffset = { horizontalCenter: 0, top: 180 };
    ui.popup(AlertRwdGetView, { params: [rewards], hideCloseImg: true, layoutOffset });
  }
}
