import type { DisplayObject } from '#engine';
import { FlyEffect } from '#core/effect/FlyEffect';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { ui } from '#core/views/UIMgr';

/** The end of the flight, relative to the tab. */
const END = { x: 10, y: 40 };

/** Lets the picture of something new fly to the tab where the player will find it. */
export function flyToTab(tab: 'btnGod' | 'btnTalent', picture: unknown, from: DisplayObject): void {
  const target = FindUIPathUtil.getDisplayObjectByPath(`GodMazeMainView:${tab}`);
  if (!target || typeof picture !== 'string' || !from.stage) return;
  const layer = ui.tipLayer;
  const start = from.localToGlobal(from.width / 2, from.height / 2);
  const end = target.localToGlobal(END.x, END.y);
  FlyEffect.play(
    { url: picture, layer },
    layer.globalToLocal(start.x, start.y),
    layer.globalToLocal(end.x, end.y),
  );
}
