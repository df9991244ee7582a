/*
 * Describes the skins of the garden: a bed on the map, the popups about its flower, the choice of
 * goddesses, and the fight with its end. The popups for picking and for robbing both build their
 * upper part with `flower`, so the same ids can be filled by the same code. Builders take ids as
 * `const` type parameters, which keeps them as literals in the type of the finished skin. The
 * trees hold places and looks; times, names and the switching of states have to come from code
 * that finds the parts by id.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { unseenPlaces } from '#skin/common/goddess/godPlaces';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Has the same values as `button` of the furniture skins but is separate, so a change here stays
 * within the garden popups of this module.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;
/** The rotation of the beds on the map, in degrees. */
const TILT = 331.08;
/**
 * Both effect groups use the point 268, 220, the middle of the bed's picture: 118 + 300 / 2 and
 * 110 + 220 / 2. They ignore touches, so an effect does not take the taps meant for `grpTouch`,
 * which has the same tilt.
 */
const effect = { is: 'group', rotation: TILT, touch: false, touchKids: false, through: true } as const;

/**
 * The heads overlap in `godList`, whose gap is −12: three of them take 3 × 70 − 24 = 186. The
 * picture is inset by 4 in its plate on each side, 58 within 66.
 */
export const WedCaoGrpRenderSkin = {
  w: 70,
  h: 78,
  touchKids: false,
  kids: [
    { is: 'image', src: 'color_4_png', x: 2, y: 6, w: 66, h: 66 },
    { is: 'image', id: 'imgGod', x: 6, y: 10, w: 58, h: 58 },
  ],
} as const satisfies SkinData;

/** The place within `grpInfo`. It keeps clear of the boss and of the box with the logs. */
const BESIDE = { x: 100, y: 60 } as const;

/** A flower bed on the map. */
export const WedCaoGrpSkin = {
  w: 535,
  h: 355,
  through: true,
  kids: [
    { is: 'group', x: 118, y: 110, w: 300, h: 220, touch: false, touchKids: false, through: true, kids: [{ is: 'image', id: 'imgIcon', w: 300, h: 220 }] },
    { ...effect, id: 'grpEff', x: 268, y: 220 },
    { ...effect, id: 'grpFlowerEff', x: 268, y: 220 },
    { is: 'group', id: 'grpTouch', x: 130, y: 236, w: 240, h: 130, rotation: TILT },
    {
      is: 'group',
      id: 'grpInfo',
      w: 330,
      h: 190,
      through: true,
      kids: [
        { is: 'list', id: 'godList', ...BESIDE, layout: 'row', gap: -12, rowClass: 'WedCaoGrpRender' },
        {
          is: 'group',
          id: 'grpTimes',
          x: BESIDE.x,
          y: BESIDE.y + 80,
          w: 230,
          h: 50,
          kids: [
            { is: 'image', id: 'imgStaus', src: 'hp_icn_xm_png', x: 0, cy: 0, w: 46, h: 46 },
            {
              is: 'group',
              id: 'grpTime',
              x: 50,
              cy: 0,
              w: 180,
              h: 34,
              kids: [
                { ...well, ...whole },
                { is: 'image', src: 'hp_icn_sz_png', x: 4, cy: 0, w: 26, h: 26 },
                { ...onPicture, id: 'lblTime', size: 16, x: 34, cy: 0, color: COLOR.time },
              ],
            },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- the popups about a flower ----

const rewards = { is: 'list', layout: 'row', gap: 8, rowClass: 'GridTipsItemView' } as const;

/** The parts that `showFlower` fills: the flower, and below it the rewards. */
const flower = (y: number, below: number) =>
  [
    { ...well, x: 22, y, w: 476, h: 134 },
    { is: 'image', id: 'imgIcon', x: 42, y: y + 14, w: 106, h: 106 },
    { ...caption, id: 'lblName', x: 172, y: y + 18, size: 24, bold: true },
    { ...caption, text: '品种', x: 172, y: y + 58, size: 18 },
    { ...value, id: 'lblStyle', x: 222, y: y + 58, size: 18 },
    { ...caption, text: '稀有度', x: 172, y: y + 90, size: 18 },
    { ...value, id: 'lblRarity', x: 240, y: y + 90, size: 18, color: COLOR.highlight },
    {
      is: 'group',
      id: 'grpZhuRen',
      x: 33,
      y: below,
      w: 222,
      h: 154,
      kids: [rowGround, { ...caption, text: '主人奖励', cx: 0, y: 8, size: 18 }, { ...rewards, id: 'listRwd', cx: 0, y: 33 }],
    },
    {
      is: 'group',
      id: 'grpOther',
      x: 265,
      y: below,
      w: 222,
      h: 154,
      kids: [rowGround, { ...caption, text: '采摘奖励', cx: 0, y: 8, size: 18 }, { ...rewards, id: 'listRwd0', cx: 0, y: 33 }],
    },
  ] as const;

/**
 * `flower(84, 230)` puts the flower's well from 84 to 218 and the two reward boxes from 230 to
 * 384, so the time at 396 is clear of both. The button is placed from the bottom and covers 428 to
 * 488. A greater second argument would push the rewards into the time.
 */
export const WedCanPickSkin = {
  w: 520,
  h: 520,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 520, h: 520 },
    ...flower(84, 230),
    { ...value, id: 'lblTime', cx: 0, y: 396 },
    { ...button, id: 'btn', label: '采摘', cx: 0, bottom: 32 },
  ],
} as const satisfies SkinData;

/**
 * The id on the group lets code hide a whole line, while the label inside has an id for its text.
 * The label is centred, so it stays in the middle as the text changes length.
 */
const deadline = <const G extends string, const L extends string>(group: G, label: L, y: number) =>
  ({ is: 'group', id: group, x: 22, y, w: 476, h: 26, kids: [{ ...value, id: label, cx: 0, cy: 0, color: COLOR.time }] }) as const;

/**
 * The upper part is the same as in `WedCanPickSkin`, and the player's box begins at 388, just
 * below the rewards that end at 384. As `flower` already uses `lblName`, the player's name is
 * `lblPlayerName`; ids added here must differ from those in `flower`. `grpBottomTime` covers 710
 * to 736, inside the button's 702 to 762, so the two are alternatives and code has to show one of
 * them.
 */
export const WedPickRoleSkin = {
  w: 520,
  h: 786,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 520, h: 786 },
    ...flower(84, 230),
    deadline('grpTopTime', 'lblTime', 672),
    deadline('grpBottomTime', 'lblBottomTime', 710),
    { ...well, x: 22, y: 388, w: 476, h: 272 },
    { is: 'DressfaceView', id: 'boxGetFace', x: 40, y: 400, touch: false, touchKids: false },
    {
      is: 'group',
      x: 146,
      y: 404,
      h: 28,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...value, id: 'lblKf', size: 18, color: COLOR.highlight },
        { ...caption, id: 'lblPlayerName', size: 22 },
      ],
    },
    { ...value, id: 'lblPlayerLvl', x: 146, y: 440, size: 18 },
    { ...caption, text: '战力', x: 146, y: 468, size: 18 },
    { ...value, id: 'lblFight', x: 190, y: 468, size: 18, color: COLOR.highlight },
    { is: 'list', id: 'listGod', cx: 0, y: 516, layout: 'row', gap: 8, rowClass: 'WedHasOutRender' },
    { ...button, id: 'btn', label: '抢夺', cx: 0, bottom: 24 },
  ],
} as const satisfies SkinData;

// ---- who goes there ----

export const WedFlowerGodOutSkin = {
  w: 624,
  h: 797.67,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 624, h: 797.67 },
    { is: 'list', id: 'listFightGod', cx: 0, y: 80, layout: 'row', gap: 8, rowClass: 'GodOutFightTopRender' },
    { ...well, x: 22, y: 450, w: 580, h: 256 },
    {
      is: 'scroller',
      x: 30,
      y: 458,
      w: 564,
      h: 240,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstGod', layout: 'tile', columns: 3, gap: [46, 8], rowClass: 'WedGodOutRender', virtual: true }],
    },
    { ...button, id: 'btnFight', cx: 0, y: 716 },
    unseenPlaces({ is: 'group' }),
  ],
} as const satisfies SkinData;

/**
 * Starts hidden. All stamps of a tile have the same place, so if code shows two, the later one
 * covers the earlier; it should show one at most.
 */
const stamp = <const G extends string>(group: G, text: string) =>
  ({
    is: 'group',
    id: group,
    cx: 0,
    y: 34,
    w: 112,
    h: 30,
    rotation: -8,
    visible: false,
    kids: [
      { is: 'rect', color: 0x0f0a24, alpha: 0.8, ...whole },
      { ...onPicture, text, size: 18, color: COLOR.time, cx: 0, cy: 0 },
    ],
  }) as const;

/**
 * `boxGray` keeps the icon, the dark strip and the name together, so they can be changed as one
 * without touching the plate, the type icon or the stamps. `boxFight` starts visible, unlike the
 * stamps, so a row that is not chosen needs it hidden by code. `touchKids: false` keeps the parts
 * from taking taps, which leaves them to the tile.
 */
export const WedGodOutRenderSkin = {
  w: 157,
  h: 107,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ns_nsbg_4_png', w: 104, h: 104, cx: 0, y: 0 },
    {
      is: 'group',
      id: 'boxGray',
      ...whole,
      kids: [
        { is: 'image', id: 'imgIcon', w: 92, h: 92, cx: 0, y: 6 },
        { is: 'rect', color: 0x0f0a24, alpha: 0.8, cx: 0, w: 104, bottom: 2, h: 24 },
        { ...onPicture, id: 'lblName', size: 18, cx: 0, bottom: 5 },
      ],
    },
    { is: 'image', id: 'imgType', x: 24, y: 0, w: 32, h: 32 },
    {
      is: 'group',
      id: 'boxFight',
      kids: [
        // The frame ends above the name, so as not to cover it.
        { is: 'image', src: 'ns_panel_xz_png', x: 22, y: -2, w: 112, h: 86 },
        { is: 'image', src: 'nscz_icn_gou_png', x: 96, y: 4, w: 34, h: 32 },
      ],
    },
    stamp('grpFighting', '出战'),
    stamp('grpGoing', '花园采摘'),
    stamp('grpTravelling', '秘境探险'),
  ],
} as const satisfies SkinData;

// ---- the fight, and its end ----

export const WedGardenGodSkin = {
  w: 60,
  h: 60,
  kids: [
    { is: 'image', id: 'imgBg', ...whole },
    { is: 'image', id: 'imgGod', left: 3, right: 3, top: 3, bottom: 3 },
  ],
} as const satisfies SkinData;

/**
 * Each view is 60 wide and they stand 66 apart. The right side mirrors the left within a width of
 * 200: 200 − 60 − 66 = 74 for the second. So number 0 is the outermost on both sides.
 */
const god = { is: 'WedGardenGodView', y: 0 } as const;
/**
 * Gives no x, because the left name is placed with `x` and the right one with `right`, both 96.
 */
const fighter = { ...onPicture, size: 20, y: 8 } as const;
/**
 * Stands under the name: that starts at 8 with size 20, this at 36.
 */
const server = { ...onPicture, size: 16, y: 36, color: COLOR.highlight } as const;

/**
 * The whole panel ignores touches, so it does not block what lies under it. The left half is
 * placed by `x` and the right half by `right` with the same numbers; move both halves together to
 * keep them symmetrical around the centred picture.
 */
export const WedGardenFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      cx: 0,
      y: 130,
      w: 624,
      h: 150,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { is: 'DressfaceView', id: 'boxFaceLeft', x: 10, y: 8, scale: 0.8 },
        { ...fighter, id: 'lblNameLeft', x: 96 },
        { ...server, id: 'lblSvrLeft', x: 96 },
        {
          is: 'group',
          id: 'grpLeft',
          x: 14,
          y: 82,
          w: 200,
          h: 60,
          kids: [
            { ...god, id: 'godLeft0', x: 0 },
            { ...god, id: 'godLeft1', x: 66 },
            { ...god, id: 'godLeft2', x: 132 },
          ],
        },
        { is: 'image', src: 'jjc_txt_vs_png', cx: 0, cy: 0, scale: 0.7 },
        { is: 'DressfaceView', id: 'boxFaceRight', right: 10, y: 8, scale: 0.8 },
        { ...fighter, id: 'lblNameRight', right: 96 },
        { ...server, id: 'lblSvrRight', right: 96 },
        {
          is: 'group',
          id: 'grpRight',
          right: 14,
          y: 82,
          w: 200,
          h: 60,
          kids: [
            { ...god, id: 'godRight0', x: 140 },
            { ...god, id: 'godRight1', x: 74 },
            { ...god, id: 'godRight2', x: 8 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * `mcGrp` has no size and marks a point in the middle of the width, 640 / 2 = 320. The flower and
 * the title come after it, so an effect put there plays behind them. `imgClose` lies below the
 * background, which ends at 70 + 250 = 320.
 */
export const WedPickSuccessSkin = {
  w: 640,
  h: 420,
  kids: [
    { is: 'image', id: 'imgBg', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], x: 0, y: 70, w: 640, h: 250 },
    { is: 'group', id: 'mcGrp', x: 320, y: 120, touch: false, touchKids: false },
    { is: 'image', id: 'imgBg1', src: 'hp_panel_hua_png', cx: 0, y: 130, w: 84, h: 100, touch: false },
    { is: 'image', id: 'imgtitle', src: 'la_title_sl_png', cx: 0, y: 40, touch: false },
    { ...onPicture, text: '恭喜您占领花园成功！', size: 24, color: COLOR.caption, cx: 0, y: 254 },
    { is: 'image', id: 'imgClose', src: 'click_area_close_png', cx: 0, y: 350 },
  ],
} as const satisfies SkinData;

/** A bed whose flower is still growing. */
export const WedNoPickSkin = {
  w: 500,
  h: 385,
  kids: [
    { is: 'WedBackPlaneView', id: 'bgView', title: '花园', w: 500, h: 385 },
    { is: 'DressfaceView', x: 50, y: 110, touch: false, touchKids: false },
    { ...caption, text: '产量：', x: 180, y: 110 },
    { ...value, text: '?', x: 246, y: 110 },
    { ...caption, text: '品种：', x: 180, y: 150 },
    { ...value, text: '?', x: 246, y: 150 },
    { ...caption, text: '状态：', x: 180, y: 190 },
    { ...value, text: '生长期（无法采摘）', x: 246, y: 190 },
    { ...caption, text: '成熟期倒计时：', x: 60, y: 260 },
    { ...value, id: 'lblTime', text: '成熟期倒计时：', x: 206, y: 260 },
  ],
} as const satisfies SkinData;
