/*
 * Lays out the page where a couple's vow is viewed and raised, the cells of its lists, and a popup
 * with the details of one vow. The page stacks a row of buttons, a stage with arrows on both sides
 * and a panel for skills, properties and cost. Lists name their row class by string, and the same
 * skill row class serves the page and the popup. Nodes that depend on progress start in a fixed
 * state and are switched through their ids.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * An empty group without a size, used as a place to attach an effect. GrpEff and grpEff are two
 * different nodes whose ids differ in the case of one letter. Both begin at the same spot: the
 * second sits at y 278 in a group at y -158, which gives 120, the y of the first.
 */
const point = { is: 'group', touch: false, touchKids: false } as const;
/**
 * Starts hidden and takes no touch, so it cannot catch a tap meant for the arrow under it. Both
 * marks sit 24 px right of and 14 px above their arrow's position: 60 and 132 become 84 and 118.
 */
const dot = { is: 'image', src: 'icn_yd_png', visible: false, touch: false } as const;

/**
 * The stage lies between top 254 and bottom 416, so it takes up any change in page height; at 909
 * it is 239 px high and just holds its block of 232. The panel below reaches 408 px up from the
 * bottom, leaving a gap of 8. btnActive starts visible while imgMax and txt_Max start hidden in
 * the same place, so showing those two calls for hiding the button.
 */
export const MarriagePledgeSkin = {
  w: 640,
  h: 909,
  kids: [
    { is: 'image', src: 'la_sy_bg_jpg', ...whole },
    {
      is: 'scroller',
      id: 'scroll_list',
      cx: 0,
      top: 140,
      w: 580,
      h: 108,
      vertical: 'off',
      kids: [{ is: 'list', id: 'btnList', layout: 'row', gap: 10, rowClass: 'MarriageBtnRender' }],
    },
    {
      is: 'group',
      cx: 0,
      top: 254,
      bottom: 416,
      w: 640,
      through: true,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          w: 640,
          h: 232,
          through: true,
          kids: [
            { ...point, id: 'GrpEff', x: 320, y: 120 },
            { is: 'image', id: 'imgEff', cx: 0, cy: 0, touch: false },
            // The place around which the vow's picture floats.
            { is: 'group', x: 320, y: -158, touch: false, touchKids: false, kids: [{ ...point, id: 'grpEff', x: 0, y: 278 }] },
            {
              is: 'group',
              cx: 0,
              y: 0,
              layout: 'row',
              gap: 12,
              valign: 'middle',
              touch: false,
              kids: [
                { is: 'image', id: 'imgName' },
                { ...onPicture, id: 'lblLvl', size: 24, bold: true, color: COLOR.caption },
              ],
            },
            { is: 'ScaleButton', id: 'btnPre', skin: 'ButtonLeft7Skin', x: 60, y: 132 },
            { is: 'ScaleButton', id: 'btnNext', skin: 'ButtonRight7Skin', x: 540, y: 132 },
            { ...dot, id: 'img_leftRed', x: 84, y: 118 },
            { ...dot, id: 'img_rightRed', x: 564, y: 118 },
            { is: 'BtnGetWayRender', id: 'btnGift', right: 18, y: 0, w: 84, h: 84 },
          ],
        },
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 16,
      w: 616,
      h: 392,
      kids: [
        rowGround,
        { is: 'CombatModuleView', id: 'combatView', cx: 0, y: -24, isShowDatail: false },
        { is: 'list', id: 'listSkill', cx: 0, y: 32, layout: 'row', gap: 32, rowClass: 'MarriageSkillRender' },
        {
          is: 'group',
          id: 'grp_prop',
          x: 26,
          y: 160,
          w: 564,
          h: 108,
          kids: [
            { ...well, ...whole },
            {
              is: 'scroller',
              id: 'scrollerProp',
              x: 0,
              y: 8,
              w: 564,
              h: 94,
              horizontal: 'off',
              kids: [{ is: 'list', id: 'lstProps', x: 60, layout: 'column', gap: 6, rowClass: 'Prop2Render', touch: false }],
            },
          ],
        },
        { is: 'CostItemView', id: 'costItem', x: 112, y: 274 },
        { is: 'ScaleButton', id: 'btnActive', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '激活', cx: 0, y: 304 },
        { is: 'image', id: 'imgMax', src: 'la_sy_max_png', cx: 0, y: 288, visible: false, touch: false },
        { ...value, id: 'txt_Max', text: '誓约已达最高等级', size: 22, color: COLOR.highlight, cx: 0, y: 340, visible: false },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The down state shows img_select by id; up lists no changes, so the frame returns to the hidden
 * state set in kids. imgNo starts visible and imgFight hidden, so a cell must set both to suit its
 * data. The height of 108 equals that of the page's scroller.
 */
export const MarriageBtnRenderSkin = {
  w: 108,
  h: 108,
  kids: [
    { ...well, x: 4, y: 4, w: 100, h: 100 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 8, w: 72, h: 72 },
    { ...onPicture, id: 'lblName', x: 0, y: 80, w: 108, size: 18, align: 'center' },
    { is: 'image', id: 'imgFight', src: 'bq_gsz01_png', x: 4, y: 4, visible: false },
    { is: 'image', id: 'imgNo', src: 'zc_bq_wjh_png', cx: 0, y: 34 },
    { is: 'image', id: 'img_select', src: 'ns_select_png', ...whole, visible: false, touch: false },
  ],
  states: { up: {}, down: { img_select: { visible: true } } },
} as const satisfies SkinData;

/**
 * Shared by the two skins below, which hold the very same node objects, so a change here reaches
 * both. The label is wider than the 99 px cell on purpose: from -12 to 111 it stays centred on
 * 49.5. Neighbouring labels therefore need a list gap above 24; the lists here use 32 and 26.
 */
const skill = [
  { is: 'image', id: 'imgStatus', src: 'nv_jnicon_jnbk_png', cx: 0, y: 0, w: 80, h: 80 },
  { is: 'image', id: 'imgIcon', cx: 0, y: 8, w: 64, h: 64 },
  { is: 'image', id: 'img_exit', x: 10, y: 0 },
  { ...onPicture, id: 'lblCount', x: -12, y: 82, w: 123, size: 18, align: 'center' },
] as const;
/**
 * Adds a state line at y 104 below the shared nodes, hence 20 px more height than the plain cell.
 */
export const MarriageSkillRenderSkin = {
  w: 99,
  h: 124,
  kids: [...skill, { ...caption, id: 'lblStates', x: -12, y: 104, w: 123, size: 16, align: 'center', color: COLOR.highlight }],
} as const satisfies SkinData;
/**
 * Ends at 104, exactly where the state line of the taller cell would begin.
 */
export const MarriageSkillSkin = { w: 99, h: 104, kids: skill } as const satisfies SkinData;

/**
 * The description is inset 16 px from both sides of its backing, and the backing ends at 432, 20
 * px above the skill list. A longer text does not push the list down, since both have fixed
 * positions.
 */
export const MarriagePledgeTipsSkin = {
  w: 539,
  h: 620,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '誓约', w: 539, h: 620 },
    { is: 'image', src: 'la_sy_tips_png', x: 18, y: 66, w: 503, h: 200, touch: false },
    { is: 'group', id: 'grpEff', x: 190, y: 114, w: 160, h: 150, touch: false, touchKids: false },
    { is: 'image', id: 'imgName', cx: 0, y: 74 },
    {
      is: 'group',
      cx: 0,
      y: 280,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...caption, text: '战力', size: 22 },
        { is: 'bitmapLabel', id: 'lblFight', font: 'main_numb_1_fnt', scale: 0.8 },
      ],
    },
    { ...well, x: 18, y: 322, w: 503, h: 110 },
    { ...value, id: 'lblDesc', x: 34, y: 336, w: 471, lineSpacing: 8, wrap: true },
    { is: 'list', id: 'list', cx: 0, y: 452, layout: 'row', gap: 26, rowClass: 'MarriageSkillRender' },
  ],
} as const satisfies SkinData;
