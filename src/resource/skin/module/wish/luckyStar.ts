/*
 * Describes the lucky star event, in which a position is given equipment that can be upgraded with
 * stars. The main page keeps an empty area of 620 by 320, and the list, choose and upgrade skins
 * have exactly that size, so they can take turns in it. The same item cell appears in all three,
 * as a list row or placed directly with its skin named. Two popups complete it: one to select
 * equipment and one with extra rewards.
 */
import type { SkinData } from '#engine';
import { claimButton, claimedStamp, rewardCells } from '#skin/activity/rows';
import { pictureFace } from '#skin/activity/draws';
import { panelGround } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well } from '#skin/common/pieces';

/**
 * The common size of the buttons; skin, label and position come from the user. btnBack is smaller
 * and has its own constant.
 */
const button = { is: 'ScaleButton', w: 154, h: 60 } as const;
/** The slogan below the positions. */
const motto = { is: 'image', src: 'zbxyx_txt_fktx_png', cx: 0, y: 196 } as const;

/**
 * grpStep must keep the size of the three step skins. imgRed belongs to btnExtra, whose top edge
 * is 62 + 60 = 122 above the foot; the dot starts at 106 and reaches 2 further right, which puts
 * it on the button's upper right corner. Move both together.
 */
export const ActivityLuckyStarSkin = {
  w: 640,
  h: 902,
  kids: [
    panelGround('zbxyx_bg_jpg'),
    { is: 'ActivityDes1View', id: 'desView', cx: 0, banner: 'zbxyx_banner_jpg' },
    { is: 'group', id: 'grpStep', cx: 0, cy: 80, w: 620, h: 320, through: true },
    { is: 'CostItem2View', id: 'star', x: 50, bottom: 76 },
    { ...button, id: 'btnExtra', skin: 'Button1Skin', label: '额外奖励', right: 50, bottom: 62 },
    { ...unlitDot, id: 'imgRed', right: 48, bottom: 106 },
  ],
} as const satisfies SkinData;

/**
 * The empty slot with its plus and the item share the same place, 90 by 90 at y 28. The item lets
 * touches pass, so a tap on a filled position isn't taken by the item view. grpEff has no size and
 * is just a point in the middle of the width, from which effects are placed.
 */
export const ActivityLuckyStarItemRenderSkin = {
  w: 90,
  h: 128,
  kids: [
    {
      is: 'group',
      id: 'grpBg',
      y: 28,
      w: 90,
      h: 90,
      kids: [
        { is: 'image', src: 'color_0_png', w: 90, h: 90 },
        { is: 'image', src: 'zd_icn_jia_png', cx: 0, cy: 0, w: 40, h: 40 },
      ],
    },
    { is: 'GridItemView', id: 'item', skin: 'GridItemSkin', y: 28, touch: false },
    { is: 'image', id: 'imgMax', src: 'zbxyx_icn_dj_png', cx: 0, y: 54, scale: 0.7, touch: false, visible: false },
    { is: 'image', id: 'imgName', cx: 0, y: 0, touch: false },
    { ...unlitDot, id: 'imgRed', right: -6, y: 22 },
    { is: 'group', id: 'grpEff', x: 45, y: 14, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

/**
 * The row is centred by its own width: five cells of 90 with gaps of 20 take 530 of the 620, while
 * six would need 640 and no longer fit.
 */
export const ActivityLuckyStarListSkin = {
  w: 620,
  h: 320,
  kids: [{ is: 'list', id: 'list', layout: 'row', gap: 20, cx: 0, y: 46, h: 128, rowClass: 'ActivityLuckyStarItemRender' }, motto],
} as const satisfies SkinData;

/**
 * The skin is missing here because its users pass a picture face; right and bottom keep it in the
 * same corner in both steps.
 */
const back = { is: 'ScaleButton', id: 'btnBack', right: 20, bottom: 8, w: 130, h: 48 } as const;

/**
 * The item stands at y 46 as in the list, so a position keeps its height when this step replaces
 * the list.
 */
export const ActivityLuckyStarChooseSkin = {
  w: 620,
  h: 320,
  kids: [
    { is: 'ActivityLuckyStarItemRender', id: 'item', skin: 'ActivityLuckyStarItemRenderSkin', cx: 0, y: 46 },
    motto,
    { ...onPicture, id: 'lblInfo', size: 22, cx: 0, y: 240 },
    { ...onPicture, text: '可选择同部位的装备继续提升', size: 18, cx: 0, y: 274 },
    { ...back, skin: pictureFace('zbxyx_btn_fhsyj_png') },
  ],
} as const satisfies SkinData;

/**
 * The present and the next item stand 130 to either side of the arrow and end at 148, just above
 * the cost at 150. The buttons' inner edges are 150 - 77 = 73 from the middle, which leaves 146
 * between them for the cost.
 */
export const ActivityLuckyStarUpgradeSkin = {
  w: 620,
  h: 320,
  kids: [
    { is: 'ActivityLuckyStarItemRender', id: 'itemNow', skin: 'ActivityLuckyStarItemRenderSkin', cx: -130, y: 20 },
    { is: 'image', id: 'imgArrow', src: 'pvp_icn_jiantou_png', cx: 0, y: 78, touch: false },
    { is: 'ActivityLuckyStarItemRender', id: 'itemNext', skin: 'ActivityLuckyStarItemRenderSkin', cx: 130, y: 20 },
    { is: 'CostItemView', id: 'cost', cx: 0, y: 150 },
    { ...button, id: 'btnTake', skin: 'Button2Skin', label: '取回', cx: -150, y: 166 },
    { ...button, id: 'btnUp', skin: 'Button1Skin', label: '提升', cx: 150, y: 166 },
    { ...back, skin: pictureFace('zbxyx_btn_fhsyj_png') },
  ],
} as const satisfies SkinData;

/**
 * The empty notice lies over the list area and starts invisible, so code must show it when there
 * is nothing to choose. lblTips has an id besides its text, which lets code replace the wording.
 * The second ornament is the first one mirrored.
 */
export const ActivityLuckyStarSelectSkin = {
  w: 550,
  h: 672,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', skin: 'PopupBackPlaneSkin', title: 'zbxyx_title_xzdj_png', w: 550, h: 672 },
    { ...well, x: 22, y: 124, w: 506, h: 426 },
    {
      is: 'group',
      cx: 0,
      y: 88,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'jhcg_icn_hw_png' },
        { ...caption, id: 'lblTips', text: '选择要放回的装备', size: 22 },
        { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 },
      ],
    },
    {
      is: 'scroller',
      cx: 0,
      y: 140,
      w: 460,
      h: 394,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstEquip', layout: 'tile', columns: 4, gap: [32, 34], virtual: true, rowClass: 'ActivitySelectItemRender' }],
    },
    { is: 'MaxLimitView', id: 'empty', maxDesc: '暂无可放入的道具', cx: 0, y: 300, visible: false },
    { ...button, id: 'btnSure', skin: 'Button3Skin', label: '确认', cx: 0, bottom: 32 },
  ],
} as const satisfies SkinData;

/**
 * The scroller is as wide as a row, 504, so both have to change together. Rows repeat every 138 +
 * 6 = 144; four fit whole into 595 and a strip of the fifth shows.
 */
export const ActivityLuckyStarExtraSkin = {
  w: 550,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', skin: 'PopupBackPlaneSkin', title: 'zbxyx_title_ewjl_png', w: 550, h: 700 },
    { ...well, x: 18, y: 76, w: 514, h: 604 },
    {
      is: 'scroller',
      cx: 0,
      y: 81,
      w: 504,
      h: 595,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'ActivityLuckyStarExtraRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Positions follow the spreads so that they win over those of the shared pieces. Button and stamp
 * are both at cy 16 on the right, one for a reward still to be claimed and one for after.
 */
export const ActivityLuckyStarExtraRenderSkin = {
  w: 504,
  h: 138,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { ...caption, id: 'lblTitle', text: '消耗幸运星', x: 18, y: 12 },
    { ...value, id: 'lblValue', right: 22, y: 12, color: COLOR.text },
    { ...rewardCells, x: 18, y: 46, scale: 0.8 },
    { ...claimButton, right: 16, cy: 16 },
    { ...claimedStamp, cx: 168, cy: 16 },
  ],
} as const satisfies SkinData;
