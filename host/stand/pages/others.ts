/*
 * Builds three gallery pages of controls in fixed states: text inputs and drop-downs, progress
 * bars with number fonts, and popup frames. Small helpers turn a skin, a size and a state into a
 * sample, and `pageOf` receives these grouped under headings. Everything is computed once, when
 * the module loads.
 */
import type { SkinName } from '#engine';
import { pageOf, sample } from './flow.ts';

/**
 * Zero offsets on all four sides tie the image to the edges of its group, so the one object serves
 * inputs of different sizes.
 */
const well = {
  is: 'image',
  src: '3ji_bg_9g_01_png',
  left: 0,
  right: 0,
  top: 0,
  bottom: 0,
  grid: [26, 20, 52, 45],
};
/**
 * The ground comes before the input in the list so that it lies behind the text. `more` is spread
 * last and could replace even the skin or the size.
 */
const input = (skin: SkinName, w: number, h: number, more: object) =>
  sample(w, h, { is: 'group', w, h, kids: [well, { is: 'input', skin, w, h, ...more }] });

/**
 * The sample is 8 higher than the bar and `y` is 4, which leaves an equal margin above and below:
 * a bar of 24 sits in 32. A width of 640 or more isn't passed on, because spreading `false` adds
 * nothing.
 */
const bar = (is: string, skin: SkinName, w: number, h: number, value: number, more = {}) =>
  sample(w, h + 8, { is, skin, ...(w < 640 && { w }), y: 4, maximum: 100, value, ...more });

/**
 * Four skins in three states give twelve samples, before the two multiline ones. The second
 * drop-down has 360 of height instead of 40, room for a list below it.
 */
export const InputsPage = pageOf({
  'Empty, filled, off': [
    ...(['TextInputSkin', 'TextInput1Skin', 'TextInput2Skin', 'TextInput3Skin'] as const).flatMap((skin) => [
      input(skin, 190, 44, { prompt: '请输入名字' }),
      input(skin, 190, 44, { prompt: '请输入名字', text: '星野旅人' }),
      input(skin, 190, 44, { text: '星野旅人', enabled: false }),
    ]),
    input('TextInput4Skin', 290, 110, { prompt: '请输入公会宣言', multiline: true }),
    input('TextInput5Skin', 290, 110, {
      text: '愿曙光指引每一位旅人，愿女神守护每一场冒险，欢迎加入我们的公会！',
      multiline: true,
    }),
  ],
  'Drop-down choice': [
    sample(173, 40, { is: 'ComboBox1View', id: 'shut', w: 173 }),
    sample(173, 360, { is: 'ComboBox1View', w: 173, name: 'open' }),
  ],
});

/**
 * The values include both ends of the range, 0 and 100, as well as partly filled bars. The fonts
 * share one text with a decimal point, so they can be compared directly.
 */
export const BarsPage = pageOf({
  'ProgTweenBar, ProgBar': [
    bar('ProgTweenBar', 'ProgressBar5Skin', 450, 24, 62),
    bar('ProgTweenBar', 'ProgressBar5Skin', 270, 24, 0),
    bar('ProgWBar', 'ProgressBar5Skin', 270, 24, 100),
    bar('ProgBar', 'ProgressBar1Skin', 339, 22, 40),
    bar('ProgBar', 'ProgressBar3Skin', 150, 13, 70),
    bar('ProgBar', 'ProgressBar4Skin', 560, 24, 30),
    bar('ProgBar', 'ProgressBar7Skin', 564, 22, 55),
  ],
  ExpBar: [
    bar('ExpBar', 'ProgressBarSkin', 454, 13, 50, { length: 438 }),
    bar('ExpBar', 'ProgressBar6Skin', 401, 17, 62),
  ],
  Numbers: [
    'zd_numb_fnt',
    'zd_numb1_fnt',
    'js_numb_fnt',
    'combat_fnt',
    'mrlb_numb_fnt',
    'main_numb_1_fnt',
  ].map((font) => sample(190, 50, { is: 'CombatNum', font, text: '1286.4' })),
});

/**
 * Titles come in two forms here, plain text and the name of an image ending in `_png`, and both
 * popup kinds are shown with each.
 */
export const FramesPage = pageOf({
  'PopupBackPlaneView, PopupTipsBackPlaneView': [
    sample(568, 385, { is: 'PopupBackPlaneView', title: '奖励预览' }),
    sample(568, 200, { is: 'PopupBackPlaneView', title: 'kjgm_title_kjgm_png', h: 200 }),
    sample(290, 240, { is: 'PopupTipsBackPlaneView', title: '补充能量', w: 290, h: 240 }),
    sample(290, 240, { is: 'PopupTipsBackPlaneView', title: 'module_title_124_png', w: 290, h: 240 }),
  ],
  AlertTitleSkin: [sample(600, 24, { is: 'Component', skin: 'AlertTitleSkin' })],
});
