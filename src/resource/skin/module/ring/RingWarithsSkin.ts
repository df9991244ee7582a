/*
 * Lays out the window of a single wraith. The upper part is placed by hand, and the boxes below
 * stand in a column with a gap of 14. btnUp and lblMax overlap and both start visible, so the code
 * must choose by level. box3 is kept in an invisible group without size, outside the column, so it
 * takes no room there while its ids are still part of the skin.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { arrow, gain } from '#skin/common/attributes/parts';

/**
 * As wide as the column it stands in. It has no height, as that depends on the contents; box5 sets
 * 72 because its well needs a fixed size. The spread also serves inside box5, where grpBox keeps
 * the two lines of text together under one id.
 */
const box = { is: 'group', w: 468 } as const;
/**
 * Returns an array, so it has to be spread into kids. The n ends all three ids: '0' gives imgDi0,
 * imgDiIcon0 and lblPropName0. It is not the number of the box, as box1 uses '0' and box2 uses
 * '1', and it must differ for each title, or ids would repeat within the skin.
 */
const title = <const N extends string>(n: N, text: string) =>
  [
    { is: 'image', id: `imgDi${n}`, src: 'tips_bg_03_png', x: 5 },
    { is: 'image', id: `imgDiIcon${n}`, src: 'bb_rl_zs_png', x: 6, y: 5 },
    { ...caption, id: `lblPropName${n}`, text, x: 32, y: 5 },
  ] as const;
/**
 * Starts at y 38 to stay clear of the title above it, and leaves 4 free on both sides: 4 + 460 + 4
 * is 468. Each use adds its id and rowClass.
 */
const list = { is: 'list', x: 4, y: 38, w: 460, layout: 'column', gap: 6, touch: false } as const;
/**
 * txtOne and txtTwo stand at y 12 and 40, and txtMax is centred in the same 72 high box. Showing
 * txtMax therefore calls for hiding grpBox, or the texts would crowd each other.
 */
const note = { ...value, color: COLOR.highlight, cx: 0 } as const;

/** One wraith: picture and button above, and below them its attributes and effects in boxes. Empty boxes are hidden. */
export const RingWarithsSkin = {
  w: 512,
  h: 760,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '戒灵', w: 512, top: 0, bottom: 0 },
    { is: 'image', id: 'imgBg', src: 'jz_panel_bg1_png', x: 22, y: 68, w: 468, h: 250, touch: false },
    { is: 'group', id: 'grpEff', x: 134, y: 193, touch: false, touchKids: false },
    { ...well, x: 250, y: 78, w: 230, h: 230 },
    { is: 'image', id: 'imgName', src: 'jz_txt_1_png', x: 264, y: 90 },
    { ...onPicture, id: 'lbLvl', right: 44, y: 96, size: 22 },
    { is: 'CombatTipsView', id: 'combatTipsView', x: 260, y: 140, scale: 0.8 },
    { is: 'CostItemView', id: 'costItem', x: 250, y: 196 },
    { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', label: '激活', x: 340, y: 232 },
    { ...onPicture, id: 'lblMax', text: '已达最大等级', x: 300, y: 240, size: 22, color: COLOR.highlight },
    {
      is: 'group',
      id: 'grp',
      x: 22,
      y: 330,
      w: 468,
      layout: 'column',
      gap: 14,
      kids: [
        { ...box, id: 'box1', kids: [...title('0', '戒灵属性'), { ...list, id: 'lstPro0', rowClass: 'Prop2Render' }] },
        {
          ...box,
          id: 'box2',
          kids: [
            ...title('1', '升级效果'),
            {
              is: 'group',
              id: 'grpProp',
              x: 34,
              y: 40,
              layout: 'row',
              gap: 18,
              valign: 'middle',
              kids: [
                { ...caption, id: 'lblProp' },
                { ...value, id: 'lblCur' },
                { ...arrow, id: 'imgJianTou' },
                { ...gain, id: 'lblNxt' },
              ],
            },
          ],
        },
        { ...box, id: 'box4', kids: [{ ...value, id: 'lblDesc', x: 34, w: 410, lineSpacing: 6, wrap: true }] },
        {
          ...box,
          id: 'box5',
          h: 72,
          kids: [
            { ...well, w: 468, h: 72 },
            {
              ...box,
              id: 'grpBox',
              kids: [
                { ...note, id: 'txtOne', y: 12 },
                { ...note, id: 'txtTwo', y: 40 },
              ],
            },
            { ...note, id: 'txtMax', cy: 0 },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'boxUnused',
      w: 0,
      h: 0,
      visible: false,
      kids: [{ ...box, id: 'box3', kids: [...title('2', '额外属性'), { ...list, id: 'lstPro2', rowClass: 'PropRender' }] }],
    },
  ],
} as const satisfies SkinData;
