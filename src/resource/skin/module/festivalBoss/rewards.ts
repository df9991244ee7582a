/*
 * Lays out the pages around a festival boss: the rewards, the damage ranking, its popup and the
 * shop, each with its rows. Three events share most of them, so a page is either a function of its
 * picture and row class or one row object exported under several names. `cells`, `look` and `head`
 * are fragments that a row spreads and then places. Many rows hold two sets of parts in the same
 * spot, such as a player and a notice that there is none, and which set shows is left to the code
 * that fills the row. Lists and rows are sized to each other, so their widths must change
 * together.
 */
import type { ClassName, SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';
import { inLine, strike } from '#skin/common/costs/parts';

/**
 * Has no id or position, because its users name the list differently: lstRwd in the reward rows,
 * listRwd at the head of the ranking.
 */
const cells = { is: 'list', layout: 'row', gap: 12, rowClass: 'GridTipsItemView' } as const;
const look = { is: 'textLink', text: '查看排行', color: COLOR.good } as const;
/**
 * Keeps one id wherever it is used, so the code can look for grpHead in each layout. Its 90 is the
 * size before scaling: at 0.9 in the ranking's head it takes 81, so from x 258 it ends at 339, and
 * the name can start at 352.
 */
const head = { is: 'DressfaceView', id: 'grpHead', w: 90, h: 90 } as const;

// ---- rewards: targets, and the best of each boss ----

const rewards = (ground: string) =>
  ({
    w: 640,
    h: 1022,
    kids: [
      { is: 'image', src: ground, ...whole },
      {
        is: 'scroller',
        id: 'scroll',
        cx: 0,
        w: 616,
        top: 119,
        bottom: 200,
        horizontal: 'off',
        kids: [{ is: 'list', id: 'lst', layout: 'column', gap: 6, virtual: true }],
      },
      { is: 'TabBar', id: 'tabBtn', cx: 0, bottom: 136, kids: segments('伤害奖励', '榜首排名') },
    ],
  }) as const;
/**
 * The two tabs share the one list, which is given no rowClass here since their rows differ: target
 * rows for one, the best of each boss for the other. The row class therefore has to be set before
 * the list can show anything. The rows are 616 wide, the same as the scroller, which has its
 * sideways scrolling off.
 */
export const ActivityFestivalBossRwdSkin = rewards('bstz_bg_jl_jpg') satisfies SkinData;
export const ActivityChristmasBossRwdSkin = rewards('xrtz_bg_jl_jpg') satisfies SkinData;
export const ActivitySpringFestivalBossRwdSkin = rewards('nslx_bg_jl_jpg') satisfies SkinData;

/**
 * The button and the picture imgHas share a centre. The button is 128 wide and 18 from the right
 * edge of 616, so its middle is at 534, which is also 308 plus the picture's cx of 226. Neither is
 * hidden in this data, so the row has to show one and hide the other.
 */
const target = {
  w: 616,
  h: 160,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'hddt_bg_lbdk01_png' },
    { ...caption, id: 'txtCondition', x: 20, y: 12 },
    { ...cells, id: 'lstRwd', x: 20, y: 46 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '领取奖励', right: 18, cy: 14, w: 128, h: 50 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', cx: 226, cy: 14, touch: false },
  ],
} as const satisfies SkinData;
/**
 * The three names point to one object, so a change to `target` reaches every event. An event that
 * needs its own look must get a copy.
 */
export const ActivityFestivalTargetRenderSkin = target;
export const ActivityChristmasBossRwdRender1Skin = target;
export const ActivitySpringFestivalBossRwdRender1Skin = target;

/**
 * Holds two states at once. With a leader, the head, grpInfo, the rewards and the link are wanted;
 * without one, imgNo takes the place of the head, and btnGo lies over the rewards at the right.
 * None of them starts hidden, so filling the row means setting the visibility of both sets.
 */
const top = {
  w: 616,
  h: 160,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'hddt_bg_lbdk01_png' },
    { ...caption, id: 'txtCondition', text: '个人对雪人累计伤害', x: 20, y: 12 },
    { ...head, x: 20, y: 50 },
    {
      is: 'group',
      id: 'grpInfo',
      x: 122,
      y: 62,
      w: 200,
      h: 66,
      touch: false,
      touchKids: false,
      kids: [
        { ...value, id: 'lblName', text: '勇者名', x: 0, y: 0 },
        { ...value, id: 'lblHurt', text: '累计伤害：10000', x: 0, y: 34, size: 18 },
      ],
    },
    { ...cells, id: 'lstRwd', right: 18, y: 46, scale: 0.95 },
    { ...look, id: 'txtLook', right: 18, y: 12 },
    { is: 'image', id: 'imgNo', src: 'xrqf_txt_tzwks_png', x: 40, cy: 12, touch: false },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '前往挑战', right: 18, cy: 12, w: 128, h: 50 },
  ],
} as const satisfies SkinData;
export const ActivityFestivalAllHurtRenderSkin = top;
export const ActivityChristmasBossRwdRender2Skin = top;
export const ActivitySpringFestivalBossRwdRender2Skin = top;

// ---- the ranking ----

const ranking = <const R extends ClassName>(ground: string, rowClass: R) =>
  ({
    w: 640,
    h: 1022,
    kids: [
      { is: 'image', src: ground, ...whole },
      {
        is: 'group',
        x: 12,
        y: 98,
        w: 616,
        h: 280,
        kids: [
          { ...well, ...whole },
          { is: 'group', id: 'grpShowRes', x: 128, y: 246, scale: 0.85, touch: false, touchKids: false },
          { is: 'group', id: 'grpNo', x: 48, y: 60, w: 160, h: 170, kids: [{ is: 'image', src: 'jjbz_txt_xwyd_png', cx: 0, cy: 0 }] },
          { is: 'image', src: 'jw_icn_mc1_png', x: 12, y: 10, w: 60, h: 66, touch: false },
          { ...onPicture, id: 'lblTime', right: 14, y: 12, size: 18 },
          { ...head, x: 258, y: 44, scale: 0.9 },
          { ...caption, id: 'lblFirstName', x: 352, y: 56, size: 22, bold: true },
          { ...value, id: 'lblValue', x: 352, y: 92 },
          { ...value, id: 'lblFistCondition', x: 258, y: 136, size: 18 },
          { ...cells, id: 'listRwd', x: 258, y: 164 },
        ],
      },
      { is: 'scroller', cx: 0, w: 618, top: 386, bottom: 172, horizontal: 'off', kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 6, rowClass }] },
      {
        is: 'group',
        left: 12,
        right: 12,
        bottom: 126,
        h: 40,
        kids: [
          { ...well, ...whole },
          {
            ...inLine,
            x: 24,
            cy: 0,
            kids: [
              { ...caption, text: '我的伤害：' },
              { ...value, id: 'lblMyHurt', text: '0' },
            ],
          },
          {
            ...inLine,
            x: 380,
            cy: 0,
            kids: [
              { ...caption, text: '我的排名：' },
              { ...value, id: 'lblMyRank', text: '未上榜' },
            ],
          },
        ],
      },
    ],
  }) as const;
/**
 * The leader's block runs from y 98 to 378 and the list starts at 386. At the bottom, the player's
 * own line ends 166 above the edge and the list stops at 172. The row class is bound to ClassName,
 * so a name outside that type fails to compile. The picture is the same one the rewards page uses.
 */
export const ActivityFestivalBossRankSkin = ranking('bstz_bg_jl_jpg', 'ActivityFestivalBossRankRender') satisfies SkinData;
export const ActivityChristmasBossRankSkin = ranking('xrtz_bg_jl_jpg', 'ActivityChristmasBossRankRender') satisfies SkinData;
export const ActivitySpringFestivalBossRankSkin = ranking('nslx_bg_jl_jpg', 'ActivitySpringFestivalBossRankRender') satisfies SkinData;

/**
 * Spread twice in `band`, as fntRank0 and fntRank1, between two pictures. They get no x of their
 * own, so their places come from the group that holds them.
 */
const digits = { is: 'bitmapLabel', font: 'jj_num_fnt', text: '' } as const;
/**
 * The right part has two states in one place: the head, name and damage of a player, or lblNo when
 * the place is still open. The head is scaled to 76.5, so it ends at 458.5, before grpInfo at 468.
 * The width of 618 is that of the ranking's scroller.
 */
const band = {
  w: 618,
  h: 146,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'hddt_bg_lbdk01_png' },
    {
      ...inLine,
      x: 18,
      y: 8,
      h: 34,
      kids: [
        { is: 'image', src: 'wfjj_txt_di_png' },
        { ...digits, id: 'fntRank0' },
        { ...digits, id: 'fntRank1' },
        { is: 'image', src: 'wfjj_txt_min_png' },
      ],
    },
    { ...value, id: 'txtCondition', right: 18, y: 14, size: 18 },
    { is: 'list', id: 'listItem', x: 18, y: 50, scale: 0.8, layout: 'row', gap: 12, rowClass: 'GridTipsItemView' },
    { ...head, x: 382, y: 52, scale: 0.85 },
    {
      is: 'group',
      id: 'grpInfo',
      x: 468,
      y: 62,
      w: 140,
      h: 60,
      touch: false,
      touchKids: false,
      kids: [
        { ...value, id: 'lblName', size: 18, x: 0, y: 0 },
        { ...value, id: 'lblHurt', size: 16, x: 0, y: 32 },
      ],
    },
    { ...caption, id: 'lblNo', text: '虚位以待', size: 22, x: 400, y: 58, w: 200, align: 'center', touch: false },
    { ...look, id: 'lblLook', x: 460, y: 96 },
  ],
} as const satisfies SkinData;
export const ActivityFestivalBossRankRenderSkin = band;
export const ActivityChristmasBossRankRenderSkin = band;
export const ActivitySpringFestivalBossRankRenderSkin = band;

/**
 * The headings have to line up with the row's columns, though they are measured from different
 * corners. The list starts at x 23, so the name at 117 in a row stands at 140 in the popup, and
 * the damage at 327 stands at 350, the same x as their headings. The widths of 200 and 170 match
 * too.
 */
const columns = { ...caption, y: 91, align: 'center' } as const;
/**
 * The size is written twice, for the skin and for its back plane, and both must agree. A row takes
 * 43 plus a gap of 3, so the 430 of the scroller shows nine rows and the top of a tenth, a hint
 * that the list goes on.
 */
export const ActivityFestivalRankShowSkin = {
  w: 550,
  h: 670,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'shph_title_shph_png', w: 550, h: 670 },
    { ...well, x: 23, y: 84, w: 504, h: 36 },
    { ...columns, text: '排名', x: 23, w: 110 },
    { ...columns, text: '名字', x: 140, w: 200 },
    { ...columns, text: '伤害', x: 350, w: 170 },
    {
      is: 'scroller',
      x: 23,
      y: 126,
      w: 504,
      h: 430,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 3, virtual: true, rowClass: 'ActivityFestivalLookRender' }],
    },
    { ...well, x: 23, y: 566, w: 504, h: 54 },
    { is: 'image', src: 'ph_txt_wdpm_png', x: 40, y: 578, touch: false },
    { ...onPicture, id: 'lblRank', text: '未上榜', x: 160, y: 583, w: 130, align: 'center' },
    { ...onPicture, id: 'lblHurt', text: '0', x: 350, y: 583, w: 170, align: 'center' },
  ],
} as const satisfies SkinData;

/**
 * As wide as the scroller of the popup above. Name and damage are kept to a single line, because a
 * second one would not fit in a row of 43.
 */
export const ActivityFestivalLookRenderSkin = {
  w: 504,
  h: 43,
  kids: [
    { is: 'image', id: 'rendBg', src: 'ph_pm_04_jpg', ...whole },
    { is: 'RankItemView', id: 'randItem', skin: 'RankItemSkin', scale: 0.8, x: 28, cy: 0 },
    { ...value, id: 'txtName', text: '名字七个字', size: 18, x: 117, w: 200, cy: 0, align: 'center', multiline: false },
    { ...value, id: 'txtReward', text: '10000', size: 18, x: 327, w: 170, cy: 0, align: 'center', multiline: false },
  ],
} as const satisfies SkinData;

// ---- the shop ----

export const ActivityFestivalBossShopSkin = {
  w: 640,
  h: 1022,
  kids: [
    { is: 'image', src: 'bstz_bg_jl_jpg', ...whole },
    { is: 'image', src: 'bstz_banner_sd_jpg', x: 0, y: 90, w: 640, h: 218, touch: false },
    { ...well, left: 10, right: 10, top: 308, bottom: 126 },
    { is: 'image', src: 'ldj_bg_txt_png', grid: [40, 4, 84, 35], y: 268, w: 640, h: 38, touch: false },
    { ...onPicture, id: 'lblTime', x: 20, y: 278, size: 18 },
    {
      ...inLine,
      right: 20,
      y: 269,
      h: 36,
      kids: [
        { is: 'image', id: 'imgIcon', scale: 0.4 },
        { ...onPicture, id: 'lblNum', text: '0' },
      ],
    },
    {
      is: 'scroller',
      cx: 0,
      w: 611,
      top: 315,
      bottom: 130,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 2, gap: [7, 9], rowClass: 'ActivityFestivalShopRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The x and height of a price line. The struck price in the card below repeats the same 122 and 26
 * in its outer group, so moving one line means moving the other.
 */
const price = { ...inLine, x: 122, h: 26 } as const;
/**
 * Two cards of 302 and a gap of 7 make 611, exactly the width of the shop's scroller, so a wider
 * card would not fit two to a line. The old price sits in an extra group because imgLine must lie
 * across it: as a kid of prGrp the line would be given a place in the row, after the price. The
 * old price ends at y 70, the reduced one runs from 74 to 100, and the button starts at 108.
 */
export const ActivityFestivalShopRenderSkin = {
  w: 302,
  h: 165,
  kids: [
    { ...rowGround, src: 'sd_bg_db_png' },
    { ...caption, id: 'lblName', cx: 0, y: 8, w: 270, align: 'center', multiline: false },
    { ...value, id: 'lblTimes', size: 16, x: 8, y: 136, w: 126, align: 'center' },
    {
      ...price,
      id: 'disGrp',
      y: 74,
      kids: [
        { ...caption, id: 'lbl2', text: '折后：', size: 18 },
        { is: 'image', id: 'imgIcon2', w: 26, h: 26 },
        { ...value, id: 'lblPrice2', size: 18 },
      ],
    },
    {
      is: 'group',
      x: 122,
      y: 44,
      h: 26,
      touch: false,
      touchKids: false,
      kids: [
        {
          ...inLine,
          id: 'prGrp',
          h: 26,
          kids: [
            { ...caption, id: 'lbl1', text: '原价：', size: 18 },
            { is: 'image', id: 'imgIcon1', w: 26, h: 26 },
            { ...value, id: 'lblPrice1', size: 18 },
          ],
        },
        { ...strike, id: 'imgLine' },
      ],
    },
    { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', x: 24, y: 40 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '兑换', x: 152, y: 108, w: 128, h: 48 },
  ],
} as const satisfies SkinData;

/** A line of the turntable's log: an item that was won, or a sum that was recharged. */
export const ActivityTurnDetailRenderSkin = {
  w: 74,
  h: 115,
  kids: [
    { is: 'image', id: 'imgItem', src: 'itemIcon_1_png', scale: 0.8, cx: 0, bottom: 4 },
    { is: 'ActivityCurrencyTypeView', id: 'currencyItem', imgScale: 0.9, labelSize: 20, cx: 0, y: 4 },
  ],
} as const satisfies SkinData;
