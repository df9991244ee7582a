/*
 * Lists the rewards that a channel can offer, such as those for sharing, following or verifying,
 * with their texts, pictures and view states. `row` gives a reward the operator of this host
 * unless told otherwise, and `only` narrows it to some channels of that operator. `tables` keeps
 * to this operator, while `fallbacks` holds rows of other operators for the same table. The ids
 * tie the parts together: button pictures and view states refer to rewards by them.
 */
import type { ChannelRewardRow } from '#module/channel/tables';
import type { Content } from '../Content.ts';
import { amber } from '../world/colours.ts';

/** The operator of this host. */
const HERE = '1';
/** The operator number of mini games. Channels with their own model use their `pid` as operator. */
const MINI = '100';

/**
 * Leaves out the three columns that `row` takes as arguments, so the type checker refuses a `rest`
 * that would replace one of them.
 */
type Rest = Partial<Omit<ChannelRewardRow, 'id' | 'reward' | 'describe'>>;
/**
 * `rest` is spread last, so a `channelId` in it wins over `HERE`. Without one, as with the result
 * of `only`, the reward stays with operator 1.
 */
const row = (id: number, reward: string, describe: string, rest: Rest = {}): ChannelRewardRow => ({
  id,
  reward,
  describe,
  channelId: HERE,
  ...rest,
});
/** Limits a reward to some channels. The page's address chooses the channel: `/?pid=15`. */
const only = (...pids: number[]): Rest => ({ subchannlid: pids.map((pid) => `local${pid}`).join() });

/**
 * `satisfies` checks the rows but keeps the exact type, so importers know that `channelReward`
 * exists. A reward is a list of `id:count` pairs separated by commas. `only(12, 13, 14)` becomes
 * `local12,local13,local14` in `subchannlid`, next to a `channelId` of 1.
 */
export const tables = {
  channelReward: [
    row(10_000, '1:50', '把《晨星女神录》分享给好友，一起踏上旅途'),
    row(10_001, '1:100,2:50000,1001:5', `分享游戏给好友，即可领取${amber('丰厚奖励')}`),
    row(10_002, '1:100,1002:3,1003:50', `关注官方账号，第一时间了解${amber('最新活动')}`, only(15)),
    row(10_003, '1:200,1101:1', `完成实名认证，即可领取${amber('认证礼包')}`),
    row(10_005, '1:80,1006:10,1012:20', `再次分享游戏，还有${amber('额外奖励')}等着您`),
    row(10_006, '1:200,1003:100,1039:1', '绑定账号后，换设备也能继续冒险。绑定后请重新登录。', only(15)),
    row(10_007, '1:100,1001:10', '收藏官方主页，下次更快找到我们'),
    row(10_008, '1:150,1003:80,1101:1', '登记手机号码，即可领取奖励'),
    row(10_009, '1:500,1103:2,1002:10', '授权账号迁移，您的角色与物品都会保留', only(12, 13, 14, 15)),
    row(11_013, '1:100', '', only(15)),
    row(11_014, '1:120,2:80000,1014:5', `邀请好友加入游戏，成功后可领取${amber('邀请奖励')}`),
    row(13_001, '1:50', '', only(15)),
    row(20_002, '1:100,1001:5', '关注我们的主页', only(12, 13, 14)),
  ],
} satisfies Content['tables'];

/**
 * Each row names its own `channelId`, so none of them falls to `HERE`. Row 11_004 belongs to two
 * operators at once, as `100,8`. No id occurs in `tables` as well; keep it so, because both lists
 * describe rows of `channelReward`.
 */
export const fallbacks: Content['tables'] = {
  channelReward: [
    row(11_001, '1:100,1001:5,1003:30', '关注公众号，即可领取奖励', { channelId: MINI }),
    row(11_002, '1:150,1002:3,1003:50', '绑定手机号，即可领取奖励', { channelId: MINI }),
    row(11_003, '1:100,1012:10,1006:5', '将游戏添加到“我的小程序”，再从那里进入游戏', { channelId: MINI }),
    row(11_004, '1:100', '邀请好友一起冒险', { channelId: `${MINI},8` }),
    row(11_005, '1:200,1101:1,1003:100', '下载微端，体验更流畅', { channelId: '9' }),
    row(11_006, '1:150,2:100000,1014:3', `每次分享都会计数，达到次数即可领取${amber('分享奖励')}`, {
      channelId: '9',
      number: 3,
    }),
    row(11_007, '1:100,1002:2', `关注公众号，领取${amber('关注礼包')}`, { channelId: '9' }),
    row(11_008, '1:200,1101:1', `完成实名认证，领取${amber('认证礼包')}`, { channelId: '9' }),
    row(11_009, '1:100,1003:30', '添加彩签，即可领取奖励', { channelId: '8' }),
    row(11_010, '1:100,1001:5', '订阅游戏消息，即可领取奖励', { channelId: '8' }),
    row(11_012, '1:100,1001:5,1003:30', '添加到桌面，即可领取奖励', { channelId: '8' }),
    row(11_018, '1:100,1001:5,1003:30', '添加到桌面，即可领取奖励', { channelId: '20' }),
  ],
};

export const texts = {
  k_1061: '领取成功',
  k_1162: '前往关注',
  k_1163: '前往认证',
  k_1164: '分享',
  k_1478: '账号已授权，奖励正在发放',
  k_1579: '前往收藏',
  k_1829: '请输入手机号码',
  k_1830: '请输入正确的手机号码',
  k_2114: '立即下载',
  k_2115: '微端下载完成后，从微端登录即可领取奖励',
  channelNamed: '您已完成认证，奖励稍后发放',
} as const;

/**
 * The common size of the `plt_banner_*` pictures, spread into each of them so that it changes in
 * one place.
 */
const BANNER = { w: 500, h: 150 };
/**
 * The numbers in `btn_fun_*` match reward ids. Each row of `tables` has its button here, so a new
 * row there calls for a new picture; of the rows in `fallbacks` only 11_005 to 11_008 have one.
 */
export const pictures: Content['pictures'] = {
  plt_banner_gz_png: { motif: 'gift', ...BANNER },
  plt_banner_fx_png: { motif: 'luck', ...BANNER },
  plt_banner_yq_png: { motif: 'guild', ...BANNER },
  plt_banner_rz_png: { motif: 'signIn', ...BANNER },
  plt_banner_zh_png: { motif: 'vip', ...BANNER },
  plt_banner_sc_png: { motif: 'fund', ...BANNER },
  plt_banner_sj_png: { motif: 'recharge', ...BANNER },
  plt_banner_qy_png: { motif: 'magic', ...BANNER },
  plt_banner_wd_png: { motif: 'war', ...BANNER },
  plt_btn_hy_png: { shows: ['chat', 'green', 'green'] },
  plt_btn_pyq_png: { shows: ['heart', 'rose', 'rose'] },
  plt_btn_gz_png: { shows: ['heart', 'amber', 'ruby'] },
  plt_btn_cz_png: { shows: ['diamond', 'amber', 'gold'] },
  plt_bg_gz_jpg: { place: 'temple' },
  plt_bg_svip_jpg: { place: 'throne' },
  plt_txt_vip0_png: { text: '超级会员' },
  plt_txt_vip1_png: { text: '尊贵会员' },
  main_btn_yqhy_png: { shows: ['plus', 'green', 'green'] },
  main_btn_cjhy_png: { shows: ['crown', 'amber', 'gold'] },
  main_btn_vipkf_png: { shows: ['chat', 'violet', 'gold'] },
  btn_fun_9999_png: { shows: ['gift', 'teal', 'amber'] },
  btn_fun_10000_png: { shows: ['chat', 'teal', 'teal'] },
  btn_fun_10001_png: { shows: ['gift', 'green', 'green'] },
  btn_fun_10002_png: { shows: ['heart', 'rose', 'rose'] },
  btn_fun_10003_png: { shows: ['shield', 'blue', 'azure'] },
  btn_fun_10005_png: { shows: ['gift', 'violet', 'violet'] },
  btn_fun_10006_png: { shows: ['key', 'amber', 'amber'] },
  btn_fun_10007_png: { shows: ['star', 'amber', 'gold'] },
  btn_fun_10008_png: { shows: ['speaker', 'teal', 'teal'] },
  btn_fun_10009_png: { shows: ['arrow', 'green', 'green'] },
  btn_fun_11013_png: { shows: ['crown', 'amber', 'gold'] },
  btn_fun_11014_png: { shows: ['plus', 'green', 'green'] },
  btn_fun_13001_png: { shows: ['house', 'amber', 'ruby'] },
  btn_fun_20002_png: { shows: ['heart', 'red', 'ruby'] },
  btn_fun_11005_png: { shows: ['chest', 'blue', 'azure'] },
  btn_fun_11006_png: { shows: ['chat', 'green', 'green'] },
  btn_fun_11007_png: { shows: ['heart', 'rose', 'rose'] },
  btn_fun_11008_png: { shows: ['shield', 'blue', 'azure'] },
};

/**
 * The packets under `before` put a reward into status 1 ahead of the view. For 11_006 the count of
 * 3 equals the `number` in its row of `fallbacks`, so the two have to change together.
 */
export const openings: Content['openings'] = {
  ShareInviteView: [10_001],
  'GuanzhuView ready': { before: { n_8301: { infos: [{ id: 10_002, status: 1 }] } } },
  'Wxh5_ShareView ready': {
    before: { n_8301: { infos: [{ id: 11_006, status: 1 }] }, n_8306: { id: 11_006, count: 3 } },
  },
};
