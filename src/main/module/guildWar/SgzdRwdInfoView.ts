/*
 * Fills the reward windows of the war, one tab per kind of reward. Each page reads its rows from
 * `divineRaceReward` when it opens and hands them to its list, while `RewardPages` sets the title
 * and passes the page classes to the tab bar. All but the stake rewards exist as a pair of types,
 * and the mode at the moment of opening picks one, so an open page doesn't follow a later change
 * of mode.
 */
import type { TabBar } from '#common/controls/tabs/TabBar';
import type { PopupBackPlaneView } from '#common/frame/PopupBackPlaneView';
import { config } from '#core/tables/config';
import { Component } from '#core/views/Component';
import type { ViewClass } from '#core/views/ShowOpt';
import { View } from '#core/views/View';
import type { Group } from '#engine';
import { sgzdModel } from './SgzdModel.ts';
import { STAKE_REWARD, WarReward, type WarRewardRow } from './tables.ts';

/**
 * A type without rows gives an empty list, so the callers can copy and sort without a check.
 */
const rowsOf = (type: number): readonly WarRewardRow[] =>
  config.divineRaceReward.getCfgListByProp('type', type) ?? [];
/** The rewards of the local or the cross-server war, whichever is fought at present. */
const rewardsOf = (kind: keyof typeof WarReward): readonly WarRewardRow[] =>
  rowsOf(WarReward[kind][sgzdModel.crsModel.crsSgzdEnabled ? 1 : 0]);
/**
 * Sorts a copy, because `sort` works in place and the array comes from the shared table.
 */
const byId = (rows: readonly WarRewardRow[]): WarRewardRow[] => [...rows].sort((a, b) => a.id - b.id);

/** The rewards for guilds: for the domain's owner, and by place. */
export class SgzdFamilyRwdView extends View('SgzdFamilyRwdSkin') {
  override onOpen(): void {
    this.list_gsjl.setDataArr(rewardsOf('owner'));
    this.list_pmjl.setDataArr(rewardsOf('guildRank'));
  }
}
export class SgzdSingRwdView extends View('SgzdSingRwdSkin') {
  override onOpen(): void {
    this.list_rankRwd.setDataArr(rewardsOf('playerRank'));
  }
}
export class SgzdDabiaoRwdView extends View('SgzdDabiaoRwdSkin') {
  override onOpen(): void {
    this.list_rankRwd.setDataArr(byId(rewardsOf('score')));
  }
}
export class CrossSgzdStakeRwdView extends View('CrossSgzdStakeRwdSkin') {
  override onOpen(): void {
    // Stakes have a single type instead of a pair, so this goes past `rewardsOf`.
    this.list_rankRwd.setDataArr(byId(rowsOf(STAKE_REWARD)));
  }
}

const PAGES: readonly ViewClass[] = [SgzdFamilyRwdView, SgzdSingRwdView, SgzdDabiaoRwdView];

/**
 * The subclass replaces `pages` with its own field, which is set only after this class's
 * constructor has run. That is why `pages` is read in `onOpen`: the constructor would still see
 * the three common pages.
 */
class RewardPages extends Component {
  declare bgView: PopupBackPlaneView;
  declare tabBtn: TabBar;
  declare stackView: Group;
  protected readonly pages: readonly ViewClass[] = PAGES;

  override onOpen(): void {
    this.bgView.title = 'szgd_jltxt_jlyl_png';
    this.tabBtn.init(this.pages, this.stackView, this.showOpt.tab);
  }
}

/** All rewards of the war. */
export class SgzdRwdInfoView extends View('SgzdRwdInfoSkin', RewardPages) {}

/** All rewards of the cross-server war, with those for stakes. */
export class CrossSgzdRwdInfoView extends View('CrossSgzdRwdInfoSkin', RewardPages) {
  protected override readonly pages = [...PAGES, CrossSgzdStakeRwdView];
}
