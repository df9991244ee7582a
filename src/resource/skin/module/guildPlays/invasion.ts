/*
 * Lays out the guild's boss invasion: the fight display, a popup of active buffs, a damage ranking
 * and a notice tile. The fight shows a strip of small buff cells, while the popup gives each buff
 * a full row with its description. For the ranking, one table of columns feeds both the headings
 * and the row skin. Texts and pictures with an id are filled from outside; the values written here
 * are what shows until then.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { rankPopup, rankRow } from '#skin/common/players/rankPopup';
import { ownPlace } from './pieces.ts';

/**
 * Gives an icon and its amount for reward `n`, to be spread into the panel. Pairs stand 96 apart:
 * for `n` = 2 the icon is at 10 + 96 = 106 and the text at 46 + 96 = 142, 2 past the icon's right
 * edge. The `const` type parameter keeps ids such as `imgRwd2` as exact literal types.
 */
const reward = <const N extends 1 | 2 | 3>(n: N) =>
  [
    { is: 'image', id: `imgRwd${n}`, x: 10 + (n - 1) * 96, y: 110, w: 34, h: 34, touch: false },
    { ...onPicture, id: `txtRwd${n}`, x: 46 + (n - 1) * 96, y: 118, size: 16, touch: false },
  ] as const;

/**
 * The information panel turns touch off for itself and its kids, so it does not catch taps meant
 * for the field. It ends at 246 + 154 = 400, 10 above the strip of buffs.
 */
export const FamilyBossInvadeFightSkin = {
  ...displaySize,
  kids: [
    { is: 'BossHpBarView', id: 'bossBar', x: 8, y: 124 },
    {
      is: 'group',
      x: 8,
      y: 246,
      w: 300,
      h: 154,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'txtWave', x: 12, y: 10, size: 22, bold: true, color: COLOR.caption },
        { ...onPicture, id: 'txtTime', x: 12, y: 44, size: 18 },
        { ...onPicture, id: 'txtStart', x: 12, y: 74, size: 16 },
        ...reward(1),
        ...reward(2),
        ...reward(3),
      ],
    },
    { is: 'list', id: 'lstAddBuff', x: 8, y: 410, layout: 'row', gap: 6, rowClass: 'FamilyBuffRender' },
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ],
} as const satisfies SkinData;

/** A cell of the strip of buffs. */
export const FamilyBuffRenderSkin = {
  w: 44,
  h: 45,
  kids: [
    { is: 'image', src: 'nv_jnicon_dk_png', scale: 0.6 },
    { is: 'image', id: 'imgBuff', x: 4, y: 4, scale: 0.6 },
    { ...onPicture, id: 'txtLvl', text: 'Lv.1', size: 16, cx: 0, y: 27 },
  ],
} as const satisfies SkinData;

/**
 * Rows are as wide as the scroller, 504, so sideways scrolling is off. `txtEmpty` has neither a
 * text nor a hidden start: its words must be set for an empty list and cleared otherwise.
 */
export const FamilyBossBuffSkin = {
  w: 548,
  h: 669,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '当前增益效果', w: 548, h: 669 },
    { ...well, x: 22, y: 80, w: 504, h: 568 },
    { is: 'image', src: 'gh_ghsl_txt_zyztyl_png', cx: 0, y: 82, touch: false },
    {
      is: 'scroller',
      x: 22,
      y: 112,
      w: 504,
      h: 538,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstBuff', layout: 'column', gap: 5, rowClass: 'FamilyBuffListRender' }],
    },
    { ...value, id: 'txtEmpty', cx: 0, cy: 30, color: COLOR.quiet },
  ],
} as const satisfies SkinData;

/**
 * The icon sits 4 inside its frame on each side: 14 + 4 = 18, and 62 − 8 = 54. The description
 * wraps within 398 by 45 and ends at y 83 of 91, so longer texts need a higher row.
 */
export const FamilyBuffListRenderSkin = {
  w: 504,
  h: 91,
  kids: [
    rowGround,
    { is: 'image', src: 'nv_jnicon_dk_png', x: 14, y: 6, w: 62, h: 62 },
    { is: 'image', id: 'imgBuff', src: 'skilIcon_6021_png', x: 18, y: 10, w: 54, h: 54 },
    { ...value, id: 'txtLvl', text: 'Lv.1', size: 16, x: 15, y: 67, w: 60, align: 'center' },
    { ...caption, id: 'lblName', x: 92, y: 10 },
    { ...value, id: 'lblDesc', size: 16, x: 92, y: 38, w: 398, h: 45, wrap: true },
  ],
} as const satisfies SkinData;

/**
 * The widths add up to 504; what one column gains another has to give up.
 */
const columns = [
  ['排名', 90],
  ['名称', 180],
  ['战斗力', 130],
  ['波数', 104],
] as const;

/**
 * Built from the same table as the headings, so cells and headings move together when a width
 * changes.
 */
export const InvadeHurtRenderSkin = rankRow(columns);

/**
 * The row skin is referred to by the name of its export, as text; rename both together.
 */
const ranks = rankPopup({ id: 'hurtList', title: '伤害排行', columns, row: 'InvadeHurtRenderSkin', rowClass: 'RankLineRender', h: 676, own: true });
export const FamilyBossInvadeHurtSkin = { ...ranks, kids: [...ranks.kids, ...ownPlace('txtMyRank')] } as const satisfies SkinData;

/** The invasion as a tile with its time. */
export const FamilyBossInvadeNoticeSkin = {
  w: 110,
  h: 148,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'gh_btn_sgzd_png', cx: 0, cy: -12, touch: false },
    { is: 'image', id: 'imgTmBg', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], cx: 0, bottom: 0, w: 123, h: 46 },
    { ...onPicture, id: 'txtTime', size: 16, cx: 0, bottom: 6, align: 'center', lineSpacing: 2 },
  ],
} as const satisfies SkinData;
