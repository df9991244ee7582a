/*
 * Lays out the prize wheels of activities together with their slots, log, stake choice, hint,
 * probability list and prize notices. One builder makes the wheel, and a page passes in what
 * belongs at its hub: a button to press, or a plain picture when the draw buttons are below. Slots
 * are not part of the wheel's data; grpItem is an empty group with its origin at the wheel's
 * middle, to be filled at run time. The view turns grpPointer, whose anchor is that same middle.
 * Controls for one and ten draws are a shared array that pages spread into their own kids, so
 * their ids must stay unique within a page.
 */
import type { SkinData } from '#engine';
import { fullGround } from '#skin/activity/panels';
import { drawResult } from '#skin/activity/draws';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

// ---- slots ----

const focus = { is: 'image', id: 'imgFocus', src: 'icn_djk_ns_xz_png', w: 90, h: 90, visible: false, touch: false } as const;
/**
 * Has no visible flag, so it shows from the start and the view must hide it for a prize that has
 * not been won. It serves both the slots and the final prize of the lucky wheel.
 */
const won = { is: 'image', id: 'imgHas', src: 'wujzt_zp_bq_ylq_png', cx: 0, cy: 0, touch: false } as const;
/**
 * Keeps the same id in the slots that use it, so row code can reach the item in the same way
 * whatever the scale.
 */
const item = { is: 'GridTipsItemView', id: 'item', skin: 'GridItemSkin' } as const;
/**
 * Puts the marks between the item and the focus frame, so the frame is drawn over both. The const
 * type parameters keep the exact scale and ids in the resulting type instead of widening them. The
 * group stays 90 by 90 and is scaled as a whole, so a mark needs no size of its own for small
 * slots.
 */
const slot = <const S extends number, const M extends readonly object[]>(scale: S, marks: M) =>
  ({ is: 'group', id: 'grp', w: 90, h: 90, scale, kids: [item, ...marks, focus] }) as const;

/**
 * Uses the slot at full scale and includes the won mark.
 */
export const ActivityLuckTurnItemRenderSkin = { w: 88, h: 90, kids: [slot(1, [won])] } as const satisfies SkinData;
/**
 * The smaller form has the same parts and ids but declares no outer width or height, unlike the
 * other slot skins here.
 */
export const ActivityLuckTurnItem1RenderSkin = { kids: [slot(0.8, [won])] } as const satisfies SkinData;
/**
 * The size of 72 is the scaled slot: 90 * 0.8. An empty list of marks means there is no imgHas in
 * this skin, so code shared with the other slots cannot count on it.
 */
export const ScoreTurnItemRenderSkin = { w: 72, h: 72, kids: [slot(0.8, [])] } as const satisfies SkinData;

/**
 * Shows a multiplier in place of an item. The 60-high picture is raised by 8 and spans y 7 to 67,
 * so the text at y 58 overlaps its lower edge and has to come after it.
 */
export const GoldTurnItemRenderSkin = {
  w: 90,
  h: 90,
  kids: [
    { is: 'image', src: 'itemIcon_1_png', cx: 0, cy: -8, w: 60, h: 60 },
    { ...onPicture, id: 'lblRate', text: 'x1', size: 24, bold: true, cx: 0, y: 58, color: COLOR.highlight },
    focus,
  ],
} as const satisfies SkinData;

// ---- the wheel ----

const hub = {
  kids: [
    { is: 'image', src: 'hdzp_btn_zp_png', pw: 100, ph: 100 },
    { ...onPicture, id: 'labelDisplay', size: 26, bold: true, cx: 0, cy: 0, touch: false },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * The wheel pictures and the middle follow from this number, 470 / 2 = 235, but the hub and
 * pointer sizes do not and would need their own change. The pointer group is 100 by 220 with its
 * anchor at 50, 110, its exact centre. Placed at 235, it begins at y 125, and the 100-high pointer
 * ends at 225, just above the middle, where the hub parts drawn later cover its foot.
 */
const SIZE = 470;
/** For groups whose origin is the middle of the wheel. */
const middle = { x: SIZE / 2, y: SIZE / 2 } as const;
/** The pointer is at the top of a group that turns around the middle. */
const wheel = <const M extends readonly object[]>(hubParts: M) =>
  ({
    is: 'group',
    cx: 0,
    w: SIZE,
    h: SIZE,
    through: true,
    kids: [
      { is: 'image', src: 'hdzp_prizeWheel_png', w: SIZE, h: SIZE },
      { is: 'image', id: 'imgLight', src: 'hdzp_light_png', w: SIZE, h: SIZE, touch: false, visible: false },
      { is: 'group', id: 'grpItem', ...middle, through: true },
      {
        is: 'group',
        id: 'grpPointer',
        ...middle,
        ax: 50,
        ay: 110,
        w: 100,
        h: 220,
        touch: false,
        touchKids: false,
        kids: [{ is: 'image', src: 'hdzp_prizePointer_png', cx: 0, y: 0, w: 40, h: 100 }],
      },
      ...hubParts,
    ],
  }) as const;
/**
 * Takes the hub object itself as its skin and not a name. The hub's picture fills 100 percent of
 * the button, so these 110 by 110 decide how large it appears.
 */
const turnButton = { is: 'ScaleButton', id: 'btnTurn', skin: hub, label: '抽奖', w: 110, h: 110 } as const;
/** The middle of wheels that have their buttons below them. */
const plainHub = { is: 'image', src: 'hdzp_btn_zp_png', w: 76, h: 76, cx: 0, cy: 0, touch: false } as const;
/**
 * Centres the 110-wide button by its corner: 235 - 55 = 180, so it spans 180 to 290. Half the
 * button's size is written as 55, which must follow if the button is resized.
 */
const hubButton = { ...turnButton, x: SIZE / 2 - 55, y: SIZE / 2 - 55 } as const;

/**
 * Has no position, since pages place it in different corners; they add it after the spread.
 */
const skip = { is: 'checkBox', id: 'checkAni', skin: 'CheckBox1Skin', label: '跳过动画', w: 130, h: 34 } as const;
/**
 * The gap of 0 matters for the log box, whose height is an exact multiple of the row height.
 */
const log = { is: 'list', id: 'listLog', layout: 'column', gap: 0, rowClass: 'WheelLogRender' } as const;
/**
 * The place is spread after the default size and before the kids, so a caller can override width
 * or height but cannot replace the contents. The inner scroller keeps fixed numbers, 600 - 24 =
 * 576 and 78 - 12 = 66, so a caller that changes the size would also have to adjust those.
 */
const logBox = <const P extends object>(place: P) =>
  ({
    is: 'group',
    id: 'grpLog',
    cx: 0,
    w: 600,
    h: 78,
    ...place,
    kids: [
      { ...well, ...whole },
      { is: 'scroller', x: 12, y: 6, w: 576, h: 66, horizontal: 'off', kids: [log] },
    ],
  }) as const;

/**
 * Rows 22 high fill the 66-high log scroller with three whole lines.
 */
export const WheelLogRenderSkin = { w: 576, h: 22, kids: [{ ...value, id: 'lblLog', size: 17, cy: 0 }] } as const satisfies SkinData;

// ---- lucky and diamond wheels ----

const line = { is: 'group', cx: 0, h: 28, layout: 'row', gap: 4, valign: 'middle' } as const;
const onLine = { ...onPicture, size: 20 } as const;

/** The height of the controls below the wheel. */
const FOOT = 172;

/**
 * The wheel area ends at FOOT and the controls are FOOT high, so the two meet without overlap. At
 * a page height of 902 the area is 902 - 229 - 172 = 501, which leaves 31 around the 470 wheel;
 * the shift of 10 gives more of it to the round text above. The turn button sits in grpBtn so that
 * the group can give way to the hidden imgComplete. Likewise lblMax lies on the place of
 * grpRecharge and starts hidden, so the view shows one of the two.
 */
export const ActivityLuckTurntable1Skin = {
  w: 620,
  h: 902,
  kids: [
    fullGround('hdzp_bg_01_jpg', 229),
    { is: 'ActivityDes1View', id: 'desView', banner: 'hdzp_banner_01_jpg' },
    {
      is: 'group',
      cx: 0,
      top: 229,
      bottom: FOOT,
      w: 620,
      through: true,
      kids: [
        {
          ...wheel([
            { is: 'group', id: 'grpBtn', x: SIZE / 2 - 55, y: SIZE / 2 - 55, w: 110, h: 110, through: true, kids: [{ ...turnButton, x: 0, y: 0 }] },
            { is: 'image', id: 'imgComplete', src: 'hdzp_bq_ywc_png', cx: 0, cy: 0, touch: false, visible: false },
          ]),
          cy: 10,
        },
        { ...onLine, id: 'lblRoundInfo', x: 14, y: 8 },
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 0,
      w: 620,
      h: FOOT,
      kids: [
        {
          is: 'group',
          id: 'grpFinal',
          x: 20,
          y: 8,
          w: 110,
          h: 150,
          kids: [
            { ...well, ...whole },
            { ...caption, text: '全部抽中', size: 18, cx: 0, y: 8 },
            { is: 'GridTipsItemView', id: 'showItem', skin: 'GridItemSkin', x: 11, y: 36 },
            { ...won, cy: 6 },
          ],
        },
        {
          ...line,
          id: 'grpTurn',
          cx: 60,
          y: 18,
          kids: [
            { ...onLine, id: 'lblTurn', text: '剩余次数' },
            { ...onLine, id: 'lblCount', text: '0', color: COLOR.highlight },
          ],
        },
        {
          ...line,
          id: 'grpRecharge',
          cx: 60,
          y: 58,
          kids: [
            { ...onLine, id: 'lblRecharge', text: '再充值' },
            { is: 'ActivityCurrencyTypeView', id: 'currencyView' },
            { ...onLine, id: 'lblItem', text: '可抽奖1次' },
            { ...onLine, text: '前往充值', color: COLOR.good },
          ],
        },
        { ...onLine, id: 'lblMax', text: '已获得全部抽奖次数', cx: 60, y: 60, color: COLOR.quiet, visible: false },
        { ...skip, cx: 60, y: 104 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Four stakes with gaps of 10 take 4 * 140 + 30 = 590 of the 640-wide page, and a fifth would pass
 * its edge. The icon and number take no touches, so the tap belongs to the row.
 */
export const GoldStakeRenderSkin = {
  w: 140,
  h: 50,
  kids: [
    { ...well, ...whole },
    { is: 'image', id: 'imgSelect', src: 'hdzp_xz_png', grid: [16, 16, 20, 18], ...whole, touch: false, visible: false },
    {
      is: 'group',
      cx: 0,
      cy: 0,
      h: 30,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'itemIcon_1_png', w: 30, h: 30 },
        { ...value, id: 'lblNum', text: '0', size: 22 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Space is tight here: 902 - 229 - 196 = 477 for a wheel of 470. From the bottom, the log reaches
 * 86, the checkbox runs from 96 to 130, and the stakes from 138 to 188, below the wheel's limit of
 * 196. costItem and lblSpins share a place, and the text starts hidden because it replaces the
 * cost.
 */
export const ActivityGoldTurntableSkin = {
  w: 640,
  h: 902,
  kids: [
    fullGround('hdzp_bg_02_jpg', 229),
    { is: 'ActivityDes1View', id: 'desView', cx: 0, banner: 'hdzp_banner_02_jpg' },
    { is: 'group', cx: 0, top: 229, bottom: 196, w: 640, through: true, kids: [{ ...wheel([hubButton]), cy: 0 }] },
    { is: 'list', id: 'listStake', cx: 0, bottom: 138, layout: 'row', gap: 10, rowClass: 'GoldStakeRender' },
    { is: 'CostItem2View', id: 'costItem', x: 30, bottom: 100 },
    { ...onLine, id: 'lblSpins', x: 30, bottom: 102, visible: false },
    { ...skip, right: 20, bottom: 96 },
    logBox({ bottom: 8 }),
  ],
} as const satisfies SkinData;

/**
 * The question is built from separate texts and a picture in one row, so the amount can change
 * width and push the last words along while the row stays centred. Its middle, 150 + 14 = 164, is
 * also the middle of the box: 84 + 80.
 */
export const ActivityTurnHintSkin = {
  w: 482,
  h: 354,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '提示', w: 482, h: 354 },
    { ...well, x: 22, y: 84, w: 438, h: 160 },
    {
      ...line,
      y: 150,
      kids: [
        { ...value, text: '是否投入', size: 22 },
        { is: 'image', src: 'item_1_png' },
        { ...value, id: 'lblNum', text: '0', size: 22, color: COLOR.highlight },
        { ...value, text: '进行抽奖？', size: 22 },
      ],
    },
    { is: 'ScaleButton', id: 'btnCal', skin: 'Button2Skin', label: '取消', w: 159, h: 59, cx: -100, y: 264 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button1Skin', label: '确定', w: 159, h: 59, cx: 100, y: 264 },
  ],
} as const satisfies SkinData;

// ---- wheels with one draw and ten draws ----

const cost = <const I extends 0 | 1>(i: I, cx: number) =>
  ({
    ...line,
    id: `grpCost${i}`,
    cx,
    bottom: 78,
    kids: [
      { is: 'image', id: `imgCost${i}`, src: 'itemIcon_1_png', w: 28, h: 28 },
      { ...onLine, id: `lblCost${i}`, text: '0' },
    ],
  }) as const;
/**
 * The final digit joins the parts of one choice: btn0, grpCost0, imgCost0 and lblCost0 belong to
 * the single draw, and those with 1 to the ten draws. lblFree takes the place of the first cost
 * and starts hidden, so grpCost0 must be hidden when it is shown. A button reaches up to 14 + 59 =
 * 73, and the costs run from 78 to 106, so a page must keep its own content above 106 from the
 * bottom.
 */
const drawButtons = [
  { is: 'ScaleButton', id: 'btn0', skin: 'Button2Skin', label: '抽1次', w: 159, h: 59, cx: -190, bottom: 14 },
  cost(0, -190),
  { ...onLine, id: 'lblFree', text: '本次免费', cx: -190, bottom: 80, color: COLOR.good, visible: false },
  { is: 'ScaleButton', id: 'btn1', skin: 'Button1Skin', label: '抽10次', w: 159, h: 59, cx: 190, bottom: 14 },
  cost(1, 190),
  { ...skip, cx: 0, bottom: 28 },
] as const;
/**
 * Gives the texts at the top of a page a common left edge; the id and height are added at each
 * use.
 */
const head = { ...onLine, x: 24 } as const;

/**
 * The log ends at 208 + 78 = 286, just above the wheel area at 290, and that area stops at 112 to
 * clear the draw costs. Though its id says view, todayView is a plain text with the same style as
 * lblTime.
 */
export const ActivityScoreTurnTableSkin = {
  w: 640,
  h: 1100,
  kids: [
    fullGround('jfzp_bg_zp_jpg', 0),
    { is: 'image', id: 'imgSlogan', src: 'jfzp_txt_slogan_png', cx: 0, y: 96, touch: false },
    { is: 'group', cx: 0, top: 290, bottom: 112, w: 640, through: true, kids: [{ ...wheel([plainHub]), cy: 0 }] },
    logBox({ y: 208 }),
    { ...head, id: 'lblTime', y: 148 },
    { ...head, id: 'todayView', y: 176 },
    { is: 'ScaleButton', id: 'btnRate', skin: 'Button3Skin', label: '概率公示', fontSize: 18, w: 110, h: 42, right: 20, y: 156 },
    ...drawButtons,
  ],
} as const satisfies SkinData;

/**
 * Shared by the heading, the scroller and the rows, so they keep the same width. Within the
 * 375-wide panel it leaves 12.5 on either side.
 */
const ROW = 350;

/**
 * The second ornament is the first one mirrored. With scaleX -1 it is drawn leftwards from 350 -
 * 60 = 290, which matches the first, drawn rightwards from 60. Five rows need 5 * 76 + 4 * 6 = 404
 * and fit the 412-high scroller. lblNone starts hidden and is for a list without entries.
 */
export const ActivityProbabilityShowSkin = {
  w: 375,
  h: 478,
  kids: [
    { is: 'image', src: 'tips_bg_01_png', w: 375, h: 478, grid: [30, 30, 40, 40] },
    {
      is: 'group',
      cx: 0,
      y: 14,
      h: 44,
      w: ROW,
      kids: [
        { is: 'image', src: 'bb_bg_rl01_png', ...whole },
        { is: 'image', src: 'bb_rl_zs_png', x: 60, cy: 0 },
        { is: 'image', src: 'xb_title_glbs_png', cx: 0, cy: 0 },
        { is: 'image', src: 'bb_rl_zs_png', x: ROW - 60, cy: 0, scaleX: -1 },
      ],
    },
    {
      is: 'scroller',
      cx: 0,
      y: 60,
      w: ROW,
      h: 412,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'ActivityProbabilityRender' }],
    },
    { ...caption, id: 'lblNone', text: '暂无概率信息', cx: 0, cy: 0, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The rate is held at its right edge, so figures of different lengths line up down the list.
 */
export const ActivityProbabilityRenderSkin = {
  w: ROW,
  h: 76,
  kids: [
    { ...well, ...whole },
    { is: 'GridTipsItemView', id: 'itemView', x: 8, y: 6, scale: 0.72 },
    { ...value, id: 'lblName', x: 84, cy: 0, bold: true, stroke: 1.2, strokeColor: COLOR.ink },
    { ...value, id: 'lblRate', right: 14, cy: 0 },
  ],
} as const satisfies SkinData;

// ---- the wheel of the whole server ----

export const WholeRewardRenderSkin = {
  w: 90,
  h: 112,
  kids: [
    { is: 'RewardCell', id: 'cell' },
    { ...onPicture, id: 'lblCount', text: '10次', size: 18, cx: 0, y: 92 },
  ],
} as const satisfies SkinData;

/**
 * The wheel area is 902 - 168 - 236 = 498 high, 14 more than the wheel above and below. The
 * rewards are 112 high at bottom 116, so they end at 228, between the draw costs and the wheel.
 * The pool row is centred, so a growing number moves its caption and icon as well.
 */
export const ActivityWholeLotterySkin = {
  w: 640,
  h: 902,
  kids: [
    fullGround('qmdzp_bg_01_jpg', 0),
    {
      is: 'group',
      cx: 0,
      y: 92,
      h: 44,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { ...onPicture, text: '全服奖池', size: 24, bold: true, color: COLOR.caption },
        { is: 'image', src: 'itemIcon_1_png', w: 40, h: 40 },
        { is: 'CombatNum', id: 'fntPool', font: 'yhzc_numb_fnt', letterSpacing: -6, text: '0' },
      ],
    },
    { ...head, id: 'lblTime', y: 140 },
    { ...onLine, id: 'todayView', right: 24, y: 140 },
    { is: 'group', cx: 0, top: 168, bottom: 236, w: 640, through: true, kids: [{ ...wheel([plainHub]), cy: 0 }] },
    { is: 'list', id: 'listRwd', cx: 0, bottom: 116, layout: 'row', gap: 24, rowClass: 'WholeRewardRender' },
    ...drawButtons,
  ],
} as const satisfies SkinData;

/**
 * Parts are placed by their offset from the centre, so the notice stays balanced around its ground
 * picture. In the middle line just img_prize has an id, which lets the view change that picture
 * while its neighbours stay. They do not move with it, so a much wider picture would run into the
 * icon.
 */
export const ActivityWholePrizeSkin = {
  w: 640,
  h: 360,
  kids: [
    { is: 'image', src: 'qmdzp_bg_gxhd_png', cx: 0, cy: 0 },
    { is: 'image', src: 'qmdzp_txt_jcjl_png', cx: 0, cy: -96 },
    { is: 'image', id: 'img_prize', src: 'qmdzp_txt_jc1_png', cx: -120, cy: -20 },
    { is: 'image', src: 'itemIcon_1_png', scale: 0.8, cx: 20, cy: -20 },
    { is: 'image', src: 'qmdzp_txt_gj_png', cx: 110, cy: -20 },
    {
      is: 'group',
      cx: 0,
      cy: 70,
      w: 260,
      h: 60,
      kids: [
        { is: 'image', src: 'qmdzp_bg_szd_png', ...whole },
        { is: 'CombatNum', id: 'fntPrice', font: 'yhzc_numb_fnt', letterSpacing: -6, text: '0', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * costView and grpLimit occupy nearly the same place, and grpLimit starts hidden, so the view must
 * hide one when it shows the other. The cx of 110 comes after the spread and replaces the 0 from
 * the shared line.
 */
export const ActivityWholeSureSkin = drawResult(547, 'xb_title_gxhd_png', [
  { is: 'ReplaceCostView', id: 'costView', cx: 110, y: 12 },
  {
    ...line,
    id: 'grpLimit',
    cx: 110,
    y: 14,
    visible: false,
    kids: [
      { is: 'image', id: 'imgIcon', src: 'itemIcon_1_png', w: 30, h: 30 },
      { ...value, id: 'lblCost', text: '999', size: 22 },
    ],
  },
]) satisfies SkinData;
