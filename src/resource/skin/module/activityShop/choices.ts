/*
 * Declares the layouts of a task page with two extra rewards, a page of packs, and the pop-up in
 * which a pack's contents are chosen. The skins are plain constant data with no logic, so ids,
 * pictures and start states are what the view code works with. Pages name their row classes as
 * strings, and the row skins stand beside them as separate exports. Small constants are spread
 * into several entries, and a key written after the spread replaces the shared one. Kids are drawn
 * in list order, so backgrounds come first and marks last.
 */
import type { SkinData } from '#engine';
import { claimedStamp } from '#skin/activity/rows';
import { fixedArea, panelRows } from '#skin/activity/panels';
import { taskGroup } from '#skin/activity/tasks';
import { hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

// ---- tasks over a picture ----

export const ActivityPuzzleTaskRenderSkin = taskGroup satisfies SkinData;

/** A reward beside the tasks. */
const extra = <const K extends readonly object[]>(id: string, kids: K) => ({ is: 'group', id, w: 305, h: 110, bottom: 0, kids: [rowGround, ...kids] }) as const;
/**
 * Carries no id, so it can be spread into both reward panels and be given itemAll in one and
 * itemTime in the other.
 */
const cell = { is: 'GridTipsItemView', skin: 'GridItemSkin', scale: 0.9, x: 10, y: 12 } as const;
/**
 * Starts at x 104, right of the item, and wraps at 192, which ends the text at 296 inside the
 * 305-wide panel.
 */
const words = { ...value, size: 17, x: 104, y: 10, w: 192, lineSpacing: 4, wrap: true } as const;
/**
 * Spans x 142 to 252 and y 58 to 102, so it stays within the panel's height of 110. Its middle is
 * at x 197.
 */
const claim = { is: 'ScaleButton', skin: 'Button3Skin', label: '领取', x: 142, y: 58, w: 110, h: 44 } as const;
/**
 * Uses an offset from the panel's centre where the button uses a left edge: 152.5 + 44 = 196.5,
 * practically the button's middle at 197. Move both together, or the mark will no longer sit where
 * the button was.
 */
const stamp = { ...claimedStamp, cx: 44, y: 54, scale: 0.8 } as const;

/**
 * The two reward panels are 305 wide and pinned to opposite edges of the 620-wide page, which
 * leaves 10 between them. They are 110 high at the bottom, so the task scroller stops at 118 and
 * keeps a gap of 8.
 */
export const ActivityPuzzleTaskSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'xszb_bg_01_jpg', ...whole },
    {
      is: 'group',
      id: 'grpPage',
      cx: 0,
      w: 620,
      top: 96,
      bottom: 128,
      through: true,
      kids: [
        { is: 'RewardFigure', id: 'figure', cx: 0, top: 30, w: 560, h: 560 },
        { ...onPicture, id: 'lblTime', size: 18, cx: 0, y: 2 },
        {
          is: 'scroller',
          cx: 0,
          w: 618,
          top: 32,
          bottom: 118,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: [6, 6], rowClass: 'ActivityPuzzleTaskRender' }],
        },
        {
          ...extra('grpAll', [
            { ...cell, id: 'itemAll' },
            { ...words, id: 'lblAll' },
            { ...claim, id: 'btnAll' },
            { ...stamp, id: 'imgAll' },
          ]),
          id: 'grpAll',
          left: 0,
        },
        {
          ...extra('grpLimit', [
            { ...cell, id: 'itemTime' },
            { ...words, id: 'lblLimit' },
            { ...claim, id: 'btnTime' },
            { ...stamp, id: 'imgTime' },
          ]),
          id: 'grpLimit',
          right: 0,
        },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- packs that the player fills ----

export const ActivityDiyGiftSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([
      { is: 'image', id: 'imgBg', src: 'dzlb_banner_01_jpg', w: 640, h: 255 },
      { is: 'image', src: 'dzlb_bg_01_jpg', y: 255, w: 640, h: 1025 },
    ]),
    { is: 'group', x: 20, y: 100, visible: false, kids: [{ ...onPicture, id: 'lblTime' }] },
    { is: 'ActivityDes9View', id: 'desView', x: 244, y: 152 },
    panelRows(262, { gap: 20, rowClass: 'ActivityDiyGiftRender' }),
  ],
} as const satisfies SkinData;

/**
 * btnGet and btnDiy share one rectangle and both start visible, so the view has to choose between
 * them. The limit text and the hidden imgHas use cx 236, which is the buttons' middle: 309 + 236 =
 * 545 and 618 - 12 - 61 = 545. The reward list is scaled, so its spacing shrinks too: three
 * 90-wide entries with gaps of 20 take 310 * 0.9 = 279 and end at 415, left of the buttons at 484.
 */
export const ActivityDiyGiftRenderSkin = {
  w: 618,
  h: 160,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'hddt_bg_lbdk01_png' },
    { ...caption, id: 'lblTitle', size: 22, x: 20, y: 10 },
    { is: 'GridTipsItemView', id: 'item', skin: 'GridItemSkin', x: 16, y: 52, scale: 0.9 },
    { is: 'image', src: 'dzlb_icn_+_png', x: 102, y: 80, w: 28, h: 28, touch: false },
    { is: 'list', id: 'listRwd', x: 136, y: 52, scale: 0.9, layout: 'row', gap: 20, rowClass: 'ActivityDiyItemRender' },
    { ...value, id: 'lblLimit', size: 18, cx: 236, y: 46 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', right: 12, y: 78, w: 122, h: 50 },
    { is: 'ScaleButton', id: 'btnDiy', skin: 'Button4Skin', label: '前往定制', right: 12, y: 78, w: 122, h: 50 },
    { is: 'image', id: 'imgHas', src: 'bq_ysk_01_png', cx: 236, cy: 12, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The plus sign lies under the item, so a filled item covers it, while the selection and refresh
 * marks lie above. The layers over imgBg take no touches, which leaves a tap to the cell as a
 * whole.
 */
export const ActivityDiyItemRenderSkin = {
  w: 90,
  h: 90,
  kids: [
    { ...well, id: 'imgBg', w: 90, h: 90 },
    { is: 'image', id: 'imgAdd', src: 'bb_icn_+_png', cx: 0, cy: 0, w: 40, h: 40, touch: false },
    { is: 'GridItemView', id: 'item', skin: 'GridItemSkin', touch: false, touchKids: false },
    { is: 'image', id: 'imgSelected', src: 'btn_xz_png', cx: 0, cy: 0, touch: false, visible: false },
    { is: 'image', id: 'imgRefresh', src: 'btn_th_png', right: 0, top: 0, w: 30, h: 30, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Has the same 90 by 90 size as the slot cells, with a selection mark that starts hidden and lets
 * touches pass.
 */
export const ActivityDiyRewardRenderSkin = {
  w: 90,
  h: 90,
  kids: [
    { is: 'GridItemView', id: 'item', skin: 'GridItemSkin', touch: false, touchKids: false },
    { is: 'group', id: 'grpSelect', ...whole, visible: false, touch: false, touchKids: false, kids: [{ is: 'image', src: 'btn_xz_png', cx: 0, cy: 0 }] },
  ],
} as const satisfies SkinData;

/**
 * Names its skin directly because these cells are placed by hand and not created by a list.
 */
const slot = { is: 'ActivityDiyItemRender', skin: 'ActivityDiyItemRenderSkin' } as const;
/**
 * Buttons 159 wide at offsets of -110 and 110 leave 220 - 159 = 61 between them.
 */
const choice = { is: 'ScaleButton', y: 566, w: 159, h: 59 } as const;

/**
 * Five 90-wide slots with four gaps of 12 take 498 of the 568 width. The list below also has five
 * columns, and even at its larger gap of 12 it needs 498 of the scroller's 500, so a wider cell
 * would not fit. imgArrow has a y but no x, since its horizontal place depends on the slot it
 * points at and must be set at run time.
 */
export const ActivityDiyChooseSkin = {
  w: 568,
  h: 660,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '礼包定制', w: 568, h: 660 },
    {
      is: 'group',
      id: 'grpSlots',
      cx: 0,
      y: 88,
      h: 98,
      layout: 'row',
      gap: 12,
      through: true,
      kids: [
        { ...slot, id: 'item0' },
        { ...slot, id: 'item1' },
        { ...slot, id: 'item2' },
        { ...slot, id: 'item3' },
        { ...slot, id: 'item4' },
      ],
    },
    { is: 'image', id: 'imgArrow', src: 'js_icn_jt_png', y: 184, w: 24, h: 26, touch: false },
    { ...well, x: 22, y: 208, w: 524, h: 216 },
    {
      is: 'scroller',
      x: 34,
      y: 220,
      w: 500,
      h: 192,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 5, gap: [12, 8], rowClass: 'ActivityDiyRewardRender' }],
    },
    { ...well, x: 22, y: 434, w: 524, h: 120 },
    { ...caption, id: 'lblName', x: 40, y: 446 },
    { ...value, id: 'lblDesc', size: 18, x: 40, y: 476, w: 488, lineSpacing: 4, wrap: true },
    { is: 'textLink', id: 'btnDetail', text: '详情', size: 18, right: 40, y: 446 },
    { ...choice, id: 'btnCancel', skin: 'Button2Skin', label: '取消', cx: -110 },
    { ...choice, id: 'btnSure', skin: 'Button1Skin', label: '确定', cx: 110 },
  ],
} as const satisfies SkinData;
