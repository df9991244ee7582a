/*
 * Lays out the screens for worn goddess gear: the main view with its slots, the item cells, the
 * popup for choosing a piece, the sum of attributes and the details of one piece. It is data
 * without logic; the constants before each group of skins fix the sizes and offsets that its nodes
 * must share. Several nodes occupy one place on purpose, such as a text and its empty notice, or
 * the pages behind the tabs, and are told apart by id. The popup for choosing takes its kids,
 * states and row from the shared parts, so its layout is changed there.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { round, side } from '../goddess/parts.ts';
import { button, gearPopup, gearRow, gearStates, otherButton, panelGround, power, powerPlate, propColumns, quiet, stand } from './parts.ts';

/**
 * Height of the lower panel. The goddess, the side slots, the arrows and the power plate all
 * measure their bottom from it, so raising it lifts them together; at 290 the area above keeps 947
 * - 290 = 657.
 */
const PANEL = 290;
/**
 * Each use adds an id and a pos, and pos is one more than the number in the id: equip_item0 has
 * pos 1, equip_item7 has pos 8. The side slots mirror each other, as 530 + 90 + 20 = 640, and
 * their rows are 118 apart, which leaves 4 between cells of 114.
 */
const slot = { is: 'GodEquipItemView' } as const;
/**
 * The two arrows keep 40 from the edges, since 549 + 51 = 600 of 640. The centred power plate
 * covers 170 to 470 and stays clear of both.
 */
const arrow = { is: 'ScaleButton', w: 51, h: 40, bottom: PANEL + 6 } as const;
/**
 * Used twice, at x 12 and 324, which leaves 8 between the halves (12 + 304 = 316) and 12 at the
 * right edge.
 */
const holyGround = { ...well, y: 16, w: 304, h: 134 } as const;
/**
 * Wraps at 180, so beside a slot at x 126 it ends at 306, within the ground that ends at 316.
 * Longer text grows downward.
 */
const holyText = { ...value, size: 18, y: 28, w: 180, lineSpacing: 6, wrap: true, multiline: true } as const;
/**
 * Takes the same x and width as holyText, which centres the notice in the column where the
 * description would stand.
 */
const noHoly = { is: 'group', y: 72, w: 180, kids: [{ ...quiet, text: '未装备圣物', cx: 0 }] } as const;

/** A goddess between six slots; below her the slots of the holy objects and the attributes of all pieces. */
export const GodEquipMainSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', id: 'img_back', src: 'zhhd_bg_0_jpg', ...whole, touch: false },
    stand(PANEL, 0.7),
    { ...slot, id: 'equip_item0', pos: 1, x: 20, bottom: PANEL + 288 },
    { ...slot, id: 'equip_item1', pos: 2, x: 530, bottom: PANEL + 288 },
    { ...slot, id: 'equip_item2', pos: 3, x: 20, bottom: PANEL + 170 },
    { ...slot, id: 'equip_item3', pos: 4, x: 530, bottom: PANEL + 170 },
    { ...slot, id: 'equip_item4', pos: 5, x: 20, bottom: PANEL + 52 },
    { ...slot, id: 'equip_item5', pos: 6, x: 530, bottom: PANEL + 52 },
    { is: 'GodDessInfoCompView', id: 'godInfoComp', x: 12, y: 140 },
    { is: 'group', id: 'group_fight', x: 140, y: 190, touch: false, kids: [{ is: 'image', src: 'ns_bq_czz_png', touch: false }] },
    { ...side, id: 'img_lookGod', skin: round('ns_btn_yl_png'), label: '预览', x: 472, y: 140 },
    { ...side, id: 'btnDetail', skin: round('js_btn_xq_png'), label: '详情', y: 140 },
    { ...arrow, id: 'btnLeft', skin: 'ButtonLeft4Skin', x: 40 },
    { ...arrow, id: 'btnRight', skin: 'ButtonRight4Skin', x: 549 },
    { ...powerPlate, cx: 0, bottom: PANEL + 4 },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 0,
      h: PANEL,
      kids: [
        ...panelGround,
        { ...holyGround, id: 'img_shengWu1Bg', x: 12 },
        { ...holyGround, id: 'img_shengWu2Bg', x: 324 },
        { ...slot, id: 'equip_item6', pos: 7, x: 24, y: 26 },
        { ...slot, id: 'equip_item7', pos: 8, x: 336, y: 26 },
        { ...holyText, id: 'lbl_shengWuDes1', x: 126 },
        { ...holyText, id: 'lbl_shengWuDes2', x: 438 },
        { ...noHoly, id: 'group_noneShengWu1', x: 126 },
        { ...noHoly, id: 'group_noneShengWu2', x: 438 },
        { ...well, x: 12, y: 158, w: 616, h: 122 },
        {
          is: 'group',
          id: 'group_equipProp',
          x: 28,
          y: 158,
          w: 584,
          h: 122,
          kids: [
            { ...propColumns, id: 'list_prop', y: 18 },
            {
              ...value,
              id: 'lbl_moreProps',
              text: '全部属性',
              color: COLOR.good,
              underline: true,
              right: 0,
              cy: 0,
              w: 110,
              h: 60,
              align: 'center',
              valign: 'middle',
            },
          ],
        },
        { is: 'group', id: 'group_noneEquipProp', cx: 0, y: 208, kids: [{ ...quiet, id: 'lbl_noneProps', text: '尚未穿戴装备，点击装备栏进行穿戴' }] },
      ],
    },
  ],
} as const satisfies SkinData;

const frame = { is: 'image', src: 'color_2_png', w: 90, h: 90 } as const;
/**
 * Inset by 9 on each side of the 90 frame, as 9 + 72 + 9 = 90. The two sizes must change together.
 */
const icon = { is: 'image', x: 9, y: 9, w: 72, h: 72 } as const;
/**
 * Starts 2 below the frame, which is why the cell is 114 high and not 90.
 */
const below = { ...onPicture, size: 18, cx: 0, y: 92 } as const;
const cell = { w: 90, h: 114, touchKids: false } as const;

/**
 * The dark rectangle leaves a border of 4, so the coloured frame stays visible around a covered
 * icon.
 */
export const GodEquipItemSkin = {
  ...cell,
  kids: [
    { ...frame, id: 'img_bg' },
    { ...icon, id: 'img_equip' },
    { is: 'image', id: 'img_chip', scale: 0.6 },
    { is: 'rect', id: 'img_equipLock', color: 0x0f0a24, alpha: 0.6, x: 4, y: 4, w: 82, h: 82 },
    { ...below, id: 'lbl_name' },
  ],
} as const satisfies SkinData;

/**
 * The ids have no underscore here (imgBg, lblName), unlike the other two cells, so code that looks
 * up nodes by id can't swap one skin for another. The extra ground reaches 4 beyond the frame on
 * every side, which takes it outside the cell at the left and top.
 */
export const GodEquipShengWuItemSkin = {
  ...cell,
  kids: [
    { is: 'image', src: 'nszb_db_zbk_png', x: -4, y: -4, w: 98, h: 98 },
    { ...frame, id: 'imgBg' },
    { ...icon, id: 'imgEquip' },
    { is: 'image', id: 'imgChip', scale: 0.6 },
    { ...below, id: 'lblName' },
  ],
} as const satisfies SkinData;

/**
 * The chip keeps its full size here, while the two cells above shrink it to 0.6.
 */
export const GodEquipMaterialItemSkin = {
  ...cell,
  kids: [
    { ...frame, id: 'img_bg' },
    { ...icon, id: 'img_icon' },
    { is: 'image', id: 'img_chip' },
    { ...below, id: 'lbl_num' },
  ],
} as const satisfies SkinData;

/**
 * The last argument lets the list end 38 above the lower edge: from 92 to 762 normally, and from
 * 212 in the worn state. The states address nodes by the ids that gearPopup sets, so both must
 * come from the same place.
 */
export const GodEquipDressSkin = {
  w: 560,
  h: 800,
  kids: gearPopup('nszb_txt_zblb_png', 'GodEquipDressRender', 38),
  states: gearStates,
} as const satisfies SkinData;

/**
 * The jewelry popup uses the same row, so an edit to gearRow changes both lists.
 */
export const GodEquipDressRenderSkin = gearRow satisfies SkinData;

/**
 * A column moves later kids down when an earlier one grows, so the lists here need no fixed y.
 */
const section = { is: 'group', w: 420, layout: 'column', gap: 8 } as const;
const heading = { ...caption, bold: true, color: COLOR.highlight } as const;

/** The popup is as high as its sections. */
export const GodEquipTotalPropSkin = {
  w: 500,
  h: 370,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '装备总属性', w: 500, top: 0, bottom: 0 },
    { ...well, id: 'img_bg', x: 22, y: 60, w: 456, h: 290 },
    {
      is: 'group',
      id: 'group_content',
      x: 42,
      y: 80,
      layout: 'column',
      gap: 18,
      kids: [
        {
          ...section,
          id: 'group_base',
          kids: [
            { ...heading, text: '基础属性' },
            { ...propColumns, id: 'list_baseProp' },
          ],
        },
        {
          ...section,
          id: 'group_suit',
          kids: [
            { ...heading, text: '套装属性' },
            { ...propColumns, id: 'list_suitProp' },
          ],
        },
        {
          ...section,
          id: 'group_shenLian',
          kids: [
            { ...heading, text: '神炼属性' },
            { ...propColumns, id: 'list_shenLianProp' },
          ],
        },
      ],
    },
    { ...quiet, id: 'lbl_none', text: '尚未穿戴装备', cx: 0, y: 194 },
  ],
} as const satisfies SkinData;

/**
 * Tabs of 150 at steps of 154 leave gaps of 4 and end at 308 + 150 = 458, the width of the bar.
 * The tags 0 to 2 follow the order from left to right.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn6Skin', w: 150, h: 44, y: 0 } as const;
/**
 * The three pages share this position, so just one should be visible at a time. The gap of 12
 * comes after the spread and replaces the 8 of section.
 */
const page = { ...section, x: 46, y: 292, gap: 12 } as const;
/**
 * Must be spread after the button, or the button's width of 154 would win. With 140 the three fit
 * at steps of 156 and end at 34 + 452 = 486, leaving the same 34 at the right.
 */
const action = { w: 140, y: 0 } as const;

/**
 * The hint lbl_bottomTips lies in the band of the group_oper buttons (488 to 548), so the two are
 * alternatives. The pages start at 292 within a ground that ends at 476; text that wraps further
 * would run past it.
 */
export const GodEquipTipsSkin = {
  w: 520,
  h: 580,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '女神装备', w: 520, h: 580 },
    { is: 'GridItemView', id: 'item_equip', x: 32, y: 76 },
    { ...caption, id: 'lbl_name', size: 24, bold: true, x: 140, y: 78 },
    { ...caption, id: 'lbl_pos', size: 18, x: 140, y: 114 },
    { ...caption, id: 'lbl_type', size: 18, x: 140, y: 142 },
    { ...caption, text: '战力', size: 18, right: 34, y: 80 },
    { ...power, id: 'combat', right: 32, y: 104 },
    { ...value, id: 'lbl_des', size: 18, x: 32, y: 188, w: 456 },
    { ...well, x: 22, y: 276, w: 476, h: 200 },
    {
      is: 'TabBar',
      id: 'tabBtn',
      x: 31,
      y: 226,
      w: 458,
      h: 44,
      kids: [
        { ...tab, id: 'tab0', label: '基础', tag: 0, x: 0 },
        { ...tab, id: 'tab1', label: '神炼', tag: 1, x: 154 },
        { ...tab, id: 'tab2', label: '套装', tag: 2, x: 308 },
      ],
    },
    {
      ...page,
      id: 'group_base',
      kids: [
        { ...propColumns, id: 'list_baseProp' },
        { ...value, id: 'lbl_skillDes', size: 18, w: 420, lineSpacing: 6, wrap: true, multiline: true },
      ],
    },
    {
      ...page,
      id: 'group_shenLian',
      kids: [
        { ...caption, id: 'lbl_progress' },
        { ...propColumns, id: 'list_shenLianProp' },
      ],
    },
    {
      ...page,
      id: 'group_setProp',
      kids: [
        { ...caption, id: 'lbl_setName' },
        { is: 'list', id: 'list_setProp', layout: 'column', gap: 6, rowClass: 'GodEquipSetRender' },
      ],
    },
    {
      is: 'group',
      id: 'group_oper',
      x: 34,
      y: 488,
      kids: [
        { ...otherButton, ...action, id: 'btn_unDress', label: '卸下', x: 0 },
        { ...otherButton, ...action, id: 'btn_shenLian', label: '神炼', x: 156 },
        { ...button, ...action, id: 'btn_replace', label: '替换', x: 312 },
      ],
    },
    { ...quiet, id: 'lbl_bottomTips', text: '可在女神的装备页穿戴', cx: 0, y: 506 },
  ],
} as const satisfies SkinData;

/**
 * The label is centred by cy, so the row height can change without moving it off the middle.
 */
export const GodEquipSetRenderSkin = { w: 420, h: 26, kids: [{ ...value, id: 'lbl_step', size: 18, cy: 0 }] } as const satisfies SkinData;
