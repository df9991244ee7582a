/*
 * Describes the wall where masters are listed, its cell, and two small alerts: one asks for a
 * player ID, the other shows an applicant to accept or refuse. Shared pieces such as `power`,
 * `answer` and `close` are spread into several skins, and properties written after a spread win
 * over it. `power` brings its own `fntCombat`, so a skin should hold it once to keep that `id`
 * unique. Pictures and texts without content here are filled by code through their `id`.
 */
import type { SkinData } from '#engine';
import { cardMark, nameLine, vipMark, vipNumber } from '#skin/common/players/marks';
import { buttonStates } from '#skin/common/controls/buttons/parts';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';

const button = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 24, w: 170, h: 60 } as const;
/**
 * Both footers of the wall use this same strip, so `grpStudent` and `grpTeacher` must not be shown
 * together. It reaches 76 up from the bottom, clear of the well that ends at 92.
 */
const foot = { is: 'group', left: 0, right: 0, bottom: 16, h: 60 } as const;
/**
 * No position is given, so whoever spreads it must add one. Both touch switches are off, so taps
 * on the number are not caught here.
 */
const power = {
  is: 'group',
  layout: 'row',
  gap: 6,
  valign: 'middle',
  touchKids: false,
  touch: false,
  kids: [
    { ...caption, text: '战力', size: 18 },
    { is: 'CombatNum', id: 'fntCombat', font: 'main_numb_1_fnt', scale: 0.7 },
  ],
} as const;

/**
 * Two cells of 298 and a gap of 8 make exactly the scroller's 604, so a wider cell or gap would
 * not fit. In `grpTeacher` the text and the button share the centre, and code has to choose
 * between them. `lblNo` is a group around the label, good for hiding but not for setting text.
 */
export const TeacherWallSkin = {
  w: 640,
  h: 909,
  kids: [
    { ...well, x: 12, w: 616, top: 134, bottom: 92 },
    {
      is: 'scroller',
      x: 18,
      w: 604,
      top: 142,
      bottom: 100,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 2, gap: 8, rowClass: 'TeacherWallRender' }],
    },
    {
      ...foot,
      id: 'grpStudent',
      kids: [
        { ...button, id: 'btnRefush', label: '换一批', cx: -120 },
        { ...button, id: 'btnFind', label: '定向查找', cx: 120 },
      ],
    },
    {
      ...foot,
      id: 'grpTeacher',
      kids: [
        { ...value, id: 'lblTeacheDes', cx: 0, cy: 0, color: COLOR.time },
        { ...button, id: 'btnSend', label: '发布', fontSize: 24, cx: 0 },
      ],
    },
    { is: 'group', id: 'lblNo', cx: 0, cy: 0, kids: [{ ...value, text: '当前无人发布师父信息', color: COLOR.quiet }] },
  ],
} as const satisfies SkinData;

/**
 * Just the width and height of `cardMark` are taken, so `imgCard` and `imgyue` have no picture
 * until code sets one.
 */
export const TeacherWallRenderSkin = {
  w: 298,
  h: 158,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'boxFace', x: 12, y: 14, scale: 0.85 },
    { ...caption, id: 'lblName', x: 108, y: 14 },
    { ...value, id: 'lblSvrLvl', x: 108, y: 42, size: 18 },
    { ...power, x: 108, y: 68 },
    { ...value, id: 'lblStatus', x: 128, y: 114, size: 18 },
    {
      ...nameLine,
      id: 'grpVip',
      x: 12,
      y: 112,
      kids: [
        { ...vipMark, id: 'vip_bg' },
        { ...vipNumber, id: 'fntVip' },
        { is: 'image', id: 'imgCard', w: cardMark.w, h: cardMark.h },
        { is: 'image', id: 'imgyue', w: cardMark.w, h: cardMark.h },
      ],
    },
    { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '申请', fontSize: 20, right: 12, bottom: 10, w: 110, h: 46 },
  ],
} as const satisfies SkinData;

const cross = { kids: [{ is: 'image', src: 'st_btn_x_png', w: 44, h: 44 }], states: buttonStates } as const satisfies SkinData;
const ground = { is: 'image', src: 'tips_bg_01_png', ...whole } as const;
/**
 * Two of these at 105 either side of the middle leave 56 between them (210 - 154).
 */
const answer = { is: 'ScaleButton', bottom: 32, w: 154, h: 60 } as const;
const close = { is: 'ScaleButton', id: 'btnClose', skin: cross, right: 10, y: 10, w: 44, h: 44 } as const;

/**
 * The input lies 4 inside its frame on each side: 399 by 36 in 407 by 44, at y 132 against 128.
 * Resize the two together.
 */
export const TeacherStudentAlertSkin = {
  w: 479,
  h: 316,
  kids: [
    ground,
    { ...caption, text: '请输入想申请师父的游戏ID', cx: 0, y: 72 },
    { is: 'image', src: 'st_bg_id_png', cx: 0, y: 128, w: 407, h: 44 },
    { is: 'input', id: 'input', prompt: '点击为勇者头像可获取自己的ID', size: 20, cx: 0, y: 132, w: 399, h: 36 },
    { ...answer, id: 'btnChanel', skin: 'Button4Skin', label: '取消', cx: -105 },
    { ...answer, id: 'btnOk', skin: 'Button3Skin', label: '确定', cx: 105 },
    close,
  ],
} as const satisfies SkinData;

/**
 * The ground has an `id` here, so code can listen to it. The heading and the face take no touch
 * and let a tap on them fall to it. `grpVip` is a line nested in the name line, so the badge can
 * be hidden as one piece.
 */
export const TeacherApplayAlertSkin = {
  w: 479,
  h: 316,
  kids: [
    { ...ground, id: 'imgClose' },
    { ...caption, text: '这位勇者想拜你为师', size: 24, cx: 0, y: 34, touch: false },
    { is: 'DressfaceView', id: 'boxFace', x: 70, y: 92, touch: false, touchKids: false },
    {
      ...nameLine,
      x: 190,
      y: 108,
      kids: [
        { ...caption, id: 'lblName', size: 22 },
        { ...nameLine, id: 'grpVip', kids: [vipMark, { ...vipNumber, id: 'fntVip' }] },
      ],
    },
    { ...power, x: 190, y: 150 },
    { ...answer, id: 'btnChanel', skin: 'Button4Skin', label: '拒绝', cx: -105 },
    { ...answer, id: 'btnOk', skin: 'Button3Skin', label: '同意', cx: 105 },
    close,
  ],
} as const satisfies SkinData;
