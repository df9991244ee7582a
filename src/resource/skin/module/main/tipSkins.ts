/*
 * Lays out small holders and buttons for hints on the main screen, and the banners at its right
 * side. Several holders are empty here and known only by their ids, so those ids are what other
 * code has to go by.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * Buttons of unequal height stand on one lower edge.
 */
const row = { is: 'group', id: 'grp', layout: 'row', valign: 'bottom', through: true } as const;

export const MainCenterLittleSkin = { through: true, kids: [{ ...row, gap: 30 }] } as const satisfies SkinData;

export const MainLittleSkin = { w: 640, through: true, kids: [{ ...row, right: 143, gap: 10, scale: 0.9 }] } as const satisfies SkinData;

/** The button of something that is ready, with an effect behind it. */
export const TipCenterBtnSkin = {
  w: 78,
  h: 78,
  touchKids: false,
  kids: [
    { is: 'group', id: 'grpEff', x: 39, y: 39, touch: false, touchKids: false },
    { is: 'image', id: 'imgBg', src: 'main_bg_tsd_png', cx: 0, cy: 0, w: 78, h: 78 },
    { is: 'image', id: 'img_icon', cx: 0, cy: 0, w: 72, h: 74 },
  ],
} as const satisfies SkinData;

/**
 * `grpEff` has no size and sits at half of 64, so an effect drawn around its origin comes out
 * centred. It is listed first to stay behind the icon.
 */
export const TipBtnSkin = {
  w: 64,
  h: 64,
  kids: [
    { is: 'group', id: 'grpEff', x: 32, y: 32, touch: false, touchKids: false },
    { is: 'image', id: 'img_icon', cx: 0, cy: 0, w: 62, h: 64 },
  ],
} as const satisfies SkinData;

export const MainLeftSkin = { through: true, kids: [{ is: 'GroupAutoButton', id: 'boxBtn', x: 0, y: 0 }] } as const satisfies SkinData;

/**
 * `boxCont` is 176 wide in a skin of 96 and tied to the right, so it reaches 80 past the left
 * edge; `through` keeps the empty part of it from catching touches.
 */
export const MainRightSkin = {
  w: 96,
  through: true,
  kids: [
    { is: 'GroupAutoButton', id: 'boxBtn', x: 9, y: 0 },
    {
      is: 'group',
      id: 'boxCont',
      right: 0,
      y: 0,
      w: 176,
      through: true,
      kids: [
        { is: 'group', id: 'grpChange', right: 9, y: 0, layout: 'column', align: 'right', gap: 8, through: true },
        { is: 'MainBannerView', id: 'bannerView', right: 6, y: 0, scale: 0.8 },
      ],
    },
  ],
} as const satisfies SkinData;

export const MainBannerSkin = { through: true, kids: [] } as const satisfies SkinData;

/**
 * The picture leaves the lowest 10 of the 82 to the timer, and `boxMc` sits at 36, the middle of
 * the picture's 72.
 */
export const MainBannerItemSkin = {
  w: 200,
  h: 82,
  kids: [
    { is: 'image', id: 'imgBg', pw: 100, h: 72 },
    { is: 'group', id: 'boxMc', cx: 0, y: 36, touch: false, touchKids: false },
    { is: 'label', id: 'lblTm', cx: 0, bottom: 0, size: 20, bold: true, color: COLOR.time, stroke: 1.8, strokeColor: 0x10241a, touch: false },
  ],
} as const satisfies SkinData;
