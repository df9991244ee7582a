import { Module } from '#core/jumps/modules';
import { lanTxt, loopMgr, observer, onPlt, resMgr, StringUtil } from '#pub';
import { PLAIN_GROUND } from '#common/frame/moduleDress';
import {
  CONDITIONS_CHANGED,
  LAYOUT_SWITCHED,
  INTERFACE_HIDDEN,
  MAIN_VIEW_READY,
  MAP_READY,
  SCENE_COVERED,
  STAGE_PROGRESS,
} from '#core/events';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { Area } from './buttonPlaces.ts';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { BUTTON_ADD, leadsSomewhere } from '#core/mainScreen/buttons';
import { CityFightSwitch } from './CityFightSwitch.ts';
import { cityModel } from './CityModel.ts';
import { EnergyPoints } from './EnergyPoints.ts';
import type { EnterButtonView } from './EnterButtonView.ts';
import { GroupAutoButton } from './GroupAutoButton.ts';
import { MainBottomView } from './MainBottomView.ts';
import { mainAsks } from '#core/mainScreen/asks';
import { topBarGrowth } from '#core/mainScreen/topBar';
import { Play } from '#core/play/playTypes';
import { QUESTS_ENDED } from '#module/quest/events';
import { ABYSS_BOSS_PROMPT } from '#module/abyssBoss/events';
import { ASSISTANT_ARRIVED, ASSISTANT_CHANGED } from '#module/assistant/events';
import { BOSS_PROMPT } from '#module/boss/events';
import { AUTO_CHANGED, ENERGY_CHANGED, STAGE_RED, STAGE_UPDATED } from '#module/stage/events';
import { wedModel } from '#module/marriage/WedModel';
import { TIP_ROWS_MOVED, TOP_SWITCHED } from './events.ts';
import { openModule } from '#core/mainScreen/openModule';
import { slide } from './slides.ts';

/** Events about the stage's progress, whether it goes on by itself, and the energy of its skill. */
const STAGE_EVENTS = [STAGE_UPDATED, AUTO_CHANGED, STAGE_PROGRESS, ENERGY_CHANGED];

/** How far the anger bar lies above the foot of the stage. */
const ANGER = { aboveQuest: 246, alone: 182 } as const;
/** Milliseconds until the modules' ground is loaded: the main screen's own pictures come first. */
const GROUND_AFTER = 1500;
/** Ids of the channel's events that ask for a button on the main screen, or for a message to the player. */
const HOST = { button: 7, message: 9 } as const;
/** Plays on the field of the stages. */
const FIELD: readonly number[] = [Play.stage, Play.stageBoss, Play.encounter];

/**
 * The main screen, which lies over the field. The play decides which parts show; the player can hide the buttons to
 * watch a fight.
 */
export class MainView extends View('MainSkin') {
  override anima = 0;
  bottomView!: MainBottomView;
  private lastPlay = -1;
  /** Whether the buttons beside the field are hidden, so that the player sees the fight. */
  areButtonsAway = false;
  private readonly points = new EnergyPoints(this);
  private readonly city = new CityFightSwitch(this);

  override onCreate(): void {
    const { boxAct, boxBtn, leftView, rightView } = this;
    boxAct.top += topBarGrowth(Play.stage);
    boxBtn.onArranged = () => {
      leftView.arrange();
      rightView.arrange();
    };
    boxBtn.setArea(Area.top);
  }

  override onOpen(): void {
    this.left = this.right = this.top = this.bottom = 0;
    this.bottomView = MainBottomView.ins;
    ui.bottomLayer.addChildAt(this.bottomView, 0);

    this.btnGk.clk(() => openModule(Module.stage), this);
    this.btnAuto.clk(() => mainAsks.toggleAuto(), this);
    this.bindRedCtrl(STAGE_RED.any, { ctrl: this.btnGk, pos: { right: 22, top: 8 } });
    this.btnClean.clk(this.normalTweenShow, this);
    for (const button of [this.btnState, this.btnClean])
      button.clk(() => observer.post(LAYOUT_SWITCHED), this);
    this.btnAssistant.clk(() => openModule(Module.assistant), this);
    observer.on(MAP_READY, this.onPlaysChange, this);
    for (const event of [...STAGE_EVENTS, CONDITIONS_CHANGED])
      observer.on(event, this.updateCheckpoint, this);
    observer.on(QUESTS_ENDED, this.handleTaskEnd, this);
    for (const event of [ASSISTANT_ARRIVED, ASSISTANT_CHANGED, CONDITIONS_CHANGED])
      observer.on(event, this.checkAssistantOpen, this);
    for (const event of [BOSS_PROMPT, ABYSS_BOSS_PROMPT]) observer.on(event, this.addBossPromt, this);
    observer.on(INTERFACE_HIDDEN, this.onHideChange, this);
    observer.on(TOP_SWITCHED, this.onSwitchMainTopChange, this);
    this.city.open();

    // The channel can add a button to the main screen, and show messages.
    onPlt(HOST.button, (...button: unknown[]) => observer.post(BUTTON_ADD, ...button), this);
    onPlt(HOST.message, (text: unknown) => ui.showMsg(String(text)), this);
    // A module that fills the screen hides this view, which then needs no drawing.
    observer.on(SCENE_COVERED, (covered: boolean) => (this.visible = !covered), this);

    this.lastPlay = -1;
    this.handleTaskEnd();
    this.onPlaysChange();
    // Most features answer this event by adding a button, so all buttons are placed together.
    const postReady = () => GroupAutoButton.changeTogether(() => observer.post(MAIN_VIEW_READY));
    loopMgr.doNextFrame(postReady, this);
    // The first module that covers the field would show black without it.
    loopMgr.once(() => resMgr.getRes(PLAIN_GROUND), this, GROUND_AFTER);
  }
  override destroy(): void {
    this.bottomView.removeSelf();
  }

  /** The button of a module in an `Area`. Menus and popups that belong to the button are placed at it. */
  getMainBtn(moduleId: number, area: number): EnterButtonView | undefined {
    return this.areas[area - 1]?.getButton(moduleId);
  }
  private get areas() {
    return [this.boxBtn, this.leftView.boxBtn, this.rightView.boxBtn];
  }

  /** Shows the sign of a risen boss beside the button of the bosses at once. */
  private addBossPromt(): void {
    for (const area of this.areas) area.updateBtnShow();
  }

  /** The anger bar takes the place of the quest's strip once that has gone. */
  private handleTaskEnd(): void {
    this.taskView.update();
    this.angryView.bottom = mainAsks.questsEnded() ? ANGER.alone : ANGER.aboveQuest;
  }

  private checkAssistantOpen(): void {
    const hasRoom = !cityModel.hidePlays.includes(userModel.playsType);
    this.btnAssistant.visible =
      hasRoom && leadsSomewhere(Module.assistant) && ModuleOpenUtil.checkModuleOpenById(Module.assistant);
  }

  /** Leaves only the scene, and brings everything back the next time. */
  private onHideChange(): void {
    const shown = this.alpha === 0;
    for (const view of [this, this.bottomView]) {
      view.alpha = Number(shown);
      view.touchChildren = shown;
    }
  }

  // ---- the play ----

  private onPlaysChange(): void {
    const play = userModel.playsType;
    this.city.markAttack(false);
    this.checkAssistantOpen();
    if (play === this.lastPlay) return;
    this.lastPlay = play;
    // The menu of relations hangs from a button at the top, and must not stay without it.
    wedModel.closeWedPanelView();
    const isOpen = !cityModel.hidePlays.includes(play);
    this.taskView.allow(isOpen || cityModel.showOtherPlays.includes(play));
    for (const part of [this.boxAct, this.leftView, this.rightView]) part.visible = isOpen;
    this.boxNormal.visible = FIELD.includes(play);
    this.btnClean.visible = play === Play.stage || play === Play.stageBoss;
    this.btnState.visible = play === Play.city;
    this.angryView.visible = play !== Play.godMaze;
    if (play === Play.city) this.city.enter();
    else {
      this.city.leave();
      if (isOpen) this.showButtons(true);
      // The boss's hit points stand where the upper buttons are.
      if (play === Play.stageBoss) this.topViewTween(false);
    }
    this.updateCheckpoint();
  }

  /** Slides the buttons around the field out or in. */
  showButtons(show: boolean, right = show): void {
    this.areButtonsAway = !show;
    this.topViewTween(show);
    slide(this.leftView, 'left', 0, show);
    slide(this.rightView, 'right', 0, right);
    this.btnClean.icon = show ? 'main_btn_ss01_png' : 'main_btn_ss02_png';
    observer.post(TIP_ROWS_MOVED);
  }
  private topViewTween(show: boolean): void {
    wedModel.closeWedPanelView();
    slide(this.boxAct, 'left', 0, show);
  }
  private onSwitchMainTopChange(): void {
    if (!cityModel.hidePlays.includes(userModel.playsType)) this.topViewTween(!this.boxAct.visible);
  }
  private normalTweenShow(): void {
    this.showButtons(this.areButtonsAway);
  }

  // ---- the stage ----

  private updateCheckpoint(): void {
    const stage = mainAsks.stage();
    const { btnGk, btnAuto, proPass } = this;
    btnGk.visible = btnAuto.visible = proPass.visible = !!stage;
    if (stage) {
      proPass.maximum = stage.total;
      proPass.value = stage.progress;
      const isReady = stage.progress >= stage.total;
      btnGk.label = isReady ? lanTxt.stageChallenge : StringUtil.substitute(lanTxt.k_695, stage.number);
      btnAuto.label = stage.isAuto ? lanTxt.mainAutoRuns : lanTxt.mainAuto;
    }
    this.points.update();
  }
}
