/*
 * Lays out the relic popups: raising stars, levelling a part, the sum of attributes, choosing a
 * skill and enchanting. Each starts with the window frame, sets wells on it as the ground of its
 * sections, and then lists the contents over them, with the main button held to the bottom edge.
 * The small helpers at the top keep width, margins and button row alike across the popups. Lists
 * and empty groups are filled at run time through their ids, and parts that share a place are
 * mostly left visible here, so the code behind each popup decides which of them shows.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { capPlate, capText, figure, medallion, partCell, propList, rareSkill } from './pieces.ts';

/**
 * Width of every popup in this file. The frames and wells follow it, but many positions, such as x
 * 426 of btnShop, are written out and would not move with it.
 */
const W = 548;
/**
 * The h must equal the h of the skin that uses it, which is why each popup writes the number
 * twice, as with 740 in RelicStarUpSkin. The title is passed on as given, be it the name of a
 * picture or plain text.
 */
const frame = (title: string, h: number) => ({ is: 'PopupBackPlaneView', id: 'bgView', title, w: W, h }) as const;
/**
 * Keeps a margin of 22 on both sides: 548 - 44 is 504, and 22 + 504 ends at 526. The y counts from
 * the parent, so block(0, 168) inside grpChosen starts at the top of that group.
 */
const block = (y: number, h: number) => ({ ...well, x: 22, y, w: W - 44, h }) as const;
/**
 * Each popup adds its own y. The key isShowDatail is spelt the same way in the ring skins, so a
 * new spelling would have to go into all of them and into whatever reads it.
 */
const combat = { is: 'CombatModuleView', id: 'combatView', cx: 0, isShowDatail: false } as const;
/**
 * Placed from the bottom, so it fits popups of different heights. In one of 740 it covers y 649 to
 * 708. Id and label are added by the user.
 */
const action = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, cx: 0, bottom: 32 } as const;
/**
 * Sits to the left of the centred button, whose left edge is at 194.5, which leaves about 102 for
 * the cost. Like the button it counts from the bottom, so the two stay on one line in any popup.
 */
const cost = { is: 'CostItemView', x: 92, bottom: 42 } as const;
/**
 * Returns the whole array of kids for a group, so it is assigned to kids and not spread. The label
 * has no id; the group around it carries the one to show or hide.
 */
const placeholder = (text: string) => [{ ...value, text, color: COLOR.quiet }] as const;

/**
 * group_stars and the figure are empty here and get their contents at run time. The arrows start
 * hidden and must be shown on purpose. The plate of the cap starts at 584, in the gap between the
 * lower well, which ends at 562, and the button at 649.
 */
export const RelicStarUpSkin = {
  w: W,
  h: 740,
  kids: [
    frame('sx_title_swsx_png', 740),
    block(84, 316),
    { is: 'image', src: 'jhcg_bg02_png', cx: 0, y: 130, w: 280, h: 200, touch: false },
    { ...figure, x: W / 2, y: 360 },
    { ...combat, y: 92 },
    { ...onPicture, id: 'txtName', bold: true, cx: 0, y: 316 },
    { is: 'group', id: 'group_stars', cx: 0, y: 346 },
    { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 32, y: 210, visible: false },
    { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight9Skin', right: 32, y: 210, visible: false },
    block(412, 150),
    { ...propList, x: 22, y: 442 },
    capPlate(584),
    capText(584),
    { ...cost, id: 'costItem' },
    { ...action, id: 'btnStar', label: '升星' },
  ],
} as const satisfies SkinData;

/**
 * Ids and places both follow from n: point(3) is part3 at x 84. The step of 28 is 2 more than the
 * 26 width of RelickPartPointSkin, so the dots do not touch.
 */
const point = <const N extends number>(n: N) => ({ is: 'RelickPartPointView', id: `part${n}`, x: n * 28 }) as const;

/**
 * The nine points are written out one by one, which keeps each literal id in the type; building
 * them with map would lose that. group_bottom is 118 high and held to the bottom, so it starts at
 * 610, just where the 30 high plate at 580 ends. Its bottom edge is that of the popup, so cost and
 * button land where they would without the group, and hiding the group removes both.
 */
export const RelicPartLvlUpSkin = {
  w: W,
  h: 728,
  kids: [
    frame('bj_title_shjz_png', 728),
    { ...combat, y: 76 },
    block(126, 130),
    partCell('item', 42, 146),
    { ...onPicture, id: 'txtName', x: 150, y: 148, size: 22, bold: true, color: COLOR.caption },
    { ...value, id: 'txtLvl', x: 150, y: 178 },
    { is: 'image', id: 'imgLock', src: 'js_icn_suo_png', x: 220, y: 174, w: 26, h: 28 },
    {
      is: 'group',
      id: 'partGrp',
      x: 148,
      y: 208,
      touch: false,
      kids: [point(0), point(1), point(2), point(3), point(4), point(5), point(6), point(7), point(8)],
    },
    { ...medallion, id: 'btnShop', icon: 'sw_btn_swsd_png', x: 426, y: 142 },
    partCell('item_0', 28, 274),
    partCell('item_1', 128, 274),
    partCell('item_2', 228, 274),
    partCell('item_3', 328, 274),
    partCell('skill', 434, 274),
    block(404, 160),
    { ...caption, id: 'propTitle', text: '部件属性', cx: 0, y: 418 },
    { ...propList, x: 22, y: 460 },
    capPlate(580),
    capText(580),
    {
      is: 'group',
      id: 'group_bottom',
      w: W,
      h: 118,
      bottom: 0,
      kids: [
        { ...cost, id: 'costItem' },
        { ...action, id: 'btnActive', label: '升级' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * There is no h, as the height depends on how many lines the text wraps to. The width of 472 is
 * that of the scroller around listSpecial in RelicPropSkin, so change them together.
 */
export const RelicPropTxtRenderSkin = {
  w: 472,
  kids: [{ ...value, id: 'lblProStr', w: 472, size: 18, lineSpacing: 5, wrap: true }],
} as const satisfies SkinData;

/**
 * Both halves are built alike: a well, a scroller with a list, and a placeholder group lying in
 * the same well. The placeholders do not start hidden, so they have to be switched off when their
 * list has rows. The upper list has two columns with 40 between them, which leaves 212 for each in
 * the 464 wide scroller.
 */
export const RelicPropSkin = {
  w: W,
  h: 760,
  kids: [
    frame('', 760),
    { ...caption, text: '已激活圣物：', x: 196, y: 88 },
    { ...value, id: 'lblNum', x: 320, y: 88, color: COLOR.good },
    block(124, 230),
    { ...caption, text: '属性总和', cx: 0, y: 138 },
    {
      is: 'scroller',
      x: 48,
      y: 178,
      w: 464,
      h: 164,
      kids: [{ is: 'list', id: 'listProp', layout: 'tile', columns: 2, gap: [40, 10], row: 'PropRender5Skin', rowClass: 'PropRender' }],
    },
    { is: 'group', id: 'grpNo', cx: 0, y: 240, kids: placeholder('暂无属性') },
    block(364, 360),
    { ...caption, text: '特殊效果', cx: 0, y: 378 },
    { is: 'scroller', x: 38, y: 414, w: 472, h: 298, kids: [{ is: 'list', id: 'listSpecial', layout: 'column', gap: 12, rowClass: 'RelicPropTxtRender' }] },
    { is: 'group', id: 'grpNoSp', cx: 0, y: 540, kids: placeholder('暂无特殊效果') },
  ],
} as const satisfies SkinData;

/**
 * The scroller is cut to fit cells of 142 by 158, the size of RareNormalSkillGridSkin: three
 * columns and two gaps of 16 make 458, and two rows with a gap of 12 make 328 of the 330 in
 * height. In grpChosen the shade of grpLock has the place and size of icon, so they must move
 * together. btnPut has no label here and needs one at run time.
 */
export const RareRelicSuitSkin = {
  w: W,
  h: 720,
  kids: [
    frame('装配技能', 720),
    block(84, 350),
    {
      is: 'scroller',
      x: 45,
      y: 94,
      w: 458,
      h: 330,
      kids: [{ is: 'list', id: 'skillList', layout: 'tile', columns: 3, gap: [16, 12], rowClass: 'RareNormalSkillGridView' }],
    },
    { ...value, id: 'lblNone', text: '暂无可装配的圣物技能', color: COLOR.quiet, cx: 0, y: 250 },
    {
      is: 'group',
      id: 'grpChosen',
      y: 446,
      w: W,
      kids: [
        block(0, 168),
        { is: 'image', id: 'icon', x: 40, y: 22, w: 88, h: 88 },
        {
          is: 'group',
          id: 'grpLock',
          x: 40,
          y: 22,
          kids: [
            { is: 'image', src: 'sw_bg_ewtj_zz_png', w: 88, h: 88 },
            { is: 'image', src: 'js_icn_suo_png', cx: 0, cy: 0 },
          ],
        },
        { ...caption, id: 'txtName', x: 146, y: 22, size: 22, bold: true },
        { ...value, id: 'txtLvl', right: 44, y: 24 },
        { ...value, id: 'lblDesc', x: 146, y: 58, w: 362, size: 18, lineSpacing: 6, wrap: true },
      ],
    },
    { is: 'ScaleButton', id: 'btnPut', skin: 'Button3Skin', cx: 0, bottom: 38 },
  ],
} as const satisfies SkinData;

/**
 * Shared by the two lists of the enchanting popup; each adds its id, y and rowClass. Touch is off,
 * so the rows take no taps.
 */
const rows = { is: 'list', x: 22, layout: 'column', gap: 4, touch: false } as const;

/**
 * rareSkill comes after boxGrp and so lies over whatever is put there. It ends at y 240, clear of
 * the heading row at 256. txtPreHole, imgArrow and txtNextHole form one line that reads from the
 * present value to the next, and should be shown or hidden together. btnFumo and imgFull are both
 * centred near the bottom and both start visible, so one has to give way. The cost is called
 * itemCost here, not costItem as in the other popups.
 */
export const RareRelicFumoSkin = {
  w: W,
  h: 820,
  kids: [
    frame('圣物附魔', 820),
    block(84, 220),
    { is: 'group', id: 'boxGrp', x: W / 2, y: 180, touch: false, touchKids: false },
    { ...rareSkill, cx: 0, y: 136 },
    {
      is: 'group',
      cx: 0,
      y: 256,
      h: 40,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { ...onPicture, text: '附魔', size: 22, color: COLOR.caption },
        { is: 'bitmapLabel', id: 'txtJie', font: 'xysw_mumb_fnt' },
        { ...onPicture, text: '阶', size: 22, color: COLOR.caption },
      ],
    },
    block(314, 150),
    { ...caption, text: '附魔属性', cx: 0, y: 326 },
    { ...rows, id: 'proList', y: 364, rowClass: 'RareRelicFumoProRender' },
    block(474, 220),
    { ...caption, text: '额外效果（对全部圣物生效）', cx: 0, y: 486 },
    { ...value, id: 'txtCount', color: COLOR.highlight, cx: 0, y: 520 },
    { ...rows, id: 'lstPreEft', y: 558, rowClass: 'RareEffectProRender' },
    { ...caption, id: 'txtPreHole', x: 52, y: 652 },
    { is: 'image', id: 'imgArrow', src: 'sw_icn_jt_png', x: 280, y: 650, w: 30, h: 24 },
    { ...value, id: 'txtNextHole', color: COLOR.good, x: 347, y: 652 },
    { ...cost, id: 'itemCost' },
    { ...action, id: 'btnFumo', label: '附魔' },
    { is: 'image', id: 'imgFull', src: 'sw_txt_ymj_png', cx: 0, bottom: 44 },
  ],
} as const satisfies SkinData;
