/*
 * Lays out the pop-up for choosing an assisting goddess, its rows, and the small list of helpers
 * shown on the battle display. Most portraits and texts are left empty, so the rows mean nothing
 * until their view fills them. Several parts share a place and stand for different states; some of
 * these start visible, so the view has to set both sides of such a pair.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Takes both ids as type parameters, so the literal names survive in the skin's type. The cx must
 * equal that of the matching button: the icon ends at 696 + 32 = 728, just above the button at
 * 732.
 */
const price = <const Group extends string, const Label extends string>(id: Group, label: Label, src: string, cx: number) =>
  ({
    is: 'group',
    id,
    cx,
    y: 696,
    layout: 'row',
    gap: 4,
    valign: 'middle',
    kids: [
      { is: 'image', src, w: 32, h: 32 },
      { ...value, id: label },
    ],
  }) as const;
/**
 * At offsets of -120 and 120 the 170-wide buttons leave 70 between them.
 */
const button = { is: 'ScaleButton', y: 732, w: 170, h: 60 } as const;

/**
 * The list is virtual, so row objects are reused while scrolling, and a row must reset its whole
 * state for new data. The 500-high scroller shows four rows of 104 with gaps of 8, and part of a
 * fifth. lblNone lies over the list and starts visible, so it must be hidden once there are rows.
 */
export const AssistSkin = {
  w: 544,
  h: 824,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 544, h: 824 },
    { ...well, x: 22, y: 84, w: 500, h: 60 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 32, y: 92 },
    { ...value, id: 'lblCnt', cx: 0, y: 104 },
    {
      is: 'scroller',
      x: 22,
      y: 154,
      w: 500,
      h: 500,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'AssistRender', virtual: true }],
    },
    { ...value, id: 'lblNone', text: '加入公会后，可以邀请成员的女神助战', cx: 0, y: 380, color: COLOR.quiet },
    { ...caption, id: 'lblAssistCnt', cx: -120, y: 670, size: 18 },
    { ...caption, id: 'lblAssistTm', cx: 120, y: 670, size: 18 },
    price('grp_gold', 'lbl_gold', 'itemIcon_2_png', -120),
    price('grp_zs', 'lbl_zs', 'itemIcon_1_png', 120),
    { ...button, id: 'btnGoldAssist', skin: 'Button4Skin', cx: -120 },
    { ...button, id: 'btnZsAssist', skin: 'Button3Skin', label: '钻石助战', cx: 120 },
  ],
} as const satisfies SkinData;

/**
 * Touches on the kids are off, so the row is tapped as one piece. grpInvite and img_assist overlap
 * at the top right and both start visible. The selection frame is last, so it surrounds
 * everything.
 */
export const AssistRenderSkin = {
  w: 500,
  h: 104,
  touchKids: false,
  kids: [
    rowGround,
    { is: 'rect', id: 'img_hd', left: 3, right: 3, top: 3, bottom: 3, color: COLOR.good, alpha: 0.15 },
    { is: 'image', id: 'imgBg', x: 14, y: 10, w: 84, h: 84 },
    { is: 'image', id: 'imgIcon', x: 18, y: 14, w: 76, h: 76 },
    { is: 'image', id: 'imgType', x: 8, y: 6, w: 30, h: 30 },
    { ...caption, id: 'lblName', x: 114, y: 22, size: 22, bold: true },
    { ...value, id: 'lblCombat', x: 114, y: 60 },
    { ...value, id: 'lblCount', right: 20, y: 62 },
    {
      is: 'group',
      id: 'grpInvite',
      right: 10,
      y: 14,
      w: 210,
      h: 36,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'lblInviteTm', cx: 0, cy: 0, size: 18 },
      ],
    },
    { is: 'group', id: 'grpAssist', visible: false },
    { is: 'image', id: 'img_assist', src: 'zz_txt_zzz_png', right: 16, y: 16, w: 96, h: 34 },
    { is: 'image', id: 'img_select', src: 'fw_panel_xz_png', grid: [30, 30, 42, 42], ...whole },
  ],
} as const satisfies SkinData;

/**
 * noNum has the same corner and width as userGroup, because it stands in for an empty list.
 */
export const AssistFightSkin = {
  ...displaySize,
  kids: [
    { is: 'AssistBtnView', id: 'assist', x: 8, y: 300 },
    {
      is: 'group',
      id: 'userGroup',
      x: 8,
      y: 426,
      w: 140,
      kids: [{ is: 'list', id: 'userList', cx: 0, layout: 'column', gap: 8, rowClass: 'AssistHeadRender' }],
    },
    { ...onPicture, id: 'noNum', text: '当前无女神助战', x: 8, y: 426, w: 140, size: 18, align: 'center' },
  ],
} as const satisfies SkinData;

/**
 * lblInviteTm lies across the portrait and starts hidden, while lblAssist sits below it, clear of
 * the picture's end at y 78.
 */
export const AssistHeadRenderSkin = {
  w: 100,
  h: 104,
  kids: [
    { is: 'image', id: 'imgGod', cx: 0, y: 2, w: 76, h: 76 },
    { is: 'image', id: 'imgType', x: 4, y: 0, w: 28, h: 28 },
    { ...onPicture, id: 'lblAssist', text: '00:59:59', cx: 0, y: 82, size: 16, color: COLOR.time },
    { ...onPicture, id: 'lblInviteTm', cx: 0, y: 32, size: 16, visible: false },
  ],
} as const satisfies SkinData;
