import { Module } from '#core/jumps/modules';
import { AppConfig, callPlt, hasPlt } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { userModel } from '#core/player/UserModel';
import { Pid } from '#module/channel/ChannelModel';
import { serviceVip } from '#module/channel/OppoPlatformModel';

export interface WelfareTab {
  /** Tabs stand in the order of their keys. */
  readonly key: number;
  readonly moduleId: number;
  /** The name of the page's class: some pages belong to other features. */
  readonly cls: string;
  readonly btnImg: string;
  /** -1 for none. */
  readonly redKey: number;
}

export const WelfareRed = { hub: 4, preview: 6, loginDays: 9, prayer: 142, signIn: 143 } as const;

const Tab = {
  signIn: 0,
  prayer: 1,
  packets: 5,
  preview: 6,
  codes: 7,
  service: 8,
  subscribe: 9,
  desktop: 10,
  oppoDesktop: 11,
} as const;
const { wechat, qq, oppo } = Pid;
/** Hidden while the app store, or another channel, reviews the game. No tab of this build has the keys 3 to 5. */
const HIDDEN_FROM_APP_STORE: readonly number[] = [Tab.signIn, 3, 4, Tab.packets, Tab.codes];
const HIDDEN_IN_REVIEW: readonly number[] = [3, 4, Tab.packets];

const tabs: readonly WelfareTab[] = [
  {
    key: Tab.signIn,
    moduleId: Module.welfare,
    cls: 'WelfareDailySignView',
    btnImg: 'fldt_btn_mrqd_png',
    redKey: WelfareRed.signIn,
  },
  {
    key: Tab.prayer,
    moduleId: Module.prayer,
    cls: 'GoddessPrayView',
    btnImg: 'fldt_btn_nsqf_png',
    redKey: WelfareRed.prayer,
  },
  {
    key: Tab.preview,
    moduleId: Module.previewGift,
    cls: 'WelfareYuGaoView',
    btnImg: 'fldt_btn_gnyg_png',
    redKey: WelfareRed.preview,
  },
  {
    key: Tab.codes,
    moduleId: Module.giftCodes,
    cls: 'WelfareAutoCodeView',
    btnImg: 'fldt_btn_jhm_png',
    redKey: -1,
  },
  {
    key: Tab.service,
    moduleId: Module.vipService,
    cls: 'SuperKefuView',
    btnImg: 'kf_btn_vipkf_png',
    redKey: -1,
  },
  {
    key: Tab.subscribe,
    moduleId: Module.subscription,
    cls: 'QQSubscribeView',
    btnImg: 'fldt_btn_dy_png',
    redKey: 321,
  },
  {
    key: Tab.desktop,
    moduleId: Module.saveToDesktop,
    cls: 'QQSaveDesktopView',
    btnImg: 'fldt_btn_tjzm_png',
    redKey: 320,
  },
  {
    key: Tab.oppoDesktop,
    moduleId: Module.otherSaveToDesktop,
    cls: 'OppoSaveDesktopView',
    btnImg: 'fldt_btn_tjzm_png',
    redKey: 324,
  },
];
export const hubModules: readonly number[] = tabs.map(({ moduleId }) => moduleId);
export const tabReds: readonly number[] = tabs.map(({ redKey }) => redKey).filter((key) => key > 0);

const currentPid = (): number => Number(callPlt('pid'));
/** On two channels the service tab depends on the VIP level or on the channel's answer, so tabs can't be cached. */
export const tabsVary = (): boolean => [wechat, oppo].includes(currentPid() as typeof wechat);

function hasService(pid: number): boolean {
  if (pid === oppo) return userModel.vipLv >= serviceVip();
  if (pid !== wechat || !ModuleOpenUtil.checkModuleOpenById(Module.vipService)) return false;
  return !hasPlt('getSuperVip') || !!callPlt('getSuperVip');
}

/** The tabs that the player sees on this channel, in their order. */
export function visibleTabs(hasPreview: boolean): WelfareTab[] {
  const pid = currentPid();
  const onQQ = pid === qq && !callPlt('hideSdk');
  const conditions: Readonly<Record<number, boolean>> = {
    [Tab.preview]: hasPreview,
    [Tab.service]: hasService(pid),
    [Tab.subscribe]: onQQ,
    [Tab.desktop]: onQQ,
    [Tab.oppoDesktop]: pid === oppo,
  };
  return tabs
    .filter(({ key }) => {
      if (AppConfig.iosHide && HIDDEN_FROM_APP_STORE.includes(key)) return false;
      if (AppConfig.shenhe && HIDDEN_IN_REVIEW.includes(key)) return false;
      return conditions[key] ?? true;
    })
    .map((tab) => (tab.key === Tab.service && pid === oppo ? { ...tab, cls: 'OppoSuperKefuView' } : tab));
}
