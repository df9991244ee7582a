/*
 * Lays out the tower fight's overlay and the scene behind it as plain data, with no behaviour. The
 * overlay stacks the countdown, a row of two panels and the buttons at the edges; the scene puts a
 * tiled wall behind a mirrored lift. The `as const satisfies SkinData` on the skins checks their
 * shape yet keeps each id as a literal type, so a renamed id also changes the type.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, well, whole } from '#skin/common/pieces';

/**
 * The three states are empty, so none of them changes the look. The text at y 52 lies over the
 * foot of the 72 px picture, and `labelDisplay` stands below it.
 */
const cheer = {
  kids: [
    { is: 'image', src: 'wjzt_btn_zw_png', cx: 0, y: 0, w: 72, h: 72 },
    { ...onPicture, text: '助威', size: 18, bold: true, cx: 0, y: 52 },
    { ...onPicture, id: 'labelDisplay', size: 16, color: COLOR.time, cx: 0, y: 78 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

export const TowerFightSkin = {
  ...displaySize,
  kids: [
    { is: 'BossHpBarView', id: 'bossBar', x: 8, y: 124 },
    {
      is: 'group',
      id: 'timeGrp',
      cx: 0,
      y: 246,
      w: 220,
      h: 34,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'txtTimeDown', size: 20, color: COLOR.time, cx: 0, cy: 0 },
      ],
    },
    {
      is: 'group',
      cx: 0,
      y: 286,
      w: 640,
      h: 130,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'group_left',
          x: 0,
          w: 316,
          h: 130,
          kids: [
            { ...well, x: 6, y: 0, w: 304, h: 130 },
            { ...caption, id: 'lbl_fuBenName', cx: 0, y: 8, size: 18 },
            { is: 'list', id: 'list_rewards', layout: 'row', gap: 22, cx: 0, y: 36, scale: 0.75, rowClass: 'GridTipsItemView' },
          ],
        },
        {
          is: 'group',
          id: 'group_right',
          x: 324,
          w: 190,
          h: 130,
          kids: [
            { ...well, ...whole },
            { is: 'image', src: 'wjzt_icn_cw_png', cx: 0, y: 12, w: 72, h: 72 },
            { ...onPicture, id: 'txtZw', size: 18, cx: 0, y: 96, color: COLOR.highlight },
          ],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnZw', skin: cheer, right: 14, y: 300, w: 96, h: 100 },
    { is: 'AssistBtnView', id: 'assistFight', right: -8, y: 408 },
    { is: 'GodShiLianCheckView', id: 'fastView', x: 10, bottom: 300 },
  ],
} as const satisfies SkinData;

/**
 * Five copies at steps of 429 fill the group's 2145. As the group starts at -429, one spare tile
 * stands above the scene.
 */
const wall = { is: 'image', src: 'wjzt_bg_07_jpg', w: 1000, h: 429, x: 0 } as const;
/**
 * The mirrored copy has x 1000 as its right edge, so the halves meet at 500. The foot is at 478 +
 * 802 = 1280, the scene's height.
 */
const lift = { is: 'image', src: 'wjzt_bg_08_png', y: 478, w: 500, h: 802 } as const;
const chain = { is: 'image', src: 'wjzt_bg_09_png', y: 0, w: 60, h: 900 } as const;

/** The lift of the tower before the wall of its shaft. */
export const TowerSceneSkin = {
  w: 1000,
  h: 1280,
  touch: false,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'grp_win',
      y: -429,
      w: 1000,
      h: 2145,
      kids: [
        { ...wall, y: 0 },
        { ...wall, y: 429 },
        { ...wall, y: 858 },
        { ...wall, y: 1287 },
        // Tall phones also show what is below the map.
        { ...wall, y: 1716 },
      ],
    },
    {
      is: 'group',
      w: 1000,
      h: 1280,
      kids: [
        { ...lift, x: 0 },
        { ...lift, x: 1000, scaleX: -1 },
        { ...chain, x: 35 },
        { ...chain, x: 965, scaleX: -1 },
      ],
    },
  ],
} as const satisfies SkinData;
