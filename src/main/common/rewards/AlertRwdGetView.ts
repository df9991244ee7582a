import { type DisplayObject, type TouchEvent, Tween } from '#engine';
import { Row } from '#core/views/Row';
import type { GridKey } from '#core/items/gridSource';
import { View } from '#core/views/View';
import { type PowerItem, powerOf } from '../tips/skill/powers.ts';

const COLUMNS = 4;
const MAX_LINES = 3;
const CELL = { width: 88, height: 108, gap: 15 };
/** Space around the cells for effects that are larger than a cell. */
const MARGIN = 50;
const NAME_GAP = 4;
/** If there are more lines, this much of the next one is visible, to show that the list scrolls. */
const NEXT_LINE_HEIGHT = 46;

const isPower = (data: unknown): data is PowerItem => typeof data === 'object' && !!data && 'buffId' in data;

/** One of the rewards. A tap on it shows its tip, and doesn't close the popup as any other tap does. */
export class AlertRwdRender extends Row('AlertRwdRenderSkin')<GridKey | PowerItem> {
  override onToStage(): void {
    this.clk((tap: TouchEvent) => this.item.info && tap.stop(), this);
  }
  protected override dataChanged(): void {
    const { item, data } = this;
    if (!isPower(data)) {
      item.setData(data);
      return;
    }
    const { name, icon } = powerOf(data);
    item.setData(null);
    item.imgIcon.source = icon;
    item.lblName.visible = true;
    item.lblName.text = name;
  }
}

/**
 * Shows what the player has just received: `openNamed('AlertRwdGetView', { params: [rewards], hideCloseImg: true,
 * layoutOffset: { horizontalCenter: 0, top: 180 } })`.
 */
export class AlertRwdGetView extends View('AlertRwdGetSkin') {
  /** `lightUp` animates the parts instead. */
  override anima = 0;

  override onCreate(): void {
    this.rewardList.itemRenderer = AlertRwdRender;
    this.rewardList.itemRendererSkinName = 'AlertRwdRenderSkin';
    this.scroller.horizontal = 'off';
  }

  /** `_kind` has no effect: the records of buffs and skills already say what they are. */
  override onOpen(
    rewards: readonly (GridKey | PowerItem)[] = [],
    _kind?: number | null,
    _flag?: boolean,
  ): void {
    this.clk(() => this.close(), this);
    this.rewardList.setDataArr(rewards);
    // Where the popup has no hint about closing, the layout's own one shows.
    this.imgClose.visible = !!this.showOpt.hideCloseImg;
    this.fit(rewards.length);
    this.lightUp();
  }

  /** The band of light is drawn for one line of rewards. For more lines it grows downwards. */
  private fit(count: number): void {
    const columns = Math.max(1, Math.min(count, COLUMNS));
    const lines = Math.max(1, Math.min(Math.ceil(count / COLUMNS), MAX_LINES));
    const { scroller, imgBg, imgBg2, imgClose } = this;
    const width = columns * (CELL.width + CELL.gap) - CELL.gap + 2 * MARGIN;
    const peep = count > COLUMNS * MAX_LINES ? NEXT_LINE_HEIGHT : 0;
    const more = (lines - 1) * (CELL.height + CELL.gap) + peep;
    scroller.width = width;
    scroller.height = MARGIN + CELL.height + more + NAME_GAP;
    scroller.x = Math.round((640 - width) / 2);
    imgBg.height = 466 + more;
    imgBg2.height = 146 + more;
    imgClose.y = 368 + more;
  }

  private lightUp(): void {
    const { imgBg, imgBg1, imgBg2, imgtitle } = this;
    grow(imgBg, 0);
    grow(imgBg1, 60);
    grow(imgBg2, 60);
    grow(imgtitle, 120);
    for (const [i, row] of this.rewardList.children.entries()) grow(row, 120 + i * 50);
  }

  override destroy(): void {
    const { imgBg, imgBg1, imgBg2, imgtitle, rewardList } = this;
    for (const part of [imgBg, imgBg1, imgBg2, imgtitle, ...rewardList.children]) {
      Tween.removeTweens(part);
      part.alpha = 1;
    }
  }
}

function grow(part: DisplayObject, delay: number): void {
  Tween.removeTweens(part);
  part.alpha = 0;
  Tween.get(part).wait(delay).to({ alpha: 1 }, 180, 'quadOut');
}
