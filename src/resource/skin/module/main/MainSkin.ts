/*
 * Lays out the main screen around a free middle, with its round buttons, the challenge button, the
 * pass bar and the quest strip. The parts hang on the screen's edges by left, right, top and
 * bottom, so they keep their distance when its size changes. The builder round makes a skin for
 * each button and adds a text just when a label is given, while point pairs a fixed dim picture
 * with a hidden group of the same place that can be switched on by its id, dian1 to dian5.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * For words on buttons. It takes no touch, so that a tap on them reaches the button.
 */
const caption = { is: 'label', size: 16, bold: true, color: 0xfff4d6, stroke: 2, strokeColor: COLOR.ink, touch: false } as const;
/**
 * Zero offsets from the centre, not coordinates.
 */
const middle = { cx: 0, cy: 0 } as const;

/** A round button over the field: a picture that fills it and, below, what it does. */
const round = (src: string, side: number, label?: string) =>
  ({
    kids: [
      { is: 'image', id: 'iconDisplay', src, cx: 0, y: 0, w: side, h: side + 2 },
      { ...caption, id: 'labelDisplay', ...(label && { text: label }), cx: 0, bottom: 0 },
    ],
    states: { up: {}, down: {}, disabled: {} },
  }) as const satisfies SkinData;
/**
 * Apart from round because its picture keeps its own size and its words stand at a fixed y.
 * Button, energy points and pass bar share one axis, 74 from the right edge: 6 + 136 / 2, 148 / 2
 * and 19 + 110 / 2. Move them together.
 */
const challenge = {
  kids: [
    { is: 'image', id: 'iconDisplay', src: 'main_btn_gk_png', x: 0, y: 0 },
    { ...caption, id: 'labelDisplay', text: '挑战首领', size: 19, color: 0xfff9e2, strokeColor: 0x5a0f20, cx: 0, y: 86 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/** A point of the stage skill's energy, on an arc around the challenge button. */
const point = <const N extends 1 | 2 | 3 | 4 | 5>(n: N, x: number, y: number) =>
  [
    { is: 'image', src: 'main_icn_fy02_png', x, y, w: 17, h: 17 },
    {
      is: 'group',
      id: `dian${n}`,
      x,
      y,
      w: 17,
      h: 17,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [{ is: 'image', src: 'main_icn_fy01_png', pw: 100, ph: 100 }],
    },
  ] as const;

/**
 * Needed for groups that span more than they show. Without it, grp, which covers the whole screen
 * and comes late in the order, would take the touches meant for the buttons beneath it.
 */
const through = { is: 'group', through: true } as const;

/** The main screen, over the stage's field. The middle stays free for the fight. */
export const MainSkin = {
  through: true,
  kids: [
    { ...through, id: 'boxAct', left: 0, top: 136, kids: [{ is: 'GroupAutoButton', id: 'boxBtn', name: 'boxBtn', x: 0, y: 0 }] },
    { is: 'MainLeftView', id: 'leftView', left: 0, top: 0 },
    { is: 'MainRightView', id: 'rightView', right: 0, top: 0 },
    {
      ...through,
      id: 'boxNormal',
      left: 0,
      right: 0,
      bottom: 250,
      h: 130,
      kids: [
        { is: 'ScaleButton', id: 'btnAuto', skin: round('main_btn_gj_png', 68, '自动'), left: 10, y: 36, w: 72, h: 86 },
        {
          ...through,
          id: 'bnsGrp',
          right: 0,
          y: 0,
          w: 148,
          h: 130,
          visible: false,
          kids: [...point(1, 2, 59), ...point(2, 7, 33), ...point(3, 24, 12), ...point(4, 48, 0), ...point(5, 75, -1)],
        },
        { is: 'ScaleButton', id: 'btnGk', skin: challenge, right: 6, y: 12, w: 136, h: 116 },
        { is: 'progressBar', id: 'proPass', skin: 'MainPassProSkin', right: 19, y: 124, w: 110, h: 12 },
      ],
    },
    { is: 'ScaleButton', id: 'btnState', skin: round('main_btn_kz_png', 68, '战斗'), left: 10, bottom: 258, w: 72, h: 86 },
    { is: 'ScaleButton', id: 'btnClean', skin: round('main_btn_ss01_png', 54), left: 16, bottom: 184, w: 54, h: 56 },
    { is: 'ScaleButton', id: 'btnAssistant', skin: round('main_btn_gjzs_png', 54), right: 16, bottom: 184, w: 54, h: 56 },
    { is: 'MainTaskView', id: 'taskView', cx: 0, bottom: 182 },
    { is: 'AngryBarView', id: 'angryView', cx: 0, bottom: 246 },
    { ...through, id: 'grp', left: 0, right: 0, top: 0, bottom: 0, kids: [{ is: 'MainFieldControlView', id: 'ctrlView', left: 8, bottom: 173 }] },
    { is: 'MainTopView', id: 'topView', cx: 0, top: 0 },
  ],
} as const satisfies SkinData;

/**
 * round gives a picture of side by side + 2, so 60 fits the button's 60 by 62 exactly. With no
 * label, labelDisplay stays without text.
 */
export const MainFieldControlSkin = {
  w: 72,
  h: 72,
  through: true,
  kids: [{ is: 'ScaleButton', id: 'btnBack', skin: round('common_102_png', 60), x: 6, y: 3, w: 60, h: 62 }],
} as const satisfies SkinData;

/**
 * The thumb is inset so that the frame shows around it: in the 110 by 12 of proPass it is 106 by 7
 * when full. The label starts hidden, so the numbers don't appear unless it is switched on.
 */
export const MainPassProSkin = {
  kids: [
    { is: 'image', id: 'imgBg', src: 'main_gk_bar01_png', pw: 100, ph: 100 },
    { is: 'image', id: 'thumb', src: 'main_gk_bar02_png', left: 2, right: 2, top: 2, bottom: 3 },
    { is: 'label', id: 'labelDisplay', text: '0/0', font: 'SimHei', visible: false, ...middle },
  ],
} as const satisfies SkinData;

/**
 * Shared by the quest's name and description. With maxW 284 they stay inside the group of 286, and
 * 20 + 2 + 18 = 40 in letter sizes and gap fits its height of 50. The ground behind them is one
 * picture 224 wide used twice; the second starts at x 448 and is mirrored by scaleX -1, so it
 * reaches back to 224 and meets the first.
 */
const line = { is: 'label', size: 20, align: 'center', stroke: 1.2, strokeColor: 0x150e30 } as const;

/** The step of the main quest that the player is at. */
export const MainTaskSkin = {
  w: 448,
  h: 56,
  kids: [
    {
      is: 'group',
      id: 'group_content',
      w: 448,
      h: 56,
      kids: [
        { is: 'image', src: 'main_bg_rw_png', x: 0, y: 0, w: 224, h: 56 },
        { is: 'image', src: 'main_bg_rw_png', x: 448, y: 0, w: 224, h: 56, scaleX: -1 },
        { is: 'image', src: 'bb_rl_zs_png', cx: 0, y: -10, w: 24, h: 20 },
        { is: 'image', src: 'main_icn_rcrw_png', x: 54, y: 7, w: 42, h: 42 },
        { is: 'image', src: 'xsrw_icn_jt_png', x: 388, y: 11, w: 34, h: 34 },
      ],
    },
    {
      is: 'group',
      id: 'group_name',
      x: 100,
      y: 4,
      w: 286,
      h: 50,
      layout: 'column',
      gap: 2,
      align: 'center',
      valign: 'middle',
      touch: false,
      kids: [
        { ...line, id: 'lbl_taskName', maxW: 284, bold: true, color: COLOR.caption },
        { ...line, id: 'lbl_taskDes', maxW: 284, size: 18, color: COLOR.text, multiline: false },
      ],
    },
    { is: 'group', id: 'com_eff', cx: 0, cy: 0, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
