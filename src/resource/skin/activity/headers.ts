/*
 * Builds the heads that explain an activity: description, time, current value and a link. Small
 * label constants are spread into each skin and given their row there, so a change to `line`
 * reaches nearly every text. One family is 620 wide, mostly with a text box over a banner; the
 * other is 380 wide and has no picture.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, well, whole } from '#skin/common/pieces';

const line = { ...onPicture, size: 18, stroke: 1.5 } as const;
const ground = { ...well, ...whole } as const;
/**
 * `is` has to follow the spread to replace the kind of piece that `line` brings. The link hangs 12
 * from the right edge, as the labels start 12 from the left, so both can share a row.
 */
const link = { ...line, is: 'textLink', color: COLOR.good, right: 12 } as const;
const charge = { ...link, id: 'lblCharge', text: '前往充值' } as const;
const time = { ...line, id: 'lblTime', text: '活动时间', x: 12 } as const;
const current = { ...line, id: 'lblCurrValue', text: '当前战力', x: 12 } as const;

/** Two lines of description in a box of this width. */
const description = (w: number) =>
  [
    { ...line, text: '活动说明：', x: 12, y: 10, color: COLOR.caption },
    { ...line, id: 'lblDes', text: '活动描述', x: 102, y: 10, w: w - 114, lineSpacing: 4 },
  ] as const;

// ---- with a banner, whose upper part lies under the frame's head ----

const WIDE = 620;
const bannerOf = (src: string) => ({ is: 'image', id: 'imgBanner', src, w: WIDE, h: 229 }) as const;
const banner = bannerOf('activity_banner_0_jpg');
/**
 * 604 wide at x 8, which leaves 8 on both sides of the 620. Users add the height; the box then
 * grows upwards from its place 6 above the lower edge.
 */
const box = { is: 'group', x: 8, w: WIDE - 16, bottom: 6 } as const;

/**
 * The description gets 604 - 114 = 490 and starts at 102, so it ends at 592, 12 before the box's
 * edge.
 */
export const ActivityDes1Skin = {
  w: WIDE,
  h: 229,
  kids: [banner, { ...box, h: 88, kids: [ground, ...description(box.w), { ...time, y: 60 }] }],
} as const satisfies SkinData;

/**
 * `y` follows the spread of `way`, so any link lands on the row of the current value. That row
 * needs 26 more height than the box of `ActivityDes1Skin`: 114 instead of 88.
 */
const withLink = <const L extends object>(way: L) =>
  ({
    w: WIDE,
    h: 229,
    kids: [banner, { ...box, h: 114, kids: [ground, ...description(box.w), { ...time, y: 60 }, { ...current, y: 86 }, { ...way, y: 86 }] }],
  }) as const;
export const ActivityDes2Skin = withLink({ ...link, id: 'lblUpgrade', text: '前往提升' }) satisfies SkinData;
export const ActivityDes3Skin = withLink(charge) satisfies SkinData;

export const ActivityDes10Skin = {
  w: WIDE,
  h: 229,
  kids: [
    bannerOf('hdsj_banner_xsdh_jpg'),
    {
      ...box,
      h: 44,
      kids: [
        ground,
        { ...time, cy: 0 },
        { is: 'image', id: 'imgIcon', src: 'itemIcon_1_png', scale: 0.4, x: 470, cy: 0 },
        { ...line, id: 'lblCount', text: '100', x: 508, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The way button is centred on the well: 310 + 250 = 560, and 508 + 52 = 560.
 */
export const ActivityDes11Skin = {
  w: WIDE,
  h: 120,
  kids: [
    ground,
    { ...line, id: 'lblDes', text: '活动描述', x: 12, y: 10, w: 480, lineSpacing: 4 },
    { ...line, id: 'lblCount', text: 'Label', x: 12, y: 64 },
    { ...time, y: 90 },
    { ...well, x: 508, y: 8, w: 104, h: 104 },
    { is: 'BtnGetWayRender', id: 'imgIink', scale: 0.8, cx: 250, cy: 0 },
  ],
} as const satisfies SkinData;

// ---- boxes that their panel places ----

const NARROW = 380;
/**
 * One array for two skins, with and without a ground, so an edit here changes both.
 */
const daily = [...description(NARROW), { ...current, y: 62 }, { ...charge, y: 62 }] as const;

export const ActivityDes5Skin = { w: NARROW, h: 92, kids: [ground, ...daily] } as const satisfies SkinData;
export const ActivityDes7Skin = { w: NARROW, h: 92, kids: daily } as const satisfies SkinData;

export const ActivityDes6Skin = {
  w: NARROW,
  h: 116,
  kids: [ground, ...description(NARROW), { ...time, y: 62 }, { ...current, y: 88 }, { ...charge, y: 88 }],
} as const satisfies SkinData;

/**
 * `time` is used twice. The second use needs its own id, and the first moves to x 102 to make room
 * for the caption.
 */
export const ActivityDes8Skin = {
  w: NARROW,
  h: 116,
  kids: [
    ground,
    ...description(NARROW),
    { ...line, text: '活动时间：', x: 12, y: 62, color: COLOR.caption },
    { ...time, x: 102, y: 62 },
    { ...time, id: 'lblLeastTime', y: 88 },
  ],
} as const satisfies SkinData;

export const ActivityDes9Skin = { w: NARROW, h: 92, kids: [ground, ...description(NARROW), { ...time, y: 62 }] } as const satisfies SkinData;

export const ActivityDes12Skin = { w: NARROW, h: 44, kids: [ground, { ...current, cy: 0 }, { ...charge, cy: 0 }] } as const satisfies SkinData;
