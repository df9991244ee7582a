/*
 * Lays out buttons as three pages, which become layouts under their export names. Helpers turn a
 * skin, a size and extra properties into samples, and `pageOf` places them in lines. A label or
 * `enabled` is plain data of the button, while the pressed look needs a touch, which `act` begins
 * when it meets that name on the stage.
 */
import type { SkinName } from '#engine';
import { pageOf, type Sample, sample } from './flow.ts';

/**
 * Only the values are used, in this order. The name 'pressed' is what `act` looks for, so another
 * name would leave the button up; the keys can change freely.
 */
const states = {
  normal: {},
  pressed: { name: 'pressed' },
  off: { enabled: false },
  glowing: { showEffect: true },
};

/**
 * The size goes both to the cell and to the button itself. `more` is spread last, so a `w` in it
 * would win for the button but not for the cell.
 */
const button = (skin: SkinName, w: number, h: number, more: object): Sample =>
  sample(w, h, { is: 'ScaleButton', skin, w, h, ...more });
/**
 * Here the size only reserves room in the line and is not given to the button, so changing it
 * moves the neighbours and leaves the button's own size alone.
 */
const natural = (skin: SkinName, more: object = {}, w = 88, h = 94): Sample =>
  sample(w, h, { is: 'ScaleButton', skin, ...more });

/**
 * Four cells of 140 end at 618, within the limit of 624, so the states of one skin fill one line;
 * a fifth state would wrap.
 */
const inAllStates = (skin: SkinName, label: string, w: number, h: number): Sample[] =>
  Object.values(states).map((state) => button(skin, w, h, { label, ...state }));

/** Action buttons in their states, with short and long texts, in all sizes that screens use. */
export const TextButtonsPage = pageOf({
  'Button1Skin, Button2Skin': [
    ...inAllStates('Button1Skin', '挑战', 140, 56),
    ...inAllStates('Button2Skin', '一键装备', 140, 56),
  ],
  'Button3Skin, Button4Skin': [
    ...inAllStates('Button3Skin', '领取', 128, 50),
    ...inAllStates('Button4Skin', '前往', 128, 50),
  ],
  Sizes: [
    button('Button3Skin', 154, 60, { label: '立即前往', fontSize: 24 }),
    button('Button4Skin', 154, 60, { label: '删除已读', fontSize: 24 }),
    button('Button1Skin', 159, 59, { label: '跨服匹配' }),
    button('Button3Skin', 115, 45, { label: '立即前往', fontSize: 20 }),
    button('Button3Skin', 102, 40, { label: '确定', fontSize: 20 }),
    button('Button4Skin', 90, 35, { label: '掠夺', fontSize: 18 }),
    button('Button3Skin', 77, 30, { label: '购买', fontSize: 18 }),
    natural('Button21Skin', { label: '前往充值' }, 248, 78),
    natural('Button39Skin', { label: '￥30' }, 154, 56),
    natural('Button47Skin', { label: '我要吐槽' }, 154, 56),
    natural('Button48Skin', { label: '非常喜欢' }, 154, 56),
    natural('Button83Skin', { label: '变强' }, 180, 78),
    natural('Button84Skin', { label: '应战' }, 154, 56),
    natural('Button85Skin', { label: '认输' }, 154, 56),
  ],
  'Small ones': [
    natural('Button11Skin', {}, 90, 33),
    natural('Button33Skin', { label: '前往领取' }, 90, 33),
    natural('Button92Skin', {}, 90, 39),
    natural('Button12Skin', {}, 60, 70),
    natural('Button79Skin', { label: '玩法说明' }, 60, 70),
    natural('Button82Skin', { label: '解锁' }, 70, 70),
  ],
  Prices: [
    natural('Button5Skin', { label: '500' }, 128, 50),
    natural('Button5Skin', { label: '￥30', icon: '' }, 128, 50),
    natural('Button6Skin', { label: '1280' }, 128, 50),
    natural('Button7Skin', { label: '999' }, 110, 44),
    natural('Button54Skin', {}, 248, 78),
  ],
});

const pictures = [
  15, 16, 17, 18, 19, 20, 23, 24, 25, 26, 34, 35, 36, 41, 42, 43, 44, 45, 52, 53, 55, 59, 60, 65, 66,
];
/**
 * With the list above these make 40 cells, six to a line. The cast to `SkinName` keeps the
 * compiler from noticing a wrong number, so add one only if its skin exists.
 */
const more = [68, 69, 72, 73, 74, 75, 76, 77, 78, 86, 88, 89, 90, 91, 93];

/** Buttons with a picture instead of a text. */
export const PictureButtonsPage = pageOf({
  'Pictures alone, pressed, off': [
    natural('Button18Skin'),
    natural('Button18Skin', { name: 'pressed' }),
    natural('Button18Skin', { enabled: false }),
    natural('Button18Skin', { showEffect: true }),
  ],
  'Button15Skin and on': [...pictures, ...more].map((n) => natural(`Button${n}Skin` as SkinName)),
  Named: [
    natural('Button8Skin'),
    natural('Button27Skin'),
    natural('Button28Skin', {}, 100, 104),
    natural('Button29Skin'),
    natural('Button30Skin'),
    natural('Button67Skin'),
    natural('Button56Skin', {}, 122, 111),
    natural('Button51Skin', {}, 154, 60),
    natural('Button71Skin', {}, 248, 88),
    natural('Button46Skin', { icon: 'npc_btn_an_png', label: '选武器' }, 154, 60),
  ],
});

const arrows = [4, 6, 7, 8, 9, 10];
/**
 * Check boxes come in pairs, unselected and then selected. Four cells of 130 fit on a line, so two
 * skins share each line.
 */
export const SmallButtonsPage = pageOf({
  'Close, more, less, back': [
    ...(['ButtonCloseSkin', 'ButtonCloseRedSkin', 'ButtonPopCloseSkin', 'ButtonJiaSkin'] as const).map(
      (skin) => natural(skin, {}, 62, 62),
    ),
    natural('ButtonJianSkin', {}, 62, 62),
    natural('Button9Skin', {}, 76, 76),
    natural('Button94Skin', {}, 62, 62),
    natural('ButtonItemSkin', {}, 80, 40),
  ],
  Arrows: arrows.flatMap((n) => [
    natural(`ButtonLeft${n}Skin` as SkinName, {}, 90, 81),
    natural(`ButtonRight${n}Skin` as SkinName, {}, 90, 81),
  ]),
  'Boxes and switches': [
    ...['CheckBoxSkin', 'CheckBox1Skin', 'CheckBox2Skin', 'CheckBox3Skin'].flatMap((skin) =>
      [false, true].map((selected) => sample(130, 42, { is: 'checkBox', skin, selected, label: '跳过战斗' })),
    ),
    sample(270, 56, { is: 'CheckSwitchView' }),
    sample(270, 56, { is: 'CheckSwitchView', selected: true }),
  ],
});
