/*
 * Draws two kinds of guild boss fights over the scene: the list of damages, the time left and the
 * player's own damage. Both views only listen and draw, and take their figures from the shared
 * boss model. Finding the boss, filling its bar and letting an idle hero attack is left to the
 * base class, whose check they also run when damage news arrives.
 */
import { fill, lanTxt, observer } from '#pub';
import { ownDamage, showDamages } from '#common/battle/damages';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_BOSS_HURT_CHANGED, GUILD_TREASURE_CHANGED } from '#module/guild/events';
import { familyModel } from '#module/guild/FamilyModel';
import { GuildBossRwdView } from './GuildBossRwdView.ts';
import { GuildFightDisplay } from './GuildFightDisplay.ts';
import { FamilyBossHurtRwdView, GuildBossHurtRankView } from './rankViews.ts';

const { boss } = familyModel;

/** The display over the fight against a called boss: its hit points, everybody's damage, and the rewards. */
export class FamilyBossFight1View extends View('FamilyBossFight1Skin', GuildFightDisplay) {
  override onOpen(): void {
    this.btnReward.clk(() => ui.popup(FamilyBossHurtRwdView), this);
    observer.on(GUILD_BOSS_HURT_CHANGED, this.showHurt, this, true);
  }

  private showHurt(): void {
    showDamages(this, boss.damages);
    // A player who isn't in the list is shown with a damage of 0.
    const own = boss.damages.find(({ playerId }) => playerId === userModel.playerid);
    this.txtMyHurt.text = ownDamage(own?.hurt ?? 0);
    if (boss.fightEnd) countDownTo(this.txtTime, boss.fightEnd, lanTxt.k_945, () => {});
    // The base class repeats this check every 500 ms; running it here spares that wait. It can
    // also start an attack, so it is left out while the display isn't on the stage.
    if (this.stage) this.checkBoss();
  }
}

/** The display over the fight against the boss with the treasure, which returns stronger after each defeat. */
export class GuildBossFightView extends View('GuildBossFightSkin', GuildFightDisplay) {
  override onOpen(): void {
    this.btnHurt.clk(() => ui.popup(GuildBossHurtRankView), this);
    this.btnReward.clk(() => ui.popup(GuildBossRwdView, { tab: 1 }), this);
    observer.on(GUILD_BOSS_HURT_CHANGED, this.showHurt, this, true);
    observer.on(GUILD_TREASURE_CHANGED, this.showLevel, this, true);
  }

  private showHurt(): void {
    showDamages(this, boss.damages);
    if (boss.fightEnd) countDownTo(this.txtTime, boss.fightEnd, lanTxt.k_945, () => {});
    if (this.stage) this.checkBoss();
  }
  private showLevel(): void {
    // Here the player's damage comes with the boss info, not from the damage list. Until that info
    // is there, level 1 and damage 0 are shown.
    const { level = 1, hurt = 0 } = boss.guildBossInfo ?? {};
    this.txtLevel.textFlow = fill(lanTxt.guildTreasureLevel, level);
    this.txtMyHurt.text = ownDamage(hurt);
  }
}
