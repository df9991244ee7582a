/*
 * Lets the player lay pieces of one quality on a board and fuse them, with what is particular to a
 * sort of piece taken from a FusionKind. A subclass calls begin first, because the other methods
 * read the kind it sets, and showResult once the answer is in. The bag's pieces become entries;
 * _selectItems holds the laid ones in slot order, and lay and takeOff keep it in step with the
 * select marks before they redraw. The button starts a flight of the pieces, and after a delay
 * handleStarCompose checks again and sends.
 */
import { Ev, type ItemTap, type PartsOf } from '#engine';
import { ColorUtil, fill, isWaiting, lanTxt, loopMgr, MovieClip, observer } from '#pub';
import type { Requests } from '#protocol/wire';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import type { CostSource } from '#core/items/costs';
import type { GridKey } from '#core/items/gridSource';
import { ComUtil } from '#core/util/ComUtil';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { FusionBoard } from './FusionBoard.ts';
import { FusionCell, type FusionEntry } from './fusionCells.ts';
import { showRewards } from './showRewards.ts';
import { OutcomeClip } from './tables.ts';

/** What fusing one quality takes, and its chance in percent. */
export interface FusionRule {
  readonly number: number;
  readonly rate: number;
  readonly cost: CostSource;
}

/** What differs between the fusions of tarot cards and inscriptions. */
export interface FusionKind<T extends GridKey> {
  readonly moduleId: number;
  /** The event after which the bag has other pieces. */
  readonly changed: number;
  /** The event that a tapped cell or slot posts. */
  readonly picked: number;
  /** Templates: `takes`, `full` and `tooFew` take the number of pieces, `otherQuality` a colour and its name. */
  texts(): Readonly<Record<'takes' | 'full' | 'tooFew' | 'otherQuality' | 'emptySlot', string>>;
  qualities(): number[];
  /**
   * Undefined where the quality can't be fused; the page then stays on the quality it shows.
   */
  ruleOf(quality: number): FusionRule | undefined;
  pieces(): Omit<FusionEntry<T>, 'select'>[];
  /** The name of the request that `send` makes. */
  readonly request: keyof Requests;
  send(pieces: readonly T[]): void;
}

interface Picked {
  readonly target: unknown;
  /**
   * From a list cell: above zero lays the piece, zero or less takes it off. For a slot the number
   * is not read.
   */
  readonly data: number;
}

const GATHERING = 300;

const colourOf = (quality: number) => [ColorUtil.COLOR_STR[quality], ColorUtil.COLOR_NAME[quality]];

/**
 * Types the skin's parts as members of the class below by declaration merging. Nothing is created
 * here; the skin of the subclass must supply them.
 */
export interface FusionPage extends PartsOf<'GodTarotComposeSkin'> {}
/** Lays pieces of one quality on a board, and fuses them into one. */
export class FusionPage extends Component {
  private kind!: FusionKind<GridKey>;
  private board!: FusionBoard;
  private entries: FusionEntry[] = [];
  /**
   * The first one fixes the quality that the others must have.
   */
  private _selectItems: FusionEntry[] = [];
  private _curQuality = 0;
  /** Whether the pieces are flying to the middle. */
  private isGathering = false;

  override onCreate(): void {
    this.board = new FusionBoard(this);
  }
  override destroy(): void {
    this.board.stop();
  }

  protected begin<T extends GridKey>(kind: FusionKind<T>): void {
    this.kind = kind;
    this.isGathering = false;
    this.gridItem.setData(null);
    this.list_quality.setDataArr(kind.qualities());
    this.list_quality.on(Ev.ITEM_TAP, this.handleChangeQuality, this);
    this.list_tarots.on(kind.picked, this.cellPicked, this);
    // One listener on the group serves the slots; the event's target tells which was tapped.
    this.group_matrials.on(kind.picked, this.slotPicked, this);
    this.btn_compose.clk(() => void this.handleClickComponseBtn(), this);
    this.btn_oneKeyFull.clk(this.handleClickOneKeyFullBtn, this);
    this.img_showDes.clk(() => ui.popup(ExplainPlayView, { params: [kind.moduleId] }), this);
    observer.on(kind.changed, () => this.handleRefushuList(false), this);
    // Stock and currency bear on the cost alone, so the laid pieces stay where they are.
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showGlow, this);
    this.handleRefushuList(true);
    this.board.enter();
  }

  private get rule(): FusionRule | undefined {
    return this.kind.ruleOf(this._curQuality);
  }
  /** The rule of the shown quality. While none is shown, a toast tells the player why nothing happens. */
  private askRule(): FusionRule | undefined {
    const { rule } = this;
    if (!rule) ui.showMsg(lanTxt.k_1283);
    return rule;
  }
  private get listed(): FusionEntry[] {
    return this.entries.filter(({ quality }) => quality === this._curQuality);
  }

  // ---- qualities ----

  private handleRefushuList(isFirst: boolean): void {
    const qualities = this.kind.qualities();
    this.entries = this.kind
      .pieces()
      .filter(({ quality }) => qualities.includes(quality))
      .map((piece) => ({ ...piece, select: false }))
      .sort((a, b) => a.order - b.order);
    // The rebuild makes new entry objects, and takeOff compares by identity, so the old laid ones
    // can't be kept.
    this._selectItems = [];
    const present = qualities.filter((own) => this.entries.some(({ quality }) => quality === own));
    // With qualities 3, 4, 5 and pieces of 4 and 5 this is 4. An empty bag gives the first in the
    // list, 3.
    const lowest = present.length ? Math.min(...present) : (qualities[0] ?? 0);
    this.board.hideTweenItem();
    // After the first time the player stays on the shown quality, even if its last piece is gone.
    this.changeQuality(isFirst || !this._curQuality ? lowest : this._curQuality);
  }

  private handleChangeQuality({ data: { item: quality } }: { data: ItemTap<number> }): void {
    if (quality === this._curQuality) return;
    for (const entry of this._selectItems.splice(0)) entry.select = false;
    this.gridItem.setData(null);
    this.list_tarots.scrollV = 0;
    this.changeQuality(quality);
  }

  private changeQuality(quality: number): void {
    const rule = this.kind.ruleOf(quality);
    // Leaves _curQuality and the labels as they were, since the lines below run only with a rule.
    if (!rule) return ui.showMsg(lanTxt.k_1290, colourOf(quality));
    // Set before `listed` is read, which filters by it.
    this._curQuality = quality;
    const { listed } = this;
    this.lbl_successRate.textFlow = fill(lanTxt.k_1285, rule.rate);
    this.lbl_des.textFlow = fill(this.kind.texts().takes, rule.number);
    this.list_quality.selectedItem = quality;
    this.list_tarots.setDataArr(listed);
    this.group_noneTarots.visible = !listed.length;
    this.costItem.setData(rule.cost, '{1}/{2}');
    this.showBoard();
  }

  // ---- the board ----

  private showBoard(): void {
    this.board.show(this.rule?.number ?? 0, this._selectItems);
    for (const cell of this.list_tarots.children) if (cell instanceof FusionCell && cell.data) cell.refush();
    this.showGlow();
  }
  private showGlow(): void {
    const { rule } = this;
    // Without a rule the length is compared with undefined, so the result is false and rule.cost
    // is not reached.
    this.btn_compose.showEffect =
      this._selectItems.length === rule?.number && ComUtil.checkItemIsEnough(rule.cost, false);
  }

  /** Whether the board takes one more of this quality; tells the player where it doesn't. */
  private takes(quality: number, { number }: FusionRule): boolean {
    // The first laid piece sets the quality; an empty board takes any. Fullness is tested first,
    // so on a full board the player hears of that and not of the quality.
    const { _selectItems: laid } = this;
    const { full, otherQuality } = this.kind.texts();
    if (laid.length >= number) ui.showMsg(full, [number]);
    else if (laid[0] && laid[0].quality !== quality) ui.showMsg(otherQuality, colourOf(laid[0].quality));
    else return true;
    return false;
  }
  /**
   * Checks nothing itself: callers ask `takes` first and pass no more entries than there are free
   * slots.
   */
  private lay(entries: readonly FusionEntry[]): void {
    for (const entry of entries) entry.select = true;
    this._selectItems.push(...entries);
    this.showBoard();
  }
  private takeOff(entry: FusionEntry): void {
    entry.select = false;
    this._selectItems = this._selectItems.filter((other) => other !== entry);
    this.showBoard();
  }

  private cellPicked({ target, data: step }: Picked): void {
    const rule = this.askRule();
    const entry = (target as FusionCell).data;
    if (!rule) return;
    if (step <= 0) this.takeOff(entry);
    else if (!entry.select && this.takes(entry.quality, rule)) this.lay([entry]);
  }
  private slotPicked({ target }: Picked): void {
    const entry = (target as { data?: FusionEntry }).data;
    if (!this.askRule()) return;
    if (entry) this.takeOff(entry);
    else ui.showMsg(this.kind.texts().emptySlot);
  }

  private handleClickOneKeyFullBtn(): void {
    const rule = this.askRule();
    const { listed } = this;
    // Pieces already laid count towards the number. Too few in the bag ends the call without a
    // message.
    if (!rule || listed.length < rule.number || !this.takes(this._curQuality, rule)) return;
    // Fills the gaps in list order: with a number of 5 and two laid, the first three that are not
    // laid go on.
    this.lay(listed.filter(({ select }) => !select).slice(0, rule.number - this._selectItems.length));
  }

  // ---- fusing ----

  /** The rule, if the board is full; else the player is told. */
  private ruleOfFullBoard(): FusionRule | undefined {
    const rule = this.askRule();
    if (!rule || this._selectItems.length >= rule.number) return rule;
    ui.showMsg(this.kind.texts().tooFew, [rule.number]);
    return undefined;
  }

  /** Until the answer the board keeps its pieces, and they must not be sent twice. */
  private get isFusing(): boolean {
    // The flag covers the flight, before anything is sent; isWaiting covers the request after
    // that.
    return this.isGathering || isWaiting(this.kind.request);
  }

  private async handleClickComponseBtn(): Promise<void> {
    if (this.isFusing || !this.ruleOfFullBoard()) return;
    const isGrown = this._selectItems.some((entry) => entry.isGrown);
    // Asks before a grown piece is used up; a refusal leaves the board as it is.
    if (isGrown && !(await ui.ask(lanTxt.usesUpPrecious))) return;
    this.isGathering = true;
    this.board.gather();
    loopMgr.once(this.handleStarCompose, this, GATHERING);
  }
  private handleStarCompose(): void {
    // Cleared first, so that the early return below can't leave the button blocked.
    this.isGathering = false;
    this.board.burst();
    // Checked again because a piece may have been taken off during the delay.
    if (!this.ruleOfFullBoard()) return;
    const rule = this.kind.ruleOf(this._selectItems[0]!.quality);
    if (!rule) ui.showMsg(lanTxt.k_1289);
    else if (ComUtil.checkItemIsEnough(rule.cost)) this.kind.send(this._selectItems.map(({ data }) => data));
  }

  protected showResult(success: boolean, rewards: readonly GridKey[]): void {
    if (rewards.length) this.gridItem.setData(rewards[0]);
    MovieClip.playViewMc({
      contianer: this.group_result,
      playTp: success ? OutcomeClip.success : OutcomeClip.failure,
      mcCount: 2,
      // The rewards wait for the end of the clip.
      endFun: () => showRewards(rewards),
    });
    // A failure may have raised the chance.
    this.changeQuality(this._curQuality);
  }
}
