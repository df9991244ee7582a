/*
 * Draws a player's division in ladder duels: both sides over a replay, and the division with its
 * stars on the pages after a fight. The pages for a win and a loss both embed `LadderChangeView`
 * and only place it. Stars appear either as a row of five or as one star with a number; both stand
 * at 126, 62, so showing them together would make them overlap.
 */
import type { SkinData } from '#engine';
import { buttonStates } from '../controls/buttons/parts.ts';
import { COLOR } from '../colors.ts';
import { onPicture, well } from '../pieces.ts';

export const star = { is: 'image', src: 'zb_icn_star_01_png', w: 30, h: 30 } as const;
/**
 * Five stars 34 apart end at 4 * 34 + 30 = 166, the width of `starRow`.
 */
const stars = [0, 1, 2, 3, 4].map((i) => ({ ...star, x: i * 34 }));
/**
 * Used twice at one place: a faint row below and a lit row above it.
 */
export const starRow = { is: 'group', w: 166, h: 30, kids: stars } as const;
export const starCount = <const Id extends string>(id: Id) =>
  ({ is: 'group', layout: 'row', gap: 6, valign: 'middle', kids: [star, { ...onPicture, id, size: 24 }] }) as const;

/**
 * Six faces take 6 * 32 + 5 * 4 = 212 and end at 230, before the middle button at 255; a seventh
 * would reach under it.
 */
const goddesses = { is: 'list', layout: 'row', gap: 4, rowClass: 'FightPlayerGodFaceRender' } as const;
const goddessButton = { kids: [{ is: 'image', src: 'tt_btn_nszz_png', w: 130, h: 46 }], states: buttonStates } as const satisfies SkinData;

/** Both sides of a duel, over its replay. */
export const LadderFightSkin = {
  w: 640,
  h: 290,
  through: true,
  kids: [
    { ...well, x: 10, y: 130, w: 620, h: 96 },
    { is: 'DressfaceView', id: 'faceLeft', x: 18, y: 138, scale: 0.8 },
    { ...onPicture, id: 'lblLeft', x: 106, y: 140 },
    { is: 'image', id: 'imgDwLeft', x: 106, y: 168, w: 52, h: 52 },
    { is: 'DressfaceView', id: 'faceRight', right: 18, y: 138, scale: 0.8 },
    { ...onPicture, id: 'lblRight', right: 106, y: 140 },
    { is: 'image', id: 'imgDwRight', right: 106, y: 168, w: 52, h: 52 },
    { is: 'image', src: 'jjc_txt_vs_png', cx: 0, cy: 32, scale: 0.7 },
    { is: 'ScaleButton', id: 'btnGoddess', skin: goddessButton, cx: 0, y: 232, w: 130, h: 46 },
    {
      is: 'group',
      id: 'grpGoddesses',
      y: 234,
      w: 640,
      through: true,
      kids: [
        { ...goddesses, id: 'lstLeft', x: 18 },
        { ...goddesses, id: 'lstRight', right: 18 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The division after a fight, with its stars. */
export const LadderChangeSkin = {
  w: 300,
  h: 110,
  kids: [
    { is: 'image', id: 'imgDw', w: 110, h: 110 },
    { ...onPicture, id: 'lblDw', size: 26, color: COLOR.caption, x: 128, y: 18 },
    {
      is: 'group',
      id: 'grpStars',
      x: 126,
      y: 62,
      kids: [
        { ...starRow, id: 'grpDim', alpha: 0.25 },
        { ...starRow, id: 'grpLit' },
      ],
    },
    { ...starCount('lblCount'), id: 'grpCount', x: 126, y: 62 },
  ],
} as const satisfies SkinData;

/**
 * The change is 300 wide and centred, so it ends at 430 and leaves `txtDouble` clear at 456.
 */
export const WinLadderSkin = {
  w: 560,
  h: 110,
  kids: [
    { is: 'LadderChangeView', id: 'changeView', cx: 0 },
    { ...onPicture, id: 'txtDouble', text: 'x2', size: 28, color: COLOR.time, x: 456, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Has the size of the lost fight's page. At 0.85 the change ends at 398 + 93.5 = 491.5, just above
 * the ways that `withDivision` moves to 496.
 */
export const FailLadderSkin = {
  w: 572,
  h: 860,
  through: true,
  kids: [{ is: 'LadderChangeView', id: 'changeView', cx: 0, y: 398, scale: 0.85 }],
} as const satisfies SkinData;
