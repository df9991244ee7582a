/*
 * Holds the frame of the page after a won fight and the smaller layouts that go with it. The frame
 * has empty groups, `grpEffect`, `grpContent` and `grpPageButtons`, which get their content at run
 * time. The layouts for rewards, text, cleared level and boss are 560 wide, the same as
 * `grpContent`, so their centred parts share one middle line. `goOnButtons` is exported for use
 * elsewhere and is also the last child of `WinBraveSkin`. It has no `x` or `y` of its own, so its
 * place has to be set from outside.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, onPicture, value } from '../pieces.ts';

/**
 * The size that the page's text buttons share; each use adds id, skin, label and `cx`. `cx` is the
 * distance from the middle of the parent: in a row 560 wide, -110 puts the middle of a button at
 * 170, so it runs from 93 to 247, and 110 gives 313 to 467. That leaves 66 between them. A greater
 * width here eats into that gap.
 */
const button = { is: 'ScaleButton', w: 154, h: 60, fontSize: 24 } as const;
/** The buttons of a page that offers the next fight. The screen puts them below the rewards. */
export const goOnButtons = {
  is: 'group',
  id: 'grpTwoBtn',
  w: 560,
  h: 60,
  through: true,
  kids: [
    { ...button, id: 'btnExit', skin: 'Button4Skin', label: '退出', cx: -110 },
    { ...button, id: 'btnLast', skin: 'Button3Skin', label: '下一关', cx: 110 },
  ],
} as const;
/**
 * Stands on both sides of the heading in `WinListSkin`. The first entry of that row is this object
 * itself, the second is a copy with `scaleX` -1, which turns the picture round. A field added here
 * therefore reaches both sides, except `scaleX`, which the copy sets for itself.
 */
const ornament = { is: 'image', src: 'jhcg_icn_hw_png' } as const;

/** A fight was won. The screen sets the heights: they depend on what there is to tell. */
export const BattleWinSkin = {
  w: 640,
  h: 1100,
  // A tap beside the panel closes it.
  through: true,
  kids: [
    { is: 'image', id: 'img_close', src: 'sb_bg_sb2_png', x: 40, y: 300, w: 560, h: 460, grid: [60, 60, 291, 170] },
    { is: 'image', id: 'imgWin', src: 'js_bg_ns01_png', x: 320, y: 255, ax: 280, ay: 95, w: 560, h: 190 },
    { is: 'group', id: 'grpEffect', x: 320, y: 550, touch: false, touchKids: false },
    { is: 'group', id: 'grpContent', x: 40, y: 370, w: 560, through: true },
    { is: 'WinListView', id: 'listView', x: 40, y: 460 },
    {
      is: 'group',
      id: 'grpButtons',
      x: 40,
      y: 640,
      w: 560,
      h: 60,
      through: true,
      kids: [
        { is: 'BattlePropBtnView', id: 'linkProp', cx: -110 },
        { ...button, id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 110 },
        { is: 'group', id: 'grpPageButtons', w: 560, h: 60, through: true },
      ],
    },
  ],
} as const satisfies SkinData;

/** What was won. */
export const WinListSkin = {
  w: 560,
  kids: [
    { is: 'image', id: 'imgListBg', src: 'js_bg_sxdb_png', x: 30, y: 0, w: 500, h: 180, grid: [58, 5, 348, 34] },
    {
      is: 'group',
      id: 'grp_hdjl',
      cx: 0,
      y: 6,
      h: 36,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      kids: [ornament, { is: 'image', src: 'sb_txt_hdjl_png' }, { ...ornament, scaleX: -1 }],
    },
    {
      is: 'scroller',
      id: 'scroller',
      x: 66,
      y: 48,
      w: 428,
      h: 116,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 4, cellH: 108, gap: 20, rowClass: 'GridTipsItemView' }],
    },
  ],
} as const satisfies SkinData;

/** A short text above the rewards, such as whom the player has robbed. */
export const TreasureSkin = {
  w: 560,
  kids: [{ is: 'RichTextField', id: 'lblTreasureBayDes', x: 40, y: 0, w: 480, align: 'center', size: 22, color: COLOR.text, stroke: 1.2 }],
} as const satisfies SkinData;

/** Which floor or level is cleared. */
export const WinBraveSkin = {
  w: 560,
  h: 44,
  kids: [
    {
      is: 'group',
      cx: 0,
      h: 44,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'js_txt_di_png' },
        { is: 'bitmapLabel', id: 'txtPort', font: 'combat_fnt', letterSpacing: -8 },
        { is: 'image', id: 'img_port', src: 'js_txt_guan_png' },
        { is: 'image', src: 'js_txt_tzcg_png' },
      ],
    },
    goOnButtons,
  ],
} as const satisfies SkinData;

/** The owner of the beaten boss. */
export const WinBossSkin = {
  w: 560,
  h: 144,
  kids: [
    { is: 'DressfaceView', id: 'faceView', x: 120, y: 0 },
    { ...caption, text: '归属者：', x: 240, y: 20 },
    { ...onPicture, id: 'txtName', x: 240, y: 52, size: 24, bold: true },
    {
      is: 'group',
      cx: 0,
      y: 104,
      h: 40,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgRwdType', src: 'sjbs_txt_gsdj_png' },
        { is: 'bitmapLabel', id: 'txtDouble', text: 'x2', font: 'sjboss_numb_fnt', letterSpacing: -5 },
      ],
    },
    { is: 'group', id: 'grpAbs', x: 0, y: 144, w: 560, h: 40, kids: [{ ...value, text: '助战奖励次数今日已用完', cx: 0, bottom: 0 }] },
  ],
} as const satisfies SkinData;
