/*
 * Supplies sample content for the guild's basic screens: a rule text, interface texts, picture
 * descriptions and the states in which some views open. The constants are plain data that is built
 * once when the module loads, and `Content` checks the shape of the tables, pictures and openings.
 * Two small builders complete protocol records from the few values that differ, and `openings`
 * hands those records to views, either as parameters or as payloads under `n_` keys.
 */
import { Module } from '#core/jumps/modules';
import type { FamilyMember, FamilySummary } from '#protocol/guild';
import type { Content } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';

/**
 * The template literal keeps its line breaks, so each numbered rule starts at the left margin;
 * indenting it would put spaces into the text.
 */
export const tables = {
  rule: [
    {
      id: Module.guild,
      moduleId: Module.guild,
      desc: `1、成员捐献可增加<font color='#fce09d'>公会建设值</font>，建设值达到要求后公会自动升级，可容纳更多成员。
2、会长与副会长可任命职位、修改公告、分配宝箱；长老及以上可处理申请、请离成员。
3、会长离线满7天后，任何成员都可以消耗钻石弹劾会长并接任。
4、主动退出公会后，需等待5分钟才能加入新的公会。`,
    },
  ],
} satisfies Content['tables'];

/**
 * Placeholders are filled by position, so their numbers must fit the order of the caller's
 * arguments. `guildFigures`, for instance, takes the member count, the limit and the building
 * value.
 */
export const texts = {
  k_73: "确认将<font color='#43a4f6'>[{0}]</font>请离公会吗？",
  k_75: "是否消耗<font color='#ffd266'>{0}钻石</font>弹劾会长？",
  k_2766: '弹劾',
  k_2767: '传位',
  guildFigures: "<font color='#fce09d'>成员：</font>{0}/{1}      <font color='#fce09d'>建设值：</font>{2}",
  guildLocked: '尚未开启',
  guildNoNotice: '会长还没有留下公告',
  guildNoticeTitle: '公会公告',
  guildNoticeRefused: '公告中包含敏感字符！',
  guildCreateRoom: '可容纳{0}名成员',
  guildCreateReward: '获得{0}',
  guildCreateCost: '消耗：{0}',
  guildCreateAsk: "是否消耗<font color='#ffd266'>{0}</font>创建公会<font color='#43a4f6'>[{1}]</font>？",
  guildCreateWaits: '冷却时间结束后才能创建公会',
  guildNameMissing: '请输入公会名称',
  guildGiftsLeft: '剩余{0}份',
  guildGiftOver: '已结束',
} as const;

/**
 * Spread ahead of the other keys, so a hall that needs another size can override it in its own
 * entry.
 */
const SIDE = { w: 200, h: 200 };

export const pictures: Content['pictures'] = {
  zc_panel_gh_png: { building: 'palace', w: 190, h: 190 },
  module_title_21_png: { text: '公 会' },
  gh_bg_gh_jpg: { place: 'guild' },
  gh_panel_yzt_png: { ...SIDE, building: 'hall', text: '议政厅' },
  gh_panel_hddt_png: { ...SIDE, building: 'fort', text: '活动大厅' },
  gh_panel_ghbk_png: { ...SIDE, building: 'treasury', text: '公会仓库' },
  gh_panel_ghsl_png: { ...SIDE, building: 'arena', text: '公会试炼' },
  gh_panel_ftsd_png: { ...SIDE, building: 'shop', text: '公会商店' },
  gh_panel_jnsx_png: { ...SIDE, building: 'academy', text: '技能书轩' },
  gh_cjgh_icn_1_png: { building: 'camp', w: 130, h: 130 },
  gh_cjgh_icn_2_png: { building: 'fort', w: 130, h: 130 },
  gh_icn_hz_png: { shows: ['shield', 'blue', 'azure'] },
  gh_icn_sq_png: { shows: ['letter', 'blue', 'azure'] },
  ghcy_icn_xg_png: { shows: ['feather', 'amber', 'amber'] },
  gh_btn_hzlb_png: { shows: ['gift', 'red', 'ruby'] },
  sgzd_bg_03_jpg: { place: 'treasury' },
};

/**
 * Gives every required field a value, so a list needs just the id, the name and `offer`. Power is
 * the same for all, which makes members tie if sorted by it.
 */
const member = (id: number, name: string, offer: number): FamilyMember => ({
  id,
  name,
  offer,
  fund: 1200,
  power: 356_000,
  logouttime: 0,
  head: 1,
  headFrame: 0,
  blueDiamondInfo: null,
  wholeVote: 0,
  dailyVote: 0,
  vote: 0,
  joinTime: 0,
  vipLevel: 0,
  hasCard: 0,
});
const summary = (id: number, fname: string, memberSize: number): FamilySummary => ({
  id,
  fname,
  level: 1,
  leaderName: '永夜星河旅者',
  memberSize,
  limit: 0,
  needCheck: 0,
  familyFund: 0,
});

/**
 * A plain array holds the view's parameters; an object can hold `steps` instead. The parameter of
 * `FamilyPassView` is itself a list, hence the double brackets. In the waiting case the guild list
 * comes first, then the application to guild 2 with a wait of 20 hours. The name with `<b>` shows
 * how a view treats markup in a name.
 */
export const openings: Content['openings'] = {
  FamilyAppointView: [member(1, '永夜星河旅者', 1)],
  FamilyPassView: [[member(1, '永夜星河旅者', 4), member(2, '<b>南瓜', 4)]],
  'FamilyCreateView chosen': { steps: ['grp2'] },
  'FamilyMyApplyView waiting': {
    steps: [
      { n_3212: { familys: [summary(1, '诸神黄昏远征', 20), summary(2, '北风堡', 7)] } },
      { n_3203: { familyIds: [2], canJoinTime: clock.now + 20 * HOUR } },
    ],
  },
  'FamilyMyApplyView empty': { steps: [{ n_3212: { familys: null } }] },
};
