import { Currency } from '#core/items/currencies';
import { type ColorRect, createShape, Ev, resources, type Shape, Tween } from '#engine';
import { app, AppConfig, callPlt, observer, SoundMgr, StringUtil } from '#pub';
import { classNamed, classNameOf } from '#core/views/classes';
import type { Component } from '#core/views/Component';
import { CURRENCY_CHANGED, SCENE_COVERED, STAGE_CHANGED, VIEW_OPENED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { openNamed } from '#core/views/openNamed';
import type { ShowOpt, ViewClass } from '#core/views/ShowOpt';
import { LAYER, type ModuleFrame, ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { Play } from '#core/play/playTypes';
import { backIconOf, bottomTabOf, groundOf, PLAIN_GROUND, titleOf } from './moduleDress.ts';
import { tabBarOf } from '../controls/tabs/TabBar.ts';
import { LEAGUE_COINS } from '../events.ts';

/** Posted with a picture: the module that is open shows another title. */
export const MODULE_TITLE = 571;

/** The column that screens are made for; wider stages show the scene beside it. */
const COLUMN = 640;
/** What the main screen's bottom bar takes up below the frame. */
const BOTTOM_BAR = 74;
/** Channels whose own buttons lie over the upper corner. */
const LOW_CLOSE = new Set([7, 8, 27]);
/** On these channels the close button stands lower, so the currencies move aside by this much. */
const ASIDE = 60;

/** The main screen's bottom bar, as far as the frame tells it what is open. */
interface BottomBar extends Component {
  chatView?: Component;
  updateState(isMain: boolean, tab?: number): void;
  setBackState(fullScreen: boolean, moduleId: number): void;
}

interface Recalled {
  readonly view: ViewClass;
  readonly params: ShowOpt;
  /** The tabs that the player had selected. */
  readonly tabs: readonly number[];
}

/**
 * The frame around modules that fill the screen, with title, currencies and the buttons to leave. There is one frame,
 * and it holds one module.
 */
export class BackplaneView extends View('BackplaneSkin') implements ModuleFrame {
  override anima = 0;
  /** The frame covers the scene, so while it waited for pictures the player would see black. */
  protected override readonly awaitsPictures = false;
  /** The module that is shown. */
  moduelView: Component | null = null;
  /** Modules that were replaced and come back, the last one on top. */
  private readonly _reCallViews: Recalled[] = [];
  /** The next module to be added is one that comes back, not a new one. */
  private recalling = false;
  private replacing = false;
  private masks: [left: Shape, right: Shape] | null = null;
  private hidesScene = false;

  static ins(): BackplaneView {
    return ui.frame() as BackplaneView;
  }

  override onCreate(): void {
    this.touchThrough = true;
  }

  override onOpen(): void {
    for (const control of [this.btnClose, this.btnBack, this.btnBgClose, this.boxClose]) {
      control.clk(this.checkClose, this);
    }
    for (const control of [this.btnMoney, this.btnMoney1]) control.clk(this.showMoneyView, this);
    for (const control of [this.btnGold, this.btnGold1]) {
      control.clk(this.gotoRmbView, this);
      control.visible = !AppConfig.hideWxIosRmb;
    }
    observer.on(CURRENCY_CHANGED, this.currencyChange, this);
    observer.on(VIEW_OPENED, this.updateTitle, this);
    observer.on(MODULE_TITLE, this.setTitle, this);
    observer.on(STAGE_CHANGED, this.onStageResize, this);
    observer.on(LEAGUE_COINS, this.currencyChange, this);
    this.currencyChange();
    this.checkPopMask();
    SoundMgr.ins.playOnce('ui_role_open');
    if (LOW_CLOSE.has(Number(callPlt('pid')))) {
      this.btnClose.y = 78;
      this.btnBgClose.y = 62;
      this.boxMoney.x = this.topGroup1.x = -ASIDE;
    }
  }

  // ---- modules ----

  addView(view: Component, showOpt: ShowOpt): void {
    if (!view) return;
    const { moduelView: old, recalling } = this;
    // Only this module is recalled. Modules that it opens are new.
    this.recalling = false;
    if (!recalling) {
      if (showOpt.isReCall && old) {
        this._reCallViews.push({
          view: old.constructor as ViewClass,
          params: old.showOpt,
          tabs: tabBarOf(old)?.selectedPath ?? [],
        });
      } else {
        this._reCallViews.length = 0;
      }
    }
    this.showOpt = showOpt;
    this.closeModule();
    this.moduelView = view;
    view.backPlane = this;
    this.updateTitle(view.moduleId);
    this.updatebtnBack(view.moduleId);
    this.updateGround(view);
    // On higher stages the module grows with the frame.
    view.top = view.bottom = 0;
    view.horizontalCenter = 0;
    this.contView.width = view.width;
    this.contView.addChild(view);
    this.updateBottomView();
    this.onStageResize();
    this.updateChildVisible();
  }

  /** Takes the present module out to make room for another. */
  private closeModule(): void {
    this.replacing = true;
    this.moduelView?.close();
    this.replacing = false;
  }

  /** The way out: closes the chat over the module, or else the module, and shows again the one that it came from. */
  checkClose(): void {
    if (this.hasShowChat()) this.closeChat();
    else this.closeShown();
  }
  closeAll(): void {
    this._reCallViews.length = 0;
    this.closeShown();
  }
  private closeShown(): void {
    if (this.moduelView) this.moduelView.close();
    else this.leave();
  }

  /** A module closes, by itself or through the frame. */
  dropView(view: Component): void {
    if (view !== this.moduelView) return;
    if (this.hasShowChat()) this.closeChat();
    this.moduelView = null;
    view.removeSelf();
    view.backPlane = null;
    if (this.replacing) return;
    const last = this._reCallViews.pop();
    if (!last) {
      this.leave();
      return;
    }
    this.recalling = true;
    const recalled = ui.show(last.view, last.params as ShowOpt<unknown[]>);
    tabBarOf(recalled)?.selectPath(last.tabs);
  }

  private leave(): void {
    this.removeSelf();
    this.imgBg.source = PLAIN_GROUND;
    this.coverScene(false);
    this.bottomBar?.updateState(true);
  }
  private coverScene(hidden: boolean): void {
    this.hidesScene = hidden;
    observer.post(SCENE_COVERED, hidden);
  }

  popIn(): void {
    const { contView } = this;
    Tween.removeTweens(contView);
    contView.alpha = 0.4;
    Tween.get(contView).to({ alpha: 1 }, 120);
  }

  // ---- dress ----

  updateTitle(moduleId: number): void {
    const title = titleOf(moduleId);
    if (title) this.setTitle(title);
  }
  setTitle(picture: string): void {
    this.imgTitle.source = picture;
  }
  updatebtnBack(moduleId: number): void {
    this.btnBack.icon = backIconOf(moduleId);
  }

  /** The old background stays until the new one is loaded. Otherwise the player would see black in between. */
  private updateGround(view: Component): void {
    const ground = groundOf(classNameOf(view.constructor));
    const show = (): void => {
      if (this.moduelView === view) this.imgBg.source = ground;
    };
    void resources.load(ground).then(show, () => {});
  }

  updateChildVisible(): void {
    const { adapt = 0, moduleId = 0, autoHideBackground = true } = this.moduelView ?? {};
    const fullScreen = adapt === 1 || adapt === 5;
    this.imgTitle1.source = null;
    this.topGroup1.visible = true;
    this.imgBg.visible = adapt !== 1;
    // Not every layout has this part.
    const groundColor = this.groundColor as ColorRect | undefined;
    if (groundColor) groundColor.visible = adapt !== 1;
    this.btnBack.visible = adapt !== 1 && adapt !== 2 && adapt !== 5;
    this.topGroup.visible = adapt !== 1 && adapt !== 3 && adapt !== 4;
    this.topBgGroup.visible = adapt === 4;
    if (adapt === 4) this.imgBg1.source = 'fldt_bg_diku_png';
    const covers = adapt !== 1 && autoHideBackground;
    // A module that doesn't cover the scene shows it again if the last module had hidden it.
    if (covers || this.hidesScene) this.coverScene(covers);
    this.bottomBar?.setBackState(fullScreen, moduleId);
  }

  private get bottomBar(): BottomBar | undefined {
    return ui.getViewByName('MainBottomView') as BottomBar | undefined;
  }
  updateBottomView(): void {
    const { moduelView } = this;
    this.bottomBar?.updateState(false, moduelView ? bottomTabOf(classNameOf(moduelView.constructor)) : -1);
  }

  override onStageResize(): void {
    this.width = app.stageWidth;
    this.height = app.stageHeight - BOTTOM_BAR;
    this.contView.height = this.height;
    this.moduelView?.onStageResize();
    this.checkPopMask();
  }

  /** Covers the scene on both sides of a module that is shown without it. */
  checkPopMask(): void {
    this.masks?.forEach((mask) => mask.removeSelf());
    if (!this.showOpt.addPopMask && userModel.playsType !== Play.house) return;
    const { stageWidth, stageHeight } = app;
    const { bgAlpha = 1 } = this.showOpt;
    const half = Math.floor(stageWidth / 2);
    const left = half - COLUMN / 2;
    const right = stageWidth - half - COLUMN / 2;
    this.masks ??= [createShape(1, 1), createShape(1, 1)];
    this.masks.forEach((mask, i) => {
      const width = i ? right : left;
      if (width <= 0) return;
      mask.clear().fillRect(0, 0, width, stageHeight, 0, bgAlpha);
      mask.x = i ? half + COLUMN / 2 : 0;
      this.addChild(mask);
    });
  }

  // ---- currencies ----

  currencyChange(): void {
    const show = (id: number): string => StringUtil.getDigitString(itemModel.getCountById(id));
    this.lblMyMoney.text = this.lblMyMoney1.text = show(Currency.gold);
    this.lblMyGold.text = this.lblMyGold1.text = show(Currency.diamond);
  }
  /** Gold can't be bought, so this shows where the player gets it. */
  showMoneyView(): void {
    openNamed('ItemRoadTipsView', { params: [gridModel.getGridVo(Currency.gold)] });
  }
  gotoRmbView(): void {
    linkModel.linkToRmbView();
  }

  // ---- chat ----

  /** Shows the chat in the lower part of the frame. */
  showChatView(): void {
    const showOpt: ShowOpt<[]> = {
      container: this.boxBottom,
      hideCloseImg: true,
      bgAlpha: 0,
      layoutOffset: { horizontalCenter: 0, bottom: 0 },
      addPopMask: true,
    };
    for (const name of ['MainCityMaskView', 'ChatView'] as const) {
      const view = ui.addTo<Component>(classNamed(name), { ...showOpt }, LAYER.module);
      view.once(Ev.CLOSE, this.closeChat, this);
    }
    const { bottomBar } = this;
    if (bottomBar?.chatView) bottomBar.chatView.visible = false;
  }
  hasShowChat(): boolean {
    return this.boxBottom.numChildren > 0;
  }
  /** Closes the chat and the mask below it. The bottom bar shows its own chat lines again. */
  private closeChat(): void {
    for (const view of [...this.boxBottom.children] as Component[]) if (view.stage) view.close();
    this.updateBottomView();
  }
}
