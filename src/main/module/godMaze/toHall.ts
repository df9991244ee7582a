import type { DisplayObject } from '#engine';
import { FlyEffect } from '#core/effect/FlyEffect';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { ui } from '#core/views/UIMgr';

const INTO = { x: 10, y: 40 };

/** Flies a picture to the tab of the maze's hall behind which the player finds what it shows. */
export function flyToTab(tab: 'btnGod' | 'btnTalent', picture: unknown, from: DisplayObject): void {
  const target = FindUIPathUtil.getDisplayObjectByPath(`GodMazeMainView:${tab}`);
  if (!target || typeof picture !== 'string' || !from.stage) return;
  const layer = ui.tipLayer;
  const start = from.localToGlobal(from.width / 2, from.height / 2);
  const end = target.localToGlobal(INTO.x, INTO.y);
  FlyEffect.play(
    { url: picture, layer },
    layer.globalToLocal(start.x, start.y),
    layer.globalToLocal(end.x, end.y),
  );
}
