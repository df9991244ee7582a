/*
 * Describes the screens of the trial dungeons as plain data: the scrolling dungeon list, its row,
 * a page for a single dungeon, a wave display for battle and a reward block with two states. Ids
 * are the handles by which code reaches the parts, and a rowClass string names the class for a
 * list's rows. The small constants and the price helper are spread or called inside the layouts,
 * so a change to one moves the parts in several places. Several layouts put alternative states on
 * the same spot without a visible flag, so the choice between them is left to the code that uses
 * the ids.
 */
import type { SkinData } from '#engine';
import { displaySize, fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * The shared frame of DayShiLianSkin and ZhiZunFuBenSkin. Parts placed by bottom are measured from
 * this height, so changing 1100 shifts them against the parts placed by y or top.
 */
const page = { w: 640, h: 1100 } as const;
/**
 * Defaults for the small buttons. It has to be spread before the other keys, because in an object
 * literal the later key wins: btnFight gets 160 by 60 this way, and btn_loveFight0 replaces the
 * skin but keeps 132 by 52.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 132, h: 52 } as const;
/**
 * A text that takes touches and so serves as a button, used for btn_supreme. The size and colour
 * stand after the spread so that they win over those of onPicture.
 */
const link = { ...onPicture, size: 18, color: COLOR.time, underline: true, touch: true } as const;

/**
 * At the page height of 1100 the scroller is 1100 - 138 - 146 = 816 high and ends 6 above the
 * bottom group of 140. A row takes 142 plus the gap of 12, so five rows use 770 and 46 of the
 * sixth shows, a hint that the list goes on. The scroller's 624 equals the row's width, and both
 * have to change together. In the bottom group, btnFight ends at 46 + 60 = 106, just over the text
 * at 108.
 */
export const DayShiLianSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'clfb_bg_jpg', ...whole, touch: false },
    {
      is: 'scroller',
      id: 'scroll_fuben',
      x: 8,
      w: 624,
      top: 138,
      bottom: 146,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_fuben', layout: 'column', gap: 12, rowClass: 'DayShiLianRender' }],
    },
    {
      is: 'group',
      id: 'grp_bottom',
      left: 0,
      right: 0,
      bottom: 0,
      h: 140,
      kids: [
        { is: 'image', src: 'clfb_panel_01_png', grid: [20, 20, 80, 60], x: 8, y: 0, w: 624, h: 134, touch: false },
        { ...value, id: 'lbl_bottomDes', text: '挑战副本提升星级，星级越高挑战收益越高。次数每日5点重置', size: 18, cx: 0, y: 16 },
        { ...button, id: 'btnFight', label: '一键扫荡', w: 160, h: 60, cx: 0, y: 46 },
        { ...value, id: 'lbl_saoDangDes', text: 'VIP4 开启一键扫荡', size: 18, color: COLOR.highlight, cx: 0, y: 108 },
        { is: 'AssistantLinkView', id: 'aslink', right: 18, y: 56 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The price of an entry, above the button. */
const price = <const G extends string, const I extends string, const N extends string>(id: G, icon: I, count: N) =>
  ({
    is: 'group',
    id,
    cx: 0,
    y: 6,
    h: 30,
    layout: 'row',
    gap: 4,
    valign: 'middle',
    kids: [
      { is: 'image', id: icon, w: 28, h: 28 },
      { ...onPicture, id: count, size: 18 },
    ],
  }) as const;
/**
 * The counter under an entry button. The button runs from 40 to 92 and this starts at 98, while
 * the price above ends at 6 + 30 = 36. Taller buttons therefore need a new y here as well.
 */
const times = { ...onPicture, size: 18, cx: 0, y: 98 } as const;

/**
 * One row serves several states, which overlap: grp_lock, grp_unlock, grp_unlock0 and btn_loveGo
 * share the right side, and grp_info, grpLove and imgLoveDes share the middle. None of them starts
 * hidden, so the row's code has to settle the visibility of each one whenever its data changes.
 * The price helper is called twice with different ids, which keeps the parts of the two groups
 * apart. The progress fill is 258 wide at x 2 inside a trough of 262, which leaves an edge of 2 on
 * both sides.
 */
export const DayShiLianRenderSkin = {
  w: 624,
  h: 142,
  kids: [
    { is: 'image', id: 'img_bg', src: 'clfb_bg_1_png', ...whole, touch: false },
    {
      is: 'group',
      id: 'group_reward',
      x: 16,
      y: 34,
      w: 84,
      h: 84,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'img_reward', cx: 0, cy: 0, w: 72, h: 72 },
      ],
    },
    { ...onPicture, id: 'lbl_name', x: 116, y: 12, size: 24, bold: true, color: COLOR.caption },
    { is: 'image', id: 'img_des', src: 'gh_ghhd_btn_bz_png', x: 230, y: 8, w: 34, h: 34 },
    {
      is: 'group',
      id: 'grp_info',
      x: 116,
      y: 52,
      w: 262,
      h: 76,
      kids: [
        { is: 'StarListView', id: 'starList', x: 2, y: 0, scale: 0.7 },
        { is: 'image', src: 'jw_bar_01_png', x: 0, y: 44, w: 262, h: 22, grid: [59, 16, 263, 2] },
        { is: 'image', id: 'img_progress', src: 'jw_bar_02_png', x: 2, y: 48, w: 258, h: 14, grid: [7, 5, 302, 3] },
        { ...onPicture, id: 'lbl_progress', size: 16, cx: 0, y: 46 },
      ],
    },
    { ...link, id: 'btn_supreme', text: '查看副本', x: 280, y: 16 },
    {
      is: 'group',
      id: 'grp_lock',
      x: 386,
      y: 0,
      w: 232,
      h: 142,
      kids: [
        { ...well, x: 4, y: 20, w: 224, h: 102 },
        { is: 'image', id: 'img_lock', src: 'mrsl_icn_ys_png', cx: 0, y: 26, w: 44, h: 44 },
        { ...onPicture, id: 'lbl_lockDes', size: 18, cx: 0, y: 78, w: 216, align: 'center', wrap: true, touch: true },
      ],
    },
    {
      is: 'group',
      id: 'grp_unlock',
      x: 440,
      y: 0,
      w: 176,
      h: 142,
      kids: [
        price('group_saoDangItem', 'img_saoDangItemIcon', 'lbl_saoDangItemNum'),
        { ...button, id: 'btn_oper', cx: 0, y: 40 },
        { ...times, id: 'lbl_times' },
      ],
    },

    // The couples' dungeon.
    { is: 'image', id: 'imgLoveDes', src: 'mrsl_txt_lafb_png', x: 116, y: 82, w: 220, h: 44 },
    {
      is: 'group',
      id: 'grpLove',
      x: 116,
      y: 52,
      w: 180,
      h: 76,
      kids: [
        { ...onPicture, text: '最高评价', size: 18, y: 4 },
        { is: 'image', id: 'wedHigh', x: 86, y: 0, w: 76, h: 76 },
      ],
    },
    { ...button, id: 'btn_loveGo', label: '寻找伴侣', x: 462, y: 44 },
    {
      is: 'group',
      id: 'grp_unlock0',
      x: 320,
      y: 0,
      w: 296,
      h: 142,
      kids: [
        price('group_saoDangItem0', 'img_saoDangItemIcon0', 'lbl_saoDangItemNum0'),
        { ...button, id: 'btn_loveFight0', skin: 'Button1Skin', label: '挑战', x: 8, y: 40 },
        { ...button, id: 'btn_oper0', x: 154, y: 40 },
        { ...times, id: 'lbl_times0' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * btn_fight covers 90 to 154 from the bottom and group_des covers 96 to 144, both centred, so they
 * are alternatives for one place. The panel reaches 60 + 330 = 390 from the bottom, and the title
 * picture, 340 to 376, lies inside its upper edge. lbl_lockDes takes touches, so the text works as
 * a link.
 */
export const ZhiZunFuBenSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'zzfb_bg_jpg', ...whole, touch: false },
    { is: 'image', src: 'clfb_panel_01_png', grid: [20, 20, 80, 60], x: 30, w: 580, h: 330, bottom: 60, touch: false },
    { ...fieldButton('btn_explain', 'pvp_btn_gz_png', '规则'), right: 14, y: 142 },
    { is: 'image', src: 'zzfb_title_fbjl_png', cx: 0, bottom: 340, w: 200, h: 36 },
    { is: 'list', id: 'list_reward', layout: 'row', gap: 5, cx: 0, bottom: 210, rowClass: 'GridTipsItemView' },
    { ...button, id: 'btn_fight', skin: 'Button1Skin', label: '挑战', w: 180, h: 64, cx: 0, bottom: 90 },
    {
      is: 'group',
      id: 'group_des',
      cx: 0,
      bottom: 96,
      w: 320,
      h: 48,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lbl_lockDes', text: '特权购买', size: 22, cx: 0, cy: 0, touch: true },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Takes its size from displaySize, not from the page constant above. The group and its kids have
 * touch switched off, so the wave text takes no taps during a battle.
 */
export const DayShiLianFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      cx: 0,
      y: 132,
      w: 180,
      h: 40,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'txtWave', cx: 0, cy: 0, size: 22, color: COLOR.caption },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Gives a width but no height, since the two groups are 168 and 100 high. Both start at the top
 * and would cover each other, so one is meant to be shown at a time. The scroller is centred and
 * has a maxW of 420 in place of a fixed width: a short reward list stays in the middle and a
 * longer one scrolls sideways. txtZkItemName at 142 lies over the scroller's last 18 and must stay
 * after it in kids to be drawn on top.
 */
export const WinZunkaSkin = {
  w: 560,
  kids: [
    {
      is: 'group',
      id: 'grp_openZhiZun',
      w: 560,
      h: 168,
      kids: [
        { is: 'image', src: 'js_txt_zzkewjl_png', cx: 0, y: 0, w: 260, h: 30 },
        {
          is: 'scroller',
          cx: 0,
          y: 36,
          maxW: 420,
          h: 124,
          vertical: 'off',
          kids: [{ is: 'list', id: 'list_zzRewards', layout: 'row', gap: 13, rowClass: 'GridTipsItemView' }],
        },
        { ...caption, id: 'txtZkItemName', cx: 0, y: 142 },
      ],
    },
    {
      is: 'group',
      id: 'grp_notOpenZhiZun',
      w: 560,
      h: 100,
      kids: [
        { is: 'image', id: 'img_zz', src: 'js_icn_zz_png', x: 30, y: 8, w: 80, h: 80 },
        { ...value, id: 'lbl_zzDes', x: 122, y: 12, w: 340, size: 18, lineSpacing: 8, wrap: true },
        { ...value, id: 'lbl_openZhiZun', text: '前往开通', right: 24, y: 40, color: COLOR.time, touch: true },
      ],
    },
  ],
} as const satisfies SkinData;
