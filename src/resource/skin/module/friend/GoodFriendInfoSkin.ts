/*
 * Builds the popup about one friend from three small helpers: a caption with its value, a button,
 * and a centred row of buttons.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';

const fact = <const Id extends string>(id: Id, text: string, line: number) =>
  [
    { ...caption, text, x: 48, y: 196 + line * 36 },
    { ...value, id, x: 170, y: 196 + line * 36 },
  ] as const;
/**
 * Spread first, so that a later `skin` replaces the default one.
 */
const button = { is: 'ScaleButton', skin: 'Button4Skin', w: 132, h: 52 } as const;
/**
 * Without a width the row takes that of its buttons: three need 3 * 132 + 2 * 14 = 424, and `cx:
 * 0` keeps them centred.
 */
const line = { is: 'group', cx: 0, h: 52, layout: 'row', gap: 14 } as const;

/** The popup of one friend, with buttons for everything that the player can do with him. */
export const GoodFriendInfoSkin = {
  w: 490,
  h: 506,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '好友信息', w: 490, h: 506 },
    { is: 'DressfaceView', id: 'boxFace', x: 40, y: 80, w: 84, h: 84 },
    { ...caption, id: 'lblName', x: 148, y: 88, size: 24, bold: true },
    { ...value, id: 'lblLvl', x: 148, y: 130 },
    { ...value, id: 'lblSvr', right: 40, y: 92, color: COLOR.highlight },
    { ...well, x: 26, y: 180, w: 438, h: 126 },
    ...fact('lblFight', '战力', 0),
    ...fact('lblFlowerState', '小屋花园', 1),
    ...fact('lblBossState', '小屋首领', 2),
    {
      ...line,
      y: 336,
      kids: [
        { ...button, id: 'btnLook', label: '查看' },
        { ...button, id: 'btnVisit', skin: 'Button3Skin', label: '拜访' },
        { ...button, id: 'btnLove', label: '求婚' },
      ],
    },
    {
      ...line,
      y: 408,
      kids: [
        { ...button, id: 'btnBlack', label: '屏蔽' },
        { ...button, id: 'btnDel', label: '删除' },
      ],
    },
  ],
} as const satisfies SkinData;
