import { type Container, type DisplayObject, Ev } from '#engine';
import { lanTxt, observer } from '#pub';
import { View } from '#core/views/View';
import { TAB_CHANGED } from '../../controls/tabs/TabBar.ts';
import { COMMON_EMOJIS, EMOJI_PICKED, emojiVipLevel, VIP_EMOJIS } from './emojis.ts';

const GAP = 12;
const VIP_TAB = 1;
/** How much of its cell an emoji takes. */
const FILLED = 0.78;
const usual = { vip: 5, common: 8, width: 639 } as const;

/** Emoji to pick from: a tap tells of one. */
export class ChatEmojiView extends View('ChatEmojiSkin') {
  private lines: { vip: number; common: number; width: number } = { ...usual };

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
    this.lines = { ...usual };
  }

  /** How many stand in a line, and how wide that is, until the view closes. */
  setLineMax(vip: number = usual.vip, common: number = usual.common, width: number = usual.width): void {
    this.lines = { vip, common, width };
    if (this.stage) this.draw();
  }

  /** Opens in this place, or closes if it is open. */
  toggleIn(place: Container): void {
    if (this.stage) this.removeSelf();
    else place.addChild(this);
  }
  /** Closes on a tap anywhere but on itself and on the button that opens it. */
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
      const cell = group_emojis.addChild(new ChatEmojiItemView());
      cell.show(id, side);
      cell.x = GAP + (i % perLine) * (side + GAP);
      cell.y = Math.floor(i / perLine) * (side + GAP);
    });
  }
}

/** One of them, in a cell of the size that the line leaves it. */
export class ChatEmojiItemView extends View('ChatEmojiItemSkin') {
  private id = 0;

  override onOpen(): void {
    this.on(Ev.TAP, () => observer.post(EMOJI_PICKED, this.id), this);
  }
  show(id: number, side: number): void {
    this.id = id;
    this.width = this.height = side;
    this.comp_emoji.setData(String(id));
    this.comp_emoji.setProp({ width: side * FILLED, height: side * FILLED });
  }
}
