/*
 * Describes the player rows of the friend pages, put together from shared fragments for the face,
 * name line, level, power and buttons. A fragment carries a default position, and a row overrides
 * it by writing its own values after the spread. The right side holds either two stacked buttons
 * or a single one.
 */
import type { SkinData } from '#engine';
import { cardMark, nameLine, playerMarks } from '#skin/common/players/marks';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value } from '#skin/common/pieces';

/**
 * The width equals that of the scrollers on the friend pages, so change them together.
 */
const size = { w: 501, h: 110 } as const;
const face = { is: 'DressfaceView', id: 'boxFace', x: 14, y: 13, w: 84, h: 84, scale: 0.9 } as const;
const name = { ...caption, id: 'lblName', size: 22 } as const;
/**
 * Name and marks are children of one line, so the marks can follow a name of any length.
 */
const head = { ...nameLine, x: 104, y: 14 } as const;
const level = { ...value, id: 'lblLvl', x: 104, y: 47, size: 18 } as const;
/**
 * Two entries, to be spread into `kids`.
 */
const power = [
  { ...caption, text: '战力', x: 104, y: 75, size: 18 },
  { ...value, id: 'lblFight', x: 148, y: 75, size: 18, color: COLOR.highlight },
] as const;
/** Unused: `playerMarks` already shows the marks of the cards. */
const spareMark = { is: 'image', id: 'imgyue', inLayout: false } as const;
/**
 * Ends at y 53, and `lower` begins at 56; both heights have to fit in the 110 of a row.
 */
const upper = { is: 'ScaleButton', skin: 'Button3Skin', x: 388, y: 9, w: 102, h: 44, fontSize: 20 } as const;
const lower = { ...upper, skin: 'Button4Skin', y: 56 } as const;
const alone = { ...upper, y: 32 } as const;

/**
 * `lblState` is held by its right edge at 501 - 126 = 375, so a longer text grows away from the
 * buttons at 388.
 */
export const GoodFriendRenderSkin = {
  ...size,
  kids: [
    rowGround,
    face,
    { ...head, kids: [name, ...playerMarks, spareMark, { ...cardMark, id: 'imgWed', src: 'gz_icn_jh_png' }] },
    level,
    ...power,
    { ...value, id: 'lblState', right: 126, y: 75, size: 18 },
    { ...upper, id: 'btnChat', label: '私聊' },
    { ...lower, id: 'btn', label: '更多' },
  ],
} as const satisfies SkinData;

export const GoodAddRenderSkin = {
  ...size,
  kids: [
    rowGround,
    face,
    { ...head, kids: [{ is: 'BlueInfoItemView', id: 'blueitem' }, name, ...playerMarks, spareMark] },
    level,
    ...power,
    { ...upper, id: 'btnAdd', label: '关注' },
    { ...lower, id: 'btnLook', label: '查看' },
  ],
} as const satisfies SkinData;

/**
 * Having no power line, it moves name and level down to 24 and 62. The wider button starts at 370
 * instead of 388, so its right edge stays at 490.
 */
export const GoodPbFriendRenderSkin = {
  ...size,
  kids: [
    rowGround,
    face,
    { ...head, y: 24, kids: [name, ...playerMarks] },
    { ...level, y: 62 },
    { ...alone, id: 'btn', skin: 'Button4Skin', label: '取消屏蔽', x: 370, w: 120 },
  ],
} as const satisfies SkinData;

/** A friend on the channel, with his server. */
export const GoodWxFriendRenderSkin = {
  ...size,
  w: 511,
  kids: [
    rowGround,
    face,
    { ...name, x: 104, y: 24 },
    { ...caption, text: '区服:', x: 104, y: 62, size: 18 },
    { ...value, id: 'lblSvr', x: 152, y: 62, size: 18 },
    { ...alone, id: 'btn', label: '添加' },
  ],
} as const satisfies SkinData;

/**
 * The order of the spreads matters: `size` comes last and brings the width from 511 back to 501.
 * The `kids` array is shared with the row above, so edits there reach both.
 */
export const GoodFriend1RenderSkin = { ...GoodWxFriendRenderSkin, ...size } as const satisfies SkinData;
