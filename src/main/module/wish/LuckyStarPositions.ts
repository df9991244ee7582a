/*
 * Draws the positions of the lucky star activity and handles the list step and the choice step of
 * its panel. A tap either opens the popup that fills a position, requests the item, or posts
 * CHANGE_OPERATE to move the panel on. The same LuckyStarPos objects are shared by all steps, and
 * each step writes its own operateType into them before drawing, since the renderer shows a filled
 * position differently in the upgrade step. After a fill request, the choice step waits for the
 * position's change event.
 */
import { type ComponentProps, Ev, type ItemTap, type KindOf } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, MovieClip } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityLuckyStarSelectView } from './ActivityLuckyStarSelectView.ts';
import {
  CHANGE_OPERATE,
  type DataLuckyStar,
  LuckyStarCtrl,
  type LuckyStarPos,
  PropertyChangeEvt,
} from './LuckyStarCtrl.ts';
import { LuckyStarOperate } from './tables.ts';

/**
 * Adds the renderer to the engine's table of component kinds, for type checking only; nothing of
 * it runs.
 */
declare module '#engine' {
  interface Kinds {
    ActivityLuckyStarItemRender: KindOf<ActivityLuckyStarItemRender, ComponentProps>;
  }
}

const CENTRE = { x: 0, y: 0 };
const Caption = { empty: 'zbxyx_txt_kfh_png', now: 'zbxyx_txt_dqzb_png', next: 'zbxyx_txt_sjh_png' };

/** A position with its item, or with the item that this becomes next. */
export class ActivityLuckyStarItemRender extends Row('ActivityLuckyStarItemRenderSkin')<LuckyStarPos> {
  protected override dataChanged(): void {
    const pos = this.data;
    if (!pos) return;
    const isFull = pos.status === 1;
    this.imgMax.visible = this.imgRed.visible = pos.isMax;
    // Must come before the effect is added below, because showItem resets the effect group.
    this.showItem(isFull ? pos.item : undefined);
    if (!isFull) this.imgName.source = Caption.empty;
    else if (pos.operateType === LuckyStarOperate.upgrade) this.imgName.source = Caption.now;
    else {
      this.imgName.source = null;
      // Outside the upgrade step, a filled position has an effect in place of a caption: one for
      // an item that can be taken, another for one that can be upgraded.
      const url = pos.isMax ? 'activity_klq' : 'activity_ksj';
      MovieClip.addDisplayMc(this.grpEff, { url, loopCnt: 0, pos: CENTRE, scale: 0.7 }, true);
    }
  }
  /**
   * Used instead of the data setter to show the successor. The marks for a finished item stay
   * hidden, even if the successor is the last in its row. Without a successor, neither item nor
   * caption is shown.
   */
  setNextData(pos: LuckyStarPos): void {
    const next = pos.status === 1 ? pos.nextItem : undefined;
    this.imgMax.visible = this.imgRed.visible = false;
    this.showItem(next);
    this.imgName.source = next ? Caption.next : null;
  }

  private showItem(id: number | undefined): void {
    // Renderers are filled again with other positions, so an effect from the previous one must not
    // stay.
    MovieClip.addDisplayMc(this.grpEff, null, false);
    this.item.visible = !!id;
    this.item.setData(id ?? null);
  }
}

/** All positions side by side. */
export class ActivityLuckyStarListView extends View('ActivityLuckyStarListSkin') {
  override onOpen(): void {
    this.list.on(Ev.ITEM_TAP, ({ data }: { data: ItemTap<LuckyStarPos> }) => this.tapped(data.item), this);
  }
  setData(activity: DataLuckyStar): void {
    // The other steps leave their own value in the positions. Without this reset, an item seen in
    // the upgrade step would keep its caption here.
    for (const pos of activity.posList) pos.operateType = LuckyStarOperate.init;
    this.list.setDataArr(activity.posList);
  }

  private tapped(pos: LuckyStarPos): void {
    // The cases exclude each other. With items 11, 12, 13, a position with 12 goes to the upgrade,
    // one with 13 requests its item, and an empty one opens the selection. An empty position
    // outside the active time does nothing.
    if (pos.canUpgrade) LuckyStarCtrl.ins.post(CHANGE_OPERATE, LuckyStarOperate.upgrade, pos);
    else if (pos.canFill) ui.popup(ActivityLuckyStarSelectView, { params: [pos] });
    else if (pos.isMax) pos.parent.reqOperate(LuckyStarOperate.getReward, pos.posIndex);
  }
}

/** The step in which the player puts an item into a position. */
export class ActivityLuckyStarChooseView extends View('ActivityLuckyStarChooseSkin') {
  private pos: LuckyStarPos | undefined;

  override onOpen(): void {
    this.btnBack.clk(this.back, this);
    this.item.clk(this.tapped, this);
  }
  override destroy(): void {
    // The activity keeps the position after this view is gone, so the listener has to be removed
    // from it.
    this.pos?.rmvByTar(this);
    this.pos = undefined;
  }

  setData(pos?: LuckyStarPos): void {
    // Listens to one position at a time and only once, even if the same one is set again. Without
    // an argument, the current position is just redrawn.
    if (pos && pos !== this.pos) {
      this.pos?.rmvByTar(this);
      this.pos = pos;
      pos.on(PropertyChangeEvt, this.changed, this);
    }
    this.draw();
  }
  private draw(): void {
    const { pos } = this;
    if (!pos) return;
    pos.operateType = LuckyStarOperate.fill;
    this.item.data = pos;
    // For an empty position this is the first item that it takes, so the text names an example of
    // what fits.
    const { name = '', quality = 1 } = gridModel.getIdCfg(pos.itemId) ?? {};
    this.lblInfo.textFlow = fill(lanTxt.k_1029, coloured(name, ColorUtil.COLOR_STR[quality]!));
  }

  private changed(name: string, old: unknown, now: unknown, pos: LuckyStarPos): void {
    // Only the change from empty to filled moves the panel on. setItem may post an itemId event
    // before it, which is ignored here; both values are already new by then, so isMax can be
    // relied on.
    if (name !== 'status' || old !== 0 || now !== 1) return;
    if (pos.isMax) LuckyStarCtrl.ins.post(CHANGE_OPERATE, LuckyStarOperate.init);
    else LuckyStarCtrl.ins.post(CHANGE_OPERATE, LuckyStarOperate.upgrade, pos);
  }
  private back(): void {
    // A position that was filled in the meantime leads to its upgrade, an empty one to the list.
    if (this.pos?.status) LuckyStarCtrl.ins.post(CHANGE_OPERATE, LuckyStarOperate.upgrade, this.pos);
    else LuckyStarCtrl.ins.post(CHANGE_OPERATE, LuckyStarOperate.init);
  }
  private tapped(): void {
    const { pos } = this;
    if (!pos) return;
    // A filled position shows the tips of its item. An empty one can be filled only in the active
    // time, otherwise the player gets a message.
    if (pos.status) linkModel.linkItemTips(gridModel.getGridVo(pos.item));
    else if (pos.canFill) ui.popup(ActivityLuckyStarSelectView, { params: [pos] });
    else ui.showMsg(lanTxt.k_1393);
  }
}
