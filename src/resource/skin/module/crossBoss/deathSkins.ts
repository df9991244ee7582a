/*
 * Lays out the popups around a death, a failed kill and low stamina in a battlefield as plain
 * data, with no logic of its own. The two revive popups share one builder, which returns a price
 * row and its button as a pair to be spread into kids. Literal type parameters keep the ids it is
 * given exact in the skin's type. The builder is a const arrow called while the module loads, so
 * it has to stand above the skins.
 */
import type { SkinData } from '#engine';
import { stepPurchase } from '#skin/common/costs/stepPurchase';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

// Death and stamina in the battlefield.

/** A paid way back, with its price above the button. */
const way = <const Id extends string, const Price extends string>(id: Id, label: string, price: Price, cx: number) =>
  [
    {
      is: 'group',
      cx,
      bottom: 74,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'item_1_png', w: 32, h: 32 },
        { ...onPicture, id: price, text: '100', size: 18, color: COLOR.caption },
      ],
    },
    { is: 'ScaleButton', id, skin: 'Button1Skin', label, fontSize: 22, cx, bottom: 14, w: 143, h: 53 },
  ] as const;

/**
 * The pairs sit 85 to either side of the middle: on a width of 370 the 143-wide buttons span 28.5
 * to 171.5 and 198.5 to 341.5.
 */
export const CrossBossDieSkin = {
  w: 370,
  h: 214,
  kids: [
    { is: 'image', src: 'js_bg_ysw_png', ...whole },
    { ...onPicture, id: 'txtkill', size: 20, color: 0xff0c0c, cx: 0, y: 22, w: 350, align: 'center' },
    { ...onPicture, id: 'txtDieTime', text: '复活倒计时：17秒', cx: 0, y: 58 },
    ...way('btnNow', '立即复活', 'txtUsed1', -85),
    ...way('btnWudi', '无敌复活', 'txtUsed2', 85),
  ],
} as const satisfies SkinData;

/**
 * The panel picture starts at 200 and is 320 high, so it ends at 520, the skin's height, and
 * leaves the top to grpEffect. Height changes must keep that sum. The drop list grows to 520 at
 * most and then scrolls sideways.
 */
export const CrossBossKillFailSkin = {
  w: 560,
  h: 520,
  kids: [
    { is: 'group', id: 'grpEffect', cx: 0, y: 132 },
    { is: 'image', src: 'js_bg_ysw_png', x: 0, y: 200, w: 560, h: 320 },
    { ...caption, text: '战斗所得', cx: 0, y: 222 },
    {
      is: 'scroller',
      cx: 0,
      y: 252,
      maxW: 520,
      h: 118,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstDrop', layout: 'row', gap: 18, padding: [2, 10, 0, 10], rowClass: 'GridTipsItemView' }],
    },
    { ...onPicture, id: 'txtTime', text: '复活倒计时：17秒', cx: 0, y: 380 },
    ...way('btnNow', '立即复活', 'txtUsed1', -100),
    ...way('btnWudi', '无敌复活', 'txtUsed2', 100),
  ],
} as const satisfies SkinData;

export const CrossBossBuyTiliSkin = stepPurchase('购买体力');

/**
 * The box ends at 176 and the buttons begin at 280 - 28 - 60 = 192, so a third text line has to
 * fit inside the box.
 */
export const CrossBossLeaveSkin = {
  w: 480,
  h: 280,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '提示', ...whole },
    { ...well, x: 22, y: 66, w: 436, h: 110 },
    { ...caption, text: '体力不足，即将离开战场', size: 24, cx: 0, y: 84 },
    { ...value, text: '补充体力后再进入吧！', cx: 0, y: 128 },
    { is: 'ScaleButton', id: 'btnQuit', skin: 'Button4Skin', label: '退出（0）', cx: -100, bottom: 28, w: 154, h: 60 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '购买', cx: 100, bottom: 28, w: 154, h: 60 },
  ],
} as const satisfies SkinData;
