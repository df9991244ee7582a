/*
 * Builds a hub of four module tabs, the page that upgrades one chosen equipment part, and a
 * selectable equipment row. On the page eight slots surround a centre panel that compares the
 * current tier with the next and shows score and cost; the panel's x of 122 and width of 396 leave
 * 122 on each side for the slots. The helpers take ids as type parameters, so together with "as
 * const" the literal ids survive into the exported type. The "single" state hides the current tier
 * and the arrow and moves the next tier to x 153, the middle of the panel: (396 - 90) / 2.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Each entry pairs a label with the module it stands for, and the ids come from Module, so a
 * renumbered module needs no change here. The result is kept in a constant because the skin below
 * uses it twice: once for its own properties and once for its kids, which have to be merged by
 * hand.
 */
const pages = hub(
  [
    { label: '传   说', moduleId: Module.orangeSuits },
    { label: '创   世', moduleId: Module.redForge },
    { label: '圣  衣', moduleId: Module.saintCloth },
    { label: '圣   恩', moduleId: Module.grace },
  ],
  besideGoddess,
);

/**
 * The order inside the object matters. Spreading pages brings its own kids along, and the kids
 * written after it replace that array, so pages.kids has to be spread in again or the tabs would
 * be lost. The picture goes first in the list, ahead of the tabs, as the grounds do in the other
 * skins here.
 */
export const LegendTabBtnSkin = { ...pages, kids: [{ is: 'image', src: 'cs_bg_treasury_jpg', ...whole }, ...pages.kids] } as const satisfies SkinData;

/** A part's slot; the page gives it its place. */
const slot = <N extends number>(n: N) => ({ is: 'RoleEquipItemView', id: `equip${n}` }) as const;
/** A tier of the chosen part, with its level. */
const tier = <B extends string, C extends string, L extends string, E extends string>(id: B, cell: C, level: L, effect: E, x: number) =>
  ({
    is: 'group',
    id,
    x,
    y: 92,
    w: 90,
    h: 120,
    kids: [
      { is: 'group', id: effect, touch: false, touchKids: false, kids: [{ is: 'image', src: 'fm_zhen_dz_png', x: -35, y: -35, w: 160, h: 160, alpha: 0.6 }] },
      { is: 'RoleEquipItemView', id: cell },
      { ...onPicture, id: level, bold: true, cx: 0, y: 94 },
    ],
  }) as const;
/**
 * Used on two levels: boxScore is a row that holds two more rows, the current score with its
 * caption and the new score with its picture. Each half thus has one id and can be shown, hidden
 * or moved as a unit, while the outer row places the two side by side. The gap of 6 applies on
 * both levels, so changing it here moves the captions and the halves together.
 */
const inLine = { is: 'group', layout: 'row', gap: 6, valign: 'middle' } as const;

/** The parts in two columns, around what comes next for the chosen one. */
export const LegendSkin = {
  w: 640,
  h: 909,
  kids: [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 206,
      bottom: 222,
      through: true,
      kids: [
        {
          is: 'group',
          w: 640,
          h: 450,
          cy: 0,
          through: true,
          kids: [
            {
              is: 'group',
              id: 'boxCentre',
              x: 122,
              w: 396,
              h: 450,
              kids: [
                { ...well, ...whole },
                { ...value, id: 'lblName', size: 24, bold: true, cx: 0, y: 14 },
                { is: 'StarListView', id: 'startView', gap: 0, scale: 0.6, x: 85, y: 48 },
                tier('curBox', 'curEquip', 'lblCurLvl', 'boxEff0', 56),
                tier('nextBox', 'nextEquip', 'lblNxtLvl', 'boxEff1', 250),
                { is: 'image', id: 'imgB', src: 'js_icn_jt_png', x: 198, y: 137, w: 40, h: 40, ax: 20, ay: 20, rotation: 90 },
                {
                  ...inLine,
                  id: 'boxScore',
                  cx: 0,
                  y: 224,
                  kids: [
                    {
                      ...inLine,
                      id: 'grp_score',
                      kids: [
                        { ...caption, text: '评分' },
                        { ...value, id: 'lblScore' },
                      ],
                    },
                    {
                      ...inLine,
                      id: 'grpNscore',
                      kids: [
                        { is: 'image', id: 'imgNScore', w: 22, h: 22 },
                        { ...value, id: 'lblNScore', color: COLOR.good },
                      ],
                    },
                  ],
                },
                { is: 'image', id: 'imgA', src: 'js_icn_jt_png', cx: 0, y: 258, w: 32, h: 32 },
                {
                  is: 'group',
                  id: 'costBox',
                  cx: 0,
                  y: 296,
                  w: 90,
                  h: 146,
                  kids: [
                    { is: 'GridItemView', id: 'nextCost' },
                    { is: 'image', id: 'imgCostRed', src: 'icn_yd_png', x: 72, y: -4, w: 22, h: 22, touch: false },
                    { ...value, id: 'lblCostName', cx: 0, y: 94, touch: false },
                    { ...value, id: 'lblCost', bold: true, cx: 0, y: 120 },
                  ],
                },
                {
                  is: 'group',
                  id: 'boxWear',
                  x: 300,
                  y: 262,
                  kids: [
                    { is: 'BtnGetWayRender', id: 'btnWear0' },
                    { is: 'BtnGetWayRender', id: 'btnWear1', y: 92 },
                  ],
                },
              ],
            },
            slot(1),
            slot(2),
            slot(3),
            slot(4),
            slot(5),
            slot(6),
            slot(7),
            slot(8),
          ],
        },
      ],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 138, isShowDatail: false },
    { ...onPicture, id: 'lblWearer', bold: true, cx: 0, y: 186, touch: false },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 24, y: 138 },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 8,
      h: 206,
      kids: [
        { ...well, w: 616, h: 100 },
        { is: 'list', id: 'lstProps', x: 70, cy: -53, layout: 'column', gap: 5, rowClass: 'Prop2Render' },
        { is: 'group', id: 'boxFJ', x: 30, y: 112, kids: [{ is: 'BtnGetWayRender', id: 'btnfj' }] },
        { is: 'BtnGetWayRender', id: 'btnInfo', x: 502, y: 112 },
        { is: 'ScaleButton', id: 'btnCompose', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, cx: 0, y: 124 },
        { is: 'MaxLimitView', id: 'grpMax', maxDesc: '已达最高阶', cx: 0, y: 134 },
      ],
    },
  ],
  states: { upgrade: {}, single: { curBox: { visible: false }, imgB: { visible: false }, nextBox: { x: 153 } } },
} as const satisfies SkinData;

/** A row in a list of orange equipment. */
export const OrangeEquipRenderSkin = {
  w: 180,
  h: 56,
  kids: [
    rowGround,
    { is: 'image', id: 'img_select', src: 'btn_xz_png', ...whole, visible: false },
    { ...caption, id: 'lblName', cx: 0, cy: 0 },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 0, top: 0, w: 22, h: 22, visible: false },
  ],
} as const satisfies SkinData;
