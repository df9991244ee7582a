import { app, objPool } from '#pub';
import { LAYER, ui } from '../views/UIMgr.ts';
import { MsgTips } from './MsgTips.ts';

const ABOVE_MIDDLE = 100;
/** Leaves room for the ends of the band beside the text. */
const MAX_TEXT_WIDTH = 540;

/** A toast a little above the middle of the screen. The caller starts it: `getTips(text).startTween()`. */
export class CenterMsgTips extends MsgTips {
  constructor() {
    super(0xfef3d2);
    this.label.maxWidth = MAX_TEXT_WIDTH;
  }

  static getTips(text: string, ...values: unknown[]): CenterMsgTips {
    const tips = objPool.pop<CenterMsgTips>(CenterMsgTips);
    tips.show(text, values);
    tips.y = app.stageHeight / 2 - ABOVE_MIDDLE + tips.anchorY;
    ui.addChild(tips, LAYER.tip);
    return tips;
  }

  onStageResize(): void {
    this.x = app.stageWidth / 2;
  }
}
