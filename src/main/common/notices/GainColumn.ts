import { Group, Tween } from '#engine';
import { app } from '#pub';
import { LAYER, ui } from '#core/views/UIMgr';
import type { GetItemTipView } from './GetItemTipView.ts';

/** Above the strip with the quest, left of the middle. */
const PLACE = { left: 34, bottom: 330 };
const LINE_HEIGHT = 35;
const MAX_LINES = 4;
const SLIDE_MS = 160;

/**
 * Lists what was picked up on the field, the newest item at the bottom. The list leaves the stage with its last line.
 */
class GainColumn extends Group {
  constructor() {
    super();
    this.width = 250;
    this.height = LINE_HEIGHT;
    this.touchEnabled = this.touchChildren = false;
  }

  add(line: GetItemTipView): void {
    if (!this.stage) {
      this.x = PLACE.left + (app.stageWidth - 640) / 2;
      this.bottom = PLACE.bottom;
      ui.addChild(this, LAYER.mainTip);
    }
    const older = [...this.children] as GetItemTipView[];
    while (older.length >= MAX_LINES) older.shift()!.destroy();
    for (const [i, other] of older.reverse().entries()) {
      Tween.get<GetItemTipView>(other).to({ bottom: (i + 1) * LINE_HEIGHT }, SLIDE_MS, 'quadOut');
    }
    line.x = -60;
    Tween.get<GetItemTipView>(line).to({ x: 0 }, SLIDE_MS, 'quadOut');
    this.addChild(line);
  }
}

export const gainColumn = new GainColumn();
