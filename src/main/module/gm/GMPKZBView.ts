/*
 * Collects a battlefield and two fighters and sends them as one request for simulated fights.
 * Configurations that aren't loaded yet are requested by the model's getters; the view then waits,
 * and each change event tries again until the three are there.
 */
import { getTimer } from '#engine';
import { loopMgr, netSender, observer } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BATTLEFIELD_CHANGED, FIGHTER_CHANGED } from './events.ts';
import { type Fighter, gmModel, godsOf } from './GMModel.ts';

const PAUSE = 10_000;
const jsonOf = (fighter: Fighter): string =>
  JSON.stringify({ value: fighter.value, playerId: fighter.playerId, gods: godsOf(fighter) });

/** Asks the server for simulated fights; their summary comes as a file. */
export class GMPKZBView extends View('GMPKZBSkin') {
  private waits = false;
  private lastTime: number | null = null;

  override onOpen(): void {
    const { players, battles } = gmModel;
    this.inputCnt.data = { key: '模拟次数', val: 1, oVal: 1 };
    this.comBoxZC.data = { name: '战场配置', vals: battles ?? [] };
    this.comBoxA.data = { name: '攻击方', vals: players };
    // The second player is the default defender, so that the two sides differ if the list allows
    // it.
    this.comBoxB.data = { name: '防守方', vals: players, val: players[players.length > 1 ? 1 : 0] };
    for (const event of [BATTLEFIELD_CHANGED, FIGHTER_CHANGED])
      observer.on(event, () => this.waits && loopMgr.doNextFrame(this.send, this), this);
    // While configurations are loading, taps are ignored, because the events already repeat the
    // attempt.
    this.btnZB.clk(() => this.waits || this.send(), this);
  }
  override destroy(): void {
    this.waits = false;
    this.lastTime = null;
  }

  private send(): void {
    const now = getTimer();
    if (this.lastTime !== null && now - this.lastTime < PAUSE)
      return ui.showMsg('不能生成战报，至少间隔10秒可再次生成');
    // The three are looked up before the check, so one attempt requests everything that is
    // lacking.
    const [field, attacker, defender] = [
      gmModel.getPKZCInfo(String(this.comBoxZC.comBox.selectedItem ?? '')),
      gmModel.getPKRoleInfo(String(this.comBoxA.comBox.selectedItem ?? '')),
      gmModel.getPKRoleInfo(String(this.comBoxB.comBox.selectedItem ?? '')),
    ];
    this.waits = !field || !attacker || !defender;
    if (!field || !attacker || !defender) return;
    // The pause starts with a real request; attempts that end in waiting don't count.
    this.lastTime = now;
    const { anger, second, hurt } = field;
    // Blank text, text without a number and 0 become one fight.
    const count = parseInt(this.inputCnt.text, 10) || 1;
    netSender.c_10408(count, anger, second, hurt, jsonOf(attacker), jsonOf(defender));
  }
}
