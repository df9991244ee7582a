/*
 * Describes the tower's main screen, its turntable and its popups, with the rows that their lists
 * show. Shared pieces are spread first and then given an id, a place or another size, so what is
 * written after the spread wins. The turntable is the one part with computed places: `slotAt`
 * finds the middle of a slot, and `grid` and `got` turn it into the corner of a reward and of its
 * mark. This happens once, when the module loads.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';

/**
 * The default look of the buttons here. Keep the spread in front: `btnFight` replaces the skin
 * after it and the cheer item's button the size, and both would fall back to these values if the
 * order were turned.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 160, h: 60 } as const;
/**
 * Storeys stand 144 apart but are 172 high, so the upper one, drawn later, covers the top 28 px of
 * the one below. Numbers go upwards: the storey at y 232 belongs to `lblTower2`, the one at 88 to
 * `lblTower3`, each label 154 below its storey's top.
 */
const storey = { is: 'image', src: 'wjzt_bg_01_png', w: 330, h: 172, x: 14 } as const;
/**
 * Spans -6 to 364 where a storey spans 14 to 344, so it sticks out 20 px on both sides. Each light
 * shares the y of its floor; move them together.
 */
const light = { is: 'image', src: 'wjzt_bg_05_png', x: -6, w: 370, h: 180, touch: false } as const;
/**
 * The '1' is what shows until a floor number is set.
 */
const floor = { is: 'bitmapLabel', font: 'wjzt_numb_2_fnt', text: '1' } as const;

/** The tower at the left, and what its next floor gives below. */
export const TowerSkin = {
  w: 640,
  h: 847,
  kids: [
    { is: 'image', src: 'wjzt_bg_jpg', ...whole, touch: false },
    {
      is: 'group',
      id: 'grpTower',
      x: 30,
      y: 33,
      w: 360,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgTower1', src: 'wjzt_bg_04_png', x: 0, y: 376 },
        { ...storey, y: 232 },
        { ...storey, y: 88 },
        { ...light, id: 'imgLight1', y: 376 },
        { ...light, id: 'imgLight2', y: 232 },
        { ...light, id: 'imgLight3', y: 88 },
        { ...floor, id: 'lblTower1', x: 93, y: 583 },
        { ...floor, id: 'lblTower2', x: 83, y: 386 },
        { ...floor, id: 'lblTower3', x: 83, y: 242 },
        { is: 'image', id: 'arrow', src: 'wjzt_icn_jt_png', x: 36, y: 587, w: 46, h: 36 },
      ],
    },
    { ...fieldButton('btnTurn', 'wjzt_btn_zp_png', '转盘'), x: 556, y: 140 },
    { ...fieldButton('btn_slph', 'wjzt_btn_ph_png', '排行'), x: 476, y: 140 },
    { ...fieldButton('btnDayAwd', 'gxnhd_btn_mrjl_png', '每日奖励'), x: 396, y: 140 },
    {
      is: 'group',
      id: 'group_dayAwd',
      x: 384,
      y: 222,
      w: 96,
      h: 26,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblGet', size: 16, cx: 0, cy: 0, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      x: 396,
      y: 262,
      w: 236,
      h: 236,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '下一个符文槽', cx: 0, y: 12, bold: true },
        { is: 'ScaleButton', id: 'btnRune', skin: pictureOnly('wjzt_icn_cw_png'), cx: 0, y: 44, w: 92, h: 92 },
        { ...value, id: 'lblRuneIdx', cx: 0, y: 150, size: 18 },
        { is: 'group', id: 'grp_lock', cx: 0, y: 86, w: 220, h: 40, kids: [{ ...value, text: '符文槽已全部开启', cx: 0, cy: 0, size: 20 }] },
        { ...value, id: 'txtTo', cx: 0, y: 192, size: 20, color: COLOR.time, touch: true },
      ],
    },
    { is: 'AssistBtnView', id: 'assist', x: 494, y: 510 },
    {
      is: 'group',
      left: 8,
      right: 8,
      bottom: 4,
      h: 158,
      kids: [
        { is: 'image', src: 'clfb_panel_01_png', grid: [20, 20, 80, 60], ...whole, touch: false },
        {
          is: 'group',
          id: 'grpCur',
          x: 24,
          y: 6,
          h: 34,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { ...caption, text: '第', size: 24 },
            { is: 'bitmapLabel', id: 'txtCur', font: 'wjzt_numb_1_fnt', text: '1' },
            { ...caption, text: '层奖励', size: 24 },
          ],
        },
        { ...caption, id: 'lblTop', text: '已登上塔顶', size: 24, x: 24, y: 12 },
        { ...onPicture, is: 'textLink', id: 'lblRewards', text: '奖励预览', color: COLOR.good, x: 336, y: 14 },
        {
          is: 'scroller',
          x: 18,
          y: 42,
          w: 410,
          h: 112,
          vertical: 'off',
          kids: [{ is: 'list', id: 'list_rewards', layout: 'row', gap: 14, padding: [2, 8, 0, 8], rowClass: 'GridTipsItemView' }],
        },
        { ...button, id: 'btnFight', skin: 'Button1Skin', right: 18, y: 58 },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- the turntable ----

const hub = {
  kids: [
    { is: 'image', src: 'jw_icn_png', pw: 100, ph: 100 },
    { ...onPicture, text: '抽奖', size: 26, bold: true, cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;
/**
 * The circle on which the middles of the rewards lie. Its y is 4 px above the 560 at which the
 * wheel's picture and the pointer are anchored, and those places are written out below, so moving
 * the wheel means changing both. `cell` is the unscaled side of a reward, `scale` its size on the
 * wheel.
 */
const WHEEL = { x: 320, y: 556, radius: 184, cell: 90, scale: 0.86 };
/** The middle of a slot's sector; the first one begins at the top. */
const slotAt = (slot: number): { x: number; y: number } => {
  // Eight sectors of 45 degrees; the half step leads to the middle of one. Slot 0 gives 22.5
  // degrees, the angle by which the wheel's picture is turned too, and slot 4 gives 202.5, right
  // opposite.
  const angle = ((slot + 0.5) / 8) * 2 * Math.PI;
  // The angle counts clockwise from the top, and y grows downwards, hence sine for x and a minus
  // before the cosine. Slot 0 lands at about (390.4, 386.0).
  return { x: WHEEL.x + WHEEL.radius * Math.sin(angle), y: WHEEL.y - WHEEL.radius * Math.cos(angle) };
};
/**
 * Half the side as drawn, 90 * 0.86 / 2 = 38.7, taken off to get from a middle to a corner.
 */
const half = (WHEEL.cell * WHEEL.scale) / 2;
/**
 * The `const` type parameter keeps 'grid0' as a literal instead of widening it to string. Slot 0
 * gets x 352 and y 347, rounded to whole pixels.
 */
const grid = <const Id extends string>(id: Id, slot: number) =>
  ({ is: 'GridTipsItemView', id, x: Math.round(slotAt(slot).x - half), y: Math.round(slotAt(slot).y - half), scale: WHEEL.scale }) as const;
/**
 * The mark for a reward already taken, hidden at first. The 38 and 22 are half of its own 76 by
 * 44, so change them together. It must come after the rewards in `kids` to lie on top of them;
 * slot 0 gets (352, 364).
 */
const got = <const Id extends string>(id: Id, slot: number) =>
  ({
    is: 'image',
    id,
    src: 'bq_ylq_01_png',
    x: Math.round(slotAt(slot).x - 38),
    y: Math.round(slotAt(slot).y - 22),
    w: 76,
    h: 44,
    touch: false,
    visible: false,
  }) as const;

/** The popup ends with its picture: below it stands the hint that a tap closes it. */
export const TowerTurnSkin = {
  w: 640,
  h: 940,
  kids: [
    { is: 'image', id: 'imgBg', src: '2ji_bg01_png', grid: [92, 80, 370, 350], x: 10, y: 180, w: 620, h: 760 },
    { is: 'image', src: 'wjzt_title_zp_png', cx: 0, y: 200 },
    { is: 'image', src: 'wjzt_prizeWheel_png', x: 320, y: 560, w: 559, h: 559, ax: 279.5, ay: 279.5, rotation: 22.5, touch: false },
    grid('grid0', 0),
    grid('grid1', 1),
    grid('grid2', 2),
    grid('grid3', 3),
    grid('grid4', 4),
    grid('grid5', 5),
    grid('grid6', 6),
    grid('grid7', 7),
    got('got0', 0),
    got('got1', 1),
    got('got2', 2),
    got('got3', 3),
    got('got4', 4),
    got('got5', 5),
    got('got6', 6),
    got('got7', 7),
    { is: 'image', id: 'arrow', src: 'wjzt_prizePointer_png', x: 320, y: 560, w: 60, h: 140, ax: 30, ay: 140, touch: false },
    { is: 'ScaleButton', id: 'btnTurn', skin: hub, x: 265, y: 504, w: 110, h: 112 },
    { ...onPicture, id: 'txtCount', size: 24, cx: 0, y: 870, color: COLOR.highlight },
    { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonCloseRedSkin', x: 560, y: 190 },
  ],
} as const satisfies SkinData;

// ---- the popups ----

export const TowerGetSkin = {
  w: 545,
  h: 439,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'gxnhd_title_gxnhd_png', ...whole },
    { ...well, x: 22, y: 66, w: 501, h: 226 },
    {
      is: 'scroller',
      x: 50,
      y: 80,
      w: 445,
      h: 200,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 4, gap: [25, 13], padding: [4, 2, 20, 2], rowClass: 'GridTipsItemView' }],
    },
    { is: 'group', id: 'grp', x: 60, y: 336, w: 170, h: 64, kids: [{ ...button, id: 'btnGet', label: '领取', cx: 0, cy: 0 }] },
    {
      is: 'group',
      id: 'grp_zs',
      x: 315,
      y: 300,
      w: 170,
      h: 100,
      kids: [
        {
          is: 'group',
          cx: 0,
          y: 2,
          h: 30,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'image', src: 'itemIcon_1_png', w: 28, h: 28 },
            { ...value, id: 'lblDiamond' },
          ],
        },
        { ...button, id: 'btnDiamondGet', label: '双倍领取', cx: 0, y: 38 },
      ],
    },
    { is: 'group', id: 'grpTxt', cx: 0, y: 336, w: 300, h: 60, kids: [{ ...value, id: 'lblGet', size: 24, cx: 0, cy: 0, color: COLOR.highlight }] },
  ],
} as const satisfies SkinData;

/**
 * The list is virtual, and the scroller is as wide as a row of `TowerRankRenderSkin`, 493. Ten
 * rows of 43 with gaps of 5 take 475 of the 508 in height; more must scroll. `lbl_noneRank` stands
 * in the middle over the list and starts visible, so it has to be hidden once there are rows.
 */
export const TowerRankSkin = {
  w: 545,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'tgph_title_tgph_png', ...whole },
    { ...well, x: 22, y: 84, w: 501, h: 520 },
    {
      is: 'scroller',
      x: 26,
      y: 90,
      w: 493,
      h: 508,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_rank', layout: 'column', gap: 5, rowClass: 'TowerRankRender', virtual: true }],
    },
    { ...value, id: 'lbl_noneRank', text: '暂无排行', color: COLOR.quiet, size: 22, cx: 0, cy: 0 },
    { ...caption, text: '我的层数：', x: 40, y: 628 },
    { ...value, id: 'lbl_mylLvl', x: 140, y: 628 },
    { ...caption, text: '我的排名：', x: 306, y: 628 },
    { ...value, id: 'lbl_myRank', x: 406, y: 628 },
  ],
} as const satisfies SkinData;

/**
 * The medal picture and `txtIndex` share the middle at x 38, so a row should show just one of
 * them.
 */
export const TowerRankRenderSkin = {
  w: 493,
  h: 43,
  kids: [
    { is: 'image', id: 'img_bg', src: 'ph_pm_04_jpg', ...whole, touch: false },
    { is: 'image', id: 'img_rank', src: 'ph_icn_01_png', x: 18, cy: 0, w: 40, h: 40 },
    { ...value, id: 'txtIndex', x: 8, w: 60, cy: 0, align: 'center' },
    { ...value, id: 'lbl_name', text: '勇者名字六字', x: 110, cy: 0 },
    { ...caption, id: 'lbl_level', text: '100层', right: 24, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Apart from the frame, `lvl` alone has an id; the other texts are fixed. It reads as if all slots
 * were open until it is given a condition.
 */
export const TowerRuneSkin = {
  w: 500,
  h: 350,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '提示', ...whole },
    { ...well, x: 22, y: 66, w: 456, h: 150 },
    { is: 'image', src: 'wjzt_icn_cw_png', x: 52, y: 92, w: 98, h: 98 },
    { ...caption, text: '类型：', x: 190, y: 104 },
    { ...value, text: '符文槽', x: 254, y: 104 },
    { ...caption, text: '条件：', x: 190, y: 150 },
    { ...value, id: 'lvl', text: '已全部开启', x: 254, y: 150, color: COLOR.time },
    { ...value, text: '符文槽可用于镶嵌新的符文，开启的槽位越多可镶嵌的符文越多，属性也就越强', x: 34, y: 236, w: 432, size: 18, lineSpacing: 8, wrap: true },
  ],
} as const satisfies SkinData;

/**
 * The numbers in these texts are samples: nothing here counts or computes them. `grp1` and `grp2`
 * are whole item views, not groups, set as mirror images with 58 px to either side.
 */
export const TowerCheerSkin = {
  w: 540,
  h: 596,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '助威', ...whole },
    { is: 'image', src: 'wjzt_bg_zw_jpg', x: 20, y: 64, w: 500, h: 130 },
    { ...onPicture, id: 'txtEffect', text: '当前助威效果：攻击力+12%', size: 22, cx: 0, y: 100, color: COLOR.caption },
    { ...onPicture, id: 'txtCount', text: '今日剩余助威次数：19/45', cx: 0, y: 144 },
    { ...well, x: 20, y: 204, w: 500, h: 276 },
    { is: 'TowerCheerItemView', id: 'grp1', x: 58, y: 230 },
    { is: 'TowerCheerItemView', id: 'grp2', x: 302, y: 230 },
    {
      ...value,
      id: 'lblBuff',
      text: '每次助威可增加10%攻击，效果可积累\n助威提升效果仅在符文之塔有效，每日5点重置助威效果',
      x: 30,
      y: 500,
      w: 480,
      size: 18,
      align: 'center',
      lineSpacing: 10,
    },
  ],
} as const satisfies SkinData;

/**
 * The button's size comes after the spread and replaces the usual 160 by 60, as the item is just
 * 180 wide.
 */
export const TowerCheerItemSkin = {
  w: 180,
  h: 200,
  kids: [
    { is: 'image', id: 'img_title', src: 'zw_txt_yszw_png', cx: 0, y: 0, w: 140, h: 32 },
    { is: 'GridTipsItemView', id: 'equip', cx: 0, y: 38, scale: 0.8 },
    { ...value, id: 'txtName', cx: 0, y: 116, size: 18 },
    { ...button, id: 'btn', label: '助威', cx: 0, y: 142, w: 140, h: 54 },
  ],
} as const satisfies SkinData;

// ---- the rewards of all chapters, and a new rune slot ----

export const TowerRwdPreSkin = {
  w: 545,
  h: 640,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '奖励预览', ...whole },
    {
      is: 'scroller',
      x: 22,
      y: 70,
      w: 501,
      maxH: 520,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'TowerRwdPreRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * The scroller's size is given before its scale: 432 * 0.85 is about 367, so it ends near x 495
 * inside the 501 of the row, and 104 * 0.85 is about 88, which ends near y 102 of 110. Judge a new
 * width by the scaled value.
 */
export const TowerRwdPreRenderSkin = {
  w: 501,
  h: 110,
  kids: [
    { is: 'image', src: 'ph_pm_01_jpg', ...whole, touch: false },
    { ...well, x: 10, y: 18, w: 108, h: 74 },
    { ...caption, id: 'lbl_target', text: '20层解锁', x: 18, y: 28 },
    { ...onPicture, id: 'lbl_state', x: 18, y: 60, size: 18 },
    {
      is: 'scroller',
      x: 128,
      y: 14,
      w: 432,
      h: 104,
      scale: 0.85,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 15, padding: [2, 6, 0, 6], rowClass: 'GridTipsItemView' }],
    },
  ],
} as const satisfies SkinData;

/**
 * `mcGrp` comes first and so lies behind the pictures, at the middle of the 640 by 400. The {0} in
 * `lblRune` has to be replaced by the slot's number, or it shows as it is. `btnRune` is a plain
 * image despite its id.
 */
export const TowerAlertRuneSkin = {
  w: 640,
  h: 400,
  kids: [
    { is: 'group', id: 'mcGrp', x: 320, y: 200, touch: false, touchKids: false },
    { is: 'image', src: 'bb_bg_hdjl_png', cx: 0, y: 60, w: 640, h: 280 },
    { is: 'image', src: 'bb_bg_hdjl02_png', cx: 0, y: 60, w: 640 },
    { is: 'image', src: 'xb_title_gxhd_png', cx: 0, y: 24 },
    { is: 'image', id: 'btnRune', src: 'wjzt_panel_02_png', cx: 0, y: 130, w: 120, h: 120 },
    { ...onPicture, id: 'lblRune', text: '第{0}符文槽', size: 24, cx: 0, y: 272, color: COLOR.caption },
  ],
} as const satisfies SkinData;
