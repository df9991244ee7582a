/*
 * Lays out the repair of the treasure ship: the offer, the work on its stages, the finish, and a
 * panel of the buffs. The finish and the panel show the same `buffs` array, so a change to a box
 * appears in both, and both carry the same ids. On the finish screen the centred `lblDesc` and
 * `btnOpen` overlap, at y 478 and from 464 to 526, so just one of them can be shown at a time. The
 * repair screen gets its stages as rows of a list, which sits between the ship's picture and the
 * task's details.
 */
import type { SkinData } from '#engine';
import { goldTitle } from '#skin/common/frame/popups';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { redDot } from './parts.ts';

/** The buffs of the repair's three targets. `boxBuff1` to `boxBuff3` can be greyed. */
const buffs = [
  {
    is: 'group',
    id: 'boxBuff1',
    x: 14,
    w: 200,
    h: 190,
    kids: [
      rowGround,
      { is: 'image', id: 'imgIcon1', cx: 0, y: 12, w: 72, h: 72 },
      { ...caption, id: 'lblName1', cx: 0, y: 92 },
      { is: 'RichTextField', id: 'lblDesc1', size: 16, cx: 0, y: 122, w: 180, align: 'center', lineSpacing: 4 },
    ],
  },
  {
    is: 'group',
    id: 'boxBuff2',
    x: 220,
    w: 200,
    h: 190,
    kids: [
      rowGround,
      { is: 'image', id: 'imgIcon2', cx: 0, y: 12, w: 72, h: 72 },
      { ...caption, id: 'lblName2', cx: 0, y: 92 },
      { is: 'RichTextField', id: 'lblDesc2', size: 16, cx: 0, y: 122, w: 180, align: 'center', lineSpacing: 4 },
    ],
  },
  {
    is: 'group',
    id: 'boxBuff3',
    x: 426,
    w: 200,
    h: 190,
    kids: [
      rowGround,
      { is: 'image', id: 'imgIcon3', cx: 0, y: 12, w: 72, h: 72 },
      { ...caption, id: 'lblName3', cx: 0, y: 92 },
      { is: 'RichTextField', id: 'lblDesc3', size: 16, cx: 0, y: 122, w: 180, align: 'center', lineSpacing: 4 },
    ],
  },
] as const;

/**
 * The three boxes are 200 wide with gaps of 6: they start at 14, 220 and 426 and end at 626, which
 * leaves 14 on both sides of the 640. A box is 190 high, so from y 56 they reach 246 and leave 16
 * below. Another box or a wider one would need new places for all of them.
 */
export const TreasureBayBuffSkin = {
  w: 640,
  h: 262,
  kids: [
    { is: 'image', src: '3ji_bg_01_png', grid: [80, 80, 330, 160], ...whole },
    { ...goldTitle({ text: '宝船增益' }), y: 12 },
    { is: 'group', y: 56, kids: buffs },
  ],
} as const satisfies SkinData;

/** The ship is repaired. */
export const TreasureBayTaskFinshSkin = {
  w: 640,
  h: 560,
  kids: [
    { is: 'image', src: 'hzqz_bg_done_png', w: 640, h: 560 },
    { ...goldTitle({ text: '宝船修复完成' }), y: 30 },
    { ...onPicture, text: '永久获得以下增益，扬帆前往藏宝湾吧！', size: 20, cx: 0, y: 84 },
    { is: 'group', y: 250, kids: buffs },
    { ...onPicture, id: 'lblDesc', size: 20, cx: 0, y: 478, color: COLOR.time },
    { is: 'ScaleButton', id: 'btnOpen', skin: 'Button3Skin', fontSize: 24, label: '前往藏宝湾', cx: 0, y: 464, w: 190, h: 62 },
  ],
} as const satisfies SkinData;

/** A ship waits to be repaired. */
export const TreasureBayTaskOpenSkin = {
  w: 640,
  h: 577,
  kids: [
    { is: 'image', src: 'hzqz_bg_png', w: 640, h: 577 },
    { ...goldTitle({ text: '修复宝船', size: 36 }), y: 38 },
    {
      ...onPicture,
      text: '沉睡的宝船重见天日！\n分段修复船体，开启宝箱，\n还能永久获得藏宝湾的增益。',
      size: 20,
      cx: 0,
      y: 96,
      align: 'center',
      lineSpacing: 8,
    },
    { is: 'image', src: 'boat3_png', cx: 0, y: 220, w: 290, h: 246, touch: false },
    { is: 'ScaleButton', id: 'btnClose', skin: 'Button64Skin', icon: 'hzqz_btn_gb_png', right: 24, y: 20 },
    { is: 'ScaleButton', id: 'btnLink', skin: 'Button71Skin', icon: 'hklb_btn_txt_png', scale: 0.8, cx: 0, bottom: 24 },
  ],
} as const satisfies SkinData;

/** The repair: the ship, the stages of the present target, and what is to be done now. */
export const TreasureBayTaskSkin = {
  w: 588,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '修复宝船', ...whole },
    { is: 'image', src: 'hzqz_bg_dock_png', x: 22, y: 80, w: 544, h: 320 },
    { is: 'image', id: 'imgShip', cx: 0, y: 128, w: 290, h: 246, touch: false },
    { ...onPicture, id: 'lblTarget', size: 24, bold: true, color: COLOR.caption, cx: 0, y: 92 },
    { is: 'ScaleButton', id: 'btnBuff', skin: 'CaptionButtonSkin', icon: 'cbw_btn_buff_png', label: '宝船增益', right: 30, y: 90 },
    { is: 'list', id: 'lstStage', cx: 0, y: 412, layout: 'row', gap: 12, rowClass: 'BoatStageRender' },
    { ...well, x: 22, y: 500, w: 544, h: 172 },
    { ...caption, id: 'lblDesc', size: 22, x: 42, y: 514 },
    { is: 'RichTextField', id: 'lblProgress', size: 20, right: 42, y: 516 },
    { ...caption, text: '阶段奖励', size: 18, x: 42, y: 586 },
    { is: 'list', id: 'lstRwd', x: 140, y: 550, layout: 'row', gap: 16, rowClass: 'GridTipsItemView' },
    { ...value, id: 'lblTime', cx: 0, y: 684, color: COLOR.time },
    { is: 'ScaleButton', id: 'btnDo', skin: 'Button3Skin', fontSize: 24, cx: 0, bottom: 28, w: 180, h: 60 },
    { ...redDot, id: 'imgRed', cx: 84, bottom: 70 },
  ],
} as const satisfies SkinData;

/**
 * Three such rows with the list's gap of 12 take 3 * 168 + 2 * 12 = 528, which fits the 544 of the
 * panel below them. Four would take 708, more than the popup's 588. The height of 76 ends at y
 * 488, 12 above that panel.
 */
export const BoatStageRenderSkin = {
  w: 168,
  h: 76,
  kids: [rowGround, { ...caption, id: 'lblStage', cx: 0, y: 12 }, { ...value, id: 'lblState', size: 18, cx: 0, y: 42 }],
} as const satisfies SkinData;
