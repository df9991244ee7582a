import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

const middle = { valign: 'middle', size: 20 } as const;

/** The notice of a kill. Both names end at the crossed swords, however long they are. */
export const DieInfoSkin = {
  w: 316,
  h: 40,
  kids: [
    { is: 'image', src: 'sjboss_zd_panel_js_png', x: 0, y: 0 },
    { is: 'image', src: 'zd_icn_js_png', x: 118, y: -4 },
    { is: 'label', id: 'txtKill', x: -4, w: 120, cy: 0, align: 'right', font: 'SimHei', size: 18, color: COLOR.bad, stroke: 1, multiline: false },
    { is: 'label', id: 'txtBKill', x: 160, cy: 0, font: 'SimHei', size: 18, color: COLOR.white, stroke: 1, multiline: false },
  ],
} as const satisfies SkinData;

/** The price of a revival. */
const price = <const Icon extends string, const Text extends string>(icon: Icon, text: Text, cx: number, y: number) =>
  ({
    is: 'group',
    cx,
    y,
    layout: 'row',
    gap: 4,
    valign: 'middle',
    kids: [
      { is: 'image', id: icon, src: 'item_1_png', w: 32, h: 32 },
      { is: 'label', id: text, text: '100', size: 18, color: COLOR.caption },
    ],
  }) as const;

const button = { is: 'ScaleButton', skin: 'Button1Skin', w: 143, h: 53, bottom: 14 } as const;
const time = {
  is: 'label',
  id: 'txtDieTime',
  text: '复活倒计时：17秒',
  y: 28,
  w: 180,
  align: 'right',
  font: 'Microsoft YaHei',
  size: 20,
  color: COLOR.caption,
} as const;
const ground = { is: 'image', src: 'js_bg_ysw_png', x: 0, y: 0 } as const;
/** The skull reaches beyond the panel's upper left corner. */
const skull = { is: 'image', src: 'sjboss_icn_ysw_png', x: 8, y: -22, scale: 1.2 } as const;
const log = { is: 'KilledLogView', id: 'logView', skin: 'KilledLogSkin', w: 356, y: 59 } as const;

/** The hero is dead. */
export const NormalDieSkin = {
  w: 411,
  h: 290,
  kids: [
    ground,
    price('imgGod', 'txtUsed', 0, 184.5),
    { ...button, id: 'btnDelCd', label: '立即复活', fontSize: 22, cx: 0 },
    { ...time, cx: 0 },
    skull,
    { ...log, cx: 0.5 },
  ],
} as const satisfies SkinData;

/** The hero is dead and can also be revived invincible for a while. */
export const WudiDieSkin = {
  w: 411,
  h: 290,
  kids: [
    ground,
    price('imgGod', 'txtUsed', -90, 185),
    price('imgGod1', 'txtUsed1', 90, 185),
    { ...time, x: 116 },
    skull,
    { ...log, cx: 0 },
    { ...button, id: 'btnDelCd', label: '立即复活', fontSize: 22, cx: -90 },
    { ...button, id: 'btnWudi', label: '无敌复活', fontSize: 24, cx: 90 },
  ],
} as const satisfies SkinData;

/** The players who have hurt the hero, one in each line. */
export const KilledLogSkin = {
  h: 93,
  kids: [
    {
      is: 'scroller',
      left: 0,
      right: 0,
      top: 0,
      bottom: 0,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstLog', rowClass: 'KilledLogRender', row: 'KilledLogRender1Skin', layout: 'column', gap: -10 }],
    },
  ],
} as const satisfies SkinData;

/** A line of the log: server, name, share of the damage, and the mark of the last blow. */
const logRow = <const W extends number>(w: W, scaleX: number, xs: readonly [number, number, number, number]) =>
  ({
    w,
    kids: [
      { is: 'image', id: 'imgDi', x: 0, y: 9, scaleX },
      { is: 'label', id: 'txt_qu', x: xs[0], y: 13, w: 80, align: 'center', color: 0x43a4f6, ...middle },
      { is: 'label', id: 'txtName', x: xs[1], y: 13, w: 140, align: 'center', color: COLOR.text, ...middle },
      { is: 'label', id: 'txtPer', x: xs[2], y: 13, w: 80, align: 'center', color: 0xff0c0c, ...middle },
      { is: 'image', id: 'txtKilled', src: 'js_icn_js_png', x: xs[3], y: 10 },
    ],
  }) as const satisfies SkinData;

export const KilledLogRenderSkin = logRow(463, 1, [17, 110, 268, 389]);
/** The narrower line for the dialogs above. */
export const KilledLogRender1Skin = logRow(356, 0.8, [0, 87, 234, 311]);
