/*
 * Draws the running guild trial, and lets the player spend points on buffs and call goddesses for
 * help. The two events split the work: scene news refreshes time, wave, score, damages and
 * goddesses, and fight news refreshes points and buffs. The lists hand their rows just a table row
 * or an id, and the rows look up levels and end times in the shared trial model. A tap on a row
 * acts at once or asks in a popup first, depending on a flag in that model.
 */
import { fill, lanTxt, observer, StringUtil } from '#pub';
import type { BossDamage } from '#protocol/boss';
import type { GuildChallengeBuffRow } from '#battle/buffs/FamilySLBuffRender';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { costs } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_TRIAL_FIGHT_CHANGED, TRIAL_SCENE_CHANGED } from '#module/guild/events';
import { familySLModel } from '#module/guild/FamilySLModel';
import { GuildConstant } from '#module/guild/FamilyModel';
import { FightDisplay } from '#battle/display/FightDisplay';
import { FamilySLRankView } from './rankViews.ts';
import { callGoddess, FamilySLBuffListView, FamilySLBuyBuffView, FamilySLCallView } from './trialPopups.ts';

/**
 * The list takes this many entries from the front of the ranks, so they have to be in order
 * already.
 */
const DAMAGE_LINES = 5;
const NAME = { room: 86, sizes: [18, 16, 14] };

/** The display over the guild trial: the wave, everybody's damage, buffs for points, and goddesses for diamonds. */
export class FamilySLFightView extends View('FamilySLFightSkin', FightDisplay) {
  override onOpen(): void {
    this.btnStatus.clk(() => ui.popup(FamilySLBuffListView), this);
    this.btnRank.clk(() => ui.popup(FamilySLRankView), this);
    // This view doesn't extend the base of the other guild fights, so it sets up the panel itself.
    // It passes functions, so wait and cost are read from the table when the panel asks for them.
    this.dieGrp.watch({
      wait: () => commonNum(GuildConstant.revivalWait),
      cost: () => common(GuildConstant.revivalCost),
    });
    observer.on(TRIAL_SCENE_CHANGED, this.showScene, this, true);
    observer.on(GUILD_TRIAL_FIGHT_CHANGED, this.showBuffs, this, true);
  }

  private showScene(): void {
    // Until a scene is known, the defaults show wave 1 and score 0. `ranks` has no default: the
    // list then gets `undefined`, and its group is hidden.
    const { wave = 1, endTime = 0, score = 0, ranks } = familySLModel.scene ?? {};
    countDownTo(this.txtTime, endTime, lanTxt.k_945, () => {});
    this.txtWave.textFlow = fill(lanTxt.k_1266, wave);
    this.txtScore.textFlow = fill(lanTxt.guildTrialScore, score);
    this.hurtList.setDataArr(ranks?.slice(0, DAMAGE_LINES));
    this.hurtGroup.visible = !!ranks?.length;
    // The table keeps the goddesses in the form of a cost list. Just the key of each entry is
    // used, as the id of a monster.
    const goddesses = costs(common(GuildConstant.trialGoddesses));
    this.lstGod.setDataArr(goddesses.map(({ key: monsterId }) => ({ monsterId })));
  }

  private showBuffs(): void {
    this.txtPoints.textFlow = fill(lanTxt.guildTrialPoints, familySLModel._buyFightInfo.points ?? 0);
    this.lstBuff.setDataArr(config.guildChallengeBuff?.list);
  }
}

/** A buff that can be bought with points, with its present level. */
export class FamilySLFightBuffRender extends Row('FamilySLFightBuffRenderSkin')<GuildChallengeBuffRow> {
  override onToStage(): void {
    this.clk(this.buy, this);
  }
  protected override dataChanged(): void {
    const { id } = this.data;
    // A buff that hasn't been bought has no entry; it counts as level 0, which hides the level
    // box.
    const level = familySLModel.getBuffInfo(id)?.count ?? 0;
    this.skillView.setFamilySLSkillInfo({ id, level }, true);
    this.boxLvl.visible = level > 0;
    this.lblLvl.text = `Lv${level}`;
  }
  private buy(): void {
    if (familySLModel.quickBuyBuff) familySLModel.buyFamliySLBuff(this.data);
    else ui.popup(FamilySLBuyBuffView, { params: [this.data] });
  }
}

/** A goddess who can be called into the trial. While she fights, the row counts down the time that she stays. */
export class FamilySLGodRender extends Row('FamilySLGodRenderSkin')<{ readonly monsterId: number }> {
  override onToStage(): void {
    this.clk(this.call, this);
  }
  /**
   * Looked up anew at each read, so a tap goes by the present state of the scene. A goddess who
   * isn't there gives 0, which lies before the server's time.
   */
  private get endTime(): number {
    const { monsterId } = this.data;
    return familySLModel.scene?.helpers?.find((one) => one.monsterId === monsterId)?.endTime ?? 0;
  }
  protected override dataChanged(): void {
    const monster = config.monster?.get(this.data.monsterId);
    const { endTime } = this;
    this.imgIcon.source = monster ? ResNameUtil.getMonsterHead(monster.res) : null;
    this.lblName.text = monster?.name ?? '';
    this.lblName.visible = this.nameBg.visible = true;
    this.boxTm.visible = endTime > svrTmModel.serverTime;
    // When the time is up, the callback hides the box, with no need for further news.
    if (this.boxTm.visible) countDownTo(this.lblTm, endTime, '{0}', () => (this.boxTm.visible = false));
  }
  private call(): void {
    const { monsterId } = this.data;
    // The time decides, not the mere entry among the helpers: once it has passed, she can be
    // called again.
    if (this.endTime > svrTmModel.serverTime) ui.showMsg(lanTxt.guildTrialGoddessHere);
    else if (familySLModel.quickBuyGod) callGoddess(monsterId);
    else ui.popup(FamilySLCallView, { params: [monsterId] });
  }
}

/** A member in the list of the highest damages. */
export class FamilySLhurtInfoRender extends Row('FamilySLhurtInfoRenderSkin')<BossDamage> {
  protected override dataChanged(): void {
    const { name, hurt } = this.data;
    // The index starts at 0, the places at 1.
    this.lblIdx.text = this.itemIndex + 1;
    fitText(this.txtName, name, NAME.room, NAME.sizes);
    this.txtHurt.text = StringUtil.getDigitString(hurt);
    this.txtHurt.visible = true;
  }
}
