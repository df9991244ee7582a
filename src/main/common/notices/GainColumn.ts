import { Group, Tween } from '#engine';
import { app } from '#pub';
import { LAYER, ui } from '#core/views/UIMgr';
import type { GetItemTipView } from './GetItemTipView.ts';

/** Above the strip with the quest, left of the middle. */
const PLACE = { left: 34, bottom: 330 };
const PITCH = 35;
const MOST = 4;
const COME = 160;

/** What was picked up on the field, the newest below. It is there as long as it holds any line. */
class GainColumn extends Group {
  constructor() {
    super();
    this.width = 250;
    this.height = PITCH;
    this.touchEnabled = this.touchChildren = false;
  }

  add(line: GetItemTipView): void {
    if (!this.stage) {
      this.x = PLACE.left + (app.stageWidth - 640) / 2;
      this.bottom = PLACE.bottom;
      ui.addChild(this, LAYER.mainTip);
    }
    const older = [...this.children] as GetItemTipView[];
    while (older.length >= MOST) older.shift()!.destroy();
    for (const [i, other] of older.reverse().entries()) {
      Tween.get<GetItemTipView>(other).to({ bottom: (i + 1) * PITCH }, COME, 'quadOut');
    }
    line.x = -60;
    Tween.get<GetItemTipView>(line).to({ x: 0 }, COME, 'quadOut');
    this.addChild(line);
  }
}

export const gainColumn = new GainColumn();
