/*
 * Describes the dialogs around guild posts and membership: requests to join, naming a member to a
 * post, handing over the leader's place, and the question before leaving. They share a popup frame
 * and a bare checkbox, which each use completes with id, place and title. The checkboxes are
 * independent elements, so any rule that one choice excludes another has to be kept by the code
 * that drives them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value } from '#skin/common/pieces';
import { action, field, smallAction } from './pieces.ts';

/**
 * Has no title, so each use adds one. Keys after the spread win, as with the taller request
 * popup's own size.
 */
const frame = { is: 'PopupTipsBackPlaneView', id: 'view', w: 479, h: 351 } as const;
/**
 * Carries no text; a label beside it or the dialog's code supplies the words.
 */
const box = { is: 'checkBox', skin: 'CheckBoxSkin' } as const;

/**
 * The condition for automatic acceptance is three labels and an input placed by hand in one line,
 * so a longer text or larger size means moving what follows. Nine characters keep a plain number
 * at 999999999 or less. lblEmpty starts shown and lies over the list's area, so code has to hide
 * it once there are requests.
 */
export const FamilyOtherApplySkin = {
  w: 477,
  h: 476,
  kids: [
    { ...frame, title: '创建公会', w: 478, h: 476 },
    {
      is: 'scroller',
      x: 13,
      y: 66,
      w: 451,
      h: 324,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_other', layout: 'column', rowClass: 'FamilyOtherApplyRender', virtual: true }],
    },
    { ...value, id: 'lblEmpty', text: '暂无申请', cx: 0, y: 216, color: COLOR.quiet },
    { ...box, id: 'fam_checkBox', x: 18, y: 402, w: 210 },
    { ...value, text: '自动同意加入公会,', x: 66, y: 412, size: 18 },
    { ...value, text: '战斗力', x: 234, y: 412, size: 18 },
    { ...value, text: '≥', x: 294, y: 412, size: 18 },
    { is: 'input', id: 'powerInput', x: 320, y: 408, w: 124, h: 27, size: 18, maxChars: 9 },
  ],
} as const satisfies SkinData;

/**
 * The widths after the spreads replace the usual 100: the buttons span 250 to 340 and 348 to 438
 * in a row of 451.
 */
export const FamilyOtherApplyRenderSkin = {
  w: 451,
  h: 92,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'faceView', x: 10, y: 11, scale: 0.7 },
    { ...caption, id: 'lblName', x: 90, y: 12 },
    ...field('等级：', 'lblLevel', 90, 40, 16),
    ...field('战斗力：', 'lblPower', 90, 62, 16),
    { ...smallAction, id: 'btnRefuse', skin: 'Button4Skin', label: '拒绝', x: 250, y: 24, w: 90 },
    { ...smallAction, id: 'btnAgree', label: '同意', x: 348, y: 24, w: 90 },
  ],
} as const satisfies SkinData;

/**
 * Four boxes in two rows and two columns; neither they nor lblApp have words here.
 */
export const FamilyAppointSkin = {
  w: 483,
  h: 361,
  kids: [
    { ...frame, title: '创建公会' },
    { ...value, id: 'lblApp', cx: 0, y: 80, size: 22 },
    { ...box, id: 'select1', x: 40, y: 128 },
    { ...box, id: 'select2', x: 262, y: 128 },
    { ...box, id: 'select3', x: 40, y: 188 },
    { ...box, id: 'select4', x: 262, y: 188 },
    { ...action, id: 'btnSure', label: '确定', cx: 0, y: 256 },
  ],
} as const satisfies SkinData;

/**
 * Each box is 300 wide and spans 140 to 440, so it reaches under the name that starts at 196. Use
 * the ids as written: chekbox1 and checkbox2 do not share one stem to which a number could be
 * added.
 */
export const FamilyPassSkin = {
  w: 484,
  h: 361,
  kids: [
    { ...frame, title: '提示' },
    { ...caption, text: '您将会长之位传给：', cx: 0, y: 80, size: 22 },
    { ...box, id: 'chekbox1', x: 140, y: 128, w: 300 },
    { ...value, id: 'lbl_name1', x: 196, y: 136, size: 22 },
    { ...box, id: 'checkbox2', x: 140, y: 188, w: 300 },
    { ...value, id: 'lbl_name2', x: 196, y: 196, size: 22 },
    { ...action, id: 'btn_ok', label: '确认', cx: 0, y: 256 },
  ],
} as const satisfies SkinData;

/**
 * The default words ask about leaving the guild, and the ids let code put in another question.
 * boxCheck starts hidden; at 210 it lies within the text box, which ends at 256, so a longer
 * message can run into it.
 */
export const FamilyAlertSkin = {
  w: 480,
  h: 360,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '提示', w: 480, h: 360 },
    {
      is: 'group',
      id: 'boxText',
      x: 22,
      y: 76,
      w: 437,
      h: 180,
      kids: [
        {
          ...value,
          id: 'LblMsg',
          text: '退出公会将使公会技能失效，再次加入公会后生效;跨服押镖个人积分被清空',
          x: 2,
          y: 12,
          w: 433,
          lineSpacing: 16,
          wrap: true,
        },
        { ...caption, id: 'lbl_qr', text: '确认退出公会吗?', cx: 0, y: 108 },
      ],
    },
    {
      is: 'group',
      id: 'boxCheck',
      x: 140,
      y: 210,
      visible: false,
      kids: [
        { ...box, id: 'btnCheck' },
        { ...value, text: '本次登陆不再提醒', x: 48, y: 10 },
      ],
    },
    {
      is: 'group',
      id: 'boxYesNo',
      y: 254,
      w: 480,
      h: 80,
      kids: [
        { ...action, id: 'btncal', skin: 'Button4Skin', label: '取消', x: 60, y: 10 },
        { ...action, id: 'btnSure', label: '确定', x: 266, y: 10 },
      ],
    },
  ],
} as const satisfies SkinData;
