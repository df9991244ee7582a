/*
 * Lays out the limited summon: a main page with picture tabs, two forms of the summon page, the
 * popup for choosing a goddess and the one listing rewards. The main page leaves gContent empty as
 * a place for content and keeps its tabs at the bottom. The newer summon page takes the goddess
 * and the time strip from the shared pieces, while the older one places its own. Both reuse the
 * same button data, so a change to it moves the buttons on both.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { openFrame } from '#skin/common/frame/popups';
import { hubGround, hubSize, pictureTabs } from '#skin/common/hub';
import { caption, onPicture, pictureOnly, redDot, value, well, whole } from '#skin/common/pieces';
import { amount } from '#skin/common/costs/parts';
import { round, side } from '#skin/module/goddess/parts';
import { pageSize, time, wishGoddess } from './pieces.ts';

/**
 * The empty gContent comes first, so the ground, the picture and the tabs are drawn over whatever
 * it receives. The tab scroller is 510 px wide and its tabs are 100 px with no gap, so five fit at
 * once and a sixth has to be scrolled to.
 */
export const LimitCallMainSkin = {
  ...hubSize,
  kids: [
    { is: 'group', id: 'gContent', left: 0, right: 0, top: 40, bottom: 120, through: true },
    hubGround,
    { is: 'image', src: 'mj_3_png', cx: 0, bottom: 110, touch: false },
    pictureTabs({ id: 'scrollerBtns', y: 16, w: 510, h: 105 }, { gap: 0, rowClass: 'LimitCallBtnRender' }, ['imgLeftRed', 'imgRightRed']),
  ],
} as const satisfies SkinData;

/**
 * The selection picture is hidden at first and comes before the icon, so it shows behind it. The
 * icon ends at y 86 and the name starts at 78, so the name must stay last to be readable over the
 * icon's lower edge.
 */
export const LimitCallBtnRenderSkin = {
  w: 100,
  h: 105,
  kids: [
    { is: 'image', id: 'imgSelect', src: 'ns_select_png', cx: 0, cy: 0, w: 100, h: 104, visible: false },
    { is: 'image', id: 'imgIcon', cx: 0, y: 6, w: 80, h: 80 },
    { ...onPicture, id: 'lblName', cx: 0, y: 78, size: 18, bold: true },
  ],
} as const satisfies SkinData;

/** A preview cell with its frame, icon and count. */
const rwd = <const N extends number>(n: N) =>
  ({
    is: 'group',
    id: `grpRwd${n}`,
    x: 22 + (n - 1) * 122,
    bottom: 210,
    w: 100,
    h: 100,
    touchKids: false,
    kids: [
      { is: 'image', id: `imgBg${n}`, src: 'xin_color_4_png', w: 100, h: 100 },
      { is: 'image', id: `imgIcon${n}`, w: 82, h: 82, cx: 0, cy: 0 },
      { is: 'image', id: `imgChip${n}`, x: 0, y: 0, scale: 0.8 },
      { ...onPicture, id: `lblNum${n}`, right: 8, bottom: 6, size: 18 },
    ],
  }) as const;

/**
 * Begins 78 px above the bottom, 6 px over the top edge of the summon button. The row of icon and
 * label in price takes the same place, from 76 to 108, so a view should show one of the two.
 */
const cost = { is: 'ReplaceCostView', h: 30, bottom: 78 } as const;
/**
 * The summon buttons use it with cx -170 and 170. On a page 640 wide they cover x 55 to 245 and
 * 395 to 585, which leaves 150 px in the middle for the checkbox that skips the animation.
 */
const button = { is: 'ScaleButton', w: 190, h: 60, bottom: 12 } as const;
/** The cost above a button: diamonds, or only the tickets. */
const price = <const I extends string, L extends string, V extends string>(icon: I, label: L, view: V, cx: number) =>
  [
    { ...cost, id: view, cx },
    {
      is: 'group',
      cx,
      bottom: 76,
      h: 32,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: icon, w: 30, h: 30 },
        { ...value, id: label },
      ],
    },
  ] as const;

/**
 * The goddess comes before the dark panel, so the figure's lower end disappears behind it: her
 * mask reaches down to 310 px above the bottom and the panel rises to 330. The reward cells step
 * by 122 px, so cell 1 stands at x 22 and cell 5 at 22 + 4 * 122 = 510, ending at 610. The side
 * buttons continue the column of the shared goddess, whose buttons stand at y 100 and 196, with
 * 292 and 388. Keep the step of 96 when adding one.
 */
export const NewLimitCallSkin = {
  ...pageSize,
  kids: [
    { is: 'image', src: 'xxszh_bg_jpg', ...whole },
    ...wishGoddess,
    { ...side, id: 'btnWish', skin: round('ns_btn_xyd_png'), label: '更换心愿', y: 292 },
    { ...side, id: 'btnRate', skin: round('sgzd_btn_jlyl_png'), label: '奖励预览', y: 388 },
    { is: 'rect', color: 0x0f0a24, alpha: 0.75, left: 0, right: 0, bottom: 0, h: 330, touch: false },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 330,
      h: 74,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.7, left: 0, right: 0, y: 2, h: 40 },
        ...time(42),
        {
          is: 'group',
          cx: 0,
          y: 2,
          h: 40,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { ...onPicture, text: '再召唤', size: 22 },
            { is: 'bitmapLabel', id: 'fntSure', font: 'tarot_num_big_fnt', scale: 0.8 },
            { ...onPicture, text: '次必得本期女神', size: 22 },
          ],
        },
      ],
    },
    rwd(1),
    rwd(2),
    rwd(3),
    rwd(4),
    rwd(5),
    { is: 'image', id: 'imgNew', src: 'flds_bq_new_png', x: 14, bottom: 284, w: 60, h: 34, touch: false },
    { ...value, id: 'lblSure', size: 18, cx: 0, bottom: 176 },
    {
      is: 'group',
      cx: 0,
      bottom: 140,
      layout: 'row',
      gap: 10,
      touch: false,
      touchKids: false,
      kids: [
        { ...caption, id: 'lblCountTitle', text: '今日召唤次数' },
        { ...value, id: 'lblCount' },
        { ...value, id: 'lblDiamond', color: COLOR.caption },
      ],
    },
    ...price('imgCostOne', 'lblCostOne', 'costOne', -170),
    ...price('imgCostTen', 'lblCostTen', 'costTen', 170),
    { ...button, id: 'btnOne', skin: 'Button2Skin', label: '召唤1次', cx: -170 },
    { ...button, id: 'btnTen', skin: 'Button1Skin', label: '召唤10次', cx: 170 },
    { is: 'checkBox', id: 'checkSkip', skin: 'CheckBoxSkin', label: '跳过动画', cx: 0, bottom: 18, scale: 0.75 },
  ],
} as const satisfies SkinData;

/** The goddesses to choose from. */
export const NewLimitGodChooseSkin = {
  w: 560,
  h: 620,
  kids: [
    ...openFrame('更换心愿', 560, 620),
    { ...well, x: 22, y: 84, w: 516, h: 396 },
    {
      is: 'scroller',
      x: 32,
      y: 94,
      w: 496,
      h: 376,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listGod', layout: 'tile', columns: 4, gap: [4, 8], rowClass: 'NewLimitGodChooseRender' }],
    },
    { ...value, text: '选择女神即可进行心愿切换', cx: 0, y: 492 },
    { is: 'ScaleButton', id: 'btnCancel', skin: 'Button2Skin', label: '取消', w: 160, h: 60, cx: -110, bottom: 32 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button1Skin', label: '确定', w: 160, h: 60, cx: 110, bottom: 32 },
  ],
} as const satisfies SkinData;

/**
 * Built once when the module loads, and the button gets it as a skin object where other buttons
 * name theirs by string.
 */
const look = pictureOnly('btn_xx_png');

/**
 * Four cells of 120 px and three gaps of 4 take 492 of the scroller's 496 px, so a wider cell
 * would be cut off. The tick takes no touch, so a tap on it still reaches the cell, while btnLook
 * in the lower right corner of the picture takes its own taps.
 */
export const NewLimitGodChooseRenderSkin = {
  w: 120,
  h: 150,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xin_color_4_png', x: 5, y: 5, w: 110, h: 110 },
    { is: 'image', id: 'imgIcon', x: 14, y: 14, w: 92, h: 92 },
    { ...onPicture, id: 'lblName', cx: 0, y: 120, size: 18 },
    { is: 'image', id: 'imgType', x: 2, y: 2, w: 34, h: 34 },
    { is: 'image', id: 'imgNew', src: 'flds_bq_new_png', right: 0, y: 0, w: 52, h: 30 },
    { is: 'image', id: 'imgTick', src: 'nscz_icn_gou_png', cx: 0, y: 40, w: 48, h: 46, touch: false },
    { is: 'ScaleButton', id: 'btnLook', skin: look, right: 2, y: 82, w: 36, h: 36 },
  ],
} as const satisfies SkinData;

/** All that a summons can bring. */
export const NewLimitRwdInfoSkin = {
  w: 560,
  h: 640,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'xb_title_glbs_png', w: 560, h: 640 },
    { ...well, x: 22, y: 84, w: 516, h: 524 },
    {
      is: 'scroller',
      x: 36,
      y: 98,
      w: 488,
      h: 496,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRwd', layout: 'tile', columns: 4, gap: [30, 14], rowClass: 'NewRwdRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The order of the kids is the order of drawing: boxEquip lies over the icon but under the chip
 * and the number, and boxMc lies over them all. Both are empty groups for a view to fill. The rate
 * stands at y 94, below the frame of 90 px, so it does not cover the picture.
 */
export const NewRwdRenderSkin = {
  w: 90,
  h: 118,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xin_color_4_png', w: 90, h: 90 },
    { is: 'image', id: 'imgIcon', x: 8, y: 8, w: 74, h: 74 },
    { is: 'group', id: 'boxEquip', w: 90, h: 90 },
    { is: 'image', id: 'imgChip', x: 0, y: 0, scale: 0.8 },
    { ...onPicture, id: 'lblNum', right: 7, y: 64, size: 18 },
    { is: 'group', id: 'boxMc', w: 90, h: 90, touch: false },
    { ...onPicture, id: 'lblRate', cx: 0, y: 94 },
  ],
} as const satisfies SkinData;

// ---- the first form of the summon page, with rewards for many summons ----

const roundIn = <const Id extends string>(id: Id, src: string, label: string, y: number) => ({ ...side, id, skin: round(src), label, y }) as const;
/**
 * Stands 6 px above the summon buttons, which end 72 px from the bottom. Each use adds its id and
 * the cx of the button below it.
 */
const oldCost = { is: 'CostItem2View', bottom: 78 } as const;

/**
 * Most of the upper part has a fixed y here and does not count from HEAD or the bottom. The track
 * and imgBar have the same box, so a full bar covers the track exactly. The empty grpRwd lies over
 * them, 116 px high, and ends where the bar begins, which leaves that space for the rewards. The
 * wide content scrolls sideways only. The view lblMax is hidden at first, since it stands where
 * the checkbox does.
 */
export const LimitCallSkin = {
  ...pageSize,
  kids: [
    { is: 'image', src: 'xxszh_bg_jpg', ...whole },
    { is: 'group', id: 'group_god', x: 320, y: 380, scale: 0.7, touch: false, touchKids: false },
    roundIn('btnPreview', 'js_btn_yl_png', '大招预览', 100),
    roundIn('btnGift', 'xszh_btn_czlb_png', '充值礼包', 196),
    roundIn('btnRule', 'gh_ghhd_btn_bz_png', '规则', 292),
    { ...onPicture, id: 'lblTime', cx: 0, y: 560 },
    { is: 'list', id: 'listRwd', layout: 'row', gap: 12, cx: 0, y: 470, rowClass: 'GridTipsItemView' },
    { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 10, y: 620, w: 45, h: 40 },
    { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight9Skin', right: 10, y: 620, w: 45, h: 40 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 60,
      y: 590,
      w: 520,
      h: 140,
      vertical: 'off',
      kids: [
        {
          is: 'group',
          id: 'grpBar',
          w: 520,
          h: 140,
          kids: [
            { is: 'image', src: 'ghrw_bar_ac_png', x: 0, y: 116, w: 520, h: 14, grid: [3, 2, 25, 20] },
            { is: 'image', id: 'imgBar', src: 'ghrw_bar_z_png', x: 0, y: 116, w: 520, h: 14, grid: [5, 6, 17, 5] },
            { is: 'group', id: 'grpRwd', w: 520, h: 116 },
          ],
        },
      ],
    },
    { ...amount, id: 'lblSure', cx: 0, y: 738 },
    { ...oldCost, id: 'costOne', cx: -170 },
    { ...oldCost, id: 'costTen', cx: 170 },
    { ...button, id: 'btnOne', skin: 'Button2Skin', label: '召唤1次', cx: -170 },
    { ...button, id: 'btnTen', skin: 'Button1Skin', label: '召唤10次', cx: 170 },
    { is: 'checkBox', id: 'checkSkip', skin: 'CheckBoxSkin', label: '跳过动画', cx: 0, bottom: 18, scale: 0.75 },
    { ...value, id: 'lblToday', cx: 0, bottom: 60 },
    { is: 'MaxLimitView', id: 'lblMax', cx: 0, bottom: 20, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The item takes no touch, so a tap goes to the whole cell. The mark imgHas comes after the item
 * and lies over it. It sets only a width. The count at the bottom holds a sample text until a view
 * sets it.
 */
export const LimitRwdSkin = {
  w: 90,
  h: 120,
  kids: [
    { is: 'GridItemView', id: 'itemView', x: 9, y: 0, scale: 0.8, touch: false },
    { ...redDot, id: 'imgRed', right: 2, y: 0 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_png', cx: 0, y: 22, w: 76, touch: false },
    { ...onPicture, id: 'lblNum', text: '2200次', cx: 0, y: 94, size: 18 },
  ],
} as const satisfies SkinData;
