/*
 * Holds the layouts as data only; texts such as a level or a price are samples until code sets
 * them by id. Most popups follow one pattern: a titled back plane, a scroller with one list, and a
 * note for the empty case where the list may have no rows. Rows are named by class strings, so
 * their widths have to match the scrollers by hand. The title of a back plane may be plain words
 * or the name of a picture, and both kinds occur here.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godGridCell, godGridSize } from '#skin/common/goddess/godPlaces';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { emptyNote, realmPoint } from './parts.ts';

// The popups of the travels: rewards, log, exploration levels and shop.

const wide = { is: 'ScaleButton', skin: 'Button3Skin', cx: 0, w: 154, h: 60 } as const;
/**
 * A faint line without a place or width; each use sets these, either by `x` and `w` or by `left`
 * and `right`.
 */
const divider = { is: 'rect', color: COLOR.caption, alpha: 0.25, h: 1 } as const;

/** A goddess to choose; four fit into a line. */
export const GodTravelSelectRenderSkin = {
  w: 107,
  h: 126,
  touchKids: false,
  kids: [
    {
      is: 'group',
      ...godGridSize,
      scale: 0.95,
      kids: [
        ...godGridCell,
        { ...onPicture, id: 'lblLevel', text: 'Lv.1', size: 18, right: 10, y: 84 },
        {
          is: 'group',
          id: 'grpErrand',
          x: 4,
          y: 40,
          w: 104,
          h: 30,
          kids: [
            { is: 'rect', color: COLOR.ink, alpha: 0.85, ...whole },
            { ...value, id: 'lblErrand', text: '探险中', size: 18, cx: 0, cy: 0 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Well and scroller have the same box and end at 80 + 463 = 543, which leaves 13 above the button
 * at 556. The extra group between scroller and list must stay because the list is scaled by 0.85.
 * The padding keeps the items off the edge of the well. The empty note comes last and takes no
 * touches, so it cannot block the list; it is not hidden here and has to be hidden when there are
 * rewards.
 */
export const GodTravelShouYiSkin = {
  w: 536,
  h: 648.66,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '秘境收益', w: 536, h: 648.66 },
    { ...well, x: 16, y: 80, w: 504, h: 463 },
    {
      is: 'scroller',
      x: 16,
      y: 80,
      w: 504,
      h: 463,
      horizontal: 'off',
      kids: [
        {
          // A scaled list that stands directly in a scroller is cut at the right.
          is: 'group',
          kids: [
            {
              is: 'list',
              id: 'list',
              layout: 'tile',
              columns: 5,
              gap: [28, 16],
              padding: [10, 15, 10, 15],
              scale: 0.85,
              row: 'GridItemSkin',
              rowClass: 'GridTipsItemView',
            },
          ],
        },
      ],
    },
    { ...wide, id: 'btn', label: '一键领取', y: 556 },
    emptyNote('暂无秘境收益'),
  ],
} as const satisfies SkinData;

/**
 * Rows are 126 high with a gap of 3, so four take 4 x 126 + 3 x 3 = 513 of the 567, and a part of
 * the fifth shows that the list goes on. The rows are 504 wide in a scroller of 510.
 */
export const GodTravelLogSkin = {
  w: 539,
  h: 650.66,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '秘境记录', w: 539, h: 650.66 },
    {
      is: 'scroller',
      x: 15,
      y: 68,
      w: 510,
      h: 567,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 3, rowClass: 'GodTravelLogRender', virtual: true }],
    },
    emptyNote('暂无秘境记录'),
  ],
} as const satisfies SkinData;

/** Also a row of the log of a couple's ring. */
export const GodTravelLogRenderSkin = {
  w: 504,
  h: 126,
  kids: [
    { is: 'image', src: 'nsmj_bg_mjjldb_png', ...whole },
    { ...caption, id: 'lbl_time', x: 14, y: 8, size: 18 },
    { ...divider, x: 12, y: 34, w: 480 },
    { ...value, id: 'lbl_des', x: 12, y: 40, w: 480, h: 80, size: 18, valign: 'middle', lineSpacing: 6, wrap: true, multiline: true },
  ],
} as const satisfies SkinData;

/**
 * The three titles stand above the scroller and do not move with the rows. Their `x` counts from
 * the popup, while the cells of a row count from the scroller at 16, so add 16 to a cell's place
 * when lining them up.
 */
export const GodTravelLookLvlSkin = {
  w: 545,
  h: 706.97,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '探险等级', w: 545, h: 703.66 },
    { ...caption, text: '探险等级', x: 70, y: 68 },
    { ...caption, text: '等级加成', x: 238, y: 68 },
    { ...caption, text: '获得称号', x: 402, y: 68 },
    {
      is: 'scroller',
      x: 16,
      y: 100,
      w: 513,
      h: 575,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 1, rowClass: 'GodTravelLvlLogRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The list that uses this row sets no gap, so the line at the bottom is what parts one row from
 * the next. The title picture is 170 wide but scaled by 0.8, so it covers 358 to 494 and stays
 * inside the 506. The bonus text ends at 196 + 154 = 350, 8 before it; being wrapped, a longer
 * text grows in height and not into the picture.
 */
export const GodTravelLvlLogRenderSkin = {
  w: 506,
  h: 101,
  kids: [
    { is: 'image', src: 'nsmj_bg_djyldb_png', ...whole },
    { is: 'image', src: 'nsmj_icn_dj_png', x: 10, y: 8, w: 28, h: 28 },
    { ...caption, id: 'lblLvl', text: 'Lv.1', x: 46, y: 12 },
    { ...value, id: 'lblTimeLimit', text: '累计探险时长：10小时', size: 15, x: 10, y: 44 },
    { ...value, id: 'lblFightLimit', text: '女神战力需求：100万', size: 15, x: 10, y: 68 },
    { ...value, id: 'lblDes', text: '基础奖励收益提升', size: 16, x: 196, w: 154, cy: 0, align: 'center', wrap: true, multiline: true },
    { is: 'image', id: 'imgTitle', src: 'title_00001_png', x: 358, cy: 0, w: 170, h: 56, scale: 0.8 },
    { ...divider, left: 8, right: 8, bottom: 0 },
  ],
} as const satisfies SkinData;

/** A bonus now and at the next level; `oneBox` stands alone where there is no next one. */
export const GodTravelPropRenderSkin = {
  w: 499,
  h: 25,
  kids: [
    {
      is: 'group',
      id: 'curBox',
      x: 20,
      w: 230,
      h: 25,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...value, id: 'lblCurStr', text: '女神币、经验', size: 18 },
        { ...value, id: 'lblCurProp', text: '10%', size: 18, color: COLOR.good },
      ],
    },
    {
      is: 'group',
      id: 'nextBox',
      x: 290,
      h: 25,
      layout: 'row',
      gap: 12,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'jw_icn_jt02_png', w: 30, h: 22 },
        { ...value, id: 'lblnextProp', text: '20%', size: 18, color: COLOR.good },
      ],
    },
    {
      is: 'group',
      id: 'oneBox',
      cx: 0,
      h: 25,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      visible: false,
      kids: [
        { ...value, id: 'lblOneStr', size: 18 },
        { ...value, id: 'lblOneProp', size: 18, color: COLOR.good },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The strip with the player's points lies above the scroller, so it stays in view while the goods
 * move: it ends at 74 + 40 = 114 and the scroller starts at 116. With one column only the second
 * gap, 6, matters. A step is 122 + 6 = 128, so 620 shows four whole rows and most of a fifth.
 */
export const GodTravelShopSkin = {
  w: 539,
  h: 761.66,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '秘境商店', w: 539, h: 761.66 },
    { is: 'image', src: 'nsmj_panel_mcd_png', x: 18, y: 74, w: 504, h: 40 },
    { is: 'image', src: 'nsmj_txt_yymjds_png', x: 30, y: 78, w: 150, h: 32 },
    { ...realmPoint, x: 190, y: 76 },
    { ...onPicture, id: 'lblCount', text: '0', x: 234, y: 83 },
    {
      is: 'scroller',
      x: 18,
      y: 116,
      w: 504,
      h: 620,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 1, gap: [0, 6], rowClass: 'GodShopRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/** Goods in a row as wide as the shop. */
export const GodShopRenderSkin = {
  w: 504,
  h: 122,
  kids: [
    rowGround,
    { is: 'GridTipsItemView', id: 'itemView', x: 16, cy: 0 },
    { ...caption, id: 'lblName', text: '道具', size: 22, x: 122, y: 26 },
    { ...value, id: 'lblLimit', text: '限购：1/1', size: 18, x: 122, y: 66 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '兑 换', right: 16, y: 50, w: 130, h: 52 },
    {
      is: 'group',
      right: 16,
      y: 14,
      w: 130,
      h: 34,
      touch: false,
      kids: [
        {
          is: 'group',
          cx: 0,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { ...realmPoint, id: 'imgCost', w: 30, h: 30 },
            { ...onPicture, id: 'lblCost', text: '100' },
          ],
        },
      ],
    },
    { is: 'image', id: 'imgSoldOut', src: 'bq_ysk_01_png', cx: -160, cy: 0, visible: false, touch: false },
  ],
} as const satisfies SkinData;

/**
 * `grpNext` holds the arrow, the next item and its caption, so that one id hides all three when
 * there is no next level. The group has no place of its own, and its kids therefore use the
 * popup's coordinates like `curItem` does. Both captions start 20 left of their item: 110 to 90
 * and 350 to 330. Four bonus rows fit into the well, since 178 + 4 x 25 + 3 x 12 = 314 and the
 * well ends at 334.
 */
export const GodTravelHelpSkin = {
  w: 550,
  h: 670,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: 'wfsm_title_png', w: 550, h: 670 },
    { ...well, x: 22, y: 84, w: 506, h: 250 },
    { ...value, id: 'lblDesc', text: '提升后可获得更多探险收益', x: 30, y: 100, w: 490, align: 'center', lineSpacing: 10, wrap: true, multiline: true },
    { is: 'list', id: 'listProp', x: 25, y: 178, layout: 'column', gap: 12, rowClass: 'GodTravelPropRender' },
    { is: 'GridItemView', id: 'curItem', x: 110, y: 360 },
    { is: 'image', src: 'zbxyx_txt_dqzb_png', x: 90, y: 480, w: 130, h: 32 },
    {
      is: 'group',
      id: 'grpNext',
      kids: [
        { is: 'image', src: 'zb_icn_jt01_png', x: 245, y: 384, w: 60, h: 44 },
        { is: 'GridItemView', id: 'nextItem', x: 350, y: 360 },
        { is: 'image', src: 'zbxyx_txt_sjh_png', x: 330, y: 480, w: 130, h: 32 },
      ],
    },
    { ...wide, id: 'btnLink', label: '前往提升', y: 570 },
  ],
} as const satisfies SkinData;

/**
 * A small notice with its own ground instead of a back plane, and without a close button. `grpMC`
 * lies over the button and comes after it, so it must keep `touch` and `touchKids` off or it would
 * take the taps meant for the button. The text is 306 wide, which leaves 20 on both sides of 346,
 * and wraps within that.
 */
export const GodTravelTipSkin = {
  w: 346,
  h: 190,
  kids: [
    { is: 'image', src: 'flds_panel_06_png', ...whole },
    {
      ...onPicture,
      id: 'lblDes',
      text: '女神历尽千辛万苦探险结束，并获得了丰厚的奖励，前往领取吧!',
      size: 18,
      x: 20,
      y: 24,
      w: 306,
      lineSpacing: 8,
      wrap: true,
      multiline: true,
    },
    { is: 'ScaleButton', id: 'btn_goto', skin: 'Button33Skin', label: '前往领取', cx: 0, bottom: 26, scale: 1.3, fontSize: 16 },
    { is: 'group', id: 'grpMC', cx: 0, bottom: 22, w: 120, h: 44, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
