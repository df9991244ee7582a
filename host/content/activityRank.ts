/*
 * Supplies the reward rows for a ranking between servers, along with the wording, pictures and
 * sample views of several rankings. `crossActRank` joins two sets of rows under one `CROSS_GROUP`:
 * bands with `kind` 0 and goals with `kind` 1. Both are built from short lists, and the position
 * in the list sets the row's id. The group number is exported so that other content can refer to
 * the same sample activity.
 */
import type { CrossRankRow } from '#activity/CrossActModel';
import type { Content } from '../Content.ts';

/** The group of the sample activity between servers. */
export const CROSS_GROUP = 1;
/**
 * The brackets run from 1 to 20 with no gap and no overlap, and the limits fall from 30,000 to
 * 1000 along with them. A new band has to keep both: splitting '[4,10]' means closing the first
 * part right where the second begins.
 */
const bands = [
  ['[1,1]', 30_000, '3201:1,1038:10,1106:5'],
  ['[2,2]', 20_000, '3101:1,1038:8,1106:3'],
  ['[3,3]', 12_000, '1038:6,1106:2,1102:10'],
  ['[4,10]', 5000, '1038:3,1102:5'],
  ['[11,20]', 1000, '1102:3,1103:3'],
] as const;
/**
 * Bands take ids from 1 and goals from 11, so '[4,10]', the fourth band, is row 4 with limit 5000.
 * An eleventh band would collide with the first goal. The goals 8000 and 15,000 find their rewards
 * by position in the small list beside them: row 12 pairs 15,000 with '1038:2'. A third goal needs
 * a third reward, since the `!` hides a missing one from the type check.
 */
const crossActRank: CrossRankRow[] = [
  ...bands.map(([score, limit, rankReward], i) => ({
    id: 1 + i,
    activityGroup: CROSS_GROUP,
    kind: 0,
    score,
    limit,
    desc: '消费{0}钻石',
    rankReward,
  })),
  ...[8000, 15_000].map((limit, i) => ({
    id: 11 + i,
    activityGroup: CROSS_GROUP,
    kind: 1,
    score: '[4,10]',
    limit,
    desc: '',
    rankReward: ['1010:10', '1038:2'][i]!,
  })),
];

/**
 * The value packs four rewards into one string, with commas between the pairs and a colon inside
 * each.
 */
export const tables: Content['tables'] = {
  crossActRank,
  common: [{ id: 1916, value: '3201:1,1106:5,1038:10,1:1000' }],
};

/**
 * `k_987` has named placeholders, {W}, {H} and {MI}, where the other templates here count from
 * {0}. It therefore needs values given by name, and a list of arguments wouldn't fill it.
 */
export const texts = {
  k_873: '{0}消耗',
  k_918: '上榜条件:{0}',
  k_1484: '累计消耗{0}{1}',
  k_2524: '达到',
  k_566: '活动时间已结束，请查看邮件',
  k_560: '全服奖励已领完',
  k_987: '{W} {H}:{MI}开启',
  k_2032: '消费钻石',
  k_2033: '充值金额',
  k_2034: '获得积分',
  k_2122: '积分转盘次数',
  k_2236: '{0}数值',
  crossActSpent: '消费{0}钻石',
  crossActRecharged: '充值{0}元',
  crossActPoints: '{0}积分',
  crossActSpins: '抽奖{0}次',
  activityRankOwn: '我的{0}：',
  activityRankKingTasks: '公会战开启前，与公会伙伴一同备战，完成任务领取奖励',
  activityRankBosses: '击败世界首领 {0}',
} as const;

/**
 * Numbers inside the names tell variants apart: `openRank_txt_3_png` and `openRank_extraTxt_3_png`
 * both speak of levels, the pair with 6 of power. `wfjj_txt_di_png` and `wfjj_txt_min_png` are the
 * two halves of the Chinese phrase for a place, so a number belongs between them.
 */
export const pictures: Content['pictures'] = {
  sgzd_bg_02_jpg: { motif: 'war' },
  activity_btn_xfph_png: { shows: ['trophy', 'red', 'amber'] },
  activity_btn_hfxf_png: { shows: ['crown', 'rose', 'amber'] },
  activity_btn_zlcb_png: { shows: ['sword', 'violet', 'amber'] },
  activity_btn_djcb_png: { shows: ['arrow', 'blue', 'azure'] },
  activity_btn_kfph_png: { shows: ['trophy', 'teal', 'azure'] },
  activity_btn_sgzd_png: { shows: ['shield', 'red', 'amber'] },
  activity_btn_hfsg_png: { shows: ['shield', 'violet', 'amber'] },
  activity_btn_sjsl_png: { shows: ['demon', 'red', 'ruby'] },
  xfph_bg_01_jpg: { place: 'throne', veil: 0.35, w: 640, h: 902 },
  hfxf_bg_01_jpg: { place: 'treasury', veil: 0.35, w: 640, h: 1252 },
  kfcb_bg_01_jpg: { place: 'arena', veil: 0.35, w: 640, h: 980 },
  kfxhph_bg_01_jpg: { place: 'stars', veil: 0.3, w: 620, h: 940 },
  kfxhph_banner_jpg: { motif: 'rank', w: 620, h: 229 },
  sgzd_bg_yr_jpg: { place: 'battlefield', veil: 0.2, w: 640, h: 902 },
  hfsg_bg_01_jpg: { place: 'battlefield', veil: 0.3, w: 640, h: 902 },
  sjboss_bg_hd_jpg: { place: 'lair', veil: 0.35, w: 620, h: 940 },
  sjboss_banner_hd_jpg: { motif: 'boss', w: 620, h: 229 },
  sgzd_txt_yr_png: { text: '公会之战' },
  hfsg_txt_01_png: { text: '合服公会战' },
  hfsg_txt_d1c_png: { text: '第一场' },
  hfsg_txt_d2c_png: { text: '第二场' },
  hfsg_txt_d3c_png: { text: '第三场' },
  wfjj_txt_di_png: { text: '第' },
  wfjj_txt_min_png: { text: '名' },
  wfjj_icn_pmjl_png: { text: '排名奖励' },
  wfjj_icn_dbjl_png: { text: '达标奖励' },
  wfjj_title_dcjl_png: { text: '达成奖励' },
  jjbz_txt_xwyd_png: { text: '虚位以待' },
  ph_txt_wdpm_png: { text: '我的排名' },
  dbjj_txt_1_png: { text: '一阶' },
  dbjj_txt_2_png: { text: '二阶' },
  dbjj_txt_3_png: { text: '三阶' },
  openRank_txt_3_png: { text: '等级达标' },
  openRank_txt_6_png: { text: '战力达标' },
  openRank_extraTxt_3_png: { text: '角色等级达标奖励' },
  openRank_extraTxt_6_png: { text: '角色战力达标奖励' },
  consumeRank_txt_1_png: { text: '消费钻石' },
  consumeRank_txt_7_png: { text: '消费积分' },
  mergeRank_txt_1_png: { text: '消费钻石' },
  consumeRank_extraTxt_1_png: { text: '累计消费达标奖励' },
};

/**
 * The word after the view's name separates the states of one view. Without it the two entries for
 * `ActivityCostRankView` would have the same key, and an object can keep just one of them.
 */
export const openings: Content['openings'] = {
  'ActivityCostRankView reached': { steps: ['btnLinkExtra'] },
  'ActivityCostRankView places': { steps: ['listRank.2.lblLook'] },
  'ActivityRankView reached': { steps: ['listRank.0'] },
  'CrossActCostRankView places': { steps: ['btnAll'] },
  'ActivityNoticeKingFightView tasks': { steps: ['btnReward'] },
  'ActivityNoticeKingFightView day': { steps: ['btnDayReward'] },
};
