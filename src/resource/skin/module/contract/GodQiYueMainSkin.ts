/*
 * Lays out a hub with four entries and three of its pages: a contract with levels and progress, a
 * board with a grid of choices, and a scroll of pictures under four tabs. The pages share one
 * size, and the first two share a button. The contract page also carries named states that change
 * parts by id, while the other pages leave such switching to the code that uses them.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { innerHub } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

export const GodQiYueMainSkin = innerHub([
  { label: '契  约', icon: 'ns_btn_qy_png' },
  { label: '星  灵', icon: 'ns_btn_xl_png' },
  { label: '看  板', icon: 'ns_btn_kb_png', moduleId: Module.goddessBoard },
  { label: '绘  卷', icon: 'ns_btn_hj_png', moduleId: Module.pictureScroll },
]);

const page = { w: 640, h: 847 } as const;
const button = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59 } as const;

// ---- the contract ----

const level = { ...onPicture, size: 30, bold: true, color: COLOR.caption, w: 130, align: 'center', cy: 0 } as const;
/**
 * Each list adds its own id and x. It starts 28 into its well: 28 in the left one, and 312 + 28 =
 * 340 in the right one.
 */
const props = { is: 'list', y: 56, layout: 'column', gap: 8, rowClass: 'Prop3Render' } as const;

/**
 * The lower block is 400 high and the altar's area ends 400 above the foot, so the two meet
 * without overlap; change both together. The state rising is empty because the layout as written
 * already fits it. In top, the current level moves to 135, where its 130 wide label is centred in
 * the 400 wide box, 135 + 65 = 200, and the next level, arrow and button give way to img_ymj. The
 * keys of a state must match ids in the layout.
 */
export const GodContractSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'nsqy_bg_temple_jpg', ...whole, touch: false },
    { is: 'CombatModuleView', id: 'combatView', isShowDatail: false, cx: 0, y: 140 },
    { is: 'group', left: 0, right: 0, top: 190, bottom: 400, touch: false, kids: [{ is: 'image', src: 'nsqy_altar_png', w: 250, h: 250, cx: 0, cy: 0 }] },
    { is: 'image', id: 'img_godDes', src: 'gh_ghhd_btn_bz_png', x: 572, y: 144, w: 48, h: 49 },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 400,
      bottom: 0,
      kids: [
        {
          is: 'group',
          cx: 0,
          w: 400,
          h: 52,
          kids: [
            { is: 'image', src: 'jq_ns_nsbg_namedb_png', ...whole },
            { ...level, id: 'txtLvc', x: 50 },
            { is: 'image', id: 'img_nextLv', src: 'jw_icn_jt02_png', cx: 0, cy: 0 },
            { ...level, id: 'txtLvn', color: COLOR.time, x: 220 },
          ],
        },
        {
          is: 'group',
          y: 60,
          kids: [
            { ...well, w: 304, h: 168 },
            { ...well, x: 312, w: 304, h: 168 },
            { ...caption, text: '角色属性', bold: true, x: 28, y: 18 },
            { ...caption, text: '每位女神属性', bold: true, x: 340, y: 18 },
            { ...props, id: 'lstProp', x: 28 },
            { ...props, id: 'lstActProp', x: 340 },
          ],
        },
        { ...well, y: 236, w: 616, h: 86 },
        { ...caption, id: 'lblProg', cx: 0, y: 250 },
        { is: 'image', src: 'jw_bar_01_png', x: 29, y: 284, w: 558, h: 22, grid: [59, 16, 263, 2] },
        { is: 'image', id: 'thumb', src: 'jw_bar_02_png', x: 40, y: 288, w: 536, h: 14, grid: [7, 5, 302, 3] },
        { ...button, id: 'btn_up', label: '提升', cx: 0, y: 332 },
        { is: 'image', id: 'img_ymj', src: 'ns_txt_ymj_png', cx: 0, y: 340, visible: false },
      ],
    },
  ],
  states: {
    rising: {},
    top: { txtLvc: { x: 135 }, txtLvn: { visible: false }, img_nextLv: { visible: false }, btn_up: { visible: false }, img_ymj: { visible: true } },
  },
} as const satisfies SkinData;

// ---- the board ----

const BOARD = 320;

/**
 * BOARD sets the height of the lower part, and three pieces follow it: the well ends 8 + 312 = 320
 * above the foot, the scroller 14 + 300 = 314, and the upper group starts at 328. Five cells of
 * 116 with gaps of 6 take exactly the scroller's width of 604. The cx of 158 puts img_dress and
 * the button over the middle of group_active, since 320 + 158 = 328 + 150. img_dress overlaps
 * group_active, so the two are alternatives.
 */
export const GodKanBanSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'kbhz_bg_garden_jpg', ...whole, touch: false },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: BOARD + 8,
      h: 380,
      kids: [
        { is: 'image', src: 'jq_ns_nsbg_namedb_png', x: 40, y: 346, w: 260, h: 30, touch: false },
        { is: 'group', id: 'group_god', x: 170, y: 180, scale: 0.39, touch: false, touchKids: false },
        {
          is: 'group',
          id: 'group_active',
          x: 328,
          y: 130,
          kids: [
            { ...well, w: 300, h: 160 },
            { ...caption, text: '条件:', x: 16, y: 20 },
            { ...value, id: 'lbl_condition', text: '[女神]故事达成履历', x: 72, y: 20, w: 190, lineSpacing: 6, wrap: true, multiline: true },
            { ...caption, text: '消耗:', x: 16, y: 110 },
            { is: 'CostItem2View', id: 'costActive', x: 72, y: 105, w: 216 },
          ],
        },
        { is: 'image', id: 'img_dress', src: 'bq_yhh_png', cx: 158, y: 210 },
        { ...button, id: 'btn_oper', label: '激活', cx: 158, y: 306 },
      ],
    },
    { ...well, x: 12, w: 616, bottom: 8, h: BOARD - 8 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 18,
      w: 604,
      bottom: 14,
      h: BOARD - 20,
      kids: [{ is: 'list', id: 'list_items', layout: 'tile', columns: 5, gap: [6, 6], rowClass: 'GodKanBanRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * A change of width must be checked against the five columns of list_items, which leave no room to
 * spare. The frame for the chosen cell covers the whole cell and starts hidden.
 */
export const GodKanBanRenderSkin = {
  w: 116,
  h: 186,
  touchKids: false,
  kids: [
    rowGround,
    { is: 'image', id: 'img_icon', src: 'goddessEntrance_20_png', cx: 0, y: 10, scale: 0.26 },
    { ...onPicture, id: 'lbl_name', size: 18, cx: 0, y: 160 },
    { is: 'image', id: 'img_state', src: 'kbhz_title_wjh_png', cx: 0, y: 124, scale: 0.8 },
    { is: 'image', id: 'img_select', src: 'kbhz_panel_xz_png', w: 116, h: 186, visible: false },
  ],
} as const satisfies SkinData;

// ---- the scroll ----

const tab = { is: 'TabBtn', skin: 'TabBtn38Skin', label: '', w: 72, h: 80 } as const;
/**
 * Each mark stands 30 to the right of its tab's x, so moving a tab means moving its mark too. The
 * number in a mark's id equals the tag of its tab.
 */
const mark = { is: 'image', src: 'flds_bq_new_png', y: -8, scale: 0.8, touch: false } as const;

/**
 * The upper picture has a fixed height of 256 and the lower one stretches from there to the foot,
 * so a taller page shows no seam or bare strip. group_items is declared empty, and the code has to
 * fill it. The four tabs end at 312 + 240 + 72 = 624, inside the page's 640.
 */
export const GodHuiJuanSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'nshj_bg_1_jpg', x: 0, y: 0, w: 640, h: 256, touch: false },
    { is: 'image', src: 'nshj_bg_1_1_jpg', left: 0, right: 0, top: 256, bottom: 0, touch: false },
    { is: 'image', src: 'nshj_title_nshj_png', x: 16, y: 156 },
    { is: 'scroller', id: 'scroll_items', x: 12, w: 616, top: 224, bottom: 4, horizontal: 'off', kids: [{ is: 'group', id: 'group_items' }] },
    {
      is: 'group',
      x: 312,
      y: 138,
      kids: [
        {
          is: 'TabBar',
          id: 'tabBtn',
          kids: [
            { ...tab, icon: 'nshj_btn_3_png', tag: 0, x: 0 },
            { ...tab, icon: 'nshj_btn_4_png', tag: 1, x: 80 },
            { ...tab, icon: 'nshj_btn_5_png', tag: 2, x: 160 },
            { ...tab, icon: 'nshj_btn_6_png', tag: 3, x: 240 },
          ],
        },
        { ...mark, id: 'img_0', x: 30 },
        { ...mark, id: 'img_1', x: 110 },
        { ...mark, id: 'img_2', x: 190 },
        { ...mark, id: 'img_3', x: 270 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The picture is wider than the item, 242 against 200, so it reaches 21 past each side and
 * neighbours placed edge to edge will overlap. The well begins at 306 and covers the last 5 of the
 * picture's height. The name is centred in the space right of the type icon, from 60 to 176, not
 * in the whole item.
 */
export const GodHuiJuanItemSkin = {
  w: 200,
  h: 350,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_god', cx: 0, y: 0, w: 242, h: 311 },
    { ...well, x: 16, y: 306, w: 168, h: 40 },
    { is: 'image', id: 'img_type', x: 24, y: 310, w: 32, h: 32 },
    { ...onPicture, id: 'lbl_name', bold: true, x: 60, w: 116, align: 'center', y: 316 },
    { is: 'image', id: 'img_state', src: 'kbhz_title_wjh_png', cx: 0, y: 264 },
  ],
} as const satisfies SkinData;
