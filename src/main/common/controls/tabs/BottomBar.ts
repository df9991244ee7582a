import { type GroupProps, Img, type KindOf, Scroller } from '#engine';
import { loopMgr } from '#pub';
import { ScaleButton } from '../ScaleButton.ts';
import { ScrollerTabArrow } from './ScrollerTabArrow.ts';
import { TabBar } from './TabBar.ts';

declare module '#engine' {
  interface Kinds {
    BottomBar: KindOf<BottomBar, GroupProps>;
  }
}

const GRADIENTS = '0,#ffffff;0.5,#fff9e3;1,#c0a175';
const OUTLINE = '3,0,0.1';
/** Space above the tabs for parts that are higher: the frame of the selected tab, and red dots. */
const ROOM = 16;
/** Small arrows, with room for a finger around them. */
const ARROW = { width: 60, height: 54, scale: 0.6, reach: 10 };

/** The tabs at the bottom right of a module. With too many of them they scroll, between two arrows. */
export class BottomBar extends TabBar {
  /** The widest that the tabs may be together. */
  static readonly MAXWIDTH = 510;
  private readonly scroller = new Scroller();
  private readonly btnLeft = arrow('ButtonLeft9Skin');
  private readonly btnRight = arrow('ButtonRight9Skin');
  private readonly redLeft = dot(this.btnLeft, 42);
  private readonly redRight = dot(this.btnRight, -2);
  private readonly arrows = new ScrollerTabArrow(this.scroller);

  constructor() {
    super();
    this.scroller.vertical = 'off';
    // The bar's empty upper edge lets touches through, because another row of tabs can stand behind it.
    this.touchThrough = this.scroller.touchThrough = true;
  }

  override init(...args: Parameters<TabBar['init']>): void {
    // First, because moving into the scroller takes the bar off the stage for a moment.
    this.updateScroller();
    super.init(...args);
    for (const item of this.items) {
      item.gradients = GRADIENTS;
      item.storkeInfo = OUTLINE;
      // The label's box is wider than its tab, and would take taps on the next tab's words.
      item.hitArea = { x: 0, y: 0, width: item.width, height: item.height };
    }
    this.arrows.bind(this.btnLeft, this.btnRight, this.redLeft, this.redRight);
    this.refushScrollSize();
    this.showSelected();
    // Measures again in the next frame, because the screen may hide tabs after this call.
    loopMgr.doNextFrame(this.refushScrollSize, this);
  }

  /** Scrolls to the selected tab, which may be out of sight after a jump. */
  private showSelected(): void {
    const tab = this.getTabBtn(this.selectIndex);
    this.scrollH = tab ? Math.max(0, tab.x + tab.width - this.scroller.width) : 0;
    this.arrows.refresh();
  }

  /** Puts the scroller where the bar was, and the bar into the scroller. Does nothing while the bar has no parent. */
  private updateScroller(): void {
    const { parent, scroller, btnLeft, btnRight } = this;
    if (!parent || parent === scroller) return;
    Object.assign(scroller, this.place);
    scroller.x = this.x;
    scroller.y = this.y - ROOM;
    scroller.top -= ROOM;
    scroller.height = this.height + ROOM;
    parent.addChildAt(scroller, parent.getChildIndex(this));
    parent.addChild(btnLeft);
    parent.addChild(btnRight);
    this.left = this.right = this.top = this.bottom = this.horizontalCenter = this.verticalCenter = NaN;
    this.x = this.y = 0;
    scroller.viewport = this;
  }

  /** Extends the visible part upwards, to show what stands out above the tabs. */
  protected override showContent(): void {
    super.showContent();
    const seen = this.scrollRect;
    if (seen) this.scrollRect = { ...seen, y: -ROOM };
  }

  private refushScrollSize(): void {
    const { scroller, btnLeft, btnRight } = this;
    const width = this.getTabBarWidth();
    scroller.width = Math.min(BottomBar.MAXWIDTH, width + 1);
    scroller.horizontal = width < BottomBar.MAXWIDTH ? 'off' : 'auto';
    const right = scroller.right || 0;
    const bottom = scroller.bottom || 0;
    btnLeft.right = right + scroller.width - 10;
    btnRight.right = 0;
    const height = scroller.height - ROOM;
    btnLeft.bottom = btnRight.bottom = bottom + (height - ARROW.height * ARROW.scale) / 2 + 10;
    this.arrows.refresh();
  }

  override resetPositionByVisible(): void {
    super.resetPositionByVisible();
    this.refushScrollSize();
  }

  destroy(): void {
    loopMgr.clearAll(this);
    this.arrows.unbind();
  }
  protected override onRemoved(): void {
    super.onRemoved();
    this.destroy();
  }
}

function arrow(skin: 'ButtonLeft9Skin' | 'ButtonRight9Skin'): ScaleButton {
  const { width, height, scale, reach } = ARROW;
  const button = new ScaleButton(skin);
  button.width = width;
  button.height = height;
  button.scale = scale;
  button.visible = false;
  button.hitArea = { x: -reach, y: -reach, width: width + 2 * reach, height: height + 2 * reach };
  return button;
}

/** Adds a red dot to an arrow, at the corner next to the tabs. */
function dot(button: ScaleButton, x: number): Img {
  const red = new Img('icn_yd_png');
  red.x = x;
  red.y = -4;
  red.visible = false;
  return button.addChild(red);
}
