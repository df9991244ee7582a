/*
 * Lays out the goddess trial: the page with its rewards and fight buttons, the popup of damage
 * rewards, the team popups and the damage display in the fight. The page shares the goddess and
 * the time strip with the summon page. The team popups share one row of three places, whose
 * measures also fix where the locks lie. Most lists name their row class, and the skins here give
 * those rows their size, so widths of rows and lists must change together.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { displaySize } from '#skin/common/battle/displays';
import { godGridCell, godGridSize } from '#skin/common/goddess/godPlaces';
import { caption, onPicture, pictureOnly, redDot, rowGround, value, well, whole } from '#skin/common/pieces';
import { cells } from '#skin/common/costs/parts';
import { round, side } from '#skin/module/goddess/parts';
import { pageSize, time, wishGoddess } from './pieces.ts';

/**
 * Each use adds its id and place. Three cells of 88 px with gaps of 8 take 280 px, which fits a
 * well of 302 from 14 px inside its edge.
 */
const rewards = { is: 'list', layout: 'row', gap: 8, rowClass: 'LimitGodRwdRender' } as const;
/**
 * Takes no touch, so a tap on it reaches what lies beneath. It must come after the thing it marks.
 */
const stamp = { is: 'image', src: 'bq_ylq_png', touch: false } as const;
/**
 * Both fight buttons stand in this one place and differ only in id and label, so a view should
 * show one at a time. If both show, the paid one covers the free one.
 */
const fight = { is: 'ScaleButton', w: 190, h: 60, cx: 0, bottom: 12 } as const;

/**
 * The lower part is measured from the bottom: the dark panel is 318 high, the time strip stands on
 * it up to 350, and the skills begin at 358. The two wells cover x 12 to 314 and 326 to 628, and
 * what stands in the right one has the x of the left one plus 314. The time strip gets y 0 because
 * its group already sets the height.
 */
export const LimitGodShiLianSkin = {
  ...pageSize,
  kids: [
    { is: 'image', src: 'nssl_bg_jpg', ...whole },
    ...wishGoddess,
    { is: 'image', id: 'imgBeaten', src: 'nssl_txt_yjb_png', cx: 0, y: 376, touch: false },
    { ...side, id: 'btnTiers', skin: round('wjzt_btn_mrjl_png'), label: '伤害奖励', y: 292 },
    { ...redDot, id: 'imgTierRed', x: 608, y: 292 },
    { is: 'rect', color: 0x0f0a24, alpha: 0.75, left: 0, right: 0, bottom: 0, h: 318, touch: false },
    { is: 'list', id: 'listSkill', cx: 0, bottom: 358, layout: 'row', gap: 16, rowClass: 'LimitSkillRender' },
    { is: 'group', left: 0, right: 0, bottom: 318, h: 32, touch: false, touchKids: false, kids: time(0) },
    { ...well, x: 12, bottom: 168, w: 302, h: 140 },
    { ...caption, id: 'lblHurt', x: 26, bottom: 276, size: 18 },
    { ...rewards, id: 'listRwd', x: 26, bottom: 178 },
    { ...stamp, id: 'imgHasRwd', x: 110, bottom: 206 },
    { ...well, x: 326, bottom: 168, w: 302, h: 140 },
    { ...caption, text: '首次击败奖励', x: 340, bottom: 276, size: 18 },
    { ...rewards, id: 'listJiSha', x: 340, bottom: 178 },
    { ...stamp, id: 'imgHasJiSha', x: 424, bottom: 206 },
    {
      is: 'group',
      cx: 0,
      bottom: 122,
      h: 40,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...value, id: 'lblSummon', size: 18 },
        { is: 'image', id: 'imgTicket', w: 36, h: 36, touch: false },
        { ...value, id: 'lblCount', bold: true },
        { is: 'ScaleButton', id: 'btnAdd', skin: pictureOnly('main_btn_jh_png'), w: 36, h: 36 },
      ],
    },
    { is: 'CostItem2View', id: 'costView', cx: 0, bottom: 80 },
    { ...fight, id: 'btnFight', skin: 'Button1Skin', label: '免费挑战' },
    { ...fight, id: 'btnPaid', skin: 'Button1Skin', label: '再次挑战' },
  ],
} as const satisfies SkinData;

/**
 * The icon of 72 px stands 8 px inside the frame on each side. Taps go to the cell as a whole.
 */
export const LimitGodRwdSkin = {
  w: 88,
  h: 88,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'color_4_png', w: 88, h: 88 },
    { is: 'image', id: 'imgIcon', x: 8, y: 8, w: 72, h: 72 },
    { is: 'image', id: 'imgChip', x: 0, y: 0, scale: 0.8 },
    { ...onPicture, id: 'lblNum', right: 6, bottom: 4, size: 18 },
  ],
} as const satisfies SkinData;

/**
 * The icon starts at y 6 because it is 12 px smaller than its frame of 80, so this centres it.
 */
export const LimitSkillRenderSkin = {
  w: 104,
  h: 104,
  touchKids: false,
  kids: [
    { is: 'image', src: 'nv_jnicon_dk_png', w: 80, h: 80, cx: 0, y: 0 },
    { is: 'image', id: 'img_icon', w: 68, h: 68, cx: 0, y: 6 },
    { is: 'image', id: 'img_exit', x: 6, y: -4, scale: 0.8 },
    { ...onPicture, id: 'lbl_name', size: 18, cx: 0, y: 80 },
  ],
} as const satisfies SkinData;

/**
 * The scroller is as wide as a row, 516, and leaves 22 px at each side of the popup.
 */
export const LimitGodHurtRankSkin = {
  w: 560,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '伤害奖励', w: 560, h: 720 },
    {
      is: 'scroller',
      x: 22,
      y: 84,
      w: 516,
      h: 604,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listTier', layout: 'column', gap: 6, rowClass: 'LimitHurtRankRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The text is a pattern with the places {0} and {1}. Button and stamp share the right side, with
 * the stamp drawn on top.
 */
export const LimitHurtRankRenderSkin = {
  w: 516,
  h: 136,
  kids: [
    rowGround,
    { ...caption, id: 'lblDes', text: '累计伤害达到：{0}、{1}', x: 18, y: 10, size: 18 },
    { ...cells, id: 'listRwd', x: 18, y: 42, scale: 0.85 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '未达标', right: 16, y: 48, w: 130, h: 54, fontSize: 22 },
    { ...stamp, id: 'imgHas', right: 24, y: 46 },
  ],
} as const satisfies SkinData;

// ---- the team ----

const card = { w: 188, h: 290 } as const;

/**
 * The figure's group starts at x 94, half the card's width, so the figure is placed from the
 * middle line. The plate comes after it and covers its lower end, and name and bonus lie on the
 * plate. The remove button comes after the lock and so stays above it.
 */
export const LimitOutFightTopRenderSkin = {
  ...card,
  kids: [
    rowGround,
    { is: 'image', id: 'imgNone', src: 'ns_bg_ns_png', cx: 0, y: 40, w: 120, h: 140 },
    { is: 'group', id: 'grpGod', x: 94, y: 190, scale: 0.68, touch: false, touchKids: false },
    { is: 'image', id: 'imgPlate', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], x: 6, y: 212, w: 176, h: 66, touch: false },
    { ...caption, id: 'lblName', bold: true, cx: 0, y: 220 },
    { is: 'image', id: 'imgType', x: 8, y: 8, w: 34, h: 34 },
    { is: 'group', id: 'grpBonus', x: 6, y: 246, w: 176, h: 26, kids: [{ ...value, id: 'lblTalent', size: 14, cx: 0, color: COLOR.good }] },
    { is: 'group', id: 'grpLock', ...whole, kids: [{ is: 'image', src: 'js_icn_suo_png', cx: 0, cy: 0 }] },
    { is: 'ScaleButton', id: 'btnRemove', skin: pictureOnly('tl_btn_-_png'), right: 4, y: 4, w: 44, h: 44 },
  ],
} as const satisfies SkinData;

/**
 * Three cards of 188 px and two gaps of 8 take 580 px. Centred in a popup of 624 they start at x
 * 22, 218 and 414, and the last two are the numbers given to the locks.
 */
const places = { is: 'list', id: 'listTop', cx: 0, layout: 'row', gap: 8 } as const;
/** Lies over a place that is still locked. */
const lock = <const Id extends string>(id: Id, x: number) =>
  ({
    is: 'group',
    x,
    y: 84,
    ...card,
    kids: [
      { is: 'rect', color: 0x0f0a24, alpha: 0.8, ...whole },
      { is: 'image', src: 'js_icn_suo_png', cx: 0, y: 50 },
      { ...value, id, cx: 0, y: 120, w: 168, size: 18, align: 'center', lineSpacing: 6, wrap: true, multiline: true },
    ],
  }) as const;

/**
 * The locks come after the list to lie over its second and third card, and they repeat its y of
 * 84. The first place has no lock. If the card's width, the gap or the popup's width changes, work
 * out both lock positions anew.
 */
export const LimitOutFightSkin = {
  w: 624,
  h: 880,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '试炼阵容', w: 624, h: 880 },
    { ...places, y: 84, rowClass: 'LimitOutFightTopRender' },
    lock('lblLock1', 218),
    lock('lblLock2', 414),
    { ...value, text: '三位女神类型相同，或各不相同，可获得阵容加成', size: 18, x: 30, y: 392 },
    { is: 'image', id: 'imgBonus', src: 'nssl_btn_zrjc_png', right: 26, y: 380, w: 130, h: 44 },
    { ...well, x: 22, y: 430, w: 580, h: 348 },
    {
      is: 'scroller',
      x: 28,
      y: 436,
      w: 568,
      h: 336,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listGod', layout: 'tile', columns: 5, gap: [2, 4], rowClass: 'LimitFightRender', virtual: true }],
    },
    { is: 'ScaleButton', id: 'btnFight', skin: 'Button1Skin', label: '开始挑战', w: 190, h: 60, cx: 0, bottom: 26 },
  ],
} as const satisfies SkinData;

/**
 * Takes its size and its kids from the shared goddess grid, so a change there also changes this
 * row, five of which must fit into 568 px.
 */
export const LimitFightRenderSkin = { ...godGridSize, kids: godGridCell } as const satisfies SkinData;

/**
 * Four bonus rows of 98 px with gaps of 6 end at 390 + 410 = 800. A fifth would end at 904, below
 * the popup's 846, and the list has no scroller.
 */
export const LimitOutComposeSkin = {
  w: 624,
  h: 846,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '阵容加成', w: 624, h: 846 },
    { ...places, y: 84, rowClass: 'LimitTeamRender' },
    { is: 'list', id: 'listBonus', x: 22, y: 390, layout: 'column', gap: 6, rowClass: 'LimitOutComposeRender' },
  ],
} as const satisfies SkinData;

/**
 * Everything is centred vertically, so a text of one line or two stays in the middle. The text
 * ends at x 440, which leaves 120 px for the mark.
 */
export const LimitOutComposeRenderSkin = {
  w: 580,
  h: 98,
  kids: [
    rowGround,
    { is: 'image', id: 'imgIcon', x: 20, cy: 0, w: 60, h: 60 },
    { ...value, id: 'lblDes', size: 18, x: 100, w: 340, cy: 0, lineSpacing: 6, wrap: true, multiline: true },
    { is: 'image', id: 'imgActive', src: 'sw_txt_yjh_png', right: 20, cy: 0 },
  ],
} as const satisfies SkinData;

// ---- tips and the fight ----

export const LimitGodTipsSkin = {
  w: 440,
  h: 300,
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '技能', w: 440, h: 300 },
    { is: 'image', src: 'nv_jnicon_dk_png', x: 28, y: 74, w: 88, h: 88 },
    { is: 'image', id: 'imgIcon', x: 34, y: 80, w: 76, h: 76 },
    { is: 'image', id: 'imgChip', x: 24, y: 68 },
    { ...caption, id: 'lblName', x: 132, y: 78, size: 24, bold: true },
    { ...value, id: 'lblType', x: 132, y: 112 },
    { ...value, id: 'lblLvl', x: 132, y: 138 },
    { ...value, id: 'lblDesc', x: 30, y: 180, w: 380, lineSpacing: 6, wrap: true, multiline: true },
  ],
} as const satisfies SkinData;

const line = <const N extends number>(n: N) => ({ ...onPicture, id: `lblHurt${n}`, size: 18, x: 14, y: 12 + n * 28 }) as const;

/** The team's damage during the trial. It stands below the banners that announce skills. */
export const LimitFightSkin = {
  ...displaySize,
  kids: [
    { is: 'group', x: 8, y: 576, w: 236, h: 130, touch: false, touchKids: false, kids: [{ ...well, ...whole }, line(0), line(1), line(2), line(3)] },
    { is: 'image', id: 'imgBonus', src: 'nssl_btn_zrjc_png', x: 8, y: 716, w: 130, h: 44 },
    {
      is: 'group',
      id: 'boxBoss',
      x: 12,
      y: 448,
      w: 110,
      h: 116,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgBossBg', src: 'ns_nsbg_4_png', w: 90, h: 90, cx: 0, y: 0 },
        { is: 'image', id: 'imgBossHead', w: 80, h: 80, cx: 0, y: 5 },
        { is: 'image', id: 'imgBossQuality', x: 0, y: -6, scale: 0.8 },
        { ...onPicture, id: 'lblBoss', size: 18, bold: true, cx: 0, y: 92 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Two lines of size 22 with a spacing of 10 need about 54 px and fit below y 8. A third would pass
 * the height of 80.
 */
export const LimitGodSkin = {
  w: 560,
  h: 80,
  kids: [{ ...value, id: 'lblLimitDes', cx: 0, y: 8, size: 22, align: 'center', lineSpacing: 10, multiline: true }],
} as const satisfies SkinData;
