/*
 * Holds the layouts for striking back at earlier opponents: the main popup with its list and row,
 * a confirmation popup, an invitation popup, a reward popup with its own row, and a line of text
 * for a win. The lists name their row class by string, and the row skins repeat the scroller
 * widths, so a width has to change in both places. Backgrounds come first in `kids` so that the
 * rest lies over them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';
import { items, pictureButton } from './parts.ts';

/**
 * Shared base for the popups' bottom buttons. Spread it first: whatever follows overrides it, as
 * the invitation popup does with `skin`.
 */
const button = { is: 'ScaleButton', skin: 'Button1Skin', bottom: 32, w: 170, h: 60 } as const;

/**
 * Vertical slots are tight: the scroller ends at 146 + 470 = 616 and the backing panel starts at
 * 626, running to 750. `grpNo` lies over the list area and is not hidden here, so the view has to
 * switch it.
 */
export const RevengePvpSkin = {
  w: 562,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '复 仇', ...whole },
    { is: 'TabBar', id: 'tabBtn', cx: 0, y: 84, kids: segments('野外挑战', '世界Boss', '护送龙车') },
    {
      is: 'scroller',
      id: 'grp_mask',
      x: 22,
      y: 146,
      w: 518,
      h: 470,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRevenge', layout: 'column', gap: 6, rowClass: 'RevengePvpRender' }],
    },
    { is: 'group', id: 'grpNo', cx: 0, y: 360, kids: [{ ...value, text: '暂时没有仇人', size: 22, color: COLOR.quiet }] },
    { ...well, x: 22, y: 626, w: 518, h: 124 },
    { ...caption, id: 'fcNum', x: 40, y: 642 },
    { ...caption, id: 'yqNum', x: 212, y: 642 },
    { ...caption, id: 'xzNum', x: 384, y: 642 },
    { ...caption, text: '复仇药水：', x: 40, y: 699 },
    { ...value, id: 'ysNum', x: 140, y: 699 },
    { ...value, id: 'lblBuy', x: 212, y: 699, color: COLOR.good, underline: true },
    { is: 'ScaleButton', id: 'btnRevengeReward', skin: 'Button4Skin', label: '查看奖励', x: 380, y: 684, w: 146, h: 54 },
  ],
} as const satisfies SkinData;

/**
 * The description ends at 16 + 310 = 326, just short of the first button at 332. `imgRevd` is
 * centred at 259 + 170 = 429, over the area of the two buttons, and the layout itself hides none
 * of the three.
 */
export const RevengePvpRenderSkin = {
  w: 518,
  h: 98,
  kids: [
    rowGround,
    { ...value, id: 'lblTm', size: 16, x: 16, y: 10, color: COLOR.caption },
    { is: 'image', id: 'imgCross', src: 'kuanfu_png', x: 170, y: 7, w: 52, h: 24 },
    { ...value, id: 'lblDesc', size: 18, x: 16, y: 38, w: 310, wrap: true, lineSpacing: 4 },
    { ...pictureButton('btnInvit', 'fc_btn_yq_png', 84, 48), x: 332, cy: 0 },
    { ...pictureButton('btnRevenge', 'fc_btn_fc_png', 84, 48), x: 422, cy: 0 },
    { is: 'image', id: 'imgRevd', src: 'bq_fccg_png', cx: 170, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * `cx` is an offset from the centre, so the 170 wide buttons span 45 to 215 and 265 to 435 of 480,
 * with 50 between them.
 */
export const RevengeAlertSkin = {
  w: 480,
  h: 497,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'view', title: '提示', ...whole },
    { is: 'image', src: 'icn_djk_01_png', cx: 0, y: 78, w: 88, h: 88 },
    { is: 'GridTipsItemView', id: 'itemView', cx: 0, y: 78 },
    { is: 'NumChooseView', id: 'numChoose', type: 0, cx: 0, y: 212 },
    { ...value, id: 'lblDes', text: 'PK增伤+10% PK减免+8%\n 最多叠加10瓶，只对一场战斗生效', cx: 0, y: 276, w: 420, align: 'center', lineSpacing: 8 },
    { is: 'SkipBoxView', id: 'checkFight', cx: 0, y: 346 },
    { ...button, id: 'btnYaoShui', label: '药水反击', cx: -110 },
    { ...button, id: 'btnRevenge', label: '直接反击', cx: 110 },
  ],
} as const satisfies SkinData;

export const RevengeInvitationSkin = {
  w: 480,
  h: 435,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'view', title: 'yqqz_title_yqqz_png', ...whole },
    { ...caption, text: '求助者可夺回', cx: 0, y: 78 },
    { ...items, id: 'list_items', cx: 0, y: 118 },
    { ...value, id: 'lbl_des', x: 40, y: 260, w: 400, wrap: true, align: 'center', lineSpacing: 6 },
    { ...button, id: 'btnInviation', skin: 'Button3Skin', label: '发送公会', cx: 0 },
  ],
} as const satisfies SkinData;

/**
 * The viewport is 330 high and a row is 164, so two rows (328) fit before scrolling starts.
 */
export const RevengeRewardSkin = {
  w: 481,
  h: 453,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'view', title: 'fc_title_ckjl_png', ...whole },
    { is: 'image', src: 'fc_txt_cgfckhdyxjl_png', cx: 0, y: 64 },
    {
      is: 'scroller',
      x: 6,
      y: 104,
      w: 468,
      h: 330,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_reward', layout: 'column', rowClass: 'RevengeRewardRender' }],
    },
  ],
} as const satisfies SkinData;

export const RevengeRewardRenderSkin = {
  w: 468,
  h: 164,
  kids: [
    { is: 'image', src: 'fc_panel_01_png', w: 468, h: 44 },
    { is: 'image', id: 'img_icon', x: 20, y: 2, w: 40, h: 40 },
    { ...caption, id: 'lblName', x: 70, y: 11 },
    { ...items, id: 'list_items', x: 30, y: 52, scale: 0.9 },
  ],
} as const satisfies SkinData;

export const WinRevergeSkin = { w: 560, h: 30, kids: [{ ...onPicture, id: 'txtReverge', text: '我的反击：', size: 22, cx: 0 }] } as const satisfies SkinData;
