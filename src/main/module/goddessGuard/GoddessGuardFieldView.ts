/*
 * Draws the display over the field: waves and their countdowns, the short ranking, own damage, the
 * goddess's losses and new blessings. The view keeps almost no state; it reads `goddessGuardModel`
 * again at each event. `onOpen` subscribes first and then draws everything once, since the data
 * may have arrived before the view.
 */
import { Tween } from '#engine';
import { CDUtil, fill, lanTxt, loopMgr, markup, observer, StringUtil } from '#pub';
import type { GuardBlessing, GuardRank } from '#protocol/goddessGuard';
import { FightDisplay } from '#battle/display/FightDisplay';
import { hideOthers } from '#battle/display/shownUnits';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { getBuffCFG } from '#battle/skill/rows';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  BLESSINGS_CHANGED,
  GODDESS_CHANGED,
  OWN_HURT_CHANGED,
  PHASE_CHANGED,
  RANKS_CHANGED,
} from './events.ts';
import { reliveCost } from './fieldPanels.ts';
import { goddessGuardModel } from './GoddessGuardModel.ts';
import { GoddessGuardRankView } from './GoddessGuardRankView.ts';
import { GoddessFieldType } from './tables.ts';

const RANKING_LINES = 5;
/**
 * Used both for the notice of a new wave and for the description of a new blessing.
 */
const NOTICE_MS = 3000;
const FADE_MS = 300;
const NAME_SIZES = [16, 14, 12];

/** A line of the short ranking. */
export class GoddessGuardRank1Render extends Row('GoddessGuardRank1RenderSkin')<GuardRank> {
  protected override dataChanged(): void {
    this.lblRank.text = this.itemIndex + 1;
    fitText(this.lblName, this.data.name, this.lblName.width, NAME_SIZES);
    this.lblValue.text = this.data.score;
  }
}

/** The display over the field while the hero guards the goddess. Its panels update themselves. */
export class GoddessGuardFieldView extends View('GoddessGuardFieldSkin', FightDisplay) {
  /** The hero's blessings before the last change. */
  private held: readonly GuardBlessing[] = [];

  override onOpen(): void {
    const drawer = new OptionsDrawer(this, this.btnSet);
    drawer.bind(this.checkHide, false, hideOthers);
    // The choice is stored in the model and not in the view, so it is still set when the display
    // is opened again.
    drawer.bindAsking(
      this.checkRelive,
      goddessGuardModel.autoRelive,
      (on) => (goddessGuardModel.autoRelive = on),
      () => fill(lanTxt.k_242, reliveCost()),
    );
    this.lblLook.textFlow = fill('<u>{0}</u>', lanTxt.goddessGuardLook);
    this.lblLook.clk(() => ui.popup(GoddessGuardRankView), this);
    goddessGuardModel.on(PHASE_CHANGED, this.phaseChanged, this);
    goddessGuardModel.on(RANKS_CHANGED, this.showRanks, this);
    // Own damage and the goddess's life share one drawing method, so either event redraws both
    // labels.
    for (const event of [OWN_HURT_CHANGED, GODDESS_CHANGED]) goddessGuardModel.on(event, this.showHurt, this);
    observer.on(BLESSINGS_CHANGED, this.blessed, this);
    this.gTurn.visible = false;
    this.txtSkillInfo.text = '';
    // Blessings held on opening count as known, so `blessed` does not announce them as new.
    this.held = goddessGuardModel.getBuffList();
    this.showPhase();
    this.showRanks();
    this.showHurt();
  }
  /**
   * The tween and the countdowns would otherwise go on working on labels of a closed view.
   */
  override destroy(): void {
    Tween.removeTweens(this.gTurn);
    for (const label of [this.lblTotalTime, this.lblCd]) CDUtil.ins.remove(label);
  }

  // ---- waves ----

  private phaseChanged(): void {
    const { state, wave } = goddessGuardModel;
    this.showPhase();
    if (state !== GoddessFieldType.Fight) return;
    this.lblTurn.textFlow = fill(lanTxt.k_238, wave);
    // A fade still running from the previous wave would hide the new notice too early.
    Tween.removeTweens(this.gTurn);
    Object.assign(this.gTurn, { visible: true, alpha: 1 });
    // The notice stands for 3 seconds, fades within 0.3 seconds and is then hidden.
    Tween.get(this.gTurn).wait(NOTICE_MS).to({ alpha: 0 }, FADE_MS).set({ visible: false });
  }

  /** Shows which wave comes next, and when. */
  private showPhase(): void {
    const { state, wave, endTime, nextWaveTime } = goddessGuardModel;
    const { lblTotalTime, lblInfo, lblCd } = this;
    // With 12 rows there are 10 waves between the goddess and the boss. In wave 9, 9 + 2 is less
    // than 12, so wave 10 is announced; in wave 10, 12 >= 12 announces the boss.
    const attackers = config.portGroup.getCfgByProp('mapType', Play.goddessGuard)?.portMonster ?? [];
    // The first row is the goddess herself, the last one the boss.
    const isBossNext = wave + 2 >= attackers.length;
    // Old countdowns are dropped and the labels emptied first, so a label whose time has already
    // passed stays blank.
    for (const label of [lblTotalTime, lblCd]) {
      CDUtil.ins.remove(label);
      label.text = '';
    }
    if (endTime > svrTmModel.serverTime) countDownTo(lblTotalTime, endTime, lanTxt.k_208, () => {});
    if (state === GoddessFieldType.Boss) lblInfo.text = lanTxt.goddessGuardBoss;
    else lblInfo.textFlow = isBossNext ? markup(lanTxt.k_236) : fill(lanTxt.k_237, wave + 1);
    if (nextWaveTime > svrTmModel.serverTime) countDownTo(lblCd, nextWaveTime, '{0}', () => {});
  }

  // ---- score and damage ----

  private showRanks(): void {
    const best = goddessGuardModel.ranks.slice(0, RANKING_LINES);
    this.gScore.visible = best.length > 0;
    this.listScore.setDataArr(best);
  }
  private showHurt(): void {
    const { myHurt, goddess } = goddessGuardModel;
    // Counts as 0 until the goddess's life has arrived, and never falls below 0. With 1000 hit
    // points at most and 940 left, 60 are lost.
    const lost = goddess ? Math.max(0, goddess.maxHP - goddess.remainHP) : 0;
    this.lblMyHurt.textFlow = fill(lanTxt.k_541, StringUtil.getDigitString(myHurt));
    this.lblGodHurt.textFlow = fill(lanTxt.goddessGuardHurt, StringUtil.getDigitString(lost));
  }

  // ---- blessings ----

  /** Shows the description of a new blessing for a moment. */
  private blessed(): void {
    // The old list is taken before it is replaced, since the comparison needs both.
    const { held } = this;
    this.held = goddessGuardModel.getBuffList();
    // A blessing not held before has level 0, so a first level and a raised level are both found
    // as a gain.
    const levelBefore = (id: number): number => held.find((one) => one.id === id)?.level ?? 0;
    const gained = this.held.find(({ id, level }) => level > levelBefore(id));
    const row = gained && getBuffCFG(gained.id);
    if (!row) return;
    this.txtSkillInfo.text = `${row.name ?? ''}：${row.desc ?? ''}`;
    // Restarts the time; otherwise the timer of an earlier blessing would clear the new text too
    // soon.
    loopMgr.clear(this.forgetBlessing, this);
    loopMgr.once(this.forgetBlessing, this, NOTICE_MS);
  }
  private forgetBlessing(): void {
    this.txtSkillInfo.text = '';
  }
}
