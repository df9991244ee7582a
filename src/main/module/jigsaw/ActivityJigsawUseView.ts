/*
 * Lets the player spend what he has collected: fill a piece with a chip, give the chip to a
 * friend, or use an item on a piece of his choice. The bubble opens with a node for a chip or a
 * number for an item id, and this type decides which buttons it shows. Giving leads to the friend
 * list, whose rows send the gift. The item leads to a copy of the board, where a piece is first
 * selected and then confirmed.
 */
import { lanTxt, observer, purchase } from '#pub';
import type { FriendInfo } from '#protocol/friend';
import { activityModel } from '#activity/ActivityModel';
import { showFriend } from '#common/players/friendRow';
import { showCard } from '#common/players/playerMarks';
import { FRIENDS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfModel } from '#module/friend/GoodFriendModel';
import type { ActivityJigsawItemView } from './ActivityJigsawItemView.ts';
import type { DataJigsaw, JigsawNode } from './DataJigsaw.ts';
import { JigsawOp } from './tables.ts';

const jigsaw = (): DataJigsaw | undefined => activityModel.getDataByType<DataJigsaw>('LimitJigsaw');

/** A bubble with the buttons to use or give away a chip, or to use the item that fills any piece. */
export class ActivityJigsawUseView extends View('ActivityJigsawUseSkin') {
  private subject: JigsawNode | number = 0;

  override onOpen(subject: JigsawNode | number = 0, isMirrored = false): void {
    this.subject = subject;
    const isItem = typeof subject === 'number';
    this.boxItem.visible = isItem;
    this.boxChip.visible = !isItem;
    this.imgBg.scaleX = isMirrored ? -1 : 1;
    if (!isItem) {
      const isFilled = subject.parent.getJigsawChipActById(Number(subject.cfg.chipId));
      this.btnUseChip.label = isFilled ? lanTxt.k_17 : lanTxt.k_874;
      // A filled piece takes no second chip, but the button for giving stays usable, so spare
      // chips can still go to friends.
      this.btnUseChip.enabled = !isFilled;
    }
    this.btnUseChip.clk(this.useChip, this);
    this.btnGive.clk(this.give, this);
    this.btnUseItem.clk(this.useItem, this);
  }

  /** The chip, if the player has one; otherwise a toast says that he hasn't. */
  private get chip(): JigsawNode | undefined {
    const { subject } = this;
    if (typeof subject !== 'number' && subject.parent.getJigsawCountById(Number(subject.cfg.chipId)) > 0)
      return subject;
    ui.showMsg(lanTxt.k_1212);
    return undefined;
  }
  private useChip(): void {
    const { chip } = this;
    if (!chip) return;
    if (chip.parent.isFull) return ui.showMsg(lanTxt.k_2348);
    // Closes only if operate reports success; otherwise the bubble stays open for another try.
    if (chip.parent.operate(JigsawOp.chip, Number(chip.cfg.chipId))) this.close();
  }
  private give(): void {
    const { chip } = this;
    if (!chip) return;
    ui.popup(ActivityJigsawFriendView, { params: [chip] });
    this.close();
  }
  private useItem(): void {
    const activity = jigsaw();
    if (!activity || itemModel.getCountById(Number(this.subject)) <= 0) return ui.showMsg(lanTxt.k_1212);
    if (activity.isFull) return ui.showMsg(lanTxt.k_2348);
    // The stored point is where the board was on the stage when the bubble opened, so the copy
    // lands on top of it.
    ui.popup(ActivityJigsawSelectView, { hideCloseImg: true, layoutOffset: activity.jigswaPoint });
    this.close();
  }
}

/** Covers the board with a copy, on which the player chooses the piece that the item fills. */
export class ActivityJigsawSelectView extends View('ActivityJigsawSelectSkin') {
  override anima = 0;
  private chosen = 0;

  override onOpen(): void {
    // Clears a choice left from an earlier opening, and the button stays hidden until a piece has
    // been selected.
    this.chosen = 0;
    this.btnSure.visible = false;
    const nodes = jigsaw()?.activeNodeList ?? [];
    for (const [i, piece] of this.pieces.entries()) {
      piece.setSelectJigsawInfo(nodes[i]);
      this.raise(piece);
      piece.clk(() => this.choose(piece), this);
    }
    this.btnSure.clk(this.fill, this);
  }
  private get pieces(): readonly ActivityJigsawItemView[] {
    // The order matters: the piece at index i gets the node at index i, so a swap here would show
    // pieces in the wrong places.
    const { jigsaw0, jigsaw1, jigsaw2, jigsaw3, jigsaw4, jigsaw5, jigsaw6, jigsaw7, jigsaw8 } = this;
    return [jigsaw0, jigsaw1, jigsaw2, jigsaw3, jigsaw4, jigsaw5, jigsaw6, jigsaw7, jigsaw8];
  }
  private raise(piece: ActivityJigsawItemView): void {
    this.setChildIndex(piece, this.numChildren - 1);
  }

  /** Selects a piece. Filled ones are refused: they would waste the item. */
  private choose(piece: ActivityJigsawItemView): void {
    // An id of 0 means that the piece has no node, so there is nothing to fill.
    if (!piece.cfgId) return;
    if (piece.isFilled) return ui.showMsg(lanTxt.k_17);
    // Resets the whole board first, which leaves one selected piece at most. The enlarged piece is
    // then raised, so that its neighbours don't cover its edges.
    for (const one of this.pieces) one.initSelectState();
    this.btnSure.visible = true;
    piece.setSelectState();
    this.raise(piece);
    this.chosen = piece.cfgId;
  }
  private fill(): void {
    if (this.chosen && jigsaw()?.operate(JigsawOp.item, this.chosen)) this.close();
  }
}

interface Gift {
  readonly info: JigsawNode;
  readonly friend: FriendInfo;
}

/** The friends, to one of whom the player gives the chip. */
export class ActivityJigsawFriendView extends View('ActivityJigsawFriendSkin') {
  override onOpen(info?: JigsawNode): void {
    this.itemView.data = info ?? 0;
    const show = (): void => {
      const gifts = info ? gfModel.friendList.map((friend): Gift => ({ info, friend })) : [];
      this.lstFriend.setDataArr(gifts);
      this.empty.visible = !gifts.length;
    };
    // Fills the list again when the friends change while the popup is open; the call below does it
    // for the first time.
    observer.on(FRIENDS_CHANGED, show, this);
    show();
  }
}

export class ActivityJigsawFRender extends Row('ActivityJigsawFRenderSkin')<Gift> {
  override onToStage(): void {
    this.btnSearch.clk(this.give, this);
  }
  protected override dataChanged(): void {
    const { friend } = this.data;
    showFriend(this, friend);
    showCard(this.imgCard, friend.vipCard);
    this.imgyue.source = null;
  }
  private give(): void {
    const { info, friend } = this.data;
    const activity = jigsaw();
    // If the activity is gone, the player is told so and the popup closes. If the request isn't
    // made, the return keeps the popup open, so that he can choose again.
    if (!activity?.visible) ui.showMsg(lanTxt.k_1393);
    else if (!purchase(...activity.answers).c_5895(activity.id, Number(info.cfg.chipId), friend.id)) return;
    ui.getViewByName(ActivityJigsawFriendView)?.close();
  }
}
