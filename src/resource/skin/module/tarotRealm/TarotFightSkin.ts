/*
 * Holds what a tarot realm fight adds to the screen: the floor and wave with the row of gods
 * during the fight, and the panels shown after a win or a loss. The floor and wave line is built
 * twice from the same two pieces, digits and sign, at full size in the fight and with digits at
 * 0.8 after a win. The bars come from parts.ts as a ground and a fill, and each place sets its own
 * measures.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { bar } from './parts.ts';

/**
 * The '1' fills the place until a number is set. Each use adds its own id, since floor and wave
 * stand in one layout and must be told apart.
 */
const digits = { is: 'bitmapLabel', font: 'tarot_num_big_fnt', text: '1' } as const;
/**
 * Limits src to the three pictures, so a mistyped name fails to compile. A fixed height of 36
 * keeps the signs level with each other in a row.
 */
const sign = (src: 'tlxj_txt_di_png' | 'tlxj_txt_ceng_png' | 'tlxj_txt_bo_png') => ({ is: 'image', src, h: 36 }) as const;

/**
 * Both parts hang from the bottom edge, so they keep their distance to it on a taller display. The
 * gods, 106 high, reach 300 + 106 = 406, and the floor line starts at 424. The empty group 24 wide
 * separates floor from wave: with the row's gap of 6 on both sides that makes 36.
 */
export const TarotRealmFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      id: 'boxChapter',
      cx: 0,
      bottom: 424,
      h: 48,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        sign('tlxj_txt_di_png'),
        { ...digits, id: 'lblCeng' },
        sign('tlxj_txt_ceng_png'),
        { is: 'group', w: 24, h: 1 },
        sign('tlxj_txt_di_png'),
        { ...digits, id: 'lblWave' },
        sign('tlxj_txt_bo_png'),
      ],
    },
    { is: 'list', id: 'lstGods', cx: 0, bottom: 300, layout: 'row', gap: 60, rowClass: 'TarotRealmFightGodRender', touch: false },
  ],
} as const satisfies SkinData;

/**
 * The fill is as wide as the ground, 87, but 2 lower and 4 less high, so the ground shows above
 * and below. A full bar is therefore 87 here, and 300 in WinTarotSkin, whose ground is 304. That
 * fill is placed by x, not by cx, so its left edge stays put when the width changes.
 */
export const TarotRealmFightGodRenderSkin = {
  w: 87,
  h: 106,
  kids: [
    { is: 'image', src: 'color_4_png', x: 2, y: 0, w: 83, h: 83 },
    { is: 'image', id: 'imgGod', x: 6, y: 4, w: 75, h: 75 },
    // The gleam was made for a wide button.
    { is: 'group', id: 'boxMc', x: 43, y: 42, scaleX: 0.66, scaleY: 1.65, touch: false, touchKids: false },
    { is: 'image', id: 'imgDied', src: 'tlxj_icn_zw_png', cx: 0, y: 26 },
    { ...bar.ground, x: 0, y: 86, w: 87, h: 20 },
    { ...bar.fill, id: 'imgBar', x: 0, y: 88, w: 87, h: 16 },
    { ...onPicture, id: 'lblValue', text: '100%', size: 16, cx: 0, y: 88 },
  ],
} as const satisfies SkinData;

// ---- after the fight ----

export const WinTarotSkin = {
  w: 560,
  h: 336,
  kids: [
    {
      is: 'group',
      cx: 0,
      y: 0,
      h: 44,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        sign('tlxj_txt_di_png'),
        { ...digits, id: 'lblCeng', scale: 0.8 },
        sign('tlxj_txt_ceng_png'),
        { is: 'group', w: 20, h: 1 },
        sign('tlxj_txt_di_png'),
        { ...digits, id: 'lblWave', scale: 0.8 },
        sign('tlxj_txt_bo_png'),
      ],
    },
    { ...bar.ground, cx: 0, y: 54, w: 304, h: 22 },
    { ...bar.fill, id: 'imgTarotBar', x: 130, y: 56, w: 300, h: 18 },
    { ...onPicture, id: 'lblTarotValue', size: 18, cx: 0, y: 56 },
    { ...well, x: 20, y: 90, w: 520, h: 128 },
    {
      is: 'scroller',
      cx: 0,
      y: 98,
      maxW: 500,
      h: 116,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstTarotRwd', layout: 'row', gap: 18, padding: [4, 8, 0, 8], rowClass: 'GridTipsItemView' }],
    },
    { ...value, id: 'lblTarotTips', text: '今日的挑战奖励已领取', color: COLOR.quiet, cx: 0, y: 142 },
    {
      is: 'group',
      x: 20,
      y: 228,
      w: 520,
      h: 100,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '波数奖励', x: 40, cy: 0 },
        { is: 'GridTipsItemView', id: 'tarotItem', x: 160, y: 10, scale: 0.85 },
        { ...value, id: 'lblTarotWave', x: 270, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The content starts at y 420; the space above is empty and, with through set, does not hold back
 * taps. The button is centred on the second picture: 615 + 30 and 580 + 65 both give 645.
 */
export const FailTarotSkin = {
  w: 572,
  h: 860,
  through: true,
  kids: [
    { is: 'image', src: 'sb_bg_sb02_jpg', x: 36, y: 420, w: 500, h: 130 },
    { ...onPicture, text: '女神的等级、星级、首饰与塔罗牌\n都能提升她在星界中的战力', size: 20, cx: 0, y: 460, align: 'center', lineSpacing: 10 },
    { is: 'image', src: 'sb_bg_tsns_jpg', x: 36, y: 580, w: 500, h: 130 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '提升女神', x: 76, y: 615, w: 154, h: 60 },
  ],
} as const satisfies SkinData;
