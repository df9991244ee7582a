import { Tween } from '#engine';
import { loopMgr } from '#pub';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { type BoardCell, SpeedTurnCtrl } from './SpeedTurnCtrl.ts';

const [GROWING, SHRINKING, UNCOVERING] = [200, 150, 200];
const LIT = 'icn_djk_ns_xz_png';
const PASSED = 'frame1_png';

/** The goods of a cell as the board shows them: in the quality that they have there, with the cell's name. */
function goodsCell({ rwd, itemName }: BoardCell): GridVo | undefined {
  const vo = gridModel.getGridVo({ key: rwd.key, value: rwd.value });
  if (!vo) return undefined;
  const quality = rwd.value1 ?? vo.cfg.quality;
  const com = { itemSpeedName: itemName, itemSpeedQuality: rwd.value1, origin: true };
  return { ...vo, cfg: { ...vo.cfg, ...(quality !== undefined && { quality }) }, com };
}

/** A cell of the board. It is covered until the board uncovers it. */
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

  override onOpen(): void {
    this.clk(this.showTips, this);
  }
  protected dataChanged(): void {
    const { cell, item } = this;
    item.setData(cell ? (goodsCell(cell) ?? null) : null);
    item.lblName.visible = false;
    this.img_new.visible = item.visible && SpeedTurnCtrl.ins.hasNewCard(this.pos);
  }

  /** The item's own tip opens with the same tap. */
  showTips(): void {
    this.img_new.visible = false;
    SpeedTurnCtrl.ins.resetPosNewCard(this.pos);
  }

  /** Frames it: brightly when it is won, else as a roll that passes. */
  playIn(lit = false): void {
    const { imgFocus } = this;
    Tween.removeTweens(imgFocus);
    imgFocus.source = lit ? LIT : PASSED;
    imgFocus.visible = true;
    Tween.get(imgFocus).to({ scaleX: 1.2, scaleY: 1.2 }, GROWING);
  }
  playOut(): void {
    const { imgFocus } = this;
    Tween.removeTweens(imgFocus);
    Tween.get(imgFocus).to({ scaleX: 1, scaleY: 1 }, SHRINKING).set({ visible: false });
  }
  /** Frames it after a wait, for so long. */
  flash(wait: number, time: number, lit = false): void {
    loopMgr.once(this.playIn, this, wait, false, lit);
    loopMgr.once(this.playOut, this, wait + time, false);
  }

  /** Takes the cover off. */
  playGridOut(wait = 0): void {
    loopMgr.once(this.uncover, this, wait + UNCOVERING);
  }
  private uncover(): void {
    this.imgBg.visible = false;
    this.item.visible = true;
    this.dataChanged();
  }

  dispose(): void {
    this.removeSelf();
  }
  override destroy(): void {
    Tween.removeTweens(this.imgFocus);
    this.imgFocus.visible = false;
    this.imgFocus.scale = 1;
  }
}
