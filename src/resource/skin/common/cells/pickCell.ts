/** The parts of a `PickCell` that is 120 wide. */
export const pickCell = [
  { is: 'GridItemView', id: 'gridItem', x: 15, y: 12, touch: false, touchKids: false },
  { is: 'group', id: 'touchArea', x: 15, y: 12, w: 90, h: 90 },
  { is: 'image', id: 'img_remove', src: 'tl_btn_-_png', x: 80, y: 0, w: 40, h: 40 },
] as const;
