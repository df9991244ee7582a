/*
 * Lays out the red packet event, a row of its log and the picture for the timed packet shower. In
 * the event screen, alternatives share a place: the packet to grab and the result of the round, or
 * the countdown and the note on the last round. The layout leaves them all visible, so the code
 * that uses it has to choose. Below them, the log panel is pinned at top and bottom and takes up
 * any extra height.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';

const figure = { is: 'bitmapLabel', font: 'tarot_num_big_fnt' } as const;
/**
 * `grp0` and `grp1` differ in width, but both are centred, as is this picture in them. The closed
 * and the open packet therefore fall on the same spot.
 */
const packet = { is: 'image', cx: 0, y: 0, w: 300, h: 300, touch: false } as const;
const words = { ...onPicture, cx: 0, size: 24, bold: true, color: COLOR.caption } as const;

/**
 * `grp1` has touch off for itself and its kids, so it can't take a tap meant for the button in
 * `grp0` below it. The same goes for `grpBtnEff`, which has the button's exact box. The log
 * scroller keeps inside its well, 726 against 680 at the top and 30 against 20 at the bottom.
 */
export const ActivityRedPacketSkin = {
  w: 640,
  h: 1062,
  kids: [
    { is: 'image', src: 'hb_bg_01_jpg', ...whole },
    { ...caption, id: 'lblNone', text: '红包活动尚未开启', cx: 0, cy: 0, size: 24 },
    {
      is: 'group',
      id: 'grpRound',
      ...whole,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'grp0',
          cx: 0,
          y: 150,
          w: 400,
          h: 390,
          kids: [
            { ...packet, src: 'hb_icn_hb_png' },
            { is: 'ScaleButton', id: 'btn', skin: 'Button1Skin', label: '抢红包', cx: 0, y: 312, w: 180, h: 66, fontSize: 26 },
            { is: 'group', id: 'grpBtnEff', cx: 0, y: 312, w: 180, h: 66, touch: false, touchKids: false },
          ],
        },
        {
          is: 'group',
          id: 'grp1',
          cx: 0,
          y: 150,
          w: 500,
          h: 390,
          touch: false,
          touchKids: false,
          kids: [
            { ...packet, src: 'hb_icn_hbk_png' },
            { ...words, text: '本轮抢到', y: 296 },
            { ...inLine, cx: 0, y: 330, kids: [coin, { ...figure, id: 'fntNum' }] },
          ],
        },
        {
          ...inLine,
          id: 'grpTime',
          cx: 0,
          y: 546,
          kids: [
            { ...onPicture, text: '距离下一轮' },
            { ...onPicture, id: 'lblTime', color: COLOR.time },
          ],
        },
        { ...onPicture, id: 'lblMax', text: '这是今日的最后一轮红包', cx: 0, y: 546, color: COLOR.highlight },
        { ...well, x: 20, y: 584, w: 600, h: 84 },
        { ...caption, text: '充值额外红包', x: 40, y: 602 },
        {
          ...inLine,
          x: 40,
          y: 630,
          kids: [
            { ...coin, w: 26, h: 26 },
            { ...figure, id: 'fntExtraNum', scale: 0.7 },
          ],
        },
        { ...value, id: 'lblCharge', x: 210, y: 616, color: COLOR.good },
        { is: 'ScaleButton', id: 'btnExtra', skin: 'Button3Skin', x: 452, y: 600, w: 148, h: 54 },
        { is: 'image', id: 'imgHas', src: 'bq_ylq_png', x: 476, y: 592, touch: false },
        { ...well, x: 20, top: 680, w: 600, bottom: 20 },
        { ...caption, text: '剩余红包', x: 40, y: 694 },
        { ...amount, id: 'lblLeft', x: 132, y: 693, color: COLOR.highlight },
        {
          is: 'scroller',
          x: 36,
          top: 726,
          w: 568,
          bottom: 30,
          kids: [{ is: 'list', id: 'listLog', layout: 'column', gap: 0, rowClass: 'ActivityRedPacketLogRender', virtual: true }],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * As wide as the log's scroller, 568. The parts are one centred row with a gap, so a long name
 * pushes the amount to the right instead of running into it.
 */
export const ActivityRedPacketLogRenderSkin = {
  w: 568,
  h: 36,
  kids: [
    {
      ...inLine,
      x: 8,
      cy: 0,
      gap: 8,
      kids: [
        { ...value, id: 'lblName', color: COLOR.highlight },
        { ...value, text: '抢到了' },
        { ...coin, src: 'item_1_png', w: 28, h: 28 },
        { ...amount, id: 'lblNum' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The background stretches with the height, while packet and words stay at fixed places: 190 + 300
 * = 490 ends the packet, and the title starts at 510. `y: 190` must follow the spread to replace
 * the 0 of `packet`.
 */
export const DailyRedPacketSkin = {
  w: 620,
  h: 902,
  kids: [
    { is: 'image', id: 'imgBg', src: 'hb_bg_02_jpg', x: 0, top: 0, bottom: 0, w: 620 },
    { ...packet, src: 'hb_icn_hb_png', y: 190 },
    { ...words, text: '天降红包', y: 510, size: 40 },
    { ...onPicture, text: '每10分钟一轮，红包从天而降，点击即可抢', cx: 0, y: 576 },
    { is: 'rect', id: 'spMask', color: COLOR.white, x: 0, top: 90, bottom: 0, w: 620, touch: false },
  ],
} as const satisfies SkinData;
