/*
 * Lists a mode's floor rewards in up to three columns and lets the player tap them. The view
 * chooses the floors and gives each row the rewards of one floor, while the rows ask tarotRealm
 * for the state of each reward as they draw. When rewards change, the rows are drawn again with
 * the data they have, and the list isn't rebuilt.
 */
import { RewardState } from '#core/items/rewardState';
import { fill, lanTxt, observer } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { claimOrDescribe } from './claimOrDescribe.ts';
import { TAROT_REWARDS_CHANGED } from './events.ts';
import { AHEAD, TAROT_TYPES, TarotRed, type TarotRewardRow } from './tables.ts';
import { tarotRealm } from './TarotRealmModel.ts';

const COLUMNS = [0, 1, 2] as const;

/** What the waves of each floor give when they are first reached. */
export class TarotRealmRwdView extends View('TarotRealmRwdSkin') {
  override onOpen(mode = 0): void {
    this.tabBtn.init(null, null, mode);
    this.tabBtn.on(TAB_CHANGED, this.showFloors, this);
    // The type is passed on to the check in the model, so that a tab's mark depends on its own
    // mode alone.
    for (const type of TAROT_TYPES) this.bindRedCtrl(TarotRed.reward, this.tabBtn.getTabBtn(type)!, type);
    observer.on(TAROT_REWARDS_CHANGED, this.redraw, this);
    const rows = tarotRealm.getRewards(mode, 1);
    for (const i of COLUMNS) {
      const caption = this[`lblWave${i}`];
      caption.visible = !!rows[i];
      caption.textFlow = fill(lanTxt.k_947, rows[i]?.waveNum ?? 0);
    }
    this.lstRwd.scrollV = 0;
    this.showFloors();
  }

  private showFloors(): void {
    const mode = this.tabBtn.selectIndex;
    const level = tarotRealm.levelOf(mode);
    const rewards = config.tarotReward.list.filter(({ type }) => type === mode);
    // A floor has several rewards, so its number is taken once. The comparison is needed because
    // the default sort compares text and would put 10 before 2.
    const floors = [...new Set(rewards.map(({ chapter }) => chapter))].sort((a, b) => a - b);
    // With level 4 and AHEAD at 2, for example, floors 1 to 4 are listed, then 5 and 6.
    const ahead = floors.filter((chapter) => chapter > level).slice(0, AHEAD);
    const listed = [...floors.filter((chapter) => chapter <= level), ...ahead];
    this.lstRwd.setDataArr(listed.map((floor) => rewards.filter(({ chapter }) => chapter === floor)));
  }
  private redraw(): void {
    for (const row of this.lstRwd.children) if (row instanceof TarotRealmRwdRender) row.draw();
  }
}

/** The rewards of a floor. */
export class TarotRealmRwdRender extends Row('TarotRealmRwdRenderSkin')<readonly TarotRewardRow[]> {
  override onToStage(): void {
    // A column without a reward ignores the tap.
    for (const i of COLUMNS) this[`item${i}`].clk(() => this.data[i] && claimOrDescribe(this.data[i]), this);
  }
  protected override dataChanged(): void {
    this.lblCeng.text = this.data[0]?.chapter ?? '';
    for (const i of COLUMNS) {
      const row = this.data[i];
      // Stays undefined for an empty column, which hides both marks below.
      const state = row && tarotRealm.getRwdState(row);
      const item = this[`item${i}`];
      item.visible = !!row;
      item.setData(row?.reward);
      item.lblName.visible = false;
      this[`imgGet${i}`].visible = state === RewardState.claimed;
      this[`imgRed${i}`].visible = state === RewardState.ready;
    }
  }
  /**
   * Gives the view access to the protected dataChanged, to refresh the states without new data.
   */
  draw(): void {
    this.dataChanged();
  }
}
