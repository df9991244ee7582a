/*
 * Lays out three popups about raiding dragons (a list of targets, one target with its rewards, and
 * the player's own haul with its raid log) together with the rows of their lists. The skins are
 * plain constant objects, and code reaches the parts through their `id`. Lists point to their rows
 * by `rowClass` name, so a row's size has to fit the list that names it. Spreads such as
 * `...value` come first in an object, so the keys after them win. `portrait` and `button` are
 * shared, and a change to either moves several popups at once.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Spread first in each button, which then adds its own id, label and place. `as const` keeps `is`
 * a literal type, without which the skins would not satisfy `SkinData`.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;

/** A dragon before the sky of the race. */
const portrait = { is: 'image', id: 'imgDragon', src: 'flds_panel_04_jpg', x: 22, y: 84, w: 506, h: 170 } as const;

/**
 * Three columns fill the scroller almost exactly: 3 * 165 plus 2 gaps of 5 make 505 of its 506. A
 * wider row or gap needs a new sum, since sideways scrolling is off. The scroller ends at 84 + 566
 * = 650, and the button starts at 766 - 32 - 60 = 674. `lblEmpty` lies within the list's area.
 */
export const EscortToRobSkin = {
  w: 550,
  h: 766,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'ldlb_title_ldlb_png', ...whole },
    {
      is: 'scroller',
      x: 22,
      y: 84,
      w: 506,
      h: 566,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: [5, 5], rowClass: 'EscortToRobRender' }],
    },
    { ...value, id: 'lblEmpty', text: '赛场上没有可以掠夺的飞龙', color: COLOR.quiet, cx: 0, y: 350 },
    { ...caption, text: '掠夺次数：', x: 40, bottom: 50 },
    { ...value, id: 'lblLD', text: '2/3', x: 140, bottom: 50 },
    { ...button, id: 'btnFight', label: '换一批', right: 32, bottom: 32 },
  ],
} as const satisfies SkinData;

/**
 * The width of 165 is tied to the three columns of `EscortToRobSkin`. `rowGround` comes first so
 * that the rest lies over it. `lblCnt` starts at 36, just past the icon that ends at 6 + 28 = 34.
 */
export const EscortToRobRenderSkin = {
  w: 165,
  h: 185,
  kids: [
    rowGround,
    { is: 'image', id: 'img_bg', src: 'ldlb_panel_04_png', cx: 0, y: 8, w: 112, h: 100 },
    { ...onPicture, id: 'lblName', text: '勇者名字六字', size: 18, cx: 0, y: 104 },
    { ...value, id: 'lblFamily', text: '公会:无', size: 16, cx: 0, y: 128 },
    { is: 'image', id: 'img_js', src: 'flds_icn_ld_png', x: 6, y: 6, w: 28, h: 28 },
    { ...onPicture, id: 'lblCnt', text: '2次', size: 16, x: 36, y: 10 },
    { is: 'bitmapLabel', id: 'lblFight', font: 'main_numb_1_fnt', text: '1286000', cx: 0, y: 152 },
  ],
} as const satisfies SkinData;

/**
 * The four labels at x 258 lie on the portrait, which spans y 84 to 254, so they have to follow it
 * in `kids`. The reward title starts 10 below it, at 264.
 */
export const EscortRobSkin = {
  w: 550,
  h: 560,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'flds_title_ld_png', ...whole },
    portrait,
    { ...onPicture, id: 'lblDragonName', text: '紫色飞龙', size: 24, bold: true, x: 258, y: 104 },
    { ...onPicture, id: 'lblName', text: '勇者名字六字', x: 258, y: 144 },
    { ...onPicture, id: 'lblFight', text: '战斗力：1286000', size: 18, x: 258, y: 178 },
    { ...onPicture, id: 'lblFamily', text: '公会：无', size: 18, x: 258, y: 208 },
    { is: 'PropTitleView', title: '掠夺奖励', w: 506, x: 22, y: 264 },
    { is: 'list', id: 'list', layout: 'row', gap: 20, cx: 0, y: 304, rowClass: 'GridTipsItemView' },
    { ...caption, text: '掠夺次数：', size: 18, x: 40, bottom: 62 },
    { ...value, id: 'lblLD', text: '2/3', size: 18, x: 130, bottom: 62 },
    { ...button, id: 'btnRob', label: '掠 夺', cx: 0, bottom: 42 },
    { is: 'checkBox', id: 'checkSkip', label: '跳过战斗', skin: 'CheckBox1Skin', right: 30, bottom: 56 },
  ],
} as const satisfies SkinData;

/**
 * The price group has the same right edge and width as `btnDouble`, which keeps it centred above
 * that button: its bottom of 96 is 32 + 60 plus a gap of 4. Move the two together. The log's
 * scroller sits inside the well, 8 in from the sides and 6 from top and bottom.
 */
export const EscortRewardSkin = {
  w: 550,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'flds_title_bsjl_png', ...whole },
    portrait,
    { ...onPicture, id: 'lblName', text: '紫色飞龙', size: 24, bold: true, cx: 0, y: 92 },
    {
      is: 'scroller',
      id: 'scroll_reward',
      x: 200,
      y: 122,
      w: 352,
      h: 132,
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'list', layout: 'row', scale: 0.9, rowClass: 'EscortGridRender' }] }],
    },
    { is: 'PropTitleView', title: '掠夺记录', w: 506, x: 22, y: 264 },
    { ...well, x: 22, y: 300, w: 506, h: 270 },
    {
      is: 'scroller',
      x: 30,
      y: 306,
      w: 490,
      h: 258,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstMsg', layout: 'column', gap: 2, rowClass: 'EscortMsgRender' }],
    },
    { ...value, id: 'lbl_noneRank', text: '飞龙一路平安，没有遭到掠夺', color: COLOR.quiet, cx: 0, y: 424 },
    { ...button, id: 'btnGet', label: '领取', x: 90, bottom: 32 },
    { ...button, id: 'btnDouble', label: '双倍领取', right: 90, bottom: 32 },
    {
      is: 'group',
      right: 90,
      bottom: 96,
      w: 154,
      h: 30,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'itemIcon_1_png', x: 44, cy: 0, w: 28, h: 28 },
        { ...value, id: 'lblGold', text: '50', size: 18, x: 76, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * As wide as the scroller of `lstMsg`, 490. The message may take 466 from x 12, which leaves 12
 * free on the right, and it stays on one line because the row's height is fixed.
 */
export const EscortMsgRenderSkin = {
  w: 490,
  h: 58,
  kids: [
    rowGround,
    { ...value, id: 'lblTm', size: 16, color: COLOR.quiet, x: 12, y: 8 },
    { ...value, id: 'lblMsg', size: 16, x: 12, y: 31, w: 466, multiline: false },
  ],
} as const satisfies SkinData;

/**
 * Shared by the reward popup at scale 0.9 and the rows of the dragon chooser at 0.8, so a new
 * height has to fit both: 130 becomes 117 there and 104 here. The two marks over the item take no
 * touches, which leaves those to the item. `imgDouble` starts hidden.
 */
export const EscortGridRenderSkin = {
  w: 91,
  h: 130,
  kids: [
    { is: 'GridTipsItemView', id: 'itemView', cx: 0, y: 4 },
    { is: 'image', id: 'imgTab', src: 'bq_bkld_png', x: 0, y: 0, w: 60, h: 22, touch: false },
    { is: 'image', id: 'imgDouble', src: 'flds_icn_sb_png', cx: 0, y: 92, w: 46, h: 24, touch: false, visible: false },
  ],
} as const satisfies SkinData;
