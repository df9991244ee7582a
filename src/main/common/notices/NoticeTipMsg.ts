import { Group, Label, Tween } from '#engine';
import { HtmlUtil, objPool } from '#pub';
import { Component } from '#core/views/Component';

const GAP = 5;
const MOVE = 300;
const FADE = 500;
const STAY = 2000;

/** One notice: centred if it fits into one line, otherwise aligned to the left. */
export class NoticeTipMsgItem extends Group {
  private readonly label = new Label();

  constructor() {
    super();
    const { label } = this;
    this.touchEnabled = this.touchChildren = false;
    label.width = 620;
    label.size = 24;
    label.lineSpacing = 9;
    label.stroke = 2;
    this.horizontalCenter = 0;
    this.addChild(label);
  }

  get text(): string {
    return this.label.text;
  }
  set text(v: string) {
    this.label.textFlow = HtmlUtil.getHtmlStr(v);
    this.label.textAlign = this.label.numLines > 1 ? 'left' : 'center';
  }
}

/** A stack of notices, in which each new one pushes the older ones up. It closes with the last of them. */
export class NoticeTipMsg extends Component {
  override anima = 0;
  /** From the oldest to the newest. */
  private items: NoticeTipMsgItem[] = [];

  override onOpen(text = ''): void {
    this.touchEnabled = this.touchChildren = false;
    const item = objPool.pop(NoticeTipMsgItem);
    item.text = text;
    item.y = item.height;
    item.alpha = 0;
    this.addChild(item);
    this.items.push(item);
    this.arrange();
    Tween.get(item)
      .to({ alpha: 1 }, FADE)
      .wait(STAY)
      .to({ alpha: 0 }, FADE)
      .call(() => this.end(item));
  }

  private arrange(): void {
    let y = 0;
    for (const item of [...this.items].reverse()) {
      Tween.get(item).to({ y }, MOVE);
      y -= item.height + GAP;
    }
  }

  private end(item: NoticeTipMsgItem): void {
    this.drop(item);
    this.items = this.items.filter((other) => other !== item);
    if (!this.items.length) this.close();
  }
  private drop(item: NoticeTipMsgItem): void {
    Tween.removeTweens(item);
    item.removeSelf();
    objPool.push(item);
  }

  override destroy(): void {
    for (const item of this.items) this.drop(item);
    this.items = [];
  }
}
