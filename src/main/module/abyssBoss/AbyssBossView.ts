/*
 * Runs the screen of a fight against a boss. onOpen takes an answer of the protocol, subscribes to
 * the events of the model and then draws once; afterwards each event redraws the part it concerns,
 * while a loop keeps calling getHps. The shield is left out of that first drawing and stays hidden
 * until its own event brings an answer. The boss is looked up on the map whenever he is needed,
 * since he may not be there. destroy ends the tweens of the life bar's group and takes the shield
 * off the boss.
 */
import { Img, Tween } from '#engine';
import { app, fill, lanTxt, loopMgr, markup, netSender, objPool, observer } from '#pub';
import type { Answers } from '#protocol/wire';
import { CrossSceneBuffView } from '#battle/buffs/CrossSceneBuffView';
import { attackWhenIdle, bindRevival, hideShield, showShield, slideIn } from '#battle/display/bossFight';
import { FightDisplay } from '#battle/display/FightDisplay';
import { hideOthers } from '#battle/display/shownUnits';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { type TargetRow, targetRows } from '#battle/display/targets';
import { getBuffCFG } from '#battle/skill/rows';
import { ownDamage, showDamages, topDamage } from '#common/battle/damages';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { getLvstring } from '#core/player/levelText';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { map } from '#scene/world';
import { AbyssBossHurtView } from './AbyssBossHurtView.ts';
import { abyssModel } from './AbyssBossModel.ts';
import { AbyssBossRewardView } from './AbyssBossRewardView.ts';
import { POLL } from './AbyssWorldMapView.ts';
import {
  ABYSS_BUFFS_CHANGED,
  ABYSS_DOUBLES_CHANGED,
  ABYSS_HURT_CHANGED,
  ABYSS_RANKS_CHANGED,
  ABYSS_SHIELD_CHANGED,
} from './events.ts';
import { AbyssCommon } from './ids.ts';

const REVIVAL = { wait: AbyssCommon.revivalWait, cost: AbyssCommon.revivalCost, questionKey: 16 } as const;
/**
 * The one result of the message box on which handleClkAssist sends its request.
 */
const CONFIRMED = 2;
/** Width of the bar of a whole magic shield. */
const SHIELD_WIDTH = 249;
const SHIELD_CLIP = 'darkboss_eff';
/**
 * The light that flies from a broken shield to its icon; `half` is half of its size, the other numbers are
 * milliseconds.
 */
const BREACH = { src: 'aybs_icn_ml_png', half: 27, grow: 300, rest: 600, fly: 500 };

/** The fight against a boss of the abyss: his life and magic shield, the damage, the other players, and the options. */
export class AbyssBossView extends View('AbyssBossFightSkin', FightDisplay) {
  isAssist = false;

  override onOpen({ assist, bossId }: Answers['n_8012']): void {
    this.isAssist = assist === 1;
    // Nothing later in onOpen shows these again: the shield and buff groups wait for updateModun,
    // the tip for a tap on the icon.
    this.modunGrp.visible = this.buffGrp.visible = this.buffTip.visible = false;
    // The shield of the last boss may have hidden the percentage of life.
    this.bossBar.morehpBar.txtPercent.visible = true;
    this.bindOptions();
    this.btnHurt.clk(() => ui.popup(AbyssBossHurtView), this);
    this.btnReward.clk(() => ui.popup(AbyssBossRewardView, { params: [userModel.portGroupId] }), this);
    this.btnAssist.clk(this.handleClkAssist, this);
    this.imgBuff.clk(this.onBuffTip, this);
    this.buffTip.clk(() => (this.buffTip.visible = false), this);
    observer.on(ABYSS_RANKS_CHANGED, this.updateRank, this);
    observer.on(ABYSS_HURT_CHANGED, this.updateMyHurt, this);
    observer.on(ABYSS_SHIELD_CHANGED, this.updateModun, this);
    observer.on(ABYSS_DOUBLES_CHANGED, this.updateGoodCount, this);
    observer.on(ABYSS_BUFFS_CHANGED, this.onBuff, this);
    // A cell's place is its index in abyssModel.buffs. The list is read at the tap, so the popup
    // gets the buff of that moment.
    for (const [i, cell] of [this.buffView, this.buffView1].entries())
      cell.clk(() => ui.popup(CrossSceneBuffView, { params: [abyssModel.buffs[i], lanTxt.abyssBuff] }), this);
    this.updateBaseView(bossId);
    this.updateGoodCount();
    this.onBuff();
    this.userList.targetListFun = () => this.getMapTargets();
    // Passed as a function, so that the id can be read anew instead of being fixed at opening.
    attackWhenIdle(this, () => abyssModel.abyBossId);
    loopMgr.loop(() => abyssModel.getHps(), this, POLL);
    slideIn(this.hpGrp);
  }
  override destroy(): void {
    Tween.removeTweens(this.hpGrp);
    // The shield clip is put on the boss's unit on the map, not on this view, so closing the view
    // would not remove it.
    this.clearHudunMc();
  }

  private bindOptions(): void {
    const drawer = new OptionsDrawer(this, this.btnSetting);
    bindRevival(this, drawer, abyssModel, REVIVAL);
    drawer.bind(this.hideCheck, abyssModel.hideOthers, (on) => hideOthers((abyssModel.hideOthers = on)));
    // Applies the stored choice at opening too, not just when the box is switched.
    hideOthers(abyssModel.hideOthers);
  }

  // ---- the boss ----

  private updateBaseView(bossId: number): void {
    const boss = map.units.getRole(bossId);
    // Without the boss on the map his bar and picture are hidden, but the damage figures below are
    // still drawn.
    this.bossBar.visible = this.bossView.visible = !!boss;
    if (boss) {
      const row = config.monster.get(boss.roleInfo.basicInfo.id);
      this.bossBar.follow(boss, row?.hpShow);
      this.bossBar.txtName.text = `${row?.name ?? ''} ${getLvstring(row?.lv, 1)}`;
      this.bossView.setData({ onlyId: bossId, cfgId: boss.roleInfo.basicInfo.id });
    }
    this.updateMyHurt();
    this.updateRank();
  }
  private updateMyHurt(): void {
    this.txtMyHurt.text = ownDamage(abyssModel.hurt);
  }
  private updateRank(): void {
    // The first entry stands for the highest damage, so this relies on the order of the model's
    // list.
    this.txtMaxHurt.text = topDamage(abyssModel.damages[0]);
    showDamages(this, abyssModel.damages);
  }
  private updateGoodCount(): void {
    this.imgDouble.visible = this.txtGNum.visible = abyssModel.goodCount > 0;
    this.txtGNum.textFlow = fill(lanTxt.abyssDoubles, abyssModel.goodCount);
  }

  // ---- the magic shield ----

  private updateModun({ bossId, hp, state }: Answers['n_8013']): void {
    const { morehpBar } = this.bossBar;
    const info = abyssModel.getBossInfo(bossId);
    // Without info on the boss this is 0, which makes `stands` false and so hides the shield, the
    // buff group and the clip.
    const full = info ? abyssModel.getMaxShieldHp(bossId) : 0;
    const stands = hp > 0 && full > 0;
    // With 500 of 2000 points the bar is 0.25 * 249 = 62.25 wide, and more points than a full
    // shield still give 249. A full value of 0 gives width 0 without a division by zero.
    this.imgModun.width = full && Math.min(1, hp / full) * SHIELD_WIDTH;
    this.txtModun.text = info ? `${hp}/${full}` : '';
    const resumes = config.portBossReward.get(bossId)?.shieldHpResume ?? '';
    this.txtReliveTime.textFlow = info ? fill(lanTxt.k_210, resumes) : '';
    // The shield takes turns with the percentage of life and with the buff group. A boss whose
    // full shield is 0 shows the percentage but no buff group.
    this.modunGrp.visible = stands;
    morehpBar.txtPercent.visible = !stands;
    this.buffGrp.visible = !stands && full > 0;
    if (stands) this.showHudunMc();
    else this.clearHudunMc();
    // Zero points are not enough: without state 1 a broken shield shows the buff group but no
    // flying light.
    if (info && state === 1 && !hp) this.playDunEft();
  }
  private showHudunMc(): void {
    showShield(map.units.getRole(abyssModel.abyBossId), SHIELD_CLIP);
  }
  private clearHudunMc(): void {
    hideShield(map.units.getRole(abyssModel.abyBossId), SHIELD_CLIP);
  }

  /** A light flies from the broken shield to the icon of the buff that this brings. */
  private playDunEft(): void {
    const { imgBuff, buffTip, buffGrp } = this;
    const { src, half, grow, rest, fly } = BREACH;
    buffGrp.visible = true;
    // The icon stays hidden until the light arrives, 300 + 600 + 500 = 1400 milliseconds later.
    imgBuff.visible = buffTip.visible = false;
    const light = objPool.pop<Img>(Img);
    const middle = { x: app.stageWidth / 2, y: app.stageHeight / 2 };
    // An image from the pool may keep values of its last use, so picture, anchor, scale and place
    // are all set again.
    Object.assign(light, { source: src, anchorX: half, anchorY: half, scale: 1, ...middle });
    ui.mainLayer.addChild(light);
    // The light is anchored at its middle, so it aims at the point (27, 27) inside the icon, not
    // at the icon's corner.
    const { x, y } = imgBuff.localToGlobal(half, half);
    Tween.get(light)
      .to({ scale: 2 }, grow)
      .wait(rest)
      .to({ scale: 1, x, y }, fly)
      .call(() => {
        // Cleared before the image goes back to the pool, so that its next user does not start
        // with this picture.
        light.source = null;
        light.removeSelf();
        objPool.push(light);
        imgBuff.visible = true;
      });
  }
  private onBuffTip(): void {
    this.txtTipDsc.textFlow = markup(getBuffCFG(abyssModel.aybssBuffId)?.desc);
    this.buffTip.visible = !this.buffTip.visible;
  }

  /** Shows the buffs of all who fight the boss. */
  private onBuff(): void {
    // There are two cells, so a third buff in the model would not be shown here.
    for (const [i, cell] of [this.buffView, this.buffView1].entries()) {
      const buff = abyssModel.buffs[i];
      cell.visible = !!buff;
      if (buff) cell.setFamilySLSkillInfo({ id: buff.buffId, level: 1 });
    }
  }

  // ---- the players ----

  /** Players can't attack each other here. */
  private getMapTargets(): TargetRow[] {
    return targetRows({ withHero: true, banPk: true });
  }

  private async handleClkAssist(): Promise<void> {
    const boss = map.units.getRole(abyssModel.abyBossId);
    if (!boss) return;
    const { name = '', lv } = config.monster.get(boss.roleInfo.basicInfo.id) ?? {};
    const text = fill(lanTxt.k_820, name, getLvstring(lv, 1), userModel.name);
    const buttonSkins = [{ label: lanTxt.k_822 }, { label: lanTxt.k_151 }];
    const { result } = await ui.msgBox(text, { buttons: 3, buttonSkins });
    // The view may have been closed while the question was open, so the stage is checked after the
    // wait.
    if (result === CONFIRMED && this.stage) netSender.c_8021();
  }
}
