/*
 * Lays out the life of bosses in two forms: a wide plate with portrait, name and layered bar, and
 * a small portrait to tap with a plain bar. The wide plate embeds the layered bar as
 * `MoreHpBarView` in a text group that is exactly as wide as the bar, 359. The small one takes its
 * bar from `PlayerHpBarSkin` by name, so the size given here, 87 by 8, has to match the images in
 * that skin.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { onPicture } from '../pieces.ts';

/**
 * Size of one layer of hit points. The skin, its group and the layers spread it, so they coincide.
 * The track repeats it in plain numbers with a rim of 4 on each side (359 + 8 = 367, 23 + 8 = 31),
 * which must change along with it.
 */
const bar = { w: 359, h: 23 } as const;
/**
 * Layers share one corner and size, so their order in `kids` decides what is seen: `nowBar` covers
 * `middleBar`, which at alpha 0.7 lets `nextBar` shine through.
 */
const layer = { is: 'image', ...bar, x: 0, y: 0 } as const;

/** Hit points in several layers: the next layer shows under the one that shrinks. */
export const MoreHpBarSkin = {
  ...bar,
  kids: [
    { is: 'image', src: 'sjboss_bar_track_png', x: -4, y: -4, w: 367, h: 31 },
    {
      is: 'group',
      id: 'barGrp',
      ...bar,
      kids: [
        { ...layer, id: 'nextBar', src: 'sjboss_bar_5_png' },
        { ...layer, id: 'middleBar', src: 'sjboss_bar_5_png', alpha: 0.7 },
        { ...layer, id: 'nowBar', src: 'sjboss_bar_1_png' },
      ],
    },
    { ...onPicture, id: 'txtPercent', text: '75%', size: 18, cx: 0, cy: 0 },
    { is: 'bitmapLabel', id: 'txtCount', text: 'x4', font: 'sjboss_numb_fnt', letterSpacing: -5, right: 10, cy: 0 },
  ],
} as const satisfies SkinData;

/** A boss's portrait, name and life. */
export const BossHpBarSkin = {
  w: 484,
  h: 116,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgDi', src: 'sjboss_hdhd_png', x: -9, y: 76 },
    { is: 'image', id: 'infoBg', src: 'sjboss_bstxdi_png', x: 60, y: 16, w: 424, h: 78, grid: [24, 20, 26, 20] },
    {
      is: 'group',
      id: 'txtGrp',
      x: 115,
      y: 22,
      w: 359,
      h: 64,
      kids: [
        { ...onPicture, id: 'txtName', text: '怪物', x: 2, y: 2, size: 22, bold: true, color: COLOR.caption, multiline: false },
        { ...onPicture, id: 'txtTitle', text: '当前第0关', right: 2, y: 5, size: 18, visible: false },
        { is: 'MoreHpBarView', id: 'morehpBar', x: 0, y: 36 },
      ],
    },
    {
      is: 'group',
      id: 'boxIcon',
      w: 112,
      h: 112,
      kids: [
        { is: 'image', id: 'img_iconBg', src: 'sjboss_bstx_png', cx: 0, cy: 0 },
        { is: 'image', id: 'imgIcon', cx: 0, cy: 0 },
      ],
    },
    { ...onPicture, id: 'lblDesc', x: 117, y: 96, size: 18 },
  ],
} as const satisfies SkinData;

/** A boss that the player can tap as the target of the hero. */
export const BossTargetSkin = {
  w: 104,
  h: 124,
  touchKids: false,
  kids: [
    { is: 'image', src: 'sjboss_bstx02_png', x: 10, y: 0 },
    { is: 'group', x: 10, y: 0, w: 84, h: 84, kids: [{ is: 'image', id: 'imgIcon', cx: 0, cy: 0, scale: 0.74 }] },
    { is: 'image', id: 'imgTarget', src: 'zd_icn_js_png', x: 68, y: 48, scale: 0.8, visible: false },
    { is: 'ProgBar', id: 'progress_hp', skin: 'PlayerHpBarSkin', x: 8, y: 88, w: 87, h: 8 },
    { ...onPicture, id: 'txtMonsName', x: 0, y: 100, w: 104, align: 'center', size: 16, color: COLOR.caption, multiline: false },
  ],
} as const satisfies SkinData;
