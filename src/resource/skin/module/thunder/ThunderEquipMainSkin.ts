/*
 * Lays out the two pages for thunder equipment, one for wearing it and one for charging it,
 * together with the hub that leads to them and the small parts they show. Both pages share one
 * background and one bar of type tabs, and are divided by splitPage into an upper scene and a
 * lower panel. The six equipment parts get ids built from their numbers, equip1 to equip6 and
 * item1 to item6, so code can reach a part by number. A last small skin shows the same six parts
 * as a miniature.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub, splitPage } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Ties each tab to a module id. Module.thunderEnergy is also bound to the combat view in
 * ThunderEnergySkin, so the two have to change together.
 */
export const ThunderEquipMainSkin = hub(
  [
    { label: '雷  霆', moduleId: Module.thunderSets },
    { label: '充  能', moduleId: Module.thunderEnergy },
  ],
  besideGoddess,
);

const ground = { is: 'image', src: 'lt_bg_zc_jpg', ...whole, touch: false } as const;
/**
 * An anchor without a size: what is put inside is placed around its origin. In
 * ThunderEquipItemSkin it stands at 56, 56, the middle of the 90 wide picture that starts at 11,
 * so an icon centred on its own origin lands in the centre.
 */
const point = { is: 'group', touch: false, touchKids: false } as const;

/**
 * The tag sets the position as well as the identity: tags 0, 1 and 2 give x 0, 130 and 260. The
 * const type parameter keeps the id as a literal type and not a plain string.
 */
const typeTab = <const Id extends string>(id: Id, tag: number, icon: string, label: string) =>
  ({ is: 'TabBtn', skin: 'ThunderTypeTabSkin', id, tag, icon, label, x: tag * 130 }) as const;
/**
 * Starts at 136 to centre the bar on the 640 wide page: the last tab ends at 260 + 108 = 368, and
 * 640 - 368 leaves 136 on either side. A fourth tab would need a new x.
 */
const typeTabs = {
  is: 'TabBar',
  id: 'tabBtn',
  x: 136,
  y: 134,
  kids: [typeTab('jsBtn', 0, 'lt_btn_jstz_png', '圣剑'), typeTab('kzBtn', 1, 'lt_btn_kztz_png', '狂战'), typeTab('lmBtn', 2, 'lt_btn_lmtz_png', '霜月')],
} as const;

/**
 * The frame is hidden by default and the down state turns it on. The up state is empty because it
 * is the base look, so leaving down hides the frame again. iconDisplay and labelDisplay are blank
 * here; the picture and words are given with each tab in typeTab.
 */
export const ThunderTypeTabSkin = {
  w: 108,
  h: 104,
  kids: [
    { is: 'image', id: 'frame', src: 'lt_btn_xz_png', w: 108, h: 104, visible: false },
    { is: 'image', id: 'iconDisplay', cx: 0, y: 6, w: 87, h: 80 },
    { ...onPicture, id: 'labelDisplay', bold: true, cx: 0, y: 76 },
  ],
  states: { up: {}, down: { frame: { visible: true } } },
} as const satisfies SkinData;

// ---- wearing ----

export const ThunderEquipItemSkin = {
  w: 112,
  h: 124,
  kids: [
    { is: 'image', src: 'lt_icn_ltzb_png', x: 4, y: 4, w: 104, h: 104 },
    { is: 'image', id: 'imgBg', x: 11, y: 11, w: 90, h: 90 },
    { ...point, id: 'boxIcon', x: 56, y: 56, scale: 0.32 },
    {
      is: 'group',
      id: 'boxStar',
      cx: 0,
      y: 92,
      layout: 'row',
      gap: 2,
      valign: 'middle',
      kids: [
        { ...onPicture, id: 'lblStar', size: 22, bold: true },
        { is: 'image', src: 'lt_icn_star_png', w: 26, h: 26 },
      ],
    },
    { ...onPicture, id: 'lblName', visible: false },
  ],
} as const satisfies SkinData;

/**
 * Parts 1 to 3 go down the left side and 4 to 6 down the right. Part 5, for example, gets x 508
 * and y 244 + (4 % 3) * 126 = 370. A cell is 112 wide, so the right column ends at 620 and leaves
 * the same margin of 20 as the left one.
 */
const cell = <const N extends number>(part: N) =>
  ({ is: 'ThunderEquipItemView', id: `equip${part}`, x: part <= 3 ? 20 : 508, y: 244 + ((part - 1) % 3) * 126 }) as const;
/**
 * Returns a title and its list as a pair to be spread into the kids. Each half is 294 wide, so the
 * calls with x 14 and 308 together fill the 588 wide well exactly.
 */
const sums = <const Id extends string>(id: Id, title: string, x: number) =>
  [
    { is: 'PropTitleView', title, x, y: 112, w: 294 },
    { is: 'list', id, x: x + 56, y: 146, layout: 'column', gap: 6, w: 230, rowClass: 'PropRender', touch: false },
  ] as const;

/**
 * The figure stands at 320, 450, the centre of the 340 wide picture behind it (280 + 170). lblNone
 * lies across both property lists and starts visible, so code has to switch between the hint and
 * the lists.
 */
export const ThunderEquipWearSkin = {
  w: 640,
  h: 947,
  kids: [
    ground,
    ...splitPage(
      630,
      [
        { is: 'image', src: 'panel_fz01_png', cx: 0, y: 280, w: 340, h: 340, alpha: 0.5, touch: false },
        { ...point, id: 'boxAvatar', x: 320, y: 450 },
        typeTabs,
        { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 250, isShowDatail: false, touch: false },
        cell(1),
        cell(2),
        cell(3),
        cell(4),
        cell(5),
        cell(6),
      ],
      [
        {
          is: 'group',
          x: 12,
          y: 0,
          w: 616,
          h: 310,
          kids: [
            rowGround,
            { is: 'image', id: 'skillIcon', x: 18, y: 14, w: 76, h: 76 },
            { ...caption, text: '套装技能', x: 108, y: 20, size: 22, bold: true },
            { ...value, id: 'lblSkill', x: 108, y: 58 },
            { is: 'ScaleButton', id: 'btnKeyWear', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '战场出战', right: 16, y: 22 },
            { ...well, x: 14, y: 102, w: 588, h: 194 },
            ...sums('lstProp0', '基础属性', 14),
            ...sums('lstProp1', '战场属性', 308),
            { ...value, id: 'lblNone', text: '点击上方的部位，穿戴雷霆装备', color: COLOR.quiet, cx: 0, y: 200 },
          ],
        },
      ],
    ),
  ],
} as const satisfies SkinData;

// ---- energy ----

export const ThunderEnergyItemSkin = {
  w: 141,
  h: 134,
  kids: [
    { is: 'group', y: 28, touch: false, touchKids: false, kids: [{ ...point, id: 'boxIcon', x: 70, y: 25, scale: 0.4 }] },
    {
      is: 'group',
      id: 'boxEnergy',
      y: 92,
      kids: [
        { is: 'image', src: 'lt_bar_03_png', w: 141, h: 16 },
        { is: 'image', id: 'imgBar', src: 'lt_bar_00_png', x: 1, y: 1, w: 139, h: 14 },
      ],
    },
    {
      is: 'group',
      id: 'boxExtract',
      cx: 0,
      y: 110,
      w: 110,
      h: 24,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblExtract', size: 16, cx: 0, cy: 0 },
      ],
    },
    { is: 'group', id: 'boxSelect', x: 10, w: 121, h: 120 },
  ],
} as const satisfies SkinData;

/**
 * The places are set by hand, so the part number serves only the id. The calls in
 * ThunderEnergySkin run from the smallest y to the largest, 61 to 257, and not by number. Items
 * are 134 high, so item5 reaches 231 and overlaps item6 at 220; the order draws the lower one in
 * front.
 */
const onRing = <const N extends number>(part: N, x: number, y: number) => ({ is: 'ThunderEnergyItemView', id: `item${part}`, x, y }) as const;
/**
 * As large as the panel around it, so kids of either box use the panel's own coordinates.
 */
const box = { is: 'group', w: 616, h: 310, through: true } as const;
/**
 * Both boxes put their button at this one place, which works as long as one box is shown at a
 * time.
 */
const action = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, cx: 0, y: 236 } as const;

/**
 * boxEnergy and boxExtraction lie on top of each other, and neither is hidden here, so the page's
 * code picks one. Inside the second, maxView at y 250 shares the space of btnExtraction (236 to
 * 295). The bar picture sits 2 inside its ground on each side: 479 - 4 = 475, which is its full
 * width.
 */
export const ThunderEnergySkin = {
  w: 640,
  h: 947,
  kids: [
    ground,
    ...splitPage(
      630,
      [
        { is: 'image', src: 'panel_fz01_png', cx: 0, y: 280, w: 500, h: 270, alpha: 0.5, touch: false },
        {
          is: 'group',
          id: 'boxItems',
          y: 190,
          through: true,
          kids: [onRing(4, 249, 61), onRing(5, 70, 97), onRing(3, 435, 99), onRing(6, 73, 220), onRing(2, 427, 221), onRing(1, 249, 257)],
        },
        typeTabs,
        { is: 'ScaleButton', id: 'btnInfo', skin: 'Button18Skin', label: '', x: 24, y: 138 },
        { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 8, y: 384 },
        { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight9Skin', x: 572, y: 384 },
        { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 586, bindModuleId: Module.thunderEnergy },
      ],
      [
        {
          is: 'group',
          x: 12,
          y: 0,
          w: 616,
          h: 310,
          kids: [
            rowGround,
            { ...point, id: 'boxIcon', x: 70, y: 44, scale: 0.5 },
            { ...caption, id: 'lblName', size: 24, bold: true, cx: 0, y: 34 },
            { ...well, x: 14, y: 96, w: 588, h: 128 },
            { is: 'image', id: 'imgEmpty', src: 'lt_txt_wcd_png', cx: 0, y: 142 },
            {
              ...box,
              id: 'boxEnergy',
              kids: [
                { is: 'image', src: 'lt_bar_adi_png', x: 68, y: 122, w: 479, h: 24 },
                { is: 'image', id: 'imgBar', src: 'lt_bar_a00_png', x: 70, y: 124, w: 475, h: 20 },
                { ...value, id: 'lblEnergy', cx: 0, y: 172 },
                { ...action, id: 'btnEnergy', label: '充能' },
              ],
            },
            {
              ...box,
              id: 'boxExtraction',
              kids: [
                { ...value, id: 'lblCurLvl', color: COLOR.highlight, x: 143, y: 110 },
                { ...value, id: 'lblNextLvl', color: COLOR.good, x: 420, y: 110 },
                { is: 'list', id: 'lstProps', x: 46, y: 146, layout: 'column', gap: 8, rowClass: 'Prop11Render', touch: false },
                { is: 'MaxLimitView', id: 'maxView', cx: 0, y: 250 },
                { ...action, id: 'btnExtraction', label: '萃取' },
              ],
            },
            { is: 'CostItemView', id: 'costItem', x: 130, y: 202 },
          ],
        },
      ],
    ),
  ],
} as const satisfies SkinData;

// ---- in the battlefield ----

const piece = <const Id extends string>(id: Id, part: number, x: number, y: number) =>
  ({ is: 'image', id, src: `ltzbsh_${part}_0_png`, x, y, w: 32, h: 32 }) as const;

/**
 * Six parts, but seven pictures: part 4 appears on both sides. img4_1 is flipped by scaleX -1 and
 * so extends left from x 106 to 74, mirroring img4 at 6 to 38. Code that changes part 4 has to
 * change both img4 and img4_1.
 */
export const CrossThunderPosSkin = {
  w: 112,
  h: 112,
  touchKids: false,
  kids: [
    { ...well, ...whole, touch: true },
    piece('img3', 3, 40, 6),
    piece('img2', 2, 40, 40),
    piece('img5', 5, 40, 74),
    piece('img4', 4, 6, 28),
    { ...piece('img4_1', 4, 106, 28), scaleX: -1 },
    piece('img1', 1, 6, 64),
    piece('img6', 6, 74, 64),
  ],
} as const satisfies SkinData;
