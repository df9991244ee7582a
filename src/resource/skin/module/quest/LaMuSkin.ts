/*
 * Lays out a skip control; the group takes touches, not its picture.
 */
import type { SkinData } from '#engine';

export const LaMuSkin = {
  kids: [{ is: 'group', id: 'group_skip', w: 140, h: 64, touchKids: false, kids: [{ is: 'image', src: 'xsyd_btn_tg_png', cx: 0, cy: 0 }] }],
} as const satisfies SkinData;
