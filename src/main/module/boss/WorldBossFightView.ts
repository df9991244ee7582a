/*
 * Shows a world boss fight from two sources: the start message given to `onOpen` fills every part
 * once, and later events from `bossModel` go through the same update methods. The list of players
 * is pulled instead: `userList` calls `players`, which reads `ownerId`, so a new owner has to be
 * stored before the list is refreshed. The boss's unit id comes from `bossModel`, which sets it
 * before it announces the fight.
 */
import { getTimer, Tween } from '#engine';
import { lanTxt, loopMgr, MovieClip, observer } from '#pub';
import type { BossDamage } from '#protocol/boss';
import type { FightHit } from '#protocol/scene';
import type { Answers } from '#protocol/wire';
import { attackWhenIdle, bindRevival, hideShield, showShield, slideIn } from '#battle/display/bossFight';
import { FightDisplay } from '#battle/display/FightDisplay';
import { hideOthers } from '#battle/display/shownUnits';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { attack, type TargetRow, targetRows } from '#battle/display/targets';
import { HERO_HITS } from '#battle/events';
import { ownDamage, showDamages, topDamage } from '#common/battle/damages';
import { RewardPreviewView } from '#common/rewards/RewardPreviewView';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { FALLEN, REVIVED, TARGET_CHANGED } from '#scene/events';
import { map } from '#scene/world';
import { bossAsks } from './bossAsks.ts';
import { bossModel } from './BossModel.ts';
import { BOSS_HURT_CHANGED, BOSS_OWNER_CHANGED, BOSS_RANKS_CHANGED, BOSS_SHIELDED } from './events.ts';
import { WorldBossHurtView } from './records.ts';
import { BossCommon } from './ids.ts';
import { bossRow } from './tables.ts';

const REVIVAL = { wait: BossCommon.revivalWait, cost: BossCommon.revivalCost, questionKey: 1 } as const;
const SHIELD_CLIP = '9059_act_0';
/** Points at the player who owns the boss, if the hero learns of him within `within` milliseconds of his arrival. */
const OWNER_HINT = { clip: 'sj_rolekd', times: 6, within: 3000, at: { x: 52, y: 192 } };

/** The fight against a world boss: its life and shield, the damage, the other players, and the options. */
export class WorldBossFightView extends View('WorldBossFightSkin', FightDisplay) {
  private ownerId = 0;
  private _enterTime = 0;
  /** Whether the hint at the owner has played. */
  private _hasShow = false;

  override onOpen(start: Answers['n_2406']): void {
    const openActivity = bossAsks.bossActivity();
    // Has to be set before `updateBaseView`, because `updateGuishu` measures the time for the
    // owner hint from here.
    this._enterTime = getTimer();
    this._hasShow = this.imgTips.visible = false;
    this.btnBossAct.visible = !!openActivity;
    if (openActivity) this.btnBossAct.clk(openActivity, this);
    this.btnHurt.clk(() => ui.popup(WorldBossHurtView), this);
    this.btnReward.clk(this.showRewards, this);
    this.bindOptions();
    observer.on(BOSS_RANKS_CHANGED, this.updateRank, this);
    observer.on(BOSS_HURT_CHANGED, this.updateMyHurt, this);
    observer.on(BOSS_SHIELDED, this.updateHudun, this);
    observer.on(BOSS_OWNER_CHANGED, this.updateGuishu, this);
    observer.on(TARGET_CHANGED, this.targetChange, this);
    observer.on(HERO_HITS, this.meAtkOther, this);
    observer.on(FALLEN, this.onDie, this);
    observer.on(REVIVED, this.onRelive, this);
    this.updateBaseView(start);
    this.userList.targetListFun = () => this.players();
    // The id and the attack are passed as functions, so they use the value that `bossModel` holds
    // when they are called.
    attackWhenIdle(
      this,
      () => bossModel.worldBossId,
      () => bossModel.pkBoss(),
    );
    slideIn(this.hpGrp);
  }
  override destroy(): void {
    Tween.removeTweens(this.hpGrp);
    // The shield effect is shown on the boss's unit on the map, so it is taken off explicitly when
    // this view closes.
    this.clearHudunMc();
  }

  private bindOptions(): void {
    const drawer = new OptionsDrawer(this, this.btnSetting);
    // Writes the choice to the list and to the model in one step, so that the two can't differ.
    const counter = (on: boolean): boolean => (this.userList.openAutoBeAtk = bossModel.autoCounter = on);
    bindRevival(this, drawer, bossModel, REVIVAL);
    drawer.bind(this.hideCheck, bossModel.hideOthers, (on) => hideOthers((bossModel.hideOthers = on)));
    // `counter` also runs once right here, which hands the choice stored in the model to the new
    // list before the player touches the box.
    drawer.bind(this.autoCounterattack, counter(bossModel.autoCounter), counter);
  }

  private showRewards(): void {
    const { ownerReward, reward } = bossRow(userModel.portGroupId) ?? {};
    const sections = [
      { caption: lanTxt.bossOwnerReward, items: costs(ownerReward) },
      { caption: lanTxt.bossCommonReward, items: costs(reward) },
    ];
    ui.popup(RewardPreviewView, { params: [sections, lanTxt.bossRewardNote] });
  }

  // ---- the boss ----

  private updateBaseView({ bossId, hurt, high, defenceCd, owner }: Answers['n_2406']): void {
    // The unit may be absent from the map. The bar and the portrait are then hidden, while damage,
    // ranking, shield and owner are still filled in.
    const boss = map.units.getRole(bossId);
    this.bossBar.visible = this.bossView.visible = !!boss;
    if (boss) {
      this.bossBar.follow(boss);
      this.bossView.setData({ onlyId: bossId, cfgId: boss.roleInfo.basicInfo.id });
    }
    this.updateMyHurt(hurt);
    // The start message brings at most the top entry, so it is wrapped in a list to suit the
    // method that also takes the full ranking.
    this.updateRank(high ? [high] : []);
    this.updateHudun({ defenceCd });
    this.updateGuishu({ owner });
  }

  private updateMyHurt(hurt: number): void {
    this.txtMyHurt.text = ownDamage(hurt);
  }
  private updateRank(ranks: readonly BossDamage[]): void {
    this.txtMaxHurt.text = topDamage(ranks[0]);
    showDamages(this, ranks);
  }

  private updateHudun({ defenceCd }: { readonly defenceCd: number }): void {
    // The table holds seconds, while the server's clock and the timers here count milliseconds.
    const full = commonNum(BossCommon.shield) * 1000;
    // `defenceCd` is the moment when the shield ends, not a duration. The cap keeps the bar from
    // starting above 100%. With a full time of 20000, an end 5000 ahead starts it at 25%, and an
    // end 26000 ahead at 100%.
    const remaining = Math.min(defenceCd - svrTmModel.serverTime, full);
    if (remaining <= 0) return this.clearHudunMc();
    this.hudun.visible = true;
    this.hudun.setPogress(remaining, full);
    showShield(map.units.getRole(bossModel.worldBossId), SHIELD_CLIP);
    // The shield goes when its time is up, without a further message from the server.
    loopMgr.once(this.clearHudunMc, this, remaining);
  }
  private clearHudunMc(): void {
    this.hudun.visible = false;
    hideShield(map.units.getRole(bossModel.worldBossId), SHIELD_CLIP);
  }

  // ---- the players ----

  private updateGuishu({ owner }: { readonly owner: number }): void {
    const isThere = !!map.units.getRole(owner);
    if (owner && !isThere) console.warn(lanTxt.k_824);
    // An owner whose unit isn't on the map counts as no owner, so the list never marks a player
    // who isn't there.
    this.ownerId = isThere ? owner : 0;
    this.userList.refreshList();
    // For an arrival at 10000, an owner learnt of at 12500 is early (2500 < 3000), but one at
    // 13000 is not.
    const isEarly = getTimer() - this._enterTime < OWNER_HINT.within;
    if (!isThere || owner === userModel.playerid || !isEarly || this._hasShow) return;
    // Set before the clip plays, so that later changes of owner don't repeat the hint during this
    // fight.
    this._hasShow = true;
    const { clip, times, at } = OWNER_HINT;
    MovieClip.playViewMc({ contianer: this.userGroup, playTp: clip, loopCnt: times, pos: at });
  }

  /** In the story the other players only help: they keep their places, and the hero can't attack them. */
  private players(): TargetRow[] {
    const { ownerId } = this;
    if (userModel.playsType !== Play.storyBoss) return targetRows({ ownerId });
    // Sorting by `onlyId` gives the same order at each refresh, whatever happens in the fight.
    return targetRows({ ownerId, banPk: true, order: (a, b) => a.onlyId - b.onlyId });
  }

  // ---- the hero ----

  private onDie(id: number): void {
    // Other units fall too, so only the player's own id takes the attack hint away.
    if (id === userModel.playerid) this.imgTips.visible = false;
  }
  /** After his revival the hero attacks the player's target again. */
  private onRelive(id: number): void {
    if (id === userModel.playerid) attack(map.touch.touchUnitId);
  }
  private targetChange(id: number): void {
    if (!id) this.imgTips.visible = false;
  }
  private meAtkOther(hits: readonly FightHit[]): void {
    // The last hit decides: hits on a player and then on the boss show the boss's picture. An
    // empty list counts as not the boss.
    const isBoss = hits.at(-1)?.target === bossModel.worldBossId;
    this.imgTips.source = isBoss ? 'hllx_txt_gjbossz_png' : 'hllx_txt_gjwjz_png';
    this.imgTips.visible = true;
  }
}
