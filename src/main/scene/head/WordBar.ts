import { Label } from '#engine';
import { BaseHead, LABEL_Y } from './BaseHead.ts';

const WIDTH = 200;

/** A line of words over a unit, such as its guild. Without words it isn't there. */
export abstract class WordBar extends BaseHead {
  readonly contentHeight = 20;
  readonly style = 2;
  protected readonly label = this.addChild(new Label());

  constructor() {
    super();
    Object.assign(this.label, {
      size: 18,
      bold: true,
      stroke: 1,
      strokeColor: 0,
      textAlign: 'center',
      width: WIDTH,
      x: -WIDTH / 2,
      y: LABEL_Y,
    });
    // A long name of a guild goes on to both sides, and not on a second line.
    this.label.multiline = false;
  }

  get textWidth(): number {
    return this.label.textWidth;
  }

  protected say(text: string, color: number): void {
    this.label.textColor = color;
    this.label.text = text;
    this.visible = !!text;
  }

  override clear(): void {
    super.clear();
    this.label.text = '';
  }
}
