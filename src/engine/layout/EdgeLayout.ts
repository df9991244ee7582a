import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Group } from './Group.ts';
import type { Layout } from './Layout.ts';

const or0 = (v: number) => (v === v ? v : 0);

/** The room that a child asks for along one axis, from the group's start. */
function reach(start: number, end: number, center: number, own: number, size: number): number {
  if (start === start || end === end) return or0(start) + size + or0(end);
  if (center === center) return size + 2 * Math.abs(center);
  return own + size;
}

/** The size that edges or a share of the group give a child, in its own scale; NaN when they give none. */
function stretch(start: number, end: number, percent: number, room: number, scale: number): number {
  let size = NaN;
  if (start === start && end === end) size = room - start - end;
  else if (percent === percent) size = (room * percent) / 100;
  return scale ? Math.max(0, size) / Math.abs(scale) : NaN;
}

/** The box's place along one axis; NaN when it keeps its own. */
function at(start: number, end: number, center: number, room: number, size: number): number {
  if (start === start) return Math.round(start);
  if (end === end) return Math.round(room - end - size);
  return Math.round((room - size) / 2 + center);
}

const across = (c: DisplayObject) => c.wishedWidth * Math.abs(c.scaleX);
const down = (c: DisplayObject) => c.wishedHeight * Math.abs(c.scaleY);

/** Each child by its edges, its middle or its own place: what a group does without another layout. */
export const edgeLayout: Layout = {
  measureWidth(group) {
    let most = 0;
    for (const c of group.children) {
      const { left, right, horizontalCenter } = c.place;
      most = Math.max(most, reach(left, right, horizontalCenter, c.boxX, across(c)));
    }
    return most;
  },

  giveWidths(group, width) {
    for (const c of group.children) {
      const { left, right, percentWidth } = c.place;
      c.giveWidth(stretch(left, right, percentWidth, width, c.scaleX));
    }
  },

  measureHeight(group) {
    let most = 0;
    for (const c of group.children) {
      const { top, bottom, verticalCenter } = c.place;
      most = Math.max(most, reach(top, bottom, verticalCenter, c.boxY, down(c)));
    }
    return most;
  },

  arrange(group: Group, width: number, height: number) {
    for (const c of group.children) {
      const { left, right, top, bottom, horizontalCenter, verticalCenter, percentHeight } = c.place;
      c.giveHeight(stretch(top, bottom, percentHeight, height, c.scaleY));
      if (!c.isPlaced) continue;
      const w = c.width * Math.abs(c.scaleX);
      const h = c.height * Math.abs(c.scaleY);
      c.moveBox(at(left, right, horizontalCenter, width, w), at(top, bottom, verticalCenter, height, h));
    }
  },
};
