/*
 * Lays out a two-sided comparison: faces and names at the top, and a scrolling list whose rows set
 * one value against another with a pair of bars. Left and right mirror each other around the
 * middle, so a position changed on one side needs its counterpart changed too.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * `x` is the left edge of a 200 wide name panel, and the 84 wide face is centred on it by 58. With
 * 40 and 400 the centres are 140 and 500, both 180 from the middle at 320.
 */
const side = <const Face extends string, const Name extends string>(face: Face, name: Name, x: number) =>
  [
    { is: 'DressfaceView', id: face, x: x + 58, y: 166, w: 84, h: 84 },
    { is: 'image', src: 'zldb_bd_xtzd_png', x, y: 266 },
    { ...onPicture, id: name, x, y: 272, w: 200, size: 22, align: 'center' },
  ] as const;

/** Compares the player, on the left, with another one on the right. */
export const OtherCompareInfoSkin = {
  w: 640,
  h: 1085,
  kids: [
    {
      is: 'group',
      id: 'boxMask',
      ...whole,
      kids: [
        { is: 'image', src: 'zldb_bg_1_jpg', w: 640, h: 256 },
        { is: 'image', src: 'zldb_bg_jpg', w: 640, top: 256, bottom: 0, minH: 1024 },
      ],
    },
    { is: 'rect', id: 'rectMask', color: COLOR.white, ...whole },
    { is: 'image', src: 'zldb_fgx_fgx_png', cx: 0, y: 316, w: 600, h: 12 },
    { is: 'group', id: 'boxMc', x: 320, y: 220, touch: false, touchKids: false },
    { ...onPicture, id: 'lblNone', text: '暂时没有这位玩家的信息', cx: 0, y: 480, size: 24, visible: false },
    {
      is: 'group',
      id: 'grpInfo',
      ...whole,
      kids: [
        ...side('faceViewLeft', 'lblMyName', 40),
        ...side('faceViewRight', 'lblOtherName', 400),
        {
          is: 'scroller',
          x: 16,
          w: 608,
          top: 340,
          bottom: 10,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'lstCompare', layout: 'column', gap: 9, rowClass: 'OtherCompareRender' }],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The backing, fill and mask rectangle share this size; if one differed, the bar would no longer
 * line up with its track.
 */
const track = { w: 284, h: 20 } as const;
/** A bar that grows outwards from the middle of the row. */
const bar = <const N extends number>(n: N) =>
  [
    { ...well, ...track },
    { is: 'group', id: `boxBar${n}`, kids: [{ is: 'image', id: `imgBar${n}`, src: 'zldb_bar_03_png', ...track }] },
    { is: 'rect', id: `boxMask${n}`, color: COLOR.white, ...track },
  ] as const;

/**
 * `scaleX: -1` flips the left bar, so from 300 it runs back to 16, while the right one runs from
 * 308 to 592. The value labels stay outside those groups, as the flip would mirror their text.
 * They end at 608 - 372 = 236 and start at 372, both 68 from the centre. Suffix 0 marks the left
 * side and 1 the right.
 */
export const OtherCompareRenderSkin = {
  w: 608,
  h: 94,
  kids: [
    rowGround,
    { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', label: '提升', x: 14, y: 8, w: 92, h: 44, fontSize: 20 },
    { ...value, id: 'lblValue0', right: 372, y: 20, size: 22 },
    { is: 'image', id: 'imgName', src: 'zldb_1_png', cx: 0, cy: -16 },
    { ...value, id: 'lblValue1', x: 372, y: 20, size: 22 },
    { is: 'group', x: 300, y: 60, scaleX: -1, touch: false, touchKids: false, kids: bar(0) },
    { is: 'group', x: 308, y: 60, touch: false, touchKids: false, kids: bar(1) },
  ],
} as const satisfies SkinData;
