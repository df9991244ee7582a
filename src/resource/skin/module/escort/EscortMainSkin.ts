/*
 * Lays out the dragon race: a wide field with ten dragons, the controls above it, a single dragon
 * and the popup with the rules. The field is one scroller, 640 wide on the screen and 1280 inside,
 * that moves sideways only. Its layers are listed from back to front: the ground, two strips of
 * clouds, then the dragons. The controls are siblings of the scroller, so they stay in place while
 * the field moves. Dragons appear here as EscortDragonView with ids dragon0 to dragon9, five on
 * each screen.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';

/** The width of a screen. The field is two screens wide, with the same places on both. */
const SCREEN = 640;
/** The positions of the dragons on one screen. */
const PLACES = [
  [14, 0],
  [350, 92],
  [14, 184],
  [350, 276],
  [14, 368],
] as const;
/**
 * The place must be an entry of PLACES, so a free position does not compile, and the const type
 * parameter keeps the id literal in the skin's type. A dragon's box is 275 by 240: the right
 * column ends at 350 + 275 = 625, inside the screen. In one column the boxes start 184 apart and
 * thus overlap by 56, for example from 184 to 240 between the first and the third. Check that
 * overlap when changing either the places or the size of the box.
 */
const dragon = <const Id extends string>(id: Id, place: (typeof PLACES)[number]) => ({ is: 'EscortDragonView', id, x: place[0], y: place[1] }) as const;
/**
 * One screen's group of dragons; the skin adds the id and the x, 0 or 640. The lowest dragon ends
 * at 368 + 240 = 608, within the height of 660. The group covers nearly the whole race area, so it
 * is marked through, as the dragons are, to keep its empty parts from taking the taps and drags
 * meant for what lies behind.
 */
const screen = { is: 'group', y: 184, w: SCREEN, h: 660, through: true } as const;
/** A cloud. `drift` repeats the same clouds on three screens, so that they can drift by endlessly. */
const cloud = (x: number, y: number, w: number) => ({ is: 'image', src: 'flds_cloud_png', x, y, w, h: w * 0.46 }) as const;
/**
 * One period of the pattern. The clouds end at 230 and 600, both short of 640, so none is cut or
 * doubled where two copies meet. The lower one is 240 * 0.46 = 110 high and just fills the strip
 * from 70 to 180.
 */
const clouds = (x: number) => ({ is: 'group', x, y: 0, w: SCREEN, h: 180, kids: [cloud(40, 10, 190), cloud(360, 70, 240)] }) as const;
/**
 * The strip is 1920 wide over a field of 1280, which leaves 640 to move. Shifted left by one full
 * screen it still covers the field and looks the same as at 0, so it can jump back there
 * unnoticed. That holds only while the copies are equal and exactly SCREEN apart. Touch is off
 * here, as the clouds are mere decoration over the field. The skin uses the strip twice, at
 * heights 300 and 640.
 */
const drift = { is: 'group', x: 0, w: 3 * SCREEN, h: 180, touch: false, touchKids: false, kids: [clouds(0), clouds(SCREEN), clouds(2 * SCREEN)] } as const;

/** A button that is its picture with a caption. */
const speedUp = pictureOnly('flds_btn_kj_png');

/**
 * Spread after fieldButton so that this size and position win over any the button brings. In the
 * bar of 159 the icons stand from 71 to 151. Their x values mirror each other around the middle:
 * 16 and 110 on the left, 460 and 554 on the right, as 554 + 70 leaves 16 and 460 + 70 leaves 110.
 * The wide button between them, from 232 to 408, stays clear of both pairs.
 */
const icon = { w: 70, h: 80, bottom: 8 } as const;

/** The race field; a screen shows its middle, and the field scrolls below the controls. */
export const EscortMainSkin = {
  w: 1280,
  h: 1280,
  through: true,
  kids: [
    {
      is: 'scroller',
      id: 'scroll_field',
      cx: 0,
      w: SCREEN,
      top: 0,
      bottom: 0,
      vertical: 'off',
      kids: [
        {
          is: 'group',
          kids: [
            { is: 'group', id: 'grpA', touch: false, touchKids: false, w: 1280, h: 1280, kids: [{ is: 'image', src: 'flds_bg_field_jpg', w: 1280, h: 1280 }] },
            { ...drift, id: 'grpB', y: 300 },
            { ...drift, id: 'grpC', y: 640 },
            {
              ...screen,
              id: 'dragonGrpA',
              x: 0,
              kids: [
                dragon('dragon0', PLACES[0]),
                dragon('dragon1', PLACES[1]),
                dragon('dragon2', PLACES[2]),
                dragon('dragon3', PLACES[3]),
                dragon('dragon4', PLACES[4]),
              ],
            },
            {
              ...screen,
              id: 'dragonGrpB',
              x: SCREEN,
              kids: [
                dragon('dragon5', PLACES[0]),
                dragon('dragon6', PLACES[1]),
                dragon('dragon7', PLACES[2]),
                dragon('dragon8', PLACES[3]),
                dragon('dragon9', PLACES[4]),
              ],
            },
          ],
        },
      ],
    },
    { ...onPicture, id: 'lblCalm', text: '赛场上还没有飞龙', size: 22, cx: 0, y: 480, touch: false },
    { is: 'HintArrowView', id: 'arrowMore', cx: 296, y: 500 },
    {
      is: 'group',
      id: 'leftTmGrp',
      cx: -20,
      y: 134,
      w: 380,
      h: 44,
      kids: [
        { ...well, ...whole },
        { ...onPicture, text: '护送剩余时间：', size: 18, x: 18, cy: 0 },
        { ...onPicture, id: 'lblLeftTm', size: 18, x: 146, cy: 0, color: COLOR.time },
        { is: 'ScaleButton', id: 'btnEndCD', skin: speedUp, right: 8, cy: 0, w: 96, h: 38 },
      ],
    },
    { ...fieldButton('btnExplain', 'pvp_btn_gz_png', '规则'), cx: 276, y: 134 },
    {
      is: 'group',
      cx: 0,
      bottom: 0,
      w: SCREEN,
      h: 159,
      kids: [
        { is: 'image', src: 'common_100_png', ...whole },
        { ...caption, text: '参赛次数：', size: 18, x: 16, y: 14 },
        { ...value, id: 'lblCS', text: '3/3', size: 18, x: 106, y: 14 },
        { is: 'image', id: 'img_ld', src: 'flds_icn_ld_png', x: 160, y: 8, w: 32, h: 32 },
        { ...caption, text: '掠夺次数：', size: 18, x: 196, y: 14 },
        { ...value, id: 'lblLD', text: '2/3', size: 18, x: 286, y: 14 },
        { is: 'ScaleButton', id: 'btnAdd', skin: 'ButtonJiaSkin', x: 330, y: 6, w: 34, h: 34 },
        { ...value, id: 'txtTime', text: '双倍奖励 12:00-14:00 20:00-22:00', size: 16, color: COLOR.highlight, right: 12, y: 16 },
        {
          is: 'group',
          id: 'grp',
          x: 214,
          y: 42,
          w: 212,
          h: 34,
          touch: false,
          kids: [{ ...caption, id: 'lblDragon', text: '紫色飞龙', bold: true, cx: 0, cy: 0 }],
        },
        { is: 'ScaleButton', id: 'btnFight', skin: 'Button3Skin', label: '参赛', x: 232, y: 78, w: 176, h: 66 },
        { is: 'image', id: 'imgDouble', src: 'flds_icn_sb_png', x: 386, y: 66, w: 54, h: 30, touch: false },
        { ...fieldButton('btnRefrsh', 'flds_btn_xl_png', '选择飞龙'), ...icon, x: 16 },
        { ...fieldButton('btnToRob', 'cbw_btn_ldlb_png', '掠夺列表'), ...icon, x: 110 },
        { ...fieldButton('btnLog', 'pvp_btn_rz_png', '记录'), ...icon, x: 460 },
        { ...fieldButton('btnRevenge', 'flds_btn_fj_png', '反击'), ...icon, x: 554 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * A dragon under way. Only the figure and the texts take taps, because the empty top of its box lies over the texts of
 * the dragon above.
 */
export const EscortDragonSkin = {
  w: 275,
  h: 240,
  through: true,
  kids: [
    { is: 'group', x: 50, y: 40, w: 175, h: 110 },
    { is: 'group', id: 'grpMC', x: 137, y: 96, touch: false, touchKids: false },
    { is: 'image', id: 'img', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], cx: 0, y: 150, w: 160, h: 54, touch: false },
    { ...onPicture, id: 'lblName', text: '勇者名字六字', size: 18, cx: 0, y: 156 },
    { ...onPicture, id: 'lblFamily', text: '公会:女神守护', size: 16, cx: 0, y: 180 },
    { ...onPicture, id: 'lblTm', size: 16, cx: 0, y: 210, color: COLOR.time },
    {
      is: 'group',
      id: 'group',
      right: 20,
      y: 20,
      w: 72,
      h: 32,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'flds_icn_ld_png', x: 0, cy: 0, w: 28, h: 28 },
        { ...onPicture, id: 'lblCnt', text: '2次', size: 18, x: 32, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The rules. Around them the whole screen is dimmed, and a tap there closes. */
export const EscortSkin = {
  w: 550,
  h: 621,
  kids: [
    { is: 'rect', id: 'grpMask', color: 0x000000, alpha: 0.8, left: -400, right: -400, top: -600, bottom: -600 },
    {
      is: 'group',
      id: 'grpMas',
      ...whole,
      kids: [
        { is: 'image', src: '3ji_bg_01_png', grid: [80, 80, 330, 160], ...whole },
        { is: 'image', src: 'flds_bg_01_jpg', x: 14, y: 14, w: 522, h: 206 },
        { ...caption, text: '【规则说明】', size: 24, bold: true, cx: 0, y: 236 },
        {
          is: 'scroller',
          id: 'scroll_desc',
          x: 34,
          y: 280,
          w: 482,
          h: 312,
          horizontal: 'off',
          kids: [{ is: 'group', kids: [{ ...value, id: 'lbl_desc', w: 482, wrap: true, lineSpacing: 14, size: 18 }] }],
        },
      ],
    },
    { is: 'image', id: 'img_clos', src: 'qrhd_btn_close_png', right: -6, y: -6, w: 52, h: 52 },
  ],
} as const satisfies SkinData;
