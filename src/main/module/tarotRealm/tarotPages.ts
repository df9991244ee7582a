/*
 * Fills the result pages that end a fight in the realm. Both pages build on the general battle
 * results and hide the shared parts that don't apply here. The win page finds its floor through
 * `tarotRealm.curTarotCopyId`, so that id must still be the one of the fight when `setData` runs.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt } from '#pub';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import type { ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import type { FailSameView } from '#battle/result/FailSameView';
import type { WinListView } from '#battle/result/WinListView';
import { tarotRealm } from './TarotRealmModel.ts';

/**
 * Width of the bar when all waves are reached.
 */
const BAR = 300;

/** How many waves of the floor were reached, and what the next ones give. */
export class WinTarotView extends View('WinTarotSkin', WinSubView) {
  override setData({ rewards, data }: ResultVo): void {
    const floor = config.tarotDungeon.get(tarotRealm.curTarotCopyId);
    if (!floor) return;
    const waves = floor.portMonsterId.length;
    // The result's data is converted to a number, and missing or unreadable data counts as no
    // wave.
    const reached = Math.max(0, Number(data) || 0);
    this.lblCeng.text = floor.chapter;
    this.lblWave.text = reached;
    this.lblTarotValue.text = `${reached}/${waves}`;
    this.imgTarotBar.width = waves ? Math.floor((reached / waves) * BAR) : 0;
    this.lstTarotRwd.setDataArr(gridModel.getGridVoList(rewards, false, false));
    this.lblTarotTips.visible = !rewards.length;
    // The floor is named explicitly, because the player's present floor may already be the next
    // one.
    const tiers = tarotRealm.getRewards(floor.type, floor.chapter);
    // Takes the first reward beyond the reached wave, which relies on ascending rows. With rewards
    // at waves 2, 4 and 6 and 3 waves reached, it is the one of wave 4, and 1 wave is missing.
    // After the last reward, that one stays on show with nothing missing.
    const next = tiers.find(({ waveNum }) => waveNum > reached) ?? tiers.at(-1);
    const missing = Math.max(0, (next?.waveNum ?? 0) - reached);
    this.tarotItem.setData(next?.reward);
    this.tarotItem.lblName.visible = false;
    this.lblTarotWave.textFlow = missing ? fill(lanTxt.k_2745, missing) : fill(lanTxt.k_2746);
  }
  protected override showHideList(list: WinListView): void {
    // The rewards have their own list on this page.
    list.visible = false;
  }
}

/** The page after a defeat. It only leads to the goddesses, because a stronger hero doesn't help in the realm. */
export class FailTarotView extends View('FailTarotSkin', FailDefaultView) {
  override setData(result: ResultVo): void {
    super.setData(result);
    this.btnGet.clk(() => {
      // The page closes first, so it doesn't stay over the goddesses.
      this.close();
      linkModel.doLinkTo(Module.goddess);
    }, this);
  }
  protected override showHideWay({ grpWay }: FailSameView): void {
    grpWay.visible = false;
  }
  protected override showHideLink({ grpLink }: FailSameView): void {
    grpLink.visible = false;
  }
}
