/*
 * Holds the texts, pictures and message rows of the settings views, and the notices shown there.
 * `noticeOf` picks one of three lists of lines by the sign and size of the requested type and
 * joins it with line breaks. The message ids are exported through `SettingNotice`, and the rows in
 * `tables` use the same constants, so an answer and its text cannot drift apart. The openings list
 * the parameters or steps with which each view is shown.
 */
import type { Content } from '../Content.ts';
import { amber } from '../world/colours.ts';

/** Rows of `sysMSG`: the answers to a new name and to a message to the support. */
export const SettingNotice = { taken: 102_801, renamed: 102_802, thanks: 920_101 } as const;

/**
 * The `{0}` in the renamed message is the place for the new name.
 */
export const tables: Content['tables'] = {
  sysMSG: [
    { id: SettingNotice.taken, type: 6, des: '该名字已被使用，请换一个' },
    { id: SettingNotice.renamed, type: 6, des: "改名成功，您现在是<font color='#43a4f6'>{0}</font>" },
    { id: SettingNotice.thanks, type: 6, des: '提交成功，感谢您的反馈' },
  ],
};

/**
 * `settingPermissions` packs five names into one string with plain ASCII commas between them,
 * unlike the full-width commas of the prose.
 */
export const texts = {
  k_1151: '请输入名字',
  k_1159: '等级：{0}',
  k_1160: 'ID：{0}',
  k_1161: '复制成功',
  k_1424: '请选择问题类型',
  k_1425: '问题描述',
  k_1426: '请输入内容，最多100字',
  k_1427: '请至少选择一个问题类型',
  k_1433: '举报玩家',
  k_1434: '请填写玩家名字，并至少选择一个举报原因',
  k_1435: '请输入被举报玩家的名字',
  k_1493: '开服公告',
  k_1494: '更新公告',
  k_1495: '合服公告',
  k_1510: '清除缓存',
  k_1511: '缓存已清除',
  k_1859: '隐私政策',
  settingNoNotice: '暂无公告',
  settingLoading: '正在加载……',
  settingLoadFailed: '加载失败，请稍后再试',
  settingAgreement: '用户协议',
  settingChildren: '儿童隐私保护',
  settingThirdParties: '第三方信息',
  settingPermissions: '相机权限,照片权限,通知权限,麦克风权限,其他权限',
  // ---- buttons ----
  settingNotices: '游戏公告',
  settingPrivacy: '隐私条款',
  settingUserCentre: '用户中心',
  settingService: '联系客服',
  settingOrders: '客服工单',
  settingForum: '玩家论坛',
  settingLogout: '切换账号',
  settingContact: '联系GM',
  settingReport: '举报有奖',
  settingAssistant: '挂机助手',
  settingStronger: '我要变强',
  settingGroup: '加入群聊',
  settingAccount: '账号管理',
  settingPush: '推送设置',
  settingPermission: '权限设置',
} as const;

/**
 * An entry with `text` is a picture of lettering; one with `shows` names a glyph followed by two
 * colours.
 */
export const pictures: Content['pictures'] = {
  sz_title_sz_png: { text: '设 置' },
  lxgm_title_lxgm_png: { text: '联系GM' },
  jbyj_title_jbyj_png: { text: '举报有奖' },
  sz_btn_gm_png: { shows: ['feather', 'blue', 'azure'] },
  sz_btn_hk_png: { shows: ['diamond', 'amber', 'gold'] },
  sz_btn_yxgg_png: { shows: ['scroll', 'amber', 'ruby'] },
  sz_btn_ys_png: { shows: ['shield', 'blue', 'azure'] },
  sz_btn_yhzx_png: { shows: ['heart', 'rose', 'rose'] },
  sz_btn_kefu_png: { shows: ['chat', 'teal', 'teal'] },
  sz_btn_kefuorder_png: { shows: ['letter', 'teal', 'ruby'] },
  sz_btn_luntan_png: { shows: ['speaker', 'green', 'green'] },
  sz_btn_zhuxiao_png: { shows: ['refresh', 'red', 'ruby'] },
  sz_btn_lxgm_png: { shows: ['question', 'violet', 'violet'] },
  sz_btn_jbyj_png: { shows: ['flag', 'red', 'ruby'] },
  sz_btn_gjzs_png: { shows: ['hourglass', 'blue', 'amber'] },
  sz_btn_bq_png: { shows: ['arrow', 'amber', 'gold'] },
  sz_btn_wxjq_png: { shows: ['plus', 'green', 'green'] },
  sz_btn_zhgl_png: { shows: ['key', 'amber', 'amber'] },
  sz_btn_fcm_png: { shows: ['gear', 'violet', 'steel'] },
};

/**
 * The notice for a type as the client requests it: negative for merged servers, over 100 for updates,
 * everything else for the server itself.
 */
export const noticeOf = (type: number): string =>
  (type < 0 ? merge : type > 100 ? update : server).join('\n');

/**
 * The limits are strict: types 0 to 100 give this list, 101 gives `update` and -1 gives `merge`.
 * `noticeOf` stands above the three lists and reads them only when called, so it must not be
 * called before this module has finished loading.
 */
const server = [
  '亲爱的冒险者：',
  '欢迎来到《晨星女神录》！新的传说已经开启，女神们正在等候您的到来。',
  amber('【开服活动】'),
  '1、每日登录即可领取登录豪礼，第三天更有女神之契相赠。',
  '2、开服冲榜火热进行中，前十名均有奖励，榜首可获得时装“星海礼装”。',
  amber('【温馨提示】'),
  '请通过官方渠道充值，切勿相信任何线下交易。',
];
/**
 * The numbers are typed by hand and start again at 1 under each heading, so an inserted line means
 * renumbering the rest of its section.
 */
const update = [
  '亲爱的冒险者：',
  '本次更新内容如下：',
  amber('【新增内容】'),
  '1、女神迷宫开放全新楼层。',
  '2、婚礼殿堂新增三款家具。',
  amber('【优化与修复】'),
  '1、优化了主城的流畅度。',
  '2、修复了部分称号不显示的问题。',
  '3、修复了长名字在排行榜中显示不全的问题。',
  '4、修复了离线时间较长时收益未全部到账的问题。',
  '5、修复了组队时队长图标偶尔消失的问题。',
  '6、修复了战宠切换后不跟随的问题。',
  '7、修复了部分音效重复播放的问题。',
  '8、优化了背包整理的速度。',
  '9、优化了好友列表的排序，在线好友优先显示。',
  '10、优化了聊天表情的清晰度。',
  '11、优化了弱网环境下的重连体验。',
  '12、调整了符文详情的文字描述。',
  '13、调整了公会仓库的提示文字。',
  '14、调整了新手引导的部分对话。',
];
/**
 * A single line still sits in an array, because `noticeOf` joins whichever list it picks.
 */
const merge = ['为了让大家结识更多伙伴，本服将于下周三进行合服。合服后角色与物品均会保留。'];

/**
 * A bare array holds the parameters of a view; an object can also give steps to take. Words after
 * the view name tell apart several openings of one view.
 */
export const openings: Content['openings'] = {
  PrivacyView: ['', '隐私政策', false],
  RewardReportView: ['星河里的旅人'],
  'RewardReportView empty': { params: [''] },
  'GamePrivacyView loaded': { steps: ['list.1', 1500] },
  'GameNoticeView update': { steps: ['list.1'] },
  // On the channel that has them, the row of settings is so long that the walk may give up before it taps theirs.
  ContactGmView: [],
  MobileSettingView: [],
};
