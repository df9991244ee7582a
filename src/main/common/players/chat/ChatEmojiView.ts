import { type Container, type DisplayObject, Ev } from '#engine';
import { EmojiImage, lanTxt, observer } from '#pub';
import { View } from '#core/views/View';
import { TAB_CHANGED } from '../../controls/tabs/TabBar.ts';
import { COMMON_EMOJIS, EMOJI_PICKED, emojiVipLevel, VIP_EMOJIS } from './emojis.ts';

const GAP = 12;
const VIP_TAB = 1;
/** The size of an emoji as a part of its cell's. */
const EMOJI_SCALE = 0.78;
const DEFAULT_LINES = { vip: 5, common: 8, width: 639 } as const;

/** Lets the player pick an emoji: a tap on one posts `EMOJI_PICKED`. */
export class ChatEmojiView extends View('ChatEmojiSkin') {
  private lines: { vip: number; common: number; width: number } = { ...DEFAULT_LINES };
  /** Both tabs use the same cells, the VIP emojis only the first ones. */
  private readonly cells: ChatEmojiItemView[] = [];

  override onCreate(): void {
    const vip = this.tabBtn.getTabBtn(VIP_TAB)!;
    vip.label = `VIP${emojiVipLevel()}${lanTxt.k_709}`;
    vip.visible = !(Number(js_gameVars.svrTp) === 1 && String(js_gameVars.platform) === '2');
  }
  override onOpen(): void {
    this.tabBtn.on(TAB_CHANGED, this.draw, this);
    this.tabBtn.init(null, null, this.showOpt.tab);
  }
  override destroy(): void {
    this.lines = { ...DEFAULT_LINES };
  }

  /** Sets the number of emojis in a line, and its width, until the view closes. */
  setLineMax(
    vip: number = DEFAULT_LINES.vip,
    common: number = DEFAULT_LINES.common,
    width: number = DEFAULT_LINES.width,
  ): void {
    this.lines = { vip, common, width };
    if (this.stage) this.draw();
  }

  /** Opens it in a container, or closes it. */
  toggleIn(container: Container): void {
    if (this.stage) this.removeSelf();
    else container.addChild(this);
  }
  /** Closes it if the tapped part is neither in it nor in the button that opens it. */
  closeBeside(tapped: DisplayObject, button: Container): void {
    if (this.stage && !this.contains(tapped) && !button.contains(tapped)) this.removeSelf();
  }

  private draw(): void {
    const { group_emojis, lines } = this;
    const isVip = this.tabBtn.selectIndex === VIP_TAB;
    const perLine = isVip ? lines.vip : lines.common;
    const side = (lines.width - GAP) / perLine - GAP;
    group_emojis.removeChildren();
    group_emojis.scrollV = 0;
    this.width = lines.width;
    (isVip ? VIP_EMOJIS : COMMON_EMOJIS).forEach((id, i) => {
      const cell = group_emojis.addChild((this.cells[i] ??= new ChatEmojiItemView()));
      cell.show(id, side);
      cell.x = GAP + (i % perLine) * (side + GAP);
      cell.y = Math.floor(i / perLine) * (side + GAP);
    });
  }
}

/** A square cell with one emoji. */
export class ChatEmojiItemView extends View('ChatEmojiItemSkin') {
  private id = 0;

  override onOpen(): void {
    this.on(Ev.TAP, () => observer.post(EMOJI_PICKED, this.id), this);
  }
  override destroy(): void {
    if (this.comp_emoji.parent === this) EmojiImage.pushPool(this.comp_emoji);
  }
  show(id: number, side: number): void {
    this.id = id;
    this.width = this.height = side;
    // The cell gave its picture back when it left the stage. A text may use it by now.
    if (this.comp_emoji.parent !== this) this.comp_emoji = this.addChild(EmojiImage.getEmojiImage());
    const { comp_emoji } = this;
    comp_emoji.horizontalCenter = comp_emoji.verticalCenter = 0;
    comp_emoji.setData(String(id));
    comp_emoji.setProp({ width: side * EMOJI_SCALE, height: side * EMOJI_SCALE });
  }
}
