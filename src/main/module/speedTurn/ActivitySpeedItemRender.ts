import { Tween } from '#engine';
import { loopMgr, objPool } from '#pub';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { type BoardCell, SpeedTurnCtrl } from './SpeedTurnCtrl.ts';

const GROWING_MS = 200;
const SHRINKING_MS = 150;
const UNCOVERING_MS = 200;
const WON_FRAME = 'icn_djk_ns_xz_png';
const PASSING_FRAME = 'frame1_png';

/** The goods of a cell with the quality and name that they have on the board. */
function goodsCell({ rwd, itemName }: BoardCell): GridVo | undefined {
  const vo = gridModel.getGridVo({ key: rwd.key, value: rwd.value });
  if (!vo) return undefined;
  const quality = rwd.value1 ?? vo.cfg.quality;
  const com = { itemSpeedName: itemName, itemSpeedQuality: rwd.value1, origin: true };
  return { ...vo, cfg: { ...vo.cfg, ...(quality !== undefined && { quality }) }, com };
}

/** A cell of the board, from `objPool`. It is covered until the board uncovers it. */
export class ActivitySpeedItemRender extends View('ActivitySpeedItemRenderSkin') {
  pos = 0;
  itemIndex = 0;
  itemName = '';
  private cell: BoardCell | undefined;

  get data(): BoardCell | undefined {
    return this.cell;
  }
  set data(cell: BoardCell | undefined) {
    this.cell = cell;
    this.dataChanged();
  }

  override onCreate(): void {
    // The empty line for the item's name lies on the cell below.
    this.item.touchThrough = true;
  }
  override onOpen(): void {
    this.clk(this.showTips, this);
  }
  protected dataChanged(): void {
    const { cell, item } = this;
    item.setData(cell ? (goodsCell(cell) ?? null) : null);
    item.lblName.visible = false;
    this.img_new.visible = item.visible && SpeedTurnCtrl.ins.hasNewCard(this.pos);
  }

  /** Removes the mark "new". The tip itself is opened by the item, with the same tap. */
  showTips(): void {
    this.img_new.visible = false;
    SpeedTurnCtrl.ins.resetPosNewCard(this.pos);
  }

  /** Frames the cell: it is won, or the light of a roll passes over it. */
  playIn(isWon = false): void {
    const { imgFocus } = this;
    Tween.removeTweens(imgFocus);
    imgFocus.source = isWon ? WON_FRAME : PASSING_FRAME;
    imgFocus.visible = true;
    Tween.get(imgFocus).to({ scaleX: 1.2, scaleY: 1.2 }, GROWING_MS);
  }
  playOut(): void {
    const { imgFocus } = this;
    Tween.removeTweens(imgFocus);
    Tween.get(imgFocus).to({ scaleX: 1, scaleY: 1 }, SHRINKING_MS).set({ visible: false });
  }
  /** Frames the cell after `wait` milliseconds, for `time` milliseconds. */
  flash(wait: number, time: number, isWon = false): void {
    loopMgr.once(this.playIn, this, wait, false, isWon);
    loopMgr.once(this.playOut, this, wait + time, false);
  }

  /** Uncovers the cell. */
  playGridOut(wait = 0): void {
    loopMgr.once(this.uncover, this, wait + UNCOVERING_MS);
  }
  private uncover(): void {
    this.imgBg.visible = false;
    this.item.visible = true;
    this.dataChanged();
  }

  dispose(): void {
    this.removeSelf();
    objPool.push(this);
  }
  override destroy(): void {
    Tween.removeTweens(this.imgFocus);
    this.imgFocus.visible = false;
    this.imgFocus.scale = 1;
    this.imgBg.visible = true;
    this.item.visible = false;
  }
}
