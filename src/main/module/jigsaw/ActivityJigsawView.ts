/*
 * Shows the jigsaw board with its chips, and the popups for the reward, the log and the ways to
 * get chips. Board and chip list are filled from the same nodes in the same order, so an index
 * means the same piece in both. Taps on a chip or on the item go through one method, which places
 * the bubble and notes where the board is. Events start the effects for a filled piece or a gained
 * chip, and a change of items refreshes the item's cell.
 */
import { type ComponentProps, type DisplayObject, Ev, type ItemTap, type KindOf, Tween } from '#engine';
import {
  app,
  ColorUtil,
  DateUtil,
  fill,
  lanTxt,
  type Markup,
  markup,
  MovieClip,
  observer,
  StringUtil,
} from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { showTimeLine } from '#activity/timeLabel';
import { jumpForItem } from '#common/tips/getWay/jumpForItem';
import { TimeTextRow } from '#common/controls/lists/TimeTextRow';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { ITEMS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { type ActivityJigsawItemView, pieceOf } from './ActivityJigsawItemView.ts';
import { ActivityJigsawUseView } from './ActivityJigsawUseView.ts';
import type { DataJigsaw, JigsawLog, JigsawNode } from './DataJigsaw.ts';
import { JIGSAW_FILLED, JIGSAW_ITEM_GAINED } from './events.ts';
import { JigsawDeed } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    ActivityJigsawRender: KindOf<ActivityJigsawRender, ComponentProps>;
  }
}

/** A chip with the player's number of it. A plain number as `data` is the id of the item that fills any piece. */
export class ActivityJigsawRender extends Row('ActivityJigsawRenderSkin')<JigsawNode | number> {
  protected override dataChanged(): void {
    const { data } = this;
    const isItem = typeof data === 'number';
    // 0 stands for no chip. The item and empty data have no jigsaw either, so a cell without data
    // falls back to a count of 0 and counts as not filled.
    const chip = isItem || !data ? 0 : Number(data.cfg.chipId);
    const jigsaw = isItem || !data ? undefined : data.parent;
    const count = isItem ? itemModel.getCountById(data) : (jigsaw?.getJigsawCountById(chip) ?? 0);
    const isFilled = !!jigsaw?.getJigsawChipActById(chip);
    this.imgIcon.source = isItem || !data ? 'pt_icn_5_png' : pieceOf(data);
    // Grey means that the player has none and the piece is still open. A filled piece keeps its
    // colour even at x0.
    this.imgIcon.filters = count || isFilled ? null : ColorUtil.FILTER_GRAY;
    this.imgWan.visible = isItem;
    this.lblName.text = isFilled ? lanTxt.k_17 : '';
    this.lblCount.text = `x${count}`;
    this.imgRed.visible = !!jigsaw?.checkRedByChipId(chip);
  }
}

/** A piece falls into its place and shines. */
export class ActivityJigsawTweenView extends View('ActivityJigsawTweenSkin') {
  override isSingle = false;

  play(node: JigsawNode | undefined): void {
    this.jigsaw.showWhole(node);
    // Starts enlarged and faint, then shrinks to its real size in 300 ms. The view is added to the
    // board by hand, so the last step of the tween has to remove it.
    this.scale = 1.5;
    this.alpha = 0.4;
    Tween.get<DisplayObject>(this)
      .to({ scale: 1, alpha: 1 }, 300, 'quadIn')
      .call(() => MovieClip.playViewMc({ contianer: this.boxMc, playTp: 'us_yanhua', pos: { x: 0, y: 0 } }))
      .wait(700)
      .call(() => this.removeSelf());
  }
}

/** The reward for the whole picture. */
export class ActivityJigsawRwdView extends View('ActivityJigsawRwdSkin') {
  override onOpen(activity?: DataJigsaw): void {
    this.lstRwd.setDataArr(costs(activity?.children[0]?.cfg.reward));
    // Read once on opening, so the label, the effect and the action of the button agree with each
    // other. When nothing can be claimed, the button just closes the popup.
    const canClaim = !!activity?.canClaim;
    const claimed = activity?.jigsawInfo?.got ? lanTxt.k_196 : lanTxt.jigsawSure;
    this.btnSure.label = canClaim ? lanTxt.k_197 : claimed;
    this.btnSure.showEffect = canClaim;
    this.btnSure.clk(() => {
      if (canClaim) activity.claim();
      this.close();
    }, this);
  }
}

export class ActivityJigsawLogRender extends TimeTextRow<JigsawLog> {
  constructor() {
    super();
    this.skinName = 'ActivityJigsawLogRenderSkin';
  }
  protected override timeOf({ time }: JigsawLog): string {
    return DateUtil.getTimeStrMDHM(time);
  }
  protected override textOf({ deed, chip, name = '' }: JigsawLog): Markup {
    if (deed === JigsawDeed.gave) return fill(lanTxt.jigsawGave, chip, name);
    return fill(deed === JigsawDeed.filled ? lanTxt.jigsawFilled : lanTxt.jigsawGot, chip);
  }
}
export class ActivityJigsawLogView extends View('ActivityJigsawLogSkin') {
  override onOpen(activity?: DataJigsaw): void {
    const logs = activity?.jigsawInfo?.logs ?? [];
    this.lstLog.setDataArr(logs);
    this.empty.visible = !logs.length;
  }
}

/** Links to ways of getting chips. */
type Ways = readonly number[];
const WAYS_PER_LINE = 3;
export class ActivityJigsawRoadRender extends Row('ActivityJigsawRoadRenderSkin')<Ways> {
  override onToStage(): void {
    // The outer list holds lines, so a tap on a single link has to be caught by the inner list of
    // that line.
    this.lstRoad.on(Ev.ITEM_TAP, ({ data }: { data: ItemTap<number> }) => jumpForItem(data.item, 0), this);
  }
  protected override dataChanged(): void {
    this.lstRoad.setDataArr(this.data);
  }
}
export class ActivityJigsawRoadView extends View('ActivityJigsawRoadSkin') {
  override onOpen(itemId = 0): void {
    const row = config.item.get(itemId);
    const ways = row ? itemModel.getItemAccessRoadsById(row).map(({ link }) => link) : [];
    const lines: Ways[] = [];
    // Seven ways become lines of 3, 3 and 1, and an item without ways gives an empty list.
    for (let i = 0; i < ways.length; i += WAYS_PER_LINE) lines.push(ways.slice(i, i + WAYS_PER_LINE));
    this.lblTips.text = lanTxt.jigsawWays;
    this.lstRoad.setDataArr(lines);
  }
}

const BUBBLE_SIZE = { w: 135, h: 130 };

/** The panel: the board with its pieces, and below it the chips. */
export class ActivityJigsawView extends View('ActivityJigsawSkin', ActivityBasePanel<DataJigsaw>) {
  override onOpen(): void {
    const use = (subject: JigsawNode | number, at: DisplayObject): void => this.openUse(subject, at);
    this.lstChip.on(
      Ev.ITEM_TAP,
      ({ data }: { data: ItemTap<JigsawNode> }) => use(data.item, data.itemRenderer!),
      this,
    );
    this.itemWild.clk(() => use(this.activity?.wildItem ?? 0, this.itemWild), this);
    this.btnRwd.clk(() => ui.popup(ActivityJigsawRwdView, { params: [this.activity!] }), this);
    this.btnLog.clk(() => ui.popup(ActivityJigsawLogView, { params: [this.activity!] }), this);
    this.btnWay.clk(() => ui.popup(ActivityJigsawRoadView, { params: [this.activity?.wildItem ?? 0] }), this);
    observer.on(JIGSAW_FILLED, this.showFilled, this);
    observer.on(JIGSAW_ITEM_GAINED, this.showGain, this);
    observer.on(ITEMS_CHANGED, this.showWild, this);
  }

  protected override draw(activity: DataJigsaw): void {
    const { activeNodeList: nodes, jigsawInfo } = activity;
    // Matches pieces and nodes by index. A piece beyond the end of the nodes gets undefined, which
    // clears its images.
    for (const [i, piece] of this.pieces.entries()) piece.setSelectJigsawInfo(nodes[i]);
    this.lstChip.setDataArr(nodes);
    showTimeLine(this.lblTime, activity);
    const progress = StringUtil.getLimitNumStr(jigsawInfo?.fill?.length ?? 0, nodes.length);
    this.lblCount.textFlow = fill(lanTxt.jigsawProgress, markup(progress));
    this.imgRed.visible = activity.canClaim;
    this.showWild();
  }
  private showWild(): void {
    this.itemWild.data = this.activity?.wildItem ?? 0;
  }
  private get pieces(): readonly ActivityJigsawItemView[] {
    // The cast holds only as long as the board contains nothing but pieces, in the order of the
    // nodes. Effects therefore go into a box of their own.
    return this.boxBoard.children as unknown as readonly ActivityJigsawItemView[];
  }

  /** Opens the bubble for a chip or item. Also stores the board's place on the stage, for the popup that covers it. */
  private openUse(subject: JigsawNode | number, at: DisplayObject): void {
    if (!this.activity) return;
    this.activity.jigswaPoint = this.boxBoard.localToGlobal(0, 0);
    // The top middle of the tapped cell. The bubble is centred above it: for a point at 300, 400
    // its corner lies at 300 - 67.5 = 232.5 and 400 - 130 = 270.
    const { x, y } = at.localToGlobal(at.width / 2, 0);
    // For cells in the right half of the stage the bubble's background is flipped.
    const isMirrored = x > app.stageWidth / 2;
    ui.popup(ActivityJigsawUseView, {
      params: [subject, isMirrored],
      layoutOffset: { x: x - BUBBLE_SIZE.w / 2, y: y - BUBBLE_SIZE.h },
      hideCloseImg: true,
      hideMask: true,
    });
  }

  private pieceOf(chip: number): ActivityJigsawItemView | undefined {
    const { activity } = this;
    // Without an activity or a match the index is -1, which no piece has, so the caller gets
    // undefined and skips its effect.
    return this.pieces[activity?.activeNodeList.findIndex(({ cfg }) => Number(cfg.chipId) === chip) ?? -1];
  }
  private showFilled(chip: number): void {
    const piece = this.pieceOf(chip);
    if (!piece) return;
    const effect = new ActivityJigsawTweenView();
    this.boxEff.addChild(effect);
    // Takes over the anchor as well as the position, so that the effect shrinks around the same
    // point as the piece and ends up exactly on it.
    effect.setAnchor(piece.anchorX, piece.anchorY);
    Object.assign(effect, { x: piece.x, y: piece.y });
    effect.play(this.activity?.nodeOf(chip));
  }
  private showGain(item: number, chip: number): void {
    const piece = this.pieceOf(chip);
    // The target is converted from the piece's own coordinates to those of the stage, since the
    // flight isn't bound to the board.
    if (piece) ItemFlyTo.play([item], null, piece.localToGlobal(piece.anchorX, piece.anchorY));
  }
}
ActivityChecker.addPanel('LimitJigsaw', ActivityJigsawView);
