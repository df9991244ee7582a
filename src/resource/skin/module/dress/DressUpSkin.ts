/*
 * Builds the popup for portraits, portrait frames and chat frames. The outer skin holds the tabs
 * and an empty group, stackView, and the three tab skins have exactly the size of that group. Each
 * tab takes its list and details from tabParts and adds a preview of the selected entry. The list
 * cells in turn share a ground, a frame and a set of marks.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';
import { timeRow } from '#skin/common/appearance/wardrobe';

/**
 * Both the group and the tab skins spread this, so they cannot drift apart. At y 148 the page ends
 * at 758 of the popup's 790.
 */
const PAGE = { w: 556, h: 610 } as const;

export const DressUpSkin = {
  w: 600,
  h: 790,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '个性装扮', w: 600, h: 790 },
    { is: 'TabBar', id: 'tabBtn', cx: 0, y: 84, kids: segments('头像', '头像框', '聊天框') },
    { is: 'group', id: 'stackView', x: 22, y: 148, ...PAGE },
  ],
} as const satisfies SkinData;

// ---- the tabs: all entries, and below them the selected one ----

const button = { is: 'ScaleButton', right: 16, y: 530, w: 159, h: 59, fontSize: 24 } as const;
/**
 * Columns and gap must add up to the scroller's 528 with the cell's width: 4 * 126 + 3 * 8 for
 * portraits, 2 * 256 + 16 for chat frames. The buttons btnAct and btnWear lie on the same spot, so
 * only one can be visible at a time, and grpAct is centred above them.
 */
const tabParts = <const R extends string>(rowClass: R, columns: number, gap: number) =>
  [
    { ...well, w: PAGE.w, h: 440 },
    {
      is: 'scroller',
      x: 14,
      y: 12,
      w: 528,
      h: 416,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns, gap: [gap, 10], rowClass, virtual: true }],
    },
    { ...well, y: 450, w: PAGE.w, h: 160 },
    { ...caption, id: 'txtName', x: 172, y: 490, size: 24, bold: true },
    { ...timeRow, x: 172, y: 544 },
    {
      is: 'group',
      id: 'grpAct',
      cx: 182,
      y: 488,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'itemIcon', w: 34, h: 34 },
        { ...value, id: 'lbl_num' },
      ],
    },
    { ...button, id: 'btnAct', skin: 'Button3Skin', label: '激活' },
    { ...button, id: 'btnWear', skin: 'Button4Skin', label: '穿戴' },
  ] as const;

/**
 * Counted from the page's centre, this is the point (88, 530), the middle height of the lower well
 * and left of the name at 172.
 */
const preview = { is: 'image', cx: -190, cy: 225 } as const;
const ring = { ...preview, id: 'img_kuang', src: 'main_icn_tx_png', scale: 1.2 } as const;
/** The part of a chat frame that stretches. */
const BUBBLE = [45, 39, 1, 1] as const;

export const DressHeadSkin = {
  ...PAGE,
  kids: [...tabParts('DressHeadRender', 4, 8), { ...preview, id: 'img_role', src: 'main_tx_1_png', scale: 1.2 }, ring],
} as const satisfies SkinData;

export const DressHeadKuangSkin = { ...PAGE, kids: [...tabParts('DressKuangRender', 4, 8), ring] } as const satisfies SkinData;

/**
 * At 136 wide the frame ends at 156, short of the name. Only the stretching part gives way, so the
 * ends look as they do in the wider cell.
 */
export const DressChatSkin = {
  ...PAGE,
  kids: [...tabParts('DressChatRender', 2, 16), { ...preview, id: 'img_kuang', w: 136, h: 93, grid: BUBBLE }],
} as const satisfies SkinData;

// ---- their cells ----

const SIDE = 126;
/**
 * Raised by 12 to leave room for the name at 98.
 */
const picture = { is: 'image', cx: 0, cy: -12 } as const;
const ground = { is: 'image', id: 'img_bg', src: 'sz_bg_txdk_jpg', ...whole } as const;
const frame = { ...picture, id: 'img_kuang', src: 'main_icn_tx_png', scale: 0.9 } as const;
/**
 * Spread last in each cell so that the marks cover the pictures. The order inside matters too: the
 * veil of img_zz comes first, which keeps the name and the selection undimmed. The veil and
 * img_wear start hidden, but img_select does not.
 */
const marks = [
  {
    is: 'group',
    id: 'img_zz',
    ...whole,
    touch: false,
    visible: false,
    kids: [
      { is: 'rect', color: 0x0d0826, alpha: 0.5, left: 5, right: 5, top: 5, bottom: 5 },
      { is: 'image', src: 'main_btn_suo_png', right: 8, y: 8, w: 32, h: 32 },
    ],
  },
  { is: 'image', id: 'img_select', src: 'main_xzk_png', grid: [30, 30, 66, 66], ...whole, touch: false },
  { ...onPicture, id: 'txtName', cx: 0, y: 98, size: 18, color: COLOR.caption },
  { is: 'image', id: 'img_wear', src: 'bq_cdz02_png', x: 0, y: 0, visible: false },
] as const;

export const DressHeadRenderSkin = {
  w: SIDE,
  h: SIDE,
  kids: [ground, { ...picture, id: 'img_role', src: 'main_tx_1_png', scale: 0.9 }, frame, ...marks],
} as const satisfies SkinData;

export const DressKuangRenderSkin = { w: SIDE, h: SIDE, kids: [ground, frame, ...marks] } as const satisfies SkinData;

export const DressChatRenderSkin = {
  w: 256,
  h: SIDE,
  kids: [{ ...ground, src: 'main_bg_ltk_png' }, { ...picture, id: 'img_kuang', src: 'sz_ltkuang_3015_png', w: 200, h: 93, grid: BUBBLE }, ...marks],
} as const satisfies SkinData;
