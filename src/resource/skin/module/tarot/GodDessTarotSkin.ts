/*
 * Covers the goddess's tarot cards from the tab to the details: the tab with four cards and their
 * properties, the card itself, the popup for choosing a card for a slot, and the popup about a
 * worn card. The card pieces from parts.ts are reused at several scales, so positions beside them
 * depend on scale times 120 by 160. The choosing popup has two states: free gives the list the
 * full height, worn shows the present card and moves the list's top down.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { wearPopup } from '#skin/common/goddess/wearPopup';
import { caption, value, well, whole } from '#skin/common/pieces';
import { rowGrid, shownCard, spread } from './parts.ts';

/** The tarot tab of the goddess panel. */
export const GodDessTarotSkin = {
  w: 640,
  h: 278,
  kids: [
    { ...spread, x: 14, y: 0, scale: 0.66 },
    { is: 'list', id: 'list_cards', x: 180, y: 0, layout: 'tile', columns: 2, gap: [4, 4], rowClass: 'GodDessTarotCardRender' },
    { is: 'ScaleButton', id: 'btn_oneKeyUnDress', skin: 'Button2Skin', label: '一键卸下', w: 159, h: 59, cx: -110, y: 216 },
    { is: 'ScaleButton', id: 'btn_oneKeyDress', skin: 'Button1Skin', label: '一键装备', w: 159, h: 59, cx: 110, y: 216 },
  ],
} as const satisfies SkinData;

/**
 * Two columns and two rows just fit the tab: 2 * 222 + 4 = 448 from x 180 ends at 628 of 640, and
 * 2 * 104 + 4 = 212 ends above the buttons at 216. The cards on the left, 240 * 0.66 = 158.4 wide
 * from x 14, end at 172.4. lbl_none lies over the property list's area, so the two are not meant
 * to be read together.
 */
export const GodDessTarotCardRenderSkin = {
  w: 222,
  h: 104,
  touchKids: false,
  kids: [
    { is: 'image', src: 'tl_bg_jcdk_png', grid: rowGrid, ...whole },
    { is: 'image', id: 'img_cardPos', x: 10, y: 7, w: 24, h: 24 },
    { ...caption, id: 'lbl_name', size: 18, bold: true, x: 40, y: 10 },
    { is: 'list', id: 'list_attr', x: 40, y: 34, w: 176, layout: 'column', gap: 3, rowClass: 'PropRender' },
    { ...value, id: 'lbl_none', text: '还未添加部位塔罗', size: 18, color: COLOR.quiet, cx: 0, y: 46 },
  ],
} as const satisfies SkinData;

/**
 * The size fits the spread in parts.ts, where four cards at offsets of 120 and 160 meet without
 * gaps in 240 by 320. Its children take no touches, so a tap counts for the card as a whole. The
 * add mark starts hidden.
 */
export const GodDessTarotCardItemSkin = {
  w: 120,
  h: 160,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_frame', src: 'tl_p_kong_01_png', w: 120, h: 160 },
    { is: 'image', id: 'img_card', w: 108, h: 148 },
    { is: 'image', id: 'img_add', src: 'tl_btn_+_png', w: 36, h: 36, cx: 0, cy: 0, visible: false },
  ],
} as const satisfies SkinData;

/** The cards for one slot, below the card that the goddess wears there. */
export const GodDessTarotDressSkin = {
  w: 560,
  h: 800,
  kids: [
    ...wearPopup('nsxjjc_txt_xjjc_png', '女神塔罗', '背包塔罗'),
    { is: 'GodDessTarotDressRender', id: 'wearTarot', x: 30, y: 144, visible: false },
    {
      is: 'scroller',
      id: 'scroller',
      x: 30,
      w: 500,
      top: 144,
      bottom: 38,
      kids: [{ is: 'list', id: 'list_item', layout: 'column', gap: 6, rowClass: 'GodDessTarotDressRender', virtual: true }],
    },
    { is: 'group', id: 'boxEmpty', cx: 0, y: 440, kids: [{ ...value, id: 'lbl_noneTarot', text: '暂无该类型的塔罗', color: COLOR.quiet }] },
    { is: 'ComboBox1View', id: 'comBox', x: 362, y: 90, w: 172, h: 36 },
  ],
  states: { free: {}, worn: { wearTarot: { visible: true }, scroller: { top: 292 } } },
} as const satisfies SkinData;

/**
 * The height of 138 is built into the choosing popup: the worn card starts at 144, and 144 + 138 +
 * 10 gives 292, the list's top in the worn state. Changing h means changing that top too. The card
 * at 0.74 is 88.8 wide and ends at 100.8, clear of the texts at 114. The label for the worn card
 * and the button cover the same area on the right.
 */
export const GodDessTarotDressRenderSkin = {
  w: 500,
  h: 138,
  kids: [
    { is: 'image', id: 'img_bg', src: 'tl_zb_bg_png', grid: rowGrid, ...whole },
    { ...shownCard, x: 12, y: 9, scale: 0.74 },
    { is: 'image', id: 'img_pos', x: 114, y: 18, w: 24, h: 24 },
    { ...caption, id: 'lbl_name', bold: true, x: 144, y: 20 },
    { ...value, id: 'lbl_prop', size: 18, x: 114, y: 60, lineSpacing: 10, multiline: true },
    { is: 'GodHeadIconView', id: 'godIcon', x: 276, y: 46 },
    { ...value, id: 'lbl_curEquip', text: '当前装备', color: COLOR.good, x: 386, cy: 0 },
    { is: 'ScaleButton', id: 'btn_repleace', skin: 'Button3Skin', label: '装备', w: 128, h: 50, x: 362, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Three buttons follow at steps of 156, their width of 140 plus 16. The last ends at 346 + 140 =
 * 486, so the right margin is 34, like the left one.
 */
const action = { is: 'ScaleButton', w: 140, h: 59, y: 428, fontSize: 24 } as const;

/**
 * The title is given as words here, while the level popup hands the same component a picture name.
 * The card keeps 22 to the box on the left, above and below: 106 - 84, and 288 - 266.
 */
export const GodDessTarotWearInfoSkin = {
  w: 520,
  h: 520,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: '塔罗详情', w: 520, h: 520 },
    { ...well, x: 22, y: 84, w: 476, h: 204 },
    { ...shownCard, x: 44, y: 106 },
    { ...caption, id: 'lbl_name', size: 24, bold: true, x: 190, y: 104 },
    { ...caption, id: 'lbl_facts', size: 18, x: 190, y: 144 },
    { is: 'list', id: 'list_attr', x: 190, y: 182, layout: 'column', gap: 10, rowClass: 'PropRender' },
    {
      is: 'group',
      id: 'group_set',
      x: 22,
      y: 298,
      w: 476,
      h: 116,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'img_set', x: 20, y: 20, w: 76, h: 76 },
        { ...caption, id: 'lbl_setName', x: 112, y: 20 },
        { ...value, id: 'lbl_setDes', size: 18, x: 112, y: 52, w: 346, lineSpacing: 4, wrap: true },
      ],
    },
    { ...action, id: 'btn_takeOff', skin: 'Button4Skin', label: '卸下', x: 34 },
    { ...action, id: 'btn_replace', skin: 'Button4Skin', label: '替换', x: 190 },
    { ...action, id: 'btn_levelUp', skin: 'Button3Skin', label: '提升', x: 346 },
  ],
} as const satisfies SkinData;
