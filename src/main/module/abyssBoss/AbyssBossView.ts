import { Img, Tween } from '#engine';
import { app, fill, lanTxt, loopMgr, markup, netSender, objPool, observer } from '#pub';
import type { Answers } from '#protocol/wire';
import { CrossSceneBuffView } from '#battle/buffs/CrossSceneBuffView';
import { FightDisplay } from '#battle/display/FightDisplay';
import { hideOthers } from '#battle/display/hideOthers';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { attack, heroIsIdle, type TargetRow, targetRows } from '#battle/display/targets';
import { getBuffCFG } from '#battle/skill/rows';
import { ownDamage, showDamages, topDamage } from '#common/battle/damages';
import { firstCost } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { common, commonNum, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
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

const IDLE_CHECK = 500;
const REVIVAL_QUESTION = 16;
const CONFIRMED = 2;
const ENTRY = { from: -120, ms: 300 };
const SHIELD_WIDTH = 249;
/** The shield around the boss; the second half is the first one's mirror image. */
const SHIELD = { clip: 'darkboss_eff', halves: ['magicShield', 'mirroredMagicShield'] } as const;
const BREACH = { src: 'aybs_icn_ml_png', half: 27, grow: 300, rest: 600, fly: 500 };

/** The fight against a boss of the abyss: his life and magic shield, the damage, the other players, and the options. */
export class AbyssBossView extends View('AbyssBossFightSkin', FightDisplay) {
  isAssist = false;

  override onOpen({ assist, bossId }: Answers['n_8012']): void {
    this.isAssist = assist === 1;
    this.modunGrp.visible = this.buffGrp.visible = this.buffTip.visible = false;
    this.bindOptions();
    this.dieGrp.watch({
      wait: () => commonNum(AbyssCommon.revivalWait),
      cost: () => common(AbyssCommon.revivalCost),
      isAuto: () => abyssModel.autoRelive,
    });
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
    for (const [i, cell] of [this.buffView, this.buffView1].entries())
      cell.clk(() => ui.popup(CrossSceneBuffView, { params: [abyssModel.buffs[i], lanTxt.abyssBuff] }), this);
    this.updateBaseView(bossId);
    this.updateGoodCount();
    this.onBuff();
    this.userList.targetListFun = () => this.getMapTargets();
    loopMgr.loop(this.checkAtk, this, IDLE_CHECK);
    loopMgr.loop(() => abyssModel.getHps(), this, POLL);
    this.playEnterAni();
  }
  override destroy(): void {
    Tween.removeTweens(this.hpGrp);
    this.clearHudunMc();
  }
  private playEnterAni(): void {
    this.hpGrp.y = ENTRY.from;
    Tween.get(this.hpGrp).to({ y: 0 }, ENTRY.ms, 'quadOut');
  }

  private bindOptions(): void {
    const drawer = new OptionsDrawer(this);
    const { key, value } = firstCost(common(AbyssCommon.revivalCost)) ?? {};
    const question = () => fill(lanTxt.k_461, value, config.item.get(key)?.name);
    const setRevival = (on: boolean): void => {
      abyssModel.autoRelive = on;
      this.dieGrp.payIfAuto();
    };
    drawer.bindAsking(this.reliveCheck, abyssModel.autoRelive, setRevival, question, REVIVAL_QUESTION);
    drawer.bind(this.hideCheck, abyssModel.hideOthers, (on) => hideOthers((abyssModel.hideOthers = on)));
    hideOthers(abyssModel.hideOthers);
  }

  // ---- the boss ----

  private updateBaseView(bossId: number): void {
    const boss = map.units.getRole(bossId);
    this.bossBar.visible = this.bossView.visible = !!boss;
    if (boss) {
      const row = config.monster.get(boss.roleInfo.basicInfo.id);
      this.bossBar.follow(boss, row?.hpShow);
      this.bossBar.txtName.text = `${row?.name ?? ''} ${ComUtil.getLvstring(row?.lv, 1)}`;
      this.bossView.setData({ onlyId: bossId, cfgId: boss.roleInfo.basicInfo.id });
    }
    this.updateMyHurt();
    this.updateRank();
  }
  private updateMyHurt(): void {
    this.txtMyHurt.text = ownDamage(abyssModel.hurt);
  }
  private updateRank(): void {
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
    const full = info ? abyssModel.getMaxShieldHp(bossId) : 0;
    const stands = hp > 0 && full > 0;
    this.imgModun.width = full && Math.min(1, hp / full) * SHIELD_WIDTH;
    this.txtModun.text = info ? `${hp}/${full}` : '';
    const resumes = config.portBossReward.get(bossId)?.shieldHpResume ?? '';
    this.txtReliveTime.textFlow = info ? fill(lanTxt.k_210, resumes) : '';
    this.modunGrp.visible = stands;
    morehpBar.txtPercent.visible = !stands;
    this.buffGrp.visible = !stands && full > 0;
    if (stands) this.showHudunMc();
    else this.clearHudunMc();
    if (info && state === 1 && !hp) this.playDunEft();
  }
  private showHudunMc(): void {
    const layer = map.units.getRole(abyssModel.abyBossId)?.downLayer;
    for (const half of SHIELD.halves) layer?.loop(half, SHIELD.clip, true);
    const mirrored = layer?.getChildByName(SHIELD.halves[1]);
    if (mirrored) mirrored.scaleX = -1;
  }
  private clearHudunMc(): void {
    for (const half of SHIELD.halves) map.units.getRole(abyssModel.abyBossId)?.downLayer.end(half);
  }

  /** What the broken shield sets free flies to its icon. */
  private playDunEft(): void {
    const { imgBuff, buffTip, buffGrp } = this;
    const { src, half, grow, rest, fly } = BREACH;
    buffGrp.visible = true;
    imgBuff.visible = buffTip.visible = false;
    const light = objPool.pop<Img>(Img);
    const middle = { x: app.stageWidth / 2, y: app.stageHeight / 2 };
    Object.assign(light, { source: src, anchorX: half, anchorY: half, scale: 1, ...middle });
    ui.mainLayer.addChild(light);
    const { x, y } = imgBuff.localToGlobal(half, half);
    Tween.get(light)
      .to({ scale: 2 }, grow)
      .wait(rest)
      .to({ scale: 1, x, y }, fly)
      .call(() => {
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

  /** What strengthens everybody here. */
  private onBuff(): void {
    for (const [i, cell] of [this.buffView, this.buffView1].entries()) {
      const buff = abyssModel.buffs[i];
      cell.visible = !!buff;
      if (buff) cell.setFamilySLSkillInfo({ id: buff.buffId, level: 1 });
    }
  }

  // ---- the players ----

  /** Nobody attacks others here. */
  private getMapTargets(): TargetRow[] {
    return targetRows({ withHero: true, banPk: true });
  }
  private checkAtk(): void {
    if (heroIsIdle(abyssModel.abyBossId)) attack(abyssModel.abyBossId);
  }

  private async handleClkAssist(): Promise<void> {
    const boss = map.units.getRole(abyssModel.abyBossId);
    if (!boss) return;
    const { name = '', lv } = config.monster.get(boss.roleInfo.basicInfo.id) ?? {};
    const text = fill(lanTxt.k_820, name, ComUtil.getLvstring(lv, 1), userModel.name);
    const buttonSkins = [{ label: lanTxt.k_822 }, { label: lanTxt.k_151 }];
    const { result } = await ui.msgBox(text, { buttons: 3, buttonSkins });
    if (result === CONFIRMED && this.stage) netSender.c_8021();
  }
}
