/*
 * Puts the login screen together from a moving backdrop, a block of controls at the lower edge,
 * and a logo, side buttons and age mark at the top. The backdrop comes first among the kids and
 * takes no touch, so the others lie over it and get the taps. The screen has no size of its own:
 * the parts hold on to the middle or the edges of the stage, and so keep their place on taller
 * ones. Many labels and pictures carry only an id here and stay blank until something fills them.
 */
import type { SkinData } from '#engine';

/**
 * Shared by the three lines of notice in `desGrp`. Its width of 600 equals that of the group, so
 * each line is centred across the whole group. The user adds id and text; `txtInfo2` starts with
 * no text.
 */
const info = { is: 'label', w: 600, size: 15, align: 'center', color: 0xe6ddf6, stroke: 1.2, strokeColor: 0x1c1440 } as const;

/** 640 x 1280 in the middle of the stage, enlarged on taller stages. The groups x1 to x9 hold what moves in it. */
const scene = {
  is: 'group',
  id: 'bgGrp',
  w: 640,
  h: 1280,
  cx: 0,
  cy: 0,
  touch: false,
  touchKids: false,
  kids: [
    // Shown until the pictures are loaded.
    { is: 'rect', id: 'sky', x: 0, y: 0, w: 640, h: 1280 },
    { is: 'image', id: 'loadingBgTop', x: 0, y: 0, w: 640, h: 256 },
    { is: 'image', id: 'loadingBg', x: 0, y: 256, w: 640, h: 1024 },
    // Four figures, the farthest first, then two banks of clouds before them.
    { is: 'group', id: 'x1' },
    { is: 'group', id: 'x2' },
    { is: 'group', id: 'x3' },
    { is: 'group', id: 'x4' },
    { is: 'group', id: 'x5' },
    { is: 'group', id: 'x6' },
    // Petals and lights in the air.
    { is: 'group', id: 'x7' },
    { is: 'group', id: 'x8' },
    { is: 'group', id: 'x9' },
    { is: 'group', id: 'x10' },
    { is: 'group', id: 'x11' },
    { is: 'group', id: 'x12' },
    { is: 'group', id: 'x13' },
    { is: 'group', id: 'group_dbEff', x: 320, y: 640 },
  ],
} as const;

/**
 * Handed to `btnEnter` as an object, not by name as with the side buttons. The keys inside a state
 * are ids of kids, so renaming `bg` or `labelDisplay` means changing `states` as well. While
 * pressed, both shrink by the same 0.98, from 260 to about 255 in width, so that the words stay in
 * proportion to the picture.
 */
const startButton = {
  w: 260,
  h: 80,
  kids: [
    { is: 'image', id: 'bg', src: 'qufucj_btn_red_png', cx: 0, cy: 0, w: 260, h: 80 },
    {
      is: 'label',
      id: 'labelDisplay',
      cx: 0,
      cy: -3,
      size: 36,
      bold: true,
      font: 'SimHei,sans-serif',
      color: 0xffffff,
      stroke: 2,
      strokeColor: 0x5a0f20,
      letterSpacing: 2,
    },
  ],
  states: { up: {}, down: { bg: { scale: 0.98 }, labelDisplay: { scale: 0.98 } }, disabled: {} },
} as const satisfies SkinData;

/**
 * `imgHx` is centred on the check box: -9 + 56 / 2 and 4 + 30 / 2 both give 19. Move or resize
 * them together. It comes first, so it lies under the box, and it takes no touch.
 */
const consent = {
  is: 'group',
  id: 'ckGrp',
  cx: 0,
  y: 260,
  w: 580,
  h: 60,
  kids: [
    { is: 'image', id: 'imgHx', src: 'qufu_xz_png', x: -9, y: -9, w: 56, h: 56, visible: false, touch: false },
    // The check box is larger than its picture, so that a finger hits it.
    { is: 'checkBox', id: 'ckBox', skin: 'QCheckBoxSkin', x: 4, y: 4, w: 30, h: 30 },
    { is: 'label', id: 'lblCk', x: 48, y: 4, w: 492, size: 18, lineSpacing: 8, color: 0xffffff, stroke: 1.4, strokeColor: 0x1c1440 },
  ],
} as const;

const lower = {
  is: 'group',
  id: 'grpBottom',
  left: 0,
  right: 0,
  bottom: 0,
  h: 430,
  through: true,
  kids: [
    { is: 'image', src: 'qufudl_shade_png', left: 0, right: 0, bottom: 0, h: 430, touch: false },
    {
      is: 'group',
      cx: 0,
      y: 56,
      w: 460,
      h: 50,
      kids: [
        { is: 'image', id: 'img_qufuBg', src: 'qufudl_bg_fwq_png', x: 0, y: 0, w: 460, h: 50, touch: false },
        {
          is: 'group',
          cx: 0,
          cy: 0,
          layout: 'row',
          gap: 12,
          valign: 'middle',
          through: true,
          kids: [
            { is: 'image', id: 'imgSerState', h: 26, w: 48 },
            { is: 'label', id: 'txtSerIndex', size: 22, color: 0xfef3d3 },
            { is: 'textLink', id: 'btnSerLink', size: 20, color: 0x9cf05a, underline: true },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'btnGrp',
      cx: 0,
      y: 122,
      w: 308,
      h: 110,
      kids: [{ is: 'button', id: 'btnEnter', skin: startButton, label: '开始游戏', cx: 0, cy: 0, w: 260, h: 80 }],
    },
    consent,
    {
      is: 'group',
      id: 'desGrp',
      cx: 0,
      y: 332,
      w: 600,
      layout: 'column',
      align: 'center',
      gap: 4,
      touch: false,
      touchKids: false,
      kids: [
        { ...info, id: 'txtInfo0', text: '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。' },
        { ...info, id: 'txtInfo1', text: '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。' },
        { ...info, id: 'txtInfo2', text: '' },
        { is: 'label', id: 'txtCompany', w: 640, size: 14, font: 'Arial,sans-serif', align: 'center', lineSpacing: 5, wrap: false, color: 0xc9b9f2 },
      ],
    },
    {
      is: 'group',
      id: 'alertGrp',
      x: 30,
      y: 216,
      w: 400,
      h: 42,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'qufu_ts_db_png', left: 0, right: 0, top: 0, bottom: 0, grid: [24, 16, 281, 30] },
        { is: 'label', id: 'txtAlert', cx: 0, cy: -1, size: 20, color: 0xffb739 },
      ],
    },
  ],
} as const;

/** The login screen. */
export const LoginSkin = {
  kids: [
    scene,
    { is: 'image', id: 'logoImg', cx: 0, top: 24, w: 440, h: 250, touch: false },
    lower,
    {
      is: 'group',
      id: 'grpSide',
      right: 14,
      top: 20,
      layout: 'column',
      gap: 10,
      kids: [
        { is: 'button', id: 'btnNotice', skin: 'QIconButtonSkin', icon: 'dl_btn_gg_png', label: '公告', w: 72, h: 92 },
        { is: 'button', id: 'btnFix', skin: 'QIconButtonSkin', icon: 'dl_btn_xf_png', label: '修复', w: 72, h: 92 },
      ],
    },
    { is: 'image', id: 'img_suitAge', left: 16, top: 24, w: 66, h: 86 },
  ],
} as const satisfies SkinData;
