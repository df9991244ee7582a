/*
 * Shows a fight's statistics in two lists, one for each side, with a tab each for damage and
 * healing. Reports passed on opening replace those in battlePoropModel and stay there after
 * closing; each change of tab draws both lists, titles and results anew from that model.
 */
import { observer } from '#pub';
import type { BattleReport } from '#protocol/battle';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { battlePoropModel } from './BattlePoropModel.ts';
import { sharesOf } from './shares.ts';
import { STATS_CLOSED, STATS_OPENED } from '../events.ts';

const TITLES = ['zdtj_txt_scsh_png', 'zdtj_txt_zl_png'];
const RESULTS = ['zdtj_bg_sl_png', 'zdtj_bg_sb_png'] as const;

/** Shows the damage and healing of all fighters in a fight. */
export class BattlePropView extends View('BattlePropSkin') {
  /** Without reports it shows the last fight. */
  override onOpen(reports?: readonly BattleReport[]): void {
    if (reports) battlePoropModel.reports = reports;
    observer.post(STATS_OPENED);
    // The listener comes before init, since nothing else here fills the lists and a tab chosen
    // during init would go unnoticed.
    this.tabBar.on(TAB_CHANGED, this.handleTabBarSelectChange, this);
    this.tabBar.init();
  }

  private handleTabBarSelectChange(): void {
    // An index below 0 counts as the damage tab. The model keeps the choice.
    const tab = (battlePoropModel.tabIdx = Math.max(0, this.tabBar.selectIndex));
    const kind = tab ? 'cure' : 'hurt';
    this.listMy.setDataArr(sharesOf(battlePoropModel.getMyBattleProp(), kind));
    this.listOther.setDataArr(sharesOf(battlePoropModel.getMyBattleProp(false), kind));
    this.imgMyTitle.source = this.imgOtherTitle.source = TITLES[tab]!;
    // The first picture is the winner's, so a lost fight swaps the two.
    const [own, other] = battlePoropModel.hasWon ? RESULTS : [RESULTS[1], RESULTS[0]];
    this.imgMyResult.source = own;
    this.imgOtherResult.source = other;
  }

  override destroy(): void {
    super.destroy();
    observer.post(STATS_CLOSED);
  }
}

/** The button that opens the statistics from a result. */
export class BattlePropBtnView extends View('BattlePropBtnSkin') {
  override anima = 0;

  override onOpen(): void {
    this.btnProp.clk(() => ui.popup(BattlePropView), this);
  }
}
