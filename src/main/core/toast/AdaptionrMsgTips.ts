import { app, objPool } from '#pub';
import { LAYER, ui } from '../views/UIMgr.ts';
import { MsgTips } from './MsgTips.ts';

const DESIGN_WIDTH = 640;

/** A toast low on the screen, left of the middle. The caller starts it: `getTips(text).startTween()`. */
export class AdaptionrMsgTips extends MsgTips {
  constructor() {
    super(0xfce09d);
  }

  static getTips(text: string, ...values: unknown[]): AdaptionrMsgTips {
    const tips = objPool.pop<AdaptionrMsgTips>(AdaptionrMsgTips);
    tips.show(text, values);
    tips.y = app.stageHeight - 160 + tips.anchorY;
    ui.addChild(tips, LAYER.tip);
    return tips;
  }

  onStageResize(): void {
    this.x = (app.stageWidth - DESIGN_WIDTH) / 2 - 60 + this.anchorX;
  }
}
