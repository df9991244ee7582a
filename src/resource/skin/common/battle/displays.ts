import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { onPicture, pictureOnly, well, whole } from '../pieces.ts';

// What the displays of fights are made of. Spread a piece and add its place.

/** The size of a display; `FightDisplay` stretches it over the stage. */
export const displaySize = { w: 640, h: 1100, through: true } as const;

/** The upper part of a display with a boss: the boss bar, and below it what the play adds to `kids`. */
export const bossArea = <const K extends readonly object[]>(kids: K) =>
  ({ is: 'group', id: 'hpGrp', x: 0, y: 0, w: 640, through: true, kids: [{ is: 'BossHpBarView', id: 'bossBar', x: 8, y: 124 }, ...kids] }) as const;

/** A round button over the field, with what it does below it. */
export const fieldButton = <const Id extends string>(id: Id, src: string, label: string) =>
  ({
    is: 'ScaleButton',
    id,
    label,
    w: 72,
    h: 80,
    skin: {
      kids: [
        { is: 'image', src, cx: 0, y: 0, w: 62, h: 64 },
        { ...onPicture, id: 'labelDisplay', size: 16, bold: true, cx: 0, bottom: 0 },
      ],
      states: { up: {}, down: {}, disabled: {} },
    },
  }) as const;

const gear = pictureOnly('sjboss_btn_sz_png');

/** A check box of the drawer. */
export const option = <const Id extends string>(id: Id, label: string) => ({ is: 'checkBox', id, label, skin: 'CheckBox1Skin' }) as const;
type Options = readonly ReturnType<typeof option>[];

/** The gear, and the options that slide out at its left; three fit into the usual width. See `OptionsDrawer`. */
export const optionsDrawer = <const T extends Options>(options: T, w?: number) => drawerBehind('btnSetting', options, w);
/** An options drawer whose gear has another name. */
export const drawerBehind = <const Gear extends string, const T extends Options>(gearId: Gear, options: T, w = 413) =>
  ({
    is: 'group',
    id: 'operateGrp',
    w: w + 54,
    h: 52,
    through: true,
    kids: [
      {
        is: 'group',
        id: 'maskGrp',
        w,
        h: 52,
        through: true,
        kids: [
          {
            is: 'group',
            id: 'checkGrp',
            w,
            h: 52,
            kids: [
              { ...well, ...whole },
              { is: 'group', cx: 0, cy: 0, layout: 'row', gap: 20, valign: 'middle', kids: options },
            ],
          },
        ],
      },
      { is: 'ScaleButton', id: gearId, skin: gear, right: 0, y: 1, w: 50, h: 50 },
    ],
  }) as const;

const hurt = { ...onPicture, size: 16, cy: 0, multiline: false } as const;

export const WorldBossHurtInfoSkin = {
  w: 188,
  h: 19,
  kids: [
    { ...hurt, id: 'txtName', left: 0 },
    { ...hurt, id: 'txtHurt', right: 0, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/** The players with the most damage. See `showDamages`. */
export const damageList = {
  is: 'group',
  id: 'hurtGroup',
  w: 208,
  touch: false,
  touchKids: false,
  kids: [
    { ...well, ...whole },
    { is: 'list', id: 'hurtList', rowClass: 'WorldBossHurtInfoRender', layout: 'column', gap: 5, padding: 10 },
  ],
} as const;

/** The player's own damage in one or more `lines`. The ground keeps it readable over the names of units. */
export const ownDamageText = (y: number, lines = 1) =>
  [
    { ...well, x: 6, y, w: 208, h: 6 + 22 * lines },
    { ...onPicture, id: 'txtMyHurt', x: 14, y: y + 5, size: 18, color: COLOR.time, touch: false },
  ] as const;

/** The player's own damage and the highest. */
export const damageTexts = (y: number) =>
  [...ownDamageText(y, 2), { ...onPicture, id: 'txtMaxHurt', x: 14, y: y + 27, size: 18, color: COLOR.highlight, touch: false }] as const;

export const ExitCountdownSkin = {
  w: 390,
  h: 96,
  touch: false,
  touchKids: false,
  kids: [
    { ...well, ...whole },
    { ...onPicture, id: 'txtEndTime', cx: 0, y: 12, color: COLOR.caption },
    { is: 'image', src: 'exit_bar_01_png', x: 22, y: 42, w: 346, h: 20 },
    { is: 'image', id: 'barQuit', src: 'exit_bar_02_png', x: 26, y: 46, w: 338, h: 12 },
    { ...onPicture, text: '点击屏幕任意位置取消', size: 16, cx: 0, y: 69 },
  ],
} as const satisfies SkinData;

export const SkipBoxSkin = { w: 120, h: 44, kids: [{ ...option('box', '跳过战斗'), cy: 0 }] } as const satisfies SkinData;
