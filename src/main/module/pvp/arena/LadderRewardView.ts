/*
 * Lists the arena's division rewards and its ranking rewards on two tabs of one popup. The view
 * keeps no data of its own: it draws from ladderModel and the ladder table, and asks the server
 * for more on opening. A claim button only sends a request; its row changes when ladderModel has
 * new claims and posts LADDER_CHANGED, which redraws both lists.
 */
import { RewardState } from '#core/items/rewardState';
import { lanTxt, netSender, observer, request } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LADDER_CHANGED } from '../events.ts';
import { type DivisionReward, ladderModel } from '../LadderModel.ts';
import type { LadderRankReward } from '../tables.ts';
import { divisionText, emblemOf } from '#battle/result/division';

const RANK_TAB = 1;
/**
 * The sort order: rewards that can be claimed, then those not reached yet, then those already
 * claimed. A state's place is its index here, so a state missing from the list would get -1 and
 * move to the top.
 */
const ORDER: readonly number[] = [RewardState.ready, RewardState.unmet, RewardState.claimed];

const stateOf = ({ cfg, stage }: DivisionReward): number => ladderModel.getDWRwdState(cfg.id, stage);

/** The arena's rewards: for reaching a division, and for the first places of the ranking. */
export class LadderRewardView extends View('LadderRewardSkin') {
  override onOpen(): void {
    const { tab, params, childTab } = this.showOpt;
    this.tabBtn.init(null, null, tab, params, childTab, 0, true);
    this.tabBtn.on(TAB_CHANGED, this.draw, this);
    observer.on(LADDER_CHANGED, this.draw, this);
    this.draw();
    netSender.c_3317();
  }

  private draw(): void {
    this.boxRank.visible = this.tabBtn.selectIndex === RANK_TAB;
    this.scrollerDw.visible = !this.boxRank.visible;
    const place = (row: DivisionReward): number => ORDER.indexOf(stateOf(row));
    // divisionRewards builds a new array on each call, so sorting it in place changes nothing
    // shared. Equal states are ordered by division id, and the stages of one division keep their
    // table order because the sort is stable.
    this.lstDW.setDataArr(
      ladderModel.divisionRewards().sort((a, b) => place(a) - place(b) || a.cfg.id - b.cfg.id),
    );
    // Only the last row of the ladder table supplies the ranking rewards.
    this.lstRank.setDataArr(config.ladder.list.at(-1)?.rankReward);

    const { myInfo } = ladderModel;
    const own = ladderModel.getMyRankInfo();
    // A ranked player's wins come from his ranking entry, those of others from the player's
    // record. A rank of 0 counts as unranked, here and in the two lines below.
    const record = own?.rank ? own.playInfo : myInfo;
    this.boxStar.visible = !!own?.rank;
    this.lblRank.text = own?.rank || lanTxt.k_100;
    if (record) this.lblWin.text = lanTxt.k_24 + record.winCount;
    if (myInfo) this.imgDw.source = emblemOf(config.ladder.get(myInfo.dan));
  }
}

export class LdDwRwdRender extends Row('LdDwRwdRenderSkin')<DivisionReward> {
  override onToStage(): void {
    // The data is read at the tap, not when the handler is set, so the button claims whatever
    // reward the row shows by then.
    this.btnGet.clk(() => request(3301).c_3309(this.data.cfg.id, this.data.stage), this);
  }

  protected override dataChanged(): void {
    const { cfg, stage, rwds } = this.data;
    const state = stateOf(this.data);
    this.imgDw.source = emblemOf(cfg);
    this.lblDW.text = divisionText(cfg, stage);
    this.lstRwd.setDataArr(gridModel.getGridVoList(rwds));
    this.btnGet.visible = state === RewardState.ready;
    this.btnNoGet.visible = state === RewardState.unmet;
    this.imgGet.visible = state === RewardState.claimed;
  }
}

export class LdZsRwdRender extends Row('LdZsRwdRenderSkin')<LadderRankReward> {
  protected override dataChanged(): void {
    const { key, value } = this.data;
    // The place may have no entry, as before the ranking has arrived. The row then shows a
    // substitute name, no star and no count, but still its reward.
    const rankedPlayer = ladderModel.ranks.find(({ rank }) => rank === key);
    this.rankItem.setRank(key);
    this.lblName.text = rankedPlayer?.name ?? lanTxt.k_484;
    this.imgStar.visible = !!rankedPlayer;
    this.lblCount.text = rankedPlayer?.playInfo?.star ?? '';
    this.itemView.data = value;
  }
}
