/*
 * Supplies the building blocks that the goddess gear skins spread or call: text and button styles,
 * the attribute list, the power plate, the goddess's stand and the common popup for choosing a
 * piece. Plain constants serve where the nodes are the same everywhere, and functions serve where
 * a height, scale or row class differs. The popup comes in three parts, its kids, its states and
 * its row, which belong together through ids and sizes. Everything is constant, so users copy by
 * spreading and override afterwards.
 */
import { COLOR } from '#skin/common/colors';
import { wearFrame } from '#skin/common/goddess/wearPopup';
import { caption, onPicture, value, whole } from '#skin/common/pieces';

export const quiet = { ...value, color: COLOR.quiet } as const;
export const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60, fontSize: 24 } as const;
/**
 * Differs from button in its skin alone; a new size for button applies here too.
 */
export const otherButton = { ...button, skin: 'Button4Skin' } as const;
export const power = { is: 'CombatNum', font: 'js_numb_fnt', letterSpacing: -4 } as const;

/** Attributes in two columns. */
export const propColumns = { is: 'list', layout: 'tile', columns: 2, gap: [16, 6], row: 'PropRender5Skin', rowClass: 'PropRender' } as const;

/** A goddess's power on its plate. */
export const powerPlate = {
  is: 'group',
  w: 300,
  h: 40,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', src: 'jq_ns_nsbg_namedb_png', ...whole },
    {
      is: 'group',
      cx: 0,
      cy: 0,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...onPicture, text: '战力', bold: true, color: COLOR.caption },
        { ...power, id: 'fntCombat' },
      ],
    },
  ],
} as const;

/** The goddess from the frame's head down to a panel of this height. */
export const stand = (panel: number, scale: number) =>
  ({
    is: 'group',
    left: 0,
    right: 0,
    top: 134,
    bottom: panel,
    touch: false,
    touchKids: false,
    kids: [
      { is: 'rect', id: 'group_mask', color: COLOR.white, ...whole, top: -60 },
      { is: 'group', id: 'group_god', cx: 0, cy: 90, scale },
    ],
  }) as const;

/** The background of the panel below a goddess. */
export const panelGround = [
  { is: 'rect', color: 0x181238, ...whole, top: 4 },
  { is: 'image', src: 'ns_bg_03_png', x: 0, y: 0, touch: false },
] as const;

/** The layout of a `GearPopup`. The list ends `bottom` above the popup's lower edge. */
export const gearPopup = <const R extends 'GodDessJewelryReplaceRender' | 'GodEquipDressRender'>(title: string, row: R, bottom: number) =>
  [
    ...wearFrame(title, 84, 724 - bottom),
    { is: row, id: 'wearEquip', x: 30, y: 92, visible: false },
    {
      is: 'scroller',
      id: 'scroller',
      x: 30,
      w: 500,
      top: 92,
      bottom,
      kids: [{ is: 'list', id: 'list_item', layout: 'column', gap: 6, rowClass: row, virtual: true }],
    },
    { is: 'group', id: 'group_none', cx: 0, y: 400, kids: [{ ...quiet, id: 'lbl_noneEquip', text: '暂无该类型的装备' }] },
  ] as const;
/**
 * Changes nodes of gearPopup by id, so wearEquip and scroller must keep those names. The free
 * state is empty and leaves the base layout as it is. In the worn state the row at 92 becomes
 * visible, and the list starts at 92 + 114 + 6 = 212 to clear it. A taller gearRow needs a new
 * value here.
 */
export const gearStates = { free: {}, worn: { wearEquip: { visible: true }, scroller: { top: 212 } } } as const;

/** The parts of a row in a `GearPopup`. */
export const gearRow = {
  w: 500,
  h: 114,
  kids: [
    { is: 'image', id: 'img_bg', src: 'tl_zb_bg_png', grid: [20, 20, 80, 60], ...whole },
    { is: 'GridTipsItemView', id: 'item_equip', x: 12, y: 12 },
    { ...caption, id: 'lbl_name', bold: true, x: 114, y: 26 },
    { ...value, id: 'lbl_zplus', size: 18, x: 114, y: 66 },
    { is: 'GodHeadIconView', id: 'godIcon', x: 270, y: 15 },
    { ...value, id: 'lbl_curEquip', text: '当前装备', color: COLOR.good, x: 356, w: 136, align: 'center', cy: 0 },
    { is: 'ScaleButton', id: 'btn_repleace', skin: 'Button3Skin', label: '穿戴', w: 128, h: 50, x: 360, cy: 0 },
  ],
} as const;
