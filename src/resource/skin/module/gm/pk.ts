/*
 * Lays out an editor for simulated fights and the small dialogs that belong to it. The editor
 * stacks two groups on the same area, one for the battlefield and one for the roles, under a
 * choice at the top. Factories build the repeated pieces: name-and-input rows, table cells, column
 * lists and dialog frames. Their const type parameters keep ids, titles and sizes as literal types
 * in the finished skins.
 */
import type { SkinData } from '#engine';
import { ComboBox1Skin, ComboxBox1RenderSkin } from '#skin/common/controls/comboBox';
import { COLOR } from '#skin/common/colors';
import { caption, value, well, whole } from '#skin/common/pieces';

/**
 * Both editor groups and the choice above them rest on this one rectangle, so it has to stay the
 * first kid.
 */
const ground = { is: 'rect', color: COLOR.ink, alpha: 0.96, ...whole } as const;
/**
 * The '+', '-' and '添加' buttons override the width and height after the spread. Putting the spread
 * last would bring back 136 by 44.
 */
const button = { is: 'ScaleButton', skin: 'Button4Skin', w: 136, h: 44, fontSize: 18 } as const;
/**
 * Carries neither width nor place: a use gives either 'w' or a left and right edge.
 */
const input = { is: 'input', h: 36, size: 18 } as const;

// ---- a name with an input or a choice ----

/** The choices of a row. */
export const GMCBoxSkin = ComboBox1Skin;
/**
 * Another name for the shared skin and not a copy, so a change to the shared one shows here too.
 */
export const GMCBoxRenderSkin = ComboxBox1RenderSkin;

/**
 * 'comBox' and 'lblVal' start at the same point, as a row offers either a choice or a free value.
 * Neither is hidden here, so code has to decide which one shows.
 */
export const GMPKKVRenderSkin = {
  w: 440,
  h: 42,
  kids: [
    { ...caption, id: 'txtName', w: 100, cy: 0, size: 18 },
    { is: 'ComboBox1View', id: 'comBox', skin: 'GMCBoxSkin', x: 108, y: 2, w: 320, h: 36 },
    { ...input, id: 'lblVal', x: 108, y: 2, w: 290 },
  ],
} as const satisfies SkinData;

/**
 * nameWidth is used twice, as the width of the name and as the left edge of the input, so the two
 * can't overlap. The input takes what remains: typed(110, 320) leaves it 210.
 */
const typed = <const N extends number, const W extends number>(nameWidth: N, w: W) =>
  ({
    w,
    h: 40,
    kids: [
      { ...caption, id: 'txtName', w: nameWidth, cy: 0, size: 18 },
      { ...input, id: 'txtInput', left: nameWidth, right: 0, y: 2 },
    ],
  }) as const satisfies SkinData;
/**
 * The second number is the whole row, name included, and not the width of the input.
 */
export const GMPKKVSkin = typed(110, 320);
/**
 * Long names get 200 here, and the input still keeps 420 - 200 = 220.
 */
export const GMPKRoleKVSkin = typed(200, 420);
/**
 * The narrowest input of the three: 240 - 110 = 130.
 */
export const GMSimulateISkin = typed(110, 240);

/**
 * Centres the text in a framed box. Nothing wraps or limits it, so a text wider than w runs over
 * the frame.
 */
const cell = <const W extends number>(w: W) =>
  ({
    w,
    h: 36,
    kids: [
      { ...well, ...whole },
      { ...value, id: 'txtName', cx: 0, cy: 0, size: 18 },
    ],
  }) as const satisfies SkinData;
/**
 * The three cell widths, 70, 200 and 110, add up to 380 when they stand side by side without gaps.
 */
export const GMSimulateIDSkin = cell(70);
export const GMSimulateNSkin = cell(200);
export const GMSimulateTSkin = cell(110);

/** Multiplies the damage from a chosen second of the fight on. */
export const GMZCItemRenderSkin = {
  w: 560,
  h: 44,
  kids: [
    { ...value, text: '第', x: 0, cy: 0, size: 18 },
    { ...input, id: 'txtInputA', digits: true, x: 24, y: 4, w: 90 },
    { ...value, text: '秒后，伤害倍率为', x: 120, cy: 0, size: 18 },
    { ...input, id: 'txtInputB', digits: true, x: 272, y: 4, w: 90 },
    { ...button, id: 'btnDel', label: '-', x: 376, y: 2, w: 60, h: 40 },
    { ...button, id: 'btnAdd', label: '+', x: 446, y: 2, w: 60, h: 40 },
  ],
} as const satisfies SkinData;

// ---- the editor ----

const choice = { is: 'GMPKKVRender' } as const;
/**
 * Sets neither size nor scrolling, so each call sits inside a scroller that gives the visible
 * area.
 */
const rows = <const I extends string, const R extends string>(id: I, rowClass: R) => ({ is: 'list', id, layout: 'column', gap: 2, rowClass }) as const;

/**
 * 'grpZC' and 'grpJS' cover the same rectangle and both start visible, so code has to show one at
 * a time. The choices come after the lists, and in 'grpJS' they run from the lowest (y 394) to the
 * highest (y 0). Keep that order when adding one, so that a choice further up lies over those
 * beneath it. The choices are 440 wide, which is why the add buttons start at x 440.
 */
export const GMPKSkin = {
  w: 600,
  h: 940,
  kids: [
    ground,
    { ...caption, text: 'PK模拟', cx: 0, y: 12, size: 24 },
    {
      is: 'group',
      id: 'grpZC',
      x: 16,
      y: 98,
      w: 570,
      h: 760,
      kids: [
        { is: 'GMSimulateRender', id: 'angerKV', x: 0, y: 52 },
        { is: 'scroller', x: 0, y: 104, w: 570, h: 640, horizontal: 'off', kids: [rows('listZC', 'GMZCItemRender')] },
        { ...button, id: 'btnZCAdd', label: '添加', x: 440, y: 0, w: 120, h: 40 },
        { ...choice, id: 'comBoxZC', x: 0, y: 0 },
      ],
    },
    {
      is: 'group',
      id: 'grpJS',
      x: 16,
      y: 98,
      w: 570,
      h: 760,
      kids: [
        {
          is: 'group',
          id: 'grpRole',
          x: 0,
          y: 50,
          w: 570,
          h: 290,
          kids: [
            { ...well, ...whole },
            { ...value, id: 'jsName', x: 12, y: 10, size: 18 },
            { ...value, id: 'jsLvl', x: 230, y: 10, size: 18 },
            { ...value, id: 'jsID', x: 380, y: 10, size: 18 },
            { is: 'scroller', x: 12, y: 40, w: 546, h: 244, horizontal: 'off', kids: [rows('listJS', 'GMPKRoleRender')] },
          ],
        },
        { is: 'scroller', id: 'scrollNS', x: 0, y: 440, w: 570, h: 316, horizontal: 'off', kids: [rows('listNS', 'GMPKKVRender')] },
        { ...button, id: 'btnJSAdd', label: '添加', x: 440, y: 0, w: 120, h: 40 },
        { ...choice, id: 'comBoxNSNM', x: 0, y: 394 },
        { ...choice, id: 'comBoxNS', x: 0, y: 350 },
        { ...choice, id: 'comBoxJS', x: 0, y: 0 },
      ],
    },
    { ...button, id: 'btnSure', label: '保存', x: 130, y: 876 },
    { ...button, id: 'btnZB', label: '生成战报', x: 334, y: 876 },
    { ...choice, id: 'comBoxTI', x: 16, y: 50 },
  ],
} as const satisfies SkinData;

/** One value of a player. */
export const GMPKRoleRenderSkin = {
  w: 546,
  h: 28,
  kids: [
    { ...caption, id: 'txtName', cy: 0, size: 18 },
    { ...value, id: 'txtVal', x: 300, cy: 0, size: 18 },
  ],
} as const satisfies SkinData;

/**
 * The height has to repeat the h of the skin that uses it, as with frame('生成战报', 380) in a skin of
 * 380. The width is fixed at 500, which those skins share.
 */
const frame = <const T extends string, const H extends number>(title: T, h: H) => ({ is: 'PopupTipsBackPlaneView', id: 'bgView', title, w: 500, h }) as const;

/**
 * The kids are listed from the bottom up, like the choices of the editor: y 240, 190, 140, then
 * the count at 90. On screen the count therefore comes first.
 */
export const GMPKZBSkin = {
  w: 500,
  h: 380,
  kids: [
    frame('生成战报', 380),
    { ...button, id: 'btnZB', label: '生成战报', cx: 0, y: 306 },
    { ...choice, id: 'comBoxB', x: 30, y: 240 },
    { ...choice, id: 'comBoxA', x: 30, y: 190 },
    { ...choice, id: 'comBoxZC', x: 30, y: 140 },
    { is: 'GMSimulateRender', id: 'inputCnt', x: 30, y: 90 },
  ],
} as const satisfies SkinData;

/**
 * Fields step by 50, at y 80 and 130, and the button follows 70 below the last one.
 */
export const GMPKRolePZSkin = {
  w: 500,
  h: 280,
  kids: [
    frame('添加角色配置', 280),
    { is: 'GMSimulateRender', id: 'inputName', x: 90, y: 80 },
    { is: 'GMSimulateRender', id: 'inputID', x: 90, y: 130 },
    { ...button, id: 'btnAdd', label: '添加', cx: 0, y: 200 },
  ],
} as const satisfies SkinData;
/**
 * Has one field fewer than the role dialog, so its height and its button both move up by that step
 * of 50: 280 to 230 and 200 to 150.
 */
export const GMPKZCPZSkin = {
  w: 500,
  h: 230,
  kids: [frame('添加战场配置', 230), { is: 'GMSimulateRender', id: 'inputName', x: 90, y: 80 }, { ...button, id: 'btnAdd', label: '添加', cx: 0, y: 150 }],
} as const satisfies SkinData;
