/*
 * Shows the boss with its rewards, the stamina a fight costs, and either the challenge button or a
 * countdown to its revival. The revival time lives in crossBossModel.singleBoss and is read again
 * on each SINGLE_BOSS_CHANGED. When a countdown ends, showState runs once more and brings the
 * button back.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, ColorUtil, coloured, fill, lanTxt, netSender, observer, purchase } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { STAMINA_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import { portModel } from '#module/stage/PortModel';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { crossBossModel } from './CrossBossModel.ts';
import { SINGLE_BOSS_CHANGED } from './events.ts';
import { CrossCommon, CrossItem } from './ids.ts';
import { crossNum, crossText } from './tables.ts';

/** A boss that everybody fights alone, for stamina, whenever it is alive. */
export class CrossSingleBossView extends View('CrossSingleBossSkin') {
  override onOpen(): void {
    const groupId = crossNum(CrossCommon.singleBoss);
    const monster = portModel.getBossCfgByGrp(groupId);
    const reward = config.portBossReward.get(config.portGroup.get(groupId)?.portMonster?.[0])?.UiBonus;
    this.txtMonsterName.text = monster?.name ?? '';
    this.rewardList.setDataArr(gridModel.getGridVoList(reward));
    if (monster) uiAvatarMgr.show({ bodyResId: monster.res }, this.bossGroup, true, 0, monster.scale || 1);
    this.btnJia.clk(() => crossBossModel.crossPk.buyTili(), this);
    this.btnChallenge.clk(() => purchase(1206).c_10150(groupId), this);
    // Stays hidden until showState has run, as the revival time may still be unknown or old at
    // opening.
    this.btnChallenge.visible = false;
    observer.on(STAMINA_CHANGED, this.showStamina, this, true);
    observer.on(SINGLE_BOSS_CHANGED, this.showState, this);
    // Sent after the listeners are in place, so that they can catch what it brings.
    netSender.c_8877();
  }
  override destroy(): void {
    uiAvatarMgr.rmv(this.bossGroup);
  }

  private showStamina(): void {
    const cost = firstCost(crossText(CrossCommon.singleCost))?.value ?? 0;
    const stamina = itemModel.getCountById(CrossItem.stamina);
    // Having exactly the cost is enough: 5 of 5 is green, 4 of 5 red.
    const colour = stamina >= cost ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtTili.textFlow = fill('{0}/{1}', coloured(stamina, colour), cost);
  }

  private showState(): void {
    const { rebirthTime } = crossBossModel.singleBoss;
    const isAlive = svrTmModel.serverTime > rebirthTime;
    this.btnChallenge.visible = this.btnChallenge.showEffect = isAlive;
    // Both the event and the end of a countdown lead here, so an earlier countdown has to go
    // before the text is cleared or a new one starts.
    CDUtil.ins.remove(this.txtOpen);
    this.txtOpen.text = '';
    // The boss counts as alive only after its time, not at it.
    if (!isAlive) countDownTo(this.txtOpen, rebirthTime + 1, lanTxt.k_840, () => this.showState());
  }
}
linkModel.register(Module.crossSingleBoss, { openView: CrossSingleBossView });
