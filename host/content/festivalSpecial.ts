/*
 * Holds texts, pictures and opening scenes for a group of festival activity views; the pictures
 * that come in pairs are built by `festival`, the others are listed singly.
 */
import type { Content } from '../Content.ts';

export const texts = {
  k_2751: '超值特惠：仅需{0}钻石',
  k_2754: "是否花费<font color='#ffd266'>{0}钻石</font>购买该奖励？",
  k_2757: '活动累充：{0}',
  festivalFloorNeed: '再消耗{0}开启',
} as const;

/**
 * Gives a top strip and a body the same motif, so that they match; their heights, 255 and 1025,
 * add up to 1280. `_jpg` is appended here, so callers pass bare names.
 */
const festival = (
  top: string,
  body: string,
  motif: 'midAutumn' | 'festival' | 'newYear',
): Content['pictures'] => ({
  [`${top}_jpg`]: { motif, w: 640, h: 255 },
  [`${body}_jpg`]: { motif, w: 640, h: 1025 },
});
export const pictures: Content['pictures'] = {
  ...festival('wsj_yw_bg_1', 'wsj_yw_bg', 'midAutumn'),
  ...festival('wsj_qf_bg_1', 'wsj_qf_bg', 'festival'),
  ...festival('wsj_mb_bg_1', 'wsj_mb_bg', 'festival'),
  ...festival('ydxf_bg_1', 'ydxf_bg', 'newYear'),
  wsj_yw_bg_road_jpg: { place: 'stars', w: 508, h: 730 },
  wsj_zbyl_bg_jpg: { place: 'garden', w: 526, h: 400 },
  activity_btn_zqxy_png: { shows: ['moon', 'amber', 'gold'] },
  activity_btn_gqlb_png: { shows: ['gift', 'red', 'amber'] },
  activity_btn_jrmb_png: { shows: ['chestOpen', 'red', 'amber'] },
  activity_btn_ydxf_png: { shows: ['trophy', 'red', 'amber'] },
};

/**
 * The words after a space in a key tell apart several scenes of one view. A bare array holds the
 * view's parameters; the object form is needed once a scene also has steps.
 */
export const openings: Content['openings'] = {
  ActivityMidWishRoadView: [70_018],
  'ActivityMidWishView road': { steps: ['btnRoad', 500] },
  'ActivityNewYearView spending': { steps: ['listBtn.1', 500] },
  ActivityNationalFashionShowView: [{ cfg: { res: '4,8,3' } }],
  'ActivityNationalFashionShowView fight': { params: [{ cfg: { res: '4,8,3' } }], steps: [2000] },
  'ActivityNationTreasureShopView chest': { steps: ['imgOpen'] },
};
