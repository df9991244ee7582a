/*
 * Lays out the wedding ring's page, the popup for changing the ring, the log of its upgrades, and
 * a box in which a bonus is presented with moving parts. The popups put a scroller around a list,
 * and the list names its row skin and row class by string, so a renamed skin must be renamed there
 * too. In the bonus box, grp has its anchor at 292 and 349, half its own size, and stands at that
 * same point, so scaling leaves its middle in place. Its four word pictures are anchored at their
 * centres too, 68 px apart: index 3 gives img_word3 at x 396.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Fixes the size alone; users add the side and the top. The two on the left start at 18 and 118,
 * which leaves 16 px between them, while ringChange is tied to the right edge and follows the page
 * width.
 */
const way = { is: 'BtnGetWayRender', w: 84, h: 84 } as const;
/**
 * A place to attach an effect, with no size and no touch for itself or its contents. The two on
 * the page stand at x 170 and 470, each 150 px from the middle of the 640 px page.
 */
const point = { is: 'group', touch: false, touchKids: false } as const;
/**
 * Builds the name plate for one partner's ring, with separate literal ids for the sex icon and the
 * name picture. The inner row is centred, so icon and name stay in the middle together however
 * wide the name picture is. The plates must line up with the effects above them: grpRing starts at
 * 20 on the page, so a plate at 40 with half its width of 110 has its centre at 170, the x of
 * grpEff1. The one at 340 gives 470, the x of grpEff2.
 */
const ringName = <const S extends string, const N extends string>(sex: S, name: N, x: number) =>
  ({
    is: 'group',
    x,
    y: 0,
    w: 220,
    h: 44,
    kids: [
      { ...well, ...whole },
      {
        is: 'group',
        cx: 0,
        cy: 0,
        layout: 'row',
        gap: 6,
        valign: 'middle',
        kids: [
          { is: 'image', id: sex, w: 24, h: 26 },
          { is: 'image', id: name },
        ],
      },
    ],
  }) as const;

/**
 * The lower part of the panel holds alternatives: grpBottom with progress and cost, the notes
 * grpMax and grpWed, and the button btngoto. They overlap around y 270 and none starts hidden, so
 * whoever fills the page has to hide those that do not apply. imgBar is declared at its full
 * length of 546, inset 9 px from either end of the 564 px trough, so a partial fill has to be
 * worked out from 546. The area for the rings stretches between top 134 and bottom 424, and the
 * panel ends 8 px below it.
 */
export const WedRingSkin = {
  w: 640,
  h: 909,
  kids: [
    { is: 'image', src: 'la_hj_bg_jpg', ...whole },
    {
      is: 'group',
      cx: 0,
      top: 134,
      bottom: 424,
      w: 640,
      touch: false,
      touchKids: false,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 20,
          w: 640,
          h: 260,
          kids: [
            {
              is: 'group',
              id: 'grpRing',
              cx: 0,
              y: 206,
              w: 600,
              h: 44,
              kids: [ringName('imgSex1', 'imgRingName1', 40), ringName('imgSex2', 'imgRingName2', 340)],
            },
            { ...point, id: 'grpEff1', x: 170, y: 110 },
            { ...point, id: 'grpEff2', x: 470, y: 110 },
          ],
        },
      ],
    },
    { ...way, id: 'btnTip', x: 18, top: 146 },
    { ...way, id: 'btnBuff', x: 118, top: 146 },
    { ...way, id: 'ringChange', right: 18, top: 146 },
    {
      is: 'group',
      cx: 0,
      bottom: 16,
      w: 616,
      h: 400,
      kids: [
        rowGround,
        { is: 'CombatModuleView', id: 'fntCombat', cx: 0, y: -24, isShowDatail: false },
        {
          is: 'group',
          cx: 0,
          y: 34,
          layout: 'row',
          gap: 12,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'imgType' },
            {
              is: 'group',
              layout: 'row',
              valign: 'middle',
              kids: [
                { ...caption, id: 'ringStage', size: 24, bold: true },
                { ...caption, text: '阶', size: 24, bold: true },
              ],
            },
          ],
        },
        { ...well, x: 26, y: 82, w: 564, h: 112 },
        { is: 'list', id: 'listProp', cx: 14, y: 94, layout: 'column', gap: 6, rowClass: 'Prop7Render', touch: false },
        {
          is: 'group',
          id: 'grpBottom',
          x: 0,
          y: 204,
          w: 616,
          h: 190,
          kids: [
            { is: 'image', src: 'la_hj_bar01_png', x: 26, y: 10, w: 564, h: 22 },
            { is: 'image', id: 'imgBar', src: 'la_hj_bar02_png', x: 35, y: 14, w: 546, h: 14 },
            { ...onPicture, id: 'lblCount', size: 18, cx: 0, y: 11 },
            { is: 'CostItemView', id: 'costItem', x: 112, y: 62 },
            { is: 'image', id: 'imgItemIcon', visible: false },
            { ...value, id: 'lblItemCount', visible: false },
            {
              is: 'group',
              id: 'grpButton',
              cx: 0,
              y: 84,
              w: 210,
              h: 66,
              kids: [{ is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '升阶', cx: 0, cy: 0 }],
            },
          ],
        },
        { is: 'group', id: 'grpMax', cx: 0, y: 270, touch: false, kids: [{ ...value, text: '婚戒已达最高阶', size: 24, color: COLOR.highlight }] },
        { is: 'group', id: 'grpWed', cx: 0, y: 270, touch: false, kids: [{ ...value, text: '举行婚礼后，婚戒即可升阶', size: 24, color: COLOR.highlight }] },
        { is: 'ScaleButton', id: 'btngoto', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '寻找伴侣', cx: 0, y: 262 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The scroller is exactly as wide as WedRingUpRenderSkin, 507 px, so the two widths must change
 * together. Four rows of 162 with gaps of 3 need 657 px, one more than the visible 656. The
 * scroller ends at 722 and the note begins at 734, so there are 12 px to spare before they meet.
 */
export const WedRingUpSkin = {
  w: 539,
  h: 790,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', w: 539, h: 790 },
    {
      is: 'scroller',
      x: 16,
      y: 66,
      w: 507,
      h: 656,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 3, row: 'WedRingUpRenderSkin', rowClass: 'WedRingUpRender' }],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 20,
      w: 500,
      h: 36,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'txtLove', text: '注：更换恋爱之戒保留戒指当前等阶', size: 18, cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * One ring in three columns: the preview up to x 142, combat power and properties from 154, and
 * price and action from 358. btnSend and btnAct have the same rectangle and both start visible, so
 * each row must hide at least one of them, or the later btnAct covers the other. The badges
 * imgWear and imgHas work the other way: they start hidden and are shown when they apply. Rows in
 * a list may be filled again with other data, so set these four in both directions.
 */
export const WedRingUpRenderSkin = {
  w: 507,
  h: 162,
  kids: [
    rowGround,
    { ...well, x: 12, y: 12, w: 130, h: 138 },
    { is: 'group', id: 'grpEff', x: 17, y: 20, w: 120, h: 90, touch: false, touchKids: false },
    { is: 'group', x: 12, y: 112, w: 130, h: 34, touch: false, kids: [{ is: 'image', id: 'imgName', cx: 0, cy: 0, scale: 0.8 }] },
    { is: 'image', id: 'imgType', x: 154, y: 14 },
    {
      is: 'group',
      x: 154,
      y: 48,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      touch: false,
      kids: [
        { ...caption, text: '战力', size: 18 },
        { is: 'bitmapLabel', id: 'fntCombat', font: 'main_numb_1_fnt', scale: 0.7 },
      ],
    },
    { is: 'list', id: 'listProp', x: 154, y: 80, w: 200, layout: 'column', gap: 5, row: 'PropRenderSkin', rowClass: 'PropRender', touch: false },
    {
      is: 'group',
      x: 358,
      y: 22,
      w: 136,
      h: 32,
      touch: false,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'imgGold', scale: 0.5 },
            { ...value, id: 'lblGold', size: 22 },
          ],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnSend', skin: 'Button3Skin', label: '赠送', x: 358, y: 72, w: 136, h: 56 },
    { is: 'ScaleButton', id: 'btnAct', skin: 'Button3Skin', label: '更换', x: 358, y: 72, w: 136, h: 56 },
    { is: 'image', id: 'imgWear', src: 'bq_ycd_png', x: 0, y: 0, visible: false },
    { is: 'image', id: 'imgHas', src: 'bq_yyy_png', right: 10, y: 76, visible: false },
  ],
} as const satisfies SkinData;

/**
 * grpNo starts visible in the middle of the window, so it must be hidden as soon as there are
 * entries, or it lies over them. The list is marked virtual, unlike the others here, as a log can
 * grow long. The scroller is inset 6 px above and below within its backing, so rows are cut off
 * before they reach its edge. The title is given as the name of a picture and not as text.
 */
export const WedRingLogSkin = {
  w: 539,
  h: 640,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'sjboss_title_jsjl_png', w: 539, h: 640 },
    { ...well, x: 14, y: 64, w: 511, h: 552 },
    {
      is: 'scroller',
      x: 18,
      y: 70,
      w: 504,
      h: 540,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 3, virtual: true, row: 'GodTravelLogRenderSkin', rowClass: 'WedRingLogRender' }],
    },
    {
      is: 'group',
      id: 'grpNo',
      cx: 0,
      cy: 0,
      touch: false,
      layout: 'column',
      align: 'center',
      gap: 10,
      kids: [
        { is: 'image', src: 'la_icn_ax_png', alpha: 0.6 },
        { ...value, text: '暂无升阶记录', color: COLOR.quiet },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The time stands above a thin rule at y 40 and the text below it, in a box 46 px high. valign
 * centres a short entry in that box; a text that needs more height does not make the row grow,
 * since its height is fixed at 100.
 */
export const WedRingLogRenderSkin = {
  w: 504,
  h: 100,
  kids: [
    rowGround,
    { ...caption, id: 'lbl_time', x: 12, y: 10 },
    { is: 'rect', x: 12, y: 40, w: 480, h: 1, color: COLOR.caption, alpha: 0.25 },
    { ...value, id: 'lbl_des', x: 12, y: 46, w: 480, h: 46, valign: 'middle', lineSpacing: 4, wrap: true },
  ],
} as const satisfies SkinData;

/**
 * Builds one text line for the bonus box. The colour pair is spread last so that its colour and
 * stroke win over those of onPicture. No y is set here or by the callers, so the lines start on
 * top of one another until code spreads them out. Shaded and light lines share x, width, size and
 * alignment, so a light one given the y of a shaded one covers it exactly. The shaded ones are
 * listed first, which keeps the light text in front; when a line moves, its partner has to move by
 * the same amount.
 */
const line = <const Id extends string>(id: Id, text: { color: number; stroke: number }) =>
  ({ ...onPicture, id, size: 18, bold: true, x: 0, w: 200, align: 'center', ...text }) as const;
/**
 * The wide stroke makes these letters reach beyond the light ones laid over them, so a dark edge
 * remains visible around the text.
 */
const shade = { color: COLOR.ink, stroke: 4 } as const;
/**
 * The stroke is set to 0 explicitly, so that no outline from onPicture can remain and cover the
 * dark one behind.
 */
const light = { color: COLOR.highlight, stroke: 0 } as const;

/** The parts slide in from the left, so everything outside the box is cut off. */
export const WedRingBuffSkin = {
  w: 584,
  h: 698,
  kids: [
    {
      is: 'scroller',
      w: 584,
      h: 698,
      horizontal: 'off',
      vertical: 'off',
      kids: [
        // A scroller places its content itself, so the part that shrinks to its middle is one level below.
        {
          is: 'group',
          w: 584,
          h: 698,
          kids: [
            {
              is: 'group',
              id: 'grp',
              x: 292,
              y: 349,
              ax: 292,
              ay: 349,
              w: 584,
              h: 698,
              kids: [
                { is: 'image', id: 'imgBigBg', src: 'la_xylx_bg_png', x: 292, y: 250, ax: 292, ay: 200, w: 584, h: 400 },
                { is: 'image', id: 'img_di', src: 'la_xylx_di_png', x: 119, y: 396, w: 346, h: 60 },
                {
                  is: 'group',
                  id: 'grpGod',
                  y: 100,
                  w: 461,
                  h: 300,
                  kids: [
                    { is: 'group', id: 'role1', x: 150, y: 250, scale: 1.6 },
                    { is: 'group', id: 'role2', x: 434, y: 250, scale: 1.6 },
                  ],
                },
                { is: 'image', id: 'imgBuff', src: 'la_xylx_quan_png', x: 252, y: 70, w: 80, h: 80 },
                { is: 'image', id: 'img_icon', x: 260, y: 78, w: 64, h: 64 },
                ...([0, 1, 2, 3] as const).map((i) => ({ is: 'image', id: `img_word${i}`, x: 192 + 68 * i, y: 426, w: 60, h: 60, ax: 30, ay: 30 }) as const),
                {
                  is: 'group',
                  id: 'grpTip',
                  x: 52,
                  y: 474,
                  w: 480,
                  h: 110,
                  kids: [
                    { ...well, ...whole },
                    { ...value, id: 'lblDes', x: 16, y: 14, w: 448, align: 'center', lineSpacing: 8, wrap: true },
                  ],
                },
                {
                  is: 'group',
                  x: 192,
                  y: 250,
                  w: 200,
                  h: 100,
                  kids: [
                    line('txt0', shade),
                    line('txt1', shade),
                    line('txt2', shade),
                    line('txt3', shade),
                    line('txt00', light),
                    line('txt01', light),
                    line('txt02', light),
                    line('txt03', light),
                  ],
                },
                { is: 'group', id: 'boxCont', w: 584, h: 300 },
              ],
            },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
