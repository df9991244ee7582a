/** A switch of the host page: on with any value that JavaScript counts as true. */
type Switch = boolean | number | string;
/** A number that may arrive as text. */
type Num = number | string;

/** The file names of one version of the main package. */
export interface VersionRecord {
  version?: string;
  main_ver?: string;
  resVerName?: string;
  themeVersJs?: string;
  version_file?: string;
  resVerFanyiName?: string;
  themeVersFanyiName?: string;
  qufuResFanyiName?: string;
  qufuThemeVerFanyiJs?: string;
}

/** The channel's record of the account. */
export interface ChannelUser {
  /** 0 hides recharge, 2 hides it below a level. */
  sdk_is_pyt?: Num;
  /** 0 hides phone binding, 2 counts as bound. */
  sdk_is_bindphone?: Num;
  /** 0 hides the reward for following. */
  sdk_is_focus?: Num;
  /** 0 hides sharing. */
  sdk_is_share?: Num;
}

/**
 * The settings of the host page; all are optional. They are read each time they are needed, because the page and the
 * client change some of them while the game runs. The members of `VersionRecord` are copied from the version that is
 * running.
 */
export interface GameVars extends VersionRecord {
  // Content, versions, loading
  cdnUrl?: string;
  verName?: string;
  versions?: Record<string, VersionRecord>;
  qufuThemeVerJs?: string;
  resQufuVerName?: string;
  isTest?: Switch;
  cacheClear?: Switch;
  debugger?: Switch;
  mergeUIJson?: Switch;
  noPriority?: Switch;
  usefhx?: Switch;
  resRoot?: string;

  // Game server, account, login
  websocketIp?: string;
  websocketPort?: Num;
  nginxurl?: string;
  zoneid?: Num;
  uname?: string;
  sign?: string;
  /** Login time in seconds. */
  time?: Num;
  userInfo?: ChannelUser;
  platform?: Num;
  channel?: string;
  op_id?: string;
  ip?: string;
  loginserverurl?: string;
  loginservertesturl?: string;
  comAskUrl?: string;
  qufuName?: string;
  noticeStr?: string;
  openQufuName?: Switch;
  /** "first id-last id-name", several joined by commas. */
  spSvrName?: string;
  canOpenSvr?: Num;
  svrTp?: Num;
  isWhite?: Switch;
  isNewUser?: boolean;
  banCreate?: Switch;
  noCreateTime?: Num;
  pltCloseTm?: Num;
  skipCreate?: Switch;
  closeEnterNew?: Num;
  newUserNotSkipSelectServer?: Switch;
  userPrivacy?: Switch;
  shenhe?: Switch;
  suitAge?: Num;
  suitAgeDesUrl?: string;
  lan?: Switch;
  isFlag?: Switch;
  useTest?: Switch;
  authorUserInfo?: { avatarUrl?: string; nickName?: string };

  // Agreements, services, notices
  serviceUrl?: string;
  privacyUrl?: string;
  privacyChildrenUrl?: string;
  privacyShareUrl?: string;
  serviceUrl1?: string;
  privacyUrl1?: string;
  noticeUrl?: string;
  phpurl?: string;
  fcmPushHost?: string;
  /** Hosts of the maker's web pages and services, with a slash at the end. */
  privacyHost?: string;
  webApiHost?: string;
  accountHost?: string;
  /** Pages that the player is asked to bookmark and to follow. */
  bookmarkUrl?: string;
  socialUrl?: string;
  /** Keys that sign requests to the studio's services, by the name of the service. */
  signKeys?: Record<string, string>;

  // Switches, diagnostics, channel extras
  openFcmSys?: Switch;
  /** Real-name state: 0 not verified, 1 minor, 2 no restriction. */
  fcmState?: Num;
  isWxTestServer?: Switch;
  openGm?: Switch;
  showNetLog?: Switch;
  socketLog?: Switch;
  socketNum?: Switch;
  openSocketNum?: Switch;
  msgCheck?: Switch;
  testGodDress?: Switch;
  viewDispose?: Switch;
  fivedir?: Switch;
  shieldNotice?: Switch;
  shieldAudioVolume?: Switch;
  hasOpenFunBtn?: Record<string, boolean>;
  preMerge?: Num;
  plttest?: Switch;
  bind?: Num;
  oppoKefuUrl1?: string;
  oppoKefuUrl2?: string;
  oppoKefuVip?: Num;
  qqhallInfo?: Record<string, unknown>;
  mobile?: Switch;
  os?: string;
  setStageW?: Num;
  minStageH?: Num;

  // The settings from which AppConfig derives others
  openLanSwitch?: Switch;
  iosHide?: Switch;
  hideCross?: Switch;
  isMerkaPlt?: Switch;
  isMiniIos?: Switch;
  /** Treats the page as a mini game, which makes the team boss available. */
  miniGame?: Switch;
  onlineOnOff?: Switch;
  iosRmbLvl?: Num;
  currencyType?: string;
  isDollar?: Switch;
}

declare global {
  // A name of the page, so it can only be a `var`.
  // oxlint-disable-next-line no-var
  var js_gameVars: GameVars;
}

// Tools and tests run without a host page.
if (!globalThis.js_gameVars) globalThis.js_gameVars = {};
