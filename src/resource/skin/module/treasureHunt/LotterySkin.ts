/*
 * Lays out the treasure hunt: the entry screen with its two tabs, the board with the draw buttons,
 * and the small parts set into them. The helper functions turn a place, an id or a side into a
 * finished child, so the board is a list of calls around one shared point. In `LotteryItemSkin`
 * the board is centred in a group held by `top` and `bottom`, while the lower panel keeps its
 * height and hangs on the bottom edge; a higher screen thus gives its extra space to the board's
 * area.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { amount } from '#skin/common/costs/parts';
import { GodCallChaoZhiSkin } from '#skin/module/summon/GodCallChaoZhiSkin';

/**
 * Each entry joins a label and icon to the `moduleId` of what it stands for, so the three must be
 * changed together.
 */
export const LotteryMainSkin = hub(
  [
    { label: '寻  宝', icon: 'btn_fun_110_0_png', moduleId: Module.treasureHunt },
    { label: '战力回馈', icon: 'btn_fun_110_1_png', moduleId: Module.huntPower },
  ],
  besideGoddess,
);

// ---- the board ----

const BOARD = { w: 640, h: 486 };
/**
 * The point on which the cells, discs, arms and effects of the board are placed. Moving it moves
 * them all together, while `BOARD` stays as it is, so check that the outer cells still fit.
 */
const MIDDLE = { x: 320, y: 244 };
/**
 * Size of a reward cell, used by `LotteryRwdItemSkin`. The upper 100 by 100 holds the picture and
 * the rest the name, which is why `cell` anchors at 50, 50 and not at half the height.
 */
const CELL = { w: 100, h: 120 } as const;
/** Places 2 to 11 form a circle around place 1, beginning at the top. */
const cell = <N extends number>(place: N) => {
  // Ten places share the full turn, so each step is 36 degrees. Place 2 gets 0, place 3 gets 36
  // and place 7 gets 180; the angle of place 1 is not used, as the next line puts it in the
  // middle.
  const angle = ((place - 2) * Math.PI) / 5;
  // Sine for x and minus cosine for y start at the top and go clockwise, because y grows
  // downwards. The radii of 250 and 182 make an oval, centred 8 above `MIDDLE`. Place 2 lands at
  // 320, 54, place 3 at 467, 89 and place 7 at 320, 418. Rounding keeps the cells on whole pixels.
  const at = place === 1 ? MIDDLE : { x: Math.round(MIDDLE.x + 250 * Math.sin(angle)), y: Math.round(MIDDLE.y - 8 - 182 * Math.cos(angle)) };
  // With `as const` and the type parameter, the id keeps a literal type such as `equip3` instead
  // of becoming a plain string.
  return { is: 'LotteryRwdItemView', id: `equip${place}`, ...at, ax: 50, ay: 50 } as const;
};
/**
 * Anchors a square picture at half its size, so it lies centred on `MIDDLE` and would also turn or
 * grow around that point. A size of 420 gives an anchor of 210 and covers x 110 to 530.
 */
const disc = <N extends string>(id: N, src: string, size: number, alpha: number) =>
  ({ is: 'image', id, src, ...MIDDLE, w: size, h: size, ax: size / 2, ay: size / 2, alpha, touch: false }) as const;
/** Holds an effect beside the middle. `side` -1 mirrors the effect. */
const effects = <N extends string>(id: N, side: 1 | -1, dx = 0) =>
  ({ is: 'group', id, x: MIDDLE.x + dx, y: MIDDLE.y, w: 120, h: 120, ax: 60, ay: 60, scaleX: side, touch: false, touchKids: false }) as const;
/** An arm that turns around its inner end. */
const arm = <N extends string>(id: N, src: string, side: 1 | -1, w: number, h: number) =>
  ({ is: 'image', id, src, ...MIDDLE, w, h, ax: w, ay: h / 2, scaleX: side, touch: false }) as const;

/**
 * Base of the shop and warehouse buttons, which hang on the left and right edges at the same
 * height.
 */
const corner = { is: 'ScaleButton', w: 76, h: 76, fontSize: 17 } as const;
/**
 * Text style of the two links at the lower left, stacked by their `bottom` of 32 and 4.
 */
const link = { ...onPicture, size: 18 } as const;
/**
 * The draw buttons use the same `cx` of -150 and 150 as the cost views at y 190, so each price
 * stands right above its button at y 222. Move a pair together.
 */
const draw = { is: 'ScaleButton', w: 190, h: 62, y: 222, fontSize: 24 } as const;
/**
 * Each use adds a `tag`, 0 for the whole server and 1 for the player. Two tabs of 86 with a gap of
 * 4 fill the bar's width of 176.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn21Skin', y: 0 } as const;

/**
 * The bar and its ground share one rectangle, x 160 and 382 wide, and `txtCount` has the same x
 * and width to stay centred on them. The draw buttons end 42 above the lower edge, which leaves
 * room for `todayView` at `bottom: 18`.
 */
export const LotteryItemSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xb_txt_xyz_png', ...whole },
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 134,
      bottom: 328,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'grp1',
          cx: 0,
          cy: 0,
          ...BOARD,
          through: true,
          kids: [
            effects('grpBgEff', 1),
            effects('grpBgEff1', -1),
            disc('grpimg1', 'fm_zhen_dz_png', 420, 0.6),
            disc('grpimg2', 'scene_circle_png', 250, 0.7),
            arm('leftBi', 'xb_icn_bi_png', 1, 150, 60),
            arm('rightBi', 'xb_icn_bi_png', -1, 150, 60),
            effects('leftBiEff', -1, -110),
            effects('rightBiEff', 1, 110),
            arm('leftWing', 'xb_icn_cb_png', 1, 130, 110),
            arm('rightWing', 'xb_icn_cb_png', -1, 130, 110),
            { is: 'image', id: 'imgTitleLine', src: 'usually_sanjixian_1_png', x: MIDDLE.x, y: MIDDLE.y + 76, w: 260, h: 6, ax: 130, ay: 3, touch: false },
            {
              is: 'group',
              id: 'group1',
              ...MIDDLE,
              w: 160,
              h: 160,
              ax: 80,
              ay: 80,
              touch: false,
              touchKids: false,
              kids: [{ is: 'image', src: 'expdian_png', w: 160, h: 160 }],
            },
            disc('img_icon', 'scene_circle_png', 150, 1),
            cell(1),
            cell(2),
            cell(3),
            cell(4),
            cell(5),
            cell(6),
            cell(7),
            cell(8),
            cell(9),
            cell(10),
            cell(11),
          ],
        },
        { ...corner, id: 'btnShop', skin: 'Button36Skin', label: '寻宝商店', left: 10, top: 2 },
        { ...corner, id: 'btnWarehouse', skin: 'Button35Skin', label: '仓  库', right: 10, top: 2 },
        { ...link, id: 'txtLook', left: 16, bottom: 32 },
        { ...link, id: 'txtRate', left: 16, bottom: 4 },
        { is: 'ScaleButton', id: 'btnExplain', skin: 'Button68Skin', w: 76, h: 76, scale: 0.6, right: 16, bottom: 4 },
      ],
    },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 14,
      h: 312,
      through: true,
      kids: [
        { ...well, x: 12, y: 0, w: 616, h: 50 },
        { ...caption, text: '幸运值', x: 26, y: 14 },
        { is: 'bitmapLabel', id: 'fntVaule', font: 'tarot_num_big_fnt', x: 94, y: 14, scale: 0.6 },
        { is: 'image', src: 'ghrw_bar_ac_png', x: 160, y: 13, w: 382, h: 24, grid: [3, 2, 25, 20] },
        { is: 'image', id: 'img_bar', src: 'ghrw_bar_z_png', x: 160, y: 13, w: 382, h: 24, grid: [5, 6, 17, 5] },
        { ...amount, id: 'txtCount', x: 160, y: 15, w: 382, size: 18, align: 'center' },
        { is: 'image', id: 'img_lucky', x: 562, y: 2, w: 46, h: 46 },
        {
          is: 'TabBar',
          id: 'tabBtn',
          x: 14,
          y: 54,
          h: 40,
          w: 176,
          kids: [
            { ...tab, label: '全服', tag: 0, x: 0, w: 86, h: 40 },
            { ...tab, label: '我的', tag: 1, x: 90, w: 86, h: 40 },
          ],
        },
        { ...onPicture, id: 'lblTips', right: 180, y: 66, size: 18 },
        { ...well, x: 12, y: 94, w: 456, h: 92 },
        {
          is: 'scroller',
          x: 22,
          y: 98,
          w: 436,
          h: 84,
          kids: [{ is: 'list', id: 'lstMsg', layout: 'column', gap: 0, rowClass: 'LotteryMsgRender', virtual: true }],
        },
        { is: 'LotteryTenOutView', id: 'tenOut', x: 476, y: 54 },
        { is: 'ReplaceCostView', id: 'costOne', cx: -150, y: 190 },
        { is: 'ReplaceCostView', id: 'costTen', cx: 150, y: 190 },
        { ...draw, id: 'btnOne', skin: 'Button3Skin', label: '寻宝一次', cx: -150 },
        { ...draw, id: 'btnTen', skin: 'Button1Skin', label: '寻宝十次', cx: 150 },
      ],
    },
    { ...onPicture, id: 'todayView', cx: 0, bottom: 18, size: 18, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Picture, selection frame and effect group are all centred on 50, 50, the anchor that `cell`
 * uses. `img_select` starts hidden and has to be switched on for the chosen cell.
 */
export const LotteryRwdItemSkin = {
  ...CELL,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xb_icn_01puple_png', w: 92, h: 92, x: 4, y: 4 },
    { is: 'image', id: 'imgIcon', cx: 0, cy: -10, w: 84, h: 84, touch: false },
    { is: 'image', id: 'img_select', src: 'hc_btn_xzk_png', w: 100, h: 100, visible: false, touch: false },
    { is: 'group', id: 'eff', w: 100, h: 100, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'boxName',
      cx: 0,
      y: 92,
      h: 26,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'img_di', src: 'icn_djk_sld_png', cx: 0, w: 100, h: 26, grid: [31, 6, 11, 7] },
        { ...onPicture, id: 'lblName', cx: 0, cy: 0, size: 17 },
      ],
    },
    { is: 'image', id: 'img_yq', x: 0, y: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Fits the gap right of the messages: placed at 476, 54 it ends at x 628 like the lucky bar's
 * panel and at y 186 like the message panel.
 */
export const LotteryTenOutSkin = {
  w: 152,
  h: 132,
  kids: [
    { ...well, ...whole },
    { is: 'image', src: 'xb_txt_slbd_png', x: 8, y: 8, scale: 0.72, touch: false },
    { is: 'GridTipsItemView', id: 'item', x: 40, y: 34, scale: 0.8 },
    { is: 'image', id: 'img_close', src: '2ji_btn_close_png', right: 2, y: 2, w: 30, h: 30 },
    { ...onPicture, id: 'lbl_name', cx: 0, y: 108, size: 16 },
  ],
} as const satisfies SkinData;

/**
 * With a height of 28 and no gap in the list, exactly three messages fit the scroller's 84.
 */
export const LotteryMsgRenderSkin = { w: 436, h: 28, kids: [{ ...value, id: 'lblMsg', size: 17, cy: 0 }] } as const satisfies SkinData;

/**
 * This is the same object as `GodCallChaoZhiSkin`, not a copy, so editing that skin changes this
 * one too.
 */
export const LotteryChaoZhiSkin = GodCallChaoZhiSkin;
