import { Module } from '#core/jumps/modules';
import { loopMgr, MovieClip, observer, onPlt, resMgr } from '#pub';
import { PLAIN_GROUND } from '#common/frame/moduleDress';
import {
  CITY_FIGHT_CHANGED,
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
import { CITY_FIGHTS_DUE, cityFights } from '#core/mainScreen/cityFights';
import { cityModel } from './CityModel.ts';
import { EnergyPoints } from './EnergyPoints.ts';
import type { EnterButtonView } from './EnterButtonView.ts';
import { GroupAutoButton } from './GroupAutoButton.ts';
import { MainBottomView } from './MainBottomView.ts';
import { MainOtherListView } from './MainOtherListView.ts';
import { mainAsks } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { HIT_BY_PLAYER } from '#battle/events';
import { FIGHT_MODE, SAFE_CHANGED } from '#scene/events';
import { QUESTS_ENDED } from '#module/quest/events';
import { ABYSS_BOSS_PROMPT } from '#module/abyssBoss/events';
import { ASSISTANT_ARRIVED, ASSISTANT_CHANGED } from '#module/assistant/events';
import { BOSS_PROMPT } from '#module/boss/events';
import { AUTO_CHANGED, ENERGY_CHANGED, STAGE_RED, STAGE_UPDATED } from '#module/stage/events';
import { CITY_LAYOUT_CHANGED, HERO_ATTACKED, TIP_ROWS_MOVED, TOP_SWITCHED } from './events.ts';
import { openModule } from '#core/mainScreen/openModule';
import { slide } from './slides.ts';

/** The stage: its progress, whether it goes on by itself, the energy of its skill. */
const STAGE_EVENTS = [STAGE_UPDATED, AUTO_CHANGED, STAGE_PROGRESS, ENERGY_CHANGED];
/** With whether the list of other players shows. */
const OTHERS_SHOWN = 456;

/** Where the buttons at the left begin. */
const OTHERS_TOP = 180;

const ANGER = { aboveQuest: 246, alone: 182 } as const;
/** What the main screen shows itself comes first. */
const GROUND_AFTER = 1500;
const HOST = { button: 7, message: 9 } as const;
const FIELD: readonly number[] = [Play.stage, Play.stageBoss, Play.encounter];

/** The strip of relations hangs from a button at the top, and must not stay without it. */
const closeRelations = (): void => void ui.closeByName('RelationMainView');

/** What lies over the field all day. The play decides what shows; the player can clear the field for a fight. */
export class MainView extends View('MainSkin') {
  override anima = 0;
  bottomView!: MainBottomView;
  private lastPlay = -1;
  /** The buttons have left, so that the fight is seen. */
  private cleared = false;
  private readonly points = new EnergyPoints(this);
  private otherView: MainOtherListView | null = null;
  private othersShown = false;
  private isMarked = false;

  override onCreate(): void {
    const { boxBtn, leftView, rightView } = this;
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
    this.btnState.clk(this.cityTweenShow, this);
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
    for (const event of [HERO_ATTACKED, HIT_BY_PLAYER]) observer.on(event, this.heroAttacked, this);
    observer.on(INTERFACE_HIDDEN, this.onHideChange, this);
    observer.on(TOP_SWITCHED, this.onSwitchMainTopChange, this);
    observer.on(FIGHT_MODE, this.onSwitchMode, this);
    for (const event of [CITY_FIGHT_CHANGED, CITY_FIGHTS_DUE, SAFE_CHANGED])
      observer.on(event, this.cityFightChange, this);

    // Channels may bring a button of their own, and messages.
    onPlt(HOST.button, (...button: unknown[]) => observer.post(BUTTON_ADD, ...button), this);
    onPlt(HOST.message, (text: unknown) => ui.showMsg(String(text)), this);
    // A module that fills the screen lets nothing through but for a moment: nobody has to draw what lies under it.
    observer.on(SCENE_COVERED, (covered: boolean) => (this.visible = !covered), this);

    this.lastPlay = -1;
    this.handleTaskEnd();
    this.onPlaysChange();
    // Most features answer with a button.
    const tell = () => GroupAutoButton.changeTogether(() => observer.post(MAIN_VIEW_READY));
    loopMgr.doNextFrame(tell, this);
    // The first module that covers the field would show black without it.
    loopMgr.once(() => resMgr.getRes(PLAIN_GROUND), this, GROUND_AFTER);
  }
  override destroy(): void {
    this.bottomView.removeSelf();
  }

  /** The button of a module, such as for what drops down from it. */
  getMainBtn(moduleId: number, area: number): EnterButtonView | undefined {
    return this.areas[area - 1]?.getButton(moduleId);
  }
  private get areas() {
    return [this.boxBtn, this.leftView.boxBtn, this.rightView.boxBtn];
  }

  /** The news of a boss who has risen stand beside his button at once: its traits have them. */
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
    this.markAttack(false);
    this.checkAssistantOpen();
    if (play === this.lastPlay) return;
    this.lastPlay = play;
    closeRelations();
    const isOpen = !cityModel.hidePlays.includes(play);
    this.taskView.allow(isOpen || cityModel.showOtherPlays.includes(play));
    for (const part of [this.boxAct, this.leftView, this.rightView]) part.visible = isOpen;
    this.boxNormal.visible = FIELD.includes(play);
    this.btnClean.visible = play === Play.stage || play === Play.stageBoss;
    this.btnState.visible = play === Play.city;
    this.angryView.visible = play !== Play.godMaze;
    this.showOthers(false);
    if (play === Play.city) {
      cityModel.setFightState(1);
      this.cityTweenShow();
    } else {
      for (const fight of cityFights.values) fight.leave();
      if (isOpen) this.showButtons(true);
      // The boss's hit points stand where the upper buttons are.
      if (play === Play.stageBoss) this.topViewTween(false);
    }
    this.updateCheckpoint();
  }

  /** Slides the buttons around the field out or in. */
  private showButtons(show: boolean, right = show): void {
    this.cleared = !show;
    this.topViewTween(show);
    slide(this.leftView, 'left', 0, show);
    slide(this.rightView, 'right', 0, right);
    this.btnClean.icon = show ? 'main_btn_ss01_png' : 'main_btn_ss02_png';
    observer.post(TIP_ROWS_MOVED);
  }
  private topViewTween(show: boolean): void {
    closeRelations();
    slide(this.boxAct, 'left', 0, show);
  }
  private onSwitchMainTopChange(): void {
    if (!cityModel.hidePlays.includes(userModel.playsType)) this.topViewTween(!this.boxAct.visible);
  }
  private normalTweenShow(): void {
    this.showButtons(this.cleared);
  }

  // ---- the main city ----

  /** Peace and fight by turns: in a fight the other players stand where the buttons were. */
  private cityTweenShow(): void {
    const fights = cityModel.fightState === 1;
    cityModel.setFightState(fights ? 0 : 1);
    this.markAttack(false);
    this.showButtons(!fights, true);
    this.btnState.label = fights ? '战斗' : '和平';
    this.showOthers(fights);
    observer.post(CITY_LAYOUT_CHANGED);
    if (fights) this.cityFightChange();
    else for (const fight of cityFights.values) fight.leave();
  }
  private onSwitchMode(fight: boolean): void {
    if (userModel.playsType !== Play.city || fight !== (cityModel.fightState === 1)) return;
    this.cityTweenShow();
  }
  /** An enemy of the whole city takes the place of the buttons at the right. */
  private cityFightChange(): void {
    if (userModel.playsType !== Play.city || !this.cleared) return;
    const absent = cityFights.values.filter((fight) => !fight.enter());
    for (const fight of absent) fight.leave();
    slide(this.rightView, 'right', 0, absent.length === cityFights.values.length);
  }
  /** Among his buttons the player doesn't see who strikes him. */
  private heroAttacked(): void {
    if (userModel.playsType === Play.city && !this.cleared) this.markAttack(true);
  }
  /** Swords clash on the switch until the player turns to the fight. */
  private markAttack(on: boolean): void {
    // Each blow would begin the clash anew.
    if (on === this.isMarked) return;
    this.isMarked = on;
    MovieClip.addDisplayMc(this.btnState, { url: 'effect_gongji' }, on);
  }

  private showOthers(show: boolean): void {
    if (show === this.othersShown) return;
    this.othersShown = show;
    const view = (this.otherView ??= new MainOtherListView());
    if (show && !view.parent) {
      view.top = OTHERS_TOP;
      view.left = -view.width;
      this.addChild(view);
    }
    slide(view, 'left', 0, show, () => view.removeSelf());
    observer.post(OTHERS_SHOWN, show);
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
      btnGk.label = isReady ? '挑战首领' : `第${stage.number}关`;
      btnAuto.label = stage.isAuto ? '自动中' : '自动';
    }
    this.points.update();
  }
}
