/*
 * Lays out the smaller escort popups: a question about a purchase, the log of raids, the notice of
 * a finished escort, and the choice of a dragon. Log and chooser each hold a list whose rows are
 * laid out here too, with widths that match their lists. As constant objects the skins hold no
 * state. The code that fills them finds the parts by `id`, so an id must keep its exact spelling,
 * capitals included.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The base for the buttons here. A popup may replace any key after the spread, as `btnCancel` does
 * with its `skin`.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;

/**
 * The message wraps at 400 and has the height from y 90 to 162 before it meets the line about VIP.
 * In that line `qwts` turns touch on for itself, so the words act as a link. The buttons stand 58
 * from either side, which leaves 480 - 2 * 58 - 2 * 154 = 56 between them.
 */
export const EscortCostTipSkin = {
  w: 480,
  h: 340,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'hllx_title_ts_png', ...whole },
    { ...well, x: 22, y: 66, w: 436, h: 164 },
    { ...value, id: 'LblMsg', cx: 0, y: 90, w: 400, align: 'center', wrap: true, lineSpacing: 6 },
    {
      is: 'group',
      cx: 0,
      y: 162,
      h: 24,
      layout: 'row',
      gap: 6,
      kids: [
        { ...value, text: '提升VIP等级可增加购买次数', size: 18 },
        { ...value, id: 'qwts', text: '前往提升', size: 18, color: COLOR.time, touch: true },
      ],
    },
    { ...value, id: 'txtMsg', size: 18, color: COLOR.highlight, cx: 0, y: 194 },
    { ...button, id: 'btnCancel', skin: 'Button4Skin', label: '取消', x: 58, bottom: 30 },
    { ...button, id: 'btnSure', label: '确定', right: 58, bottom: 30 },
  ],
} as const satisfies SkinData;

/**
 * `lblEnemy` ends at 28 + 250 = 278 and the button starts at 490 - 28 - 154 = 308, so a long name,
 * held to one line, stays clear of it.
 */
export const EscortLogSkin = {
  w: 490,
  h: 556,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '掠夺', ...whole },
    {
      is: 'scroller',
      x: 15,
      y: 66,
      w: 460,
      h: 386,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass: 'EscortLogRender' }],
    },
    { ...value, id: 'lblEmpty', text: '暂无记录', color: COLOR.quiet, cx: 0, y: 250 },
    { ...value, id: 'lblEnemy', size: 18, x: 28, bottom: 50, w: 250, multiline: false },
    { ...button, id: 'btnRevenge', label: '反击', right: 28, bottom: 28 },
  ],
} as const satisfies SkinData;

/**
 * The width equals that of the log's scroller, 460. The texts start at 84, clear of the tag that
 * ends at 72, and the message ends at 452.
 */
export const EscortLogRenderSkin = {
  w: 460,
  h: 70,
  kids: [
    rowGround,
    { is: 'image', id: 'imgTag', src: 'flds_bq_f_png', x: 10, cy: 0, w: 62, h: 28 },
    { ...value, id: 'lblTm', size: 16, color: COLOR.quiet, x: 84, y: 12 },
    { ...value, id: 'lblMsg', size: 16, x: 84, y: 38, w: 368, multiline: false },
  ],
} as const satisfies SkinData;

/** The dragon is back. */
export const EscortGetRwdSkin = {
  w: 480,
  h: 330,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'hllx_title_ts_png', ...whole },
    { is: 'image', src: 'flds_panel_06_png', x: 22, y: 62, w: 436, h: 132 },
    { is: 'group', id: 'grpMC', x: 240, y: 124, touch: false, touchKids: false },
    { ...value, text: '飞龙已经护送完成，请前往领取奖励！', size: 20, cx: 0, y: 204 },
    { ...button, id: 'btn_goto', label: '前往', cx: 0, bottom: 26 },
  ],
} as const satisfies SkinData;

/** All dragons, with the player's own marked. */
export const EscortChooseSkin = {
  w: 558,
  h: 810,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '选择飞龙', ...whole },
    { is: 'list', id: 'list', x: 22, y: 82, layout: 'column', gap: 6, rowClass: 'EscortChooseRender' },
    { ...value, id: 'lblCall', size: 18, x: 60, w: 200, align: 'center', bottom: 98 },
    { ...value, id: 'lblBest', size: 18, right: 60, w: 200, align: 'center', bottom: 98 },
    { ...button, id: 'btnCall', label: '更换飞龙', x: 83, bottom: 32 },
    { ...button, id: 'btnBest', label: '召唤橙龙', right: 83, bottom: 32 },
  ],
} as const satisfies SkinData;

/**
 * The chooser's list does not scroll, so the row height limits the count: five rows take 5 * 116 +
 * 4 * 6 = 604 and end at 686, while a sixth would end at 808, over the buttons. `imgQualName` is a
 * text in spite of its name. At a width of 22 and a size of 20 it wraps after each Chinese
 * character and so reads downwards. `img_select` comes last to lie over the whole row, and it
 * takes no touches.
 */
export const EscortChooseRenderSkin = {
  w: 514,
  h: 116,
  kids: [
    { is: 'image', id: 'imgDragon', src: 'flds_panel_04_jpg', ...whole },
    { ...onPicture, id: 'imgQualName', text: '紫色飞龙', size: 20, bold: true, right: 12, cy: 0, w: 22, wrap: true },
    { is: 'list', id: 'list', layout: 'row', x: 166, y: 6, scale: 0.8, rowClass: 'EscortGridRender' },
    { is: 'image', id: 'img_select', src: 'cbw_xz_png', grid: [20, 20, 80, 60], ...whole, touch: false, visible: false },
  ],
} as const satisfies SkinData;
