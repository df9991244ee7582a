/*
 * Lays out a control panel for testers, with its corner label, damage meter and hit log. The main
 * panel runs from tabs and server times through an item picker, robot and tool buttons down to a
 * command line at the bottom. Small constants at the top set the shared look, and each use spreads
 * them first so that its own properties win. The three kinds of selectable row come from one
 * factory, which gives them the same ids and lets them differ in width alone.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well, whole } from '#skin/common/pieces';

/**
 * Keep this first among the kids, beneath what it backs. The hit log spreads it and then sets
 * alpha to 0.75, which replaces the 0.95 here.
 */
const ground = { is: 'rect', color: COLOR.ink, alpha: 0.95, ...whole } as const;
/**
 * Four of these fill a line of the panel: at 136 wide plus a gap of 10, they start at x 10, 156,
 * 302 and 448.
 */
const button = { is: 'ScaleButton', skin: 'Button4Skin', w: 136, h: 44, fontSize: 18 } as const;
/** Buttons that testers know from other builds. Here they are switched off. */
const unused = { ...button, enabled: false } as const;
/**
 * Sets no width, because the fields differ. Each use has to add its own 'w' and position.
 */
const input = { is: 'input', h: 40, size: 18 } as const;

/**
 * Gives the typed text and the prompt the same box, 8 in from either side, so the text appears
 * exactly where the prompt stood. The prompt lies on top and ignores touch, which leaves taps to
 * the text beneath.
 */
const typed = { left: 8, right: 8, top: 0, bottom: 0, align: 'center', valign: 'middle' } as const;
/** The input for a command's number. Its ground is light, because its prompt is dark. */
const argument = {
  kids: [
    { is: 'rect', color: COLOR.text, ...whole },
    { is: 'label', id: 'textDisplay', ...typed },
    { is: 'label', id: 'promptDisplay', ...typed, touch: false },
  ],
} as const satisfies SkinData;
/**
 * The ink colour overrides the usual text colour, since this skin has a light ground. Both uses
 * share y 862 and differ in x: 128 + 150 + 8 = 286 is where the second begins.
 */
const argumentField = { ...input, skin: argument, color: COLOR.ink, y: 862, w: 150 } as const;

/** The "GM" label in the corner of the stage. */
export const GMLabelSkin = {
  w: 50,
  h: 30,
  kids: [
    { is: 'rect', color: 0x2c4263, ...whole, touch: false },
    { ...value, text: 'GM', cx: 0, cy: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The ids of the command line don't follow the screen order: the type is 'txt2', and its arguments
 * to the right are 'txt1' and 'txt3'. 'grpType' starts hidden and comes last because it opens over
 * the buttons. It spans y 512 to 856 and so ends 6 above the command inputs, which stay in reach
 * while the type list is open.
 */
export const GMSkin = {
  w: 597,
  h: 960,
  kids: [
    ground,
    { is: 'list', id: 'listTab', x: 10, y: 10, layout: 'tile', columns: 6, gap: [4, 4], rowClass: 'GMTabItemRender' },
    { ...caption, text: '服务器时间', x: 14, y: 96, size: 18 },
    { ...value, id: 'txtServerTime', x: 120, y: 96, size: 18 },
    { ...caption, text: '开服时间', x: 320, y: 96, size: 18 },
    { ...value, id: 'txtServerOpenTime', x: 400, y: 96, size: 18 },
    { ...input, id: 'txtInputID', prompt: '编号', digits: true, x: 10, y: 128, w: 140 },
    { ...input, id: 'txtInputName', prompt: '名称', x: 158, y: 128, w: 190 },
    {
      is: 'scroller',
      x: 10,
      y: 176,
      w: 338,
      h: 268,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listItem', layout: 'column', gap: 2, rowClass: 'GMItemRender', virtual: true }],
    },
    { ...well, x: 358, y: 128, w: 229, h: 316 },
    { ...caption, id: 'txtName', x: 372, y: 148, w: 200, align: 'center', wrap: true },
    { ...value, id: 'txtCount', x: 372, y: 228, w: 200, align: 'center', size: 18 },
    { ...input, id: 'txtInputCount', text: '1', digits: true, x: 392, y: 272, w: 160 },
    { ...button, id: 'btnOk', label: '获取', x: 404, y: 332 },
    // The damage meter opens over the free strip here, in the middle of the stage.

    { ...input, id: 'txtRobCount', prompt: '机器人数量', digits: true, x: 10, y: 510, w: 282 },
    { ...button, id: 'btnAddRobot', label: '添加机器人', x: 302, y: 508 },

    { ...button, id: 'btnFPS', label: '帧率', x: 10, y: 564 },
    { ...button, id: 'btnPK', label: 'PK模拟', x: 156, y: 564 },
    { ...button, id: 'btnSH', label: '伤害信息', x: 302, y: 564 },
    { ...button, id: 'btnNetLog', label: '网络日志', x: 448, y: 564 },
    { ...unused, id: 'btnOpenNode', label: '地图节点', x: 10, y: 614 },
    { ...unused, id: 'btnPath', label: '寻路路径', x: 156, y: 614 },
    { ...unused, id: 'btnPB', label: '屏蔽', x: 302, y: 614 },
    { ...unused, id: 'btnMN', label: '模拟', x: 448, y: 614 },
    { ...unused, id: 'btnRest', label: '重置', x: 10, y: 664 },
    { ...button, id: 'btnPC', label: 'PC模式', x: 156, y: 664 },
    { ...input, id: 'input_formula', prompt: '公式', x: 10, y: 718, w: 282 },
    { ...unused, id: 'btnRefushFormula', label: '刷新公式', x: 302, y: 716 },
    { ...input, id: 'txtSkillId', prompt: '技能编号', digits: true, x: 10, y: 770, w: 282 },
    { ...unused, id: 'btnStart', label: '释放技能', x: 302, y: 768 },

    { ...caption, text: '命令', x: 14, y: 832, size: 18 },
    { ...input, id: 'txt2', prompt: '类型', x: 10, y: 862, w: 110 },
    { ...argumentField, id: 'txt1', prompt: '参数一', x: 128 },
    { ...argumentField, id: 'txt3', prompt: '参数二', x: 286 },
    { ...button, id: 'btnSend', label: '发送', x: 448, y: 860 },
    {
      is: 'group',
      id: 'grpType',
      x: 10,
      y: 512,
      w: 300,
      h: 344,
      visible: false,
      kids: [
        ground,
        { is: 'scroller', ...whole, horizontal: 'off', kids: [{ is: 'list', id: 'typeList', layout: 'column', gap: 2, rowClass: 'GMTypeRender' }] },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Lies between a row's ground and its name, so the tint never covers the text. It starts hidden,
 * and code can find it as 'img_select' in all three row skins.
 */
const chosen = { is: 'rect', id: 'img_select', color: COLOR.highlight, alpha: 0.35, ...whole, visible: false } as const;
/**
 * The const type parameter keeps the width as a literal type, so row(93) has w: 93 and not just a
 * number.
 */
const row = <const W extends number>(w: W) =>
  ({
    w,
    h: 36,
    kids: [{ is: 'rect', color: 0x2c4263, alpha: 0.8, ...whole }, chosen, { ...value, id: 'txtName', x: 6, cy: 0, size: 18 }],
  }) as const satisfies SkinData;
/**
 * Six columns take 6 * 93 + 5 * 4 = 578. Starting at x 10 they end at 588, inside the panel's 597.
 */
export const GMTabItemSkin = row(93);
/**
 * Must equal the width of the scroller around 'listItem', which is 338.
 */
export const GMItemSkin = row(338);
/**
 * Fills the 300 of 'grpType', whose scroller covers the whole group.
 */
export const GMTypeRenderSkin = row(300);

/** Damage a second. */
export const TestDpsSkin = {
  w: 224,
  h: 56,
  kids: [
    { ...well, ...whole },
    { is: 'label', id: 'txtDps', color: 0x00ff00, size: 22, x: 0, cy: 0, w: 224, align: 'center', touch: false },
  ],
} as const satisfies SkinData;

/** All hits, one a line. */
export const GMHurtInfoSkin = {
  w: 520,
  h: 720,
  kids: [
    { ...ground, alpha: 0.75 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 10,
      y: 10,
      w: 500,
      h: 636,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 2, rowClass: 'GMHurtInfoRender', virtual: true }],
    },
    { ...button, id: 'btnSave', label: '保存', x: 90, y: 660 },
    { ...button, id: 'btnClear', label: '清除', x: 294, y: 660 },
  ],
} as const satisfies SkinData;
/**
 * A row takes 22 plus the gap of 2, so the log's 636 shows about 26 hits at once. Its list is
 * virtual, which matters here because the number of hits keeps growing.
 */
export const GMHurtInfoRenderSkin = { w: 500, h: 22, kids: [{ ...value, id: 'txtHurt', size: 16, cy: 0 }] } as const satisfies SkinData;
