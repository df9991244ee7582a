import { type Kind } from '#engine';
import { HtmlUtil } from '#pub';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    MaxLimitView: Kind<MaxLimitView, 'maxDesc' | 'textColor' | 'textSize'>;
  }
}

const PLATE = 290;
const MARGIN = 24;

/** A note in place of a cost or a list: that the highest level is reached, or that the list is empty. */
export class MaxLimitView extends View('MaxLimitSkin') {
  get maxDesc(): string {
    return this.maxTxt.text;
  }
  set maxDesc(v: string) {
    this.maxTxt.textFlow = HtmlUtil.getHtmlStr(v);
    this.fit();
  }
  get textColor(): number {
    return this.maxTxt.textColor;
  }
  set textColor(v: number) {
    this.maxTxt.textColor = v;
  }
  get textSize(): number {
    return this.maxTxt.size;
  }
  set textSize(v: number) {
    this.maxTxt.size = v;
    this.fit();
  }

  private fit(): void {
    this.imgPlate.width = Math.max(PLATE, this.maxTxt.width + 2 * MARGIN);
  }
}
