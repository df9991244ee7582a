import type { GameVars } from '../../src/pub/app/gameVars.ts';

/** The notice on the login screen. It may have tags. */
const notice = [
  '亲爱的冒险者：',
  '欢迎来到《晨星女神录》！沉睡千年的女神们，正等待您将她们唤醒。',
  "<font color='#ffb739'>【开服活动】</font>",
  '1、每日签到即可领取钻石与强化石。',
  '2、累计登录三天，赠送女神之契。',
  "<font color='#ffb739'>【例行维护】</font>",
  '每周四 06:00—08:00 停服维护，请您提前下线。',
  '祝您旅途愉快！',
].join('\n');

/**
 * The settings that the page gives the client, one for each key that the client reads. The page fills in `{root}`,
 * `{host}` and `{port}`, and its address can change the `switches`: `/?closeEnterNew=7&isWhite=1`.
 */
export const settings: GameVars = {
  // Content and loading, as in a release but from this host.
  cdnUrl: '{root}',
  resRoot: '{root}',
  isTest: 0,
  cacheClear: 0,
  debugger: 0,
  mergeUIJson: 1,
  noPriority: 0,
  usefhx: 0,

  // Game server, account and login. The client gets the account from the channel and writes it here.
  websocketIp: '{host}',
  websocketPort: '{port}',
  nginxurl: '',
  // The newest server, which the login offers to a new account. Single screens have no login, and open there, too.
  zoneid: '12',
  uname: '',
  sign: '',
  time: 0,
  userInfo: { sdk_is_pyt: 1, sdk_is_bindphone: 1, sdk_is_focus: 1, sdk_is_share: 1 },
  platform: 1,
  channel: 'local',
  op_id: '1',
  ip: '127.0.0.1',
  loginserverurl: '{root}account',
  loginservertesturl: '',
  comAskUrl: '{root}account/ask',
  openQufuName: 1,
  noticeStr: notice,
  spSvrName: '',
  canOpenSvr: 0,
  svrTp: 1,
  isWhite: 0,
  banCreate: 0,
  noCreateTime: 0,
  pltCloseTm: 0,
  closeEnterNew: 14,
  newUserNotSkipSelectServer: 1,
  userPrivacy: 1,
  shenhe: 0,
  suitAge: 12,
  suitAgeDesUrl: '{root}agreements/age.json',
  lan: 0,
  isFlag: 1,
  useTest: 0,

  // Agreements, services and notices
  serviceUrl: '{root}agreements/service.json',
  privacyUrl: '{root}agreements/privacy.json',
  privacyChildrenUrl: '{root}agreements/children.json',
  privacyShareUrl: '{root}agreements/share.json',
  serviceUrl1: '',
  privacyUrl1: '',
  noticeUrl: '{root}',
  phpurl: '{root}',
  fcmPushHost: '{root}push/',
  privacyHost: '{root}',
  webApiHost: '{root}',
  accountHost: '{root}',
  bookmarkUrl: '{root}home/bookmark',
  socialUrl: '{root}home/social',

  // Switches, diagnostics, and settings of single channels
  openFcmSys: 0,
  fcmState: 2,
  isWxTestServer: 0,
  openGm: 0,
  showNetLog: 0,
  socketLog: 0,
  socketNum: 0,
  openSocketNum: 0,
  msgCheck: 0,
  testGodDress: 0,
  viewDispose: 0,
  fivedir: 1,
  shieldNotice: 0,
  shieldAudioVolume: 0,
  preMerge: 0,
  plttest: 0,
  bind: 0,
  oppoKefuUrl1: '{root}kefu_1_png',
  oppoKefuUrl2: '{root}kefu_2_png',
  oppoKefuVip: 9,
  mobile: 0,
  os: '',
  setStageW: 640,
  minStageH: 1040,

  // Settings that the client changes itself
  openLanSwitch: 0,
  iosHide: 0,
  hideCross: 0,
  isMerkaPlt: 0,
  isMiniIos: 0,
  miniGame: 0,
  onlineOnOff: 0,
  iosRmbLvl: 0,
  currencyType: 'CNY',
};

/** The settings for tests and pictures. The players whom their scenes name live on the first server. */
export const sceneSettings: GameVars = { ...settings, zoneid: '1' };

/**
 * The settings that the page's address can change, always to a whole number. None of them affects from where anything
 * is loaded.
 */
export const switches = `zoneid openQufuName canOpenSvr svrTp isWhite banCreate noCreateTime closeEnterNew
  newUserNotSkipSelectServer userPrivacy shenhe suitAge lan isFlag openFcmSys fcmState openGm showNetLog socketLog
  socketNum openSocketNum msgCheck testGodDress viewDispose fivedir shieldNotice shieldAudioVolume bind oppoKefuVip
  setStageW minStageH preMerge plttest isWxTestServer openLanSwitch iosHide hideCross isMerkaPlt isMiniIos onlineOnOff iosRmbLvl
  miniGame stand byHand minor`.split(/\s+/);

/** The settings of the start-up script for its reports to the log server. */
export const report = {
  loghost: '{root}log',
  token: 'local',
  username: 'local',
  logsign: 'local',
  logintime: '0',
  platformId: '1',
};
