/*
 * Shows the running fight around one boss. Opening ties the boss bar and the boss view to the unit
 * found on the map, wires the buttons, and starts the idle check and the countdown. Damage comes
 * in through the observer and is drawn by one method, which opening also calls with zeros so that
 * the labels are filled before the first message. The popup behind the help button posts the wish
 * for help, and this view answers that event by pausing the button.
 */
import { fill, lanTxt, loopMgr, observer, StringUtil } from '#pub';
import type { Answers } from '#protocol/wire';
import { FightDisplay } from '#battle/display/FightDisplay';
import { attack, heroIsIdle } from '#battle/display/targets';
import { ownDamage, showDamages } from '#common/battle/damages';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { userModel } from '#core/player/UserModel';
import { common, commonNum } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { map } from '#scene/world';
import { BOUNTY_HURT_CHANGED, HELP_WANTED } from './events.ts';
import { Revival } from './ids.ts';
import { XSTaskFightRwdView } from './popups.ts';
import { XSTaskHelpTipsView } from './XSTaskHelpTipsView.ts';

const IDLE_CHECK = 500;
/** Milliseconds until help can be called again. */
const CALL_PAUSE = 30_000;

/** The fight for a bounty: the boss, the damage, the time that is left, and the call for help. */
export class XSTaskFightView extends View('XSTaskFightSkin', FightDisplay) {
  /**
   * Kept from the opening because the repeated check gets no arguments of its own.
   */
  private bossId = 0;

  override onOpen({ bossId, cardId, isHelper, limitTime }: Answers['n_7905']): void {
    const boss = map.units.getRole(bossId);
    this.bossId = bossId;
    // The boss may not be on the map at this moment. Both displays then stay hidden, while the
    // timer, the buttons and the damage still work.
    this.bossBar.visible = this.bossView.visible = !!boss;
    if (boss) {
      this.bossBar.follow(boss);
      this.bossView.setData({ onlyId: bossId, cfgId: boss.roleInfo.basicInfo.id });
    }
    this.btnHelp.visible = !isHelper;
    this.btnHelp.enabled = true;
    this.btnHelp.clk(() => ui.popup(XSTaskHelpTipsView, { params: [cardId] }), this);
    this.btnReward.clk(() => ui.popup(XSTaskFightRwdView, { params: [cardId] }), this);
    this.dieGrp.watch({
      wait: () => commonNum(Revival.wait),
      cost: () => common(Revival.cost),
    });
    observer.on(BOUNTY_HURT_CHANGED, this.showHurt, this);
    observer.on(HELP_WANTED, this.helpCalled, this);
    loopMgr.loop(this.checkAttack, this, IDLE_CHECK);
    countDownTo(this.lblTm, limitTime, lanTxt.k_1248, () => {});
    this.showHurt({ ranks: null, hurt: 0, dps: 0 });
  }

  private showHurt({ ranks, hurt, dps }: Answers['n_7907']): void {
    this.txtMyHurt.text = ownDamage(hurt);
    this.lblDPS.textFlow = fill(lanTxt.k_593, StringUtil.getDigitString(dps));
    // Without helpers, the ranking would only repeat the player's own damage.
    const hasHelp = ranks?.some(({ playerId }) => playerId !== userModel.playerid);
    // For a null ranking hasHelp is undefined, so the assertion is reached with a real list only.
    showDamages(this, hasHelp ? ranks! : []);
  }
  private helpCalled(): void {
    this.btnHelp.enabled = false;
    // A call at second 10 gives the button back at second 40.
    loopMgr.once(() => (this.btnHelp.enabled = true), this, CALL_PAUSE, false);
  }
  private checkAttack(): void {
    // A hero who is busy is left alone until a later round finds him idle.
    if (heroIsIdle(this.bossId)) attack(this.bossId);
  }
}
