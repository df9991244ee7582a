/*
 * Lays out the notice shown when the leader of a ranking enters the game: the face, the VIP mark
 * and the name above a fixed line of text, with ranking badges beside it and a title picture at
 * the right.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture } from '#skin/common/pieces';

/**
 * Badges step by 38 and are 36 wide, which leaves 2 between them. Number 3 starts at 274 + 3 * 38
 * = 388 and ends at 424, 12 before `grpEff`; a fifth would run into that group.
 */
const badge = <const N extends 0 | 1 | 2 | 3, const Src extends string>(n: N, src: Src) =>
  ({ is: 'image', id: `imgIcon${n}`, src, x: 274 + n * 38, y: 74, w: 36, h: 36 }) as const;

/** The leader of a ranking has logged in. */
export const TopRankTipSkin = {
  w: 620,
  h: 132,
  kids: [
    { is: 'image', id: 'imgBg', src: 'tips_bg_01_png', pw: 100, ph: 100, grid: [60, 60, 255, 188] },
    { is: 'DressfaceView', id: 'boxFace', x: 22, y: 12, w: 104, h: 104 },
    { is: 'image', id: 'imgVipBg', src: 'main_bg_vip_png', x: 142, y: 34 },
    { is: 'bitmapLabel', id: 'fontVip', font: 'font_vip_fnt', letterSpacing: -7, x: 179, y: 29, h: 46, scale: 0.8, valign: 'middle' },
    { is: 'image', id: 'imgVip', src: 'phb_txt_v_png', x: 182, y: 36, w: 22, h: 22 },
    { ...onPicture, id: 'lblName', x: 228, y: 34, size: 24, bold: true, color: COLOR.caption },
    { ...onPicture, text: '已登录游戏', x: 144, y: 81, size: 22 },
    badge(0, 'bssx_icn_zldy_png'),
    badge(1, 'bssx_icn_djdy_png'),
    badge(2, 'bssx_icn_hydy_png'),
    badge(3, 'bssx_icn_jwdy_png'),
    { is: 'group', id: 'grpEff', x: 436, y: 26, w: 160, h: 80, kids: [{ is: 'image', id: 'imgTitle', cx: 0, cy: 0, scale: 0.8 }] },
  ],
} as const satisfies SkinData;
