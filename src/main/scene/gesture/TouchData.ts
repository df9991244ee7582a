import type { DisplayObject, TouchEvent } from '#engine';

/** What one finger did last. */
export interface TouchData {
  type: string;
  touchPointID: number;
  stageX: number;
  stageY: number;
  /** In the host's coordinates. */
  localX: number;
  localY: number;
}

/** Updates a finger's record with an event. A finger that has left the page keeps its last position. */
export function setTouchProperties(data: TouchData, event: TouchEvent, host: DisplayObject): TouchData {
  const { type, touchPointID, stageX, stageY } = event;
  data.type = type as string;
  data.touchPointID = touchPointID;
  if (stageX < 0 && stageY < 0) return data;
  const { x: localX, y: localY } = host.globalToLocal(stageX, stageY);
  return Object.assign(data, { stageX, stageY, localX, localY });
}

export const cloneTouchEvent = (event: TouchEvent, host: DisplayObject): TouchData =>
  setTouchProperties({ type: '', touchPointID: 0, stageX: 0, stageY: 0, localX: 0, localY: 0 }, event, host);
