import { Module } from '#core/jumps/modules';
import { Group } from '#engine';
import { AppConfig, lanTxt, loopMgr, observer } from '#pub';
import { config } from '#core/tables/config';
import { CONDITIONS_CHANGED, STAGE_CHANGED } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import type { MenuRow } from '#core/tables/rows';
import { Area, BUTTON, columnTop, foldTop, PITCH, spotOf } from './buttonPlaces.ts';
import {
  BUTTONS_CHANGED,
  buttonTraits,
  leadsSomewhere,
  type MainButton,
  secondsLeft,
} from '#core/mainScreen/buttons';
import { columnEntries } from '#core/mainScreen/columnEntries';
import { cityModel } from './CityModel.ts';
import { EnterButtonView } from './EnterButtonView.ts';
import { MainBtnEffectGroup } from './MainBtnEffectGroup.ts';

/** Modules whose buttons are hidden in store review, and where nothing may hint at recharge. */
const HIDDEN_IN_REVIEW = new Set<number>([
  Module.activities,
  Module.dailyRecharge,
  Module.supremeCard,
  Module.dailyRebate,
]);
const HIDDEN_WITHOUT_RECHARGE = new Set<number>([
  Module.activities,
  Module.dailyRecharge,
  Module.supremeCard,
  Module.rechargeGifts,
  Module.festival,
  Module.directGifts,
  Module.puzzleTask,
  Module.mergedServers,
  Module.battlePass,
  Module.circularRecharge,
  Module.newRoleRecharge,
  Module.hotGiftsButton,
  Module.dailyRebate,
  Module.christmas,
  Module.springFestival,
]);

/** The `status` of modules whose button comes only when their feature posts `BUTTON_ADD`. */
const BY_FEATURE = 4;
/** Buttons of modules from this id on stand last, behind those with a countdown. */
const FIRST_LAST_ID = 9999;
/** New countdowns often come together. The buttons are placed once for all of them, so that they don't jump. */
const SETTLE_MS = 2000;

const moreRow = (): MenuRow => ({
  id: Module.more,
  name: lanTxt.k_2750,
  areaType: Area.top,
  areaList: 999,
  resIcon: 'main_btn_more_png',
});

const group = ({ moduleId, tmInfo }: MainButton): number =>
  moduleId >= FIRST_LAST_ID ? 2 : secondsLeft(tmInfo) > 0 ? 1 : 0;
const byPlace = (a: MainButton, b: MainButton): number =>
  group(a) - group(b) || (a.cfg.areaList ?? 0) - (b.cfg.areaList ?? 0);

const keyOf = (buttons: readonly MainButton[]): string =>
  buttons
    .map(({ moduleId }) => moduleId)
    .sort()
    .join();

/** An area of the main screen with the buttons of its modules. */
export class GroupAutoButton extends Group {
  /** While `changeTogether` runs: the areas that have to place their buttons anew afterwards. */
  private static changed: Set<GroupAutoButton> | null = null;
  private area = 0;
  /** The modules of the buttons that were placed last, sorted by id. */
  private shownKey = '';
  private readonly buttonViews = new Map<number, EnterButtonView>();
  readonly eftLayer = this.addChild(new MainBtnEffectGroup());
  /** Called when the buttons were laid out, for what is placed beside them. */
  onArranged: () => void = () => {};

  constructor() {
    super();
    this.touchThrough = true;
  }

  /** To be called before the group reaches the stage, where it places its buttons. */
  setArea(area: number): void {
    this.area = area;
  }

  protected override onAdded(): void {
    super.onAdded();
    observer.on(CONDITIONS_CHANGED, this.updateBtnShow, this);
    observer.on(STAGE_CHANGED, this.updateBtnShow, this);
    observer.on(BUTTONS_CHANGED, this.buttonsChanged, this);
    this.updateBtnShow();
  }
  protected override onRemoved(): void {
    super.onRemoved();
    observer.rmvByTar(this);
    loopMgr.clearAll(this);
  }

  /** Buttons that features add and remove during `change` are placed once, at its end. */
  static changeTogether(change: () => void): void {
    const changed = (this.changed = new Set<GroupAutoButton>());
    change();
    this.changed = null;
    for (const area of changed) area.buttonsChanged();
  }

  /** New and removed buttons count at once; a new countdown alone may wait. */
  private buttonsChanged(): void {
    if (GroupAutoButton.changed) {
      GroupAutoButton.changed.add(this);
      return;
    }
    const same = keyOf(this.listed()) === this.shownKey;
    if (same) loopMgr.once(this.updateBtnShow, this, SETTLE_MS);
    else this.updateBtnShow();
  }

  /** The area's buttons in their order, all that the player can use now. */
  private listed(): MainButton[] {
    const { area } = this;
    const buttons = new Map<number, MainButton>();
    for (const cfg of config.menu?.list ?? []) {
      if (cfg.areaType === area && cfg.status !== BY_FEATURE && !cityModel.isRemoved(cfg.id))
        buttons.set(cfg.id, { moduleId: cfg.id, cfg });
    }
    for (const button of cityModel.registered) {
      if (button.cfg.areaType === area) buttons.set(button.moduleId, button);
    }
    // Read once for all buttons, because an entry may search all activities for its module.
    const inColumn = new Set(columnEntries.values.map((entry) => entry.moduleId?.()));
    return [...buttons.values()]
      .filter((button) => !inColumn.has(button.moduleId) && isShown(button))
      .sort(byPlace);
  }

  getModuleIds(): number[] {
    return [...this.buttonViews.keys()];
  }
  getButton(moduleId: number): EnterButtonView | undefined {
    return this.buttonViews.get(moduleId);
  }

  updateBtnShow(): void {
    const { area, buttonViews } = this;
    if (!area || !this.stage) return;
    const listed = this.listed();
    this.shownKey = keyOf(listed);
    const buttons = new Map(listed.map((button) => [button.moduleId, button]));
    let ids = [...buttons.keys()];
    if (area === Area.top) {
      const { shown, folded } = foldTop(ids, Module.more);
      cityModel.updateMainMoreIds(folded.map((id) => buttons.get(id)!));
      buttons.set(Module.more, { moduleId: Module.more, cfg: moreRow() });
      ids = shown;
    }
    const old = new Map(buttonViews);
    buttonViews.clear();
    const top = area === Area.left ? columnTop('left', cityModel.topCount) : 0;
    ids.forEach((id, i) => {
      const view = old.get(id) ?? new EnterButtonView();
      old.delete(id);
      buttonViews.set(id, view);
      Object.assign(view, spotOf(area, i, ids.length, top));
      view.eftLayer = this.eftLayer;
      view.show(buttons.get(id)!);
      if (!view.parent) this.addChildAt(view, this.numChildren - 1);
    });
    for (const view of old.values()) view.close();
    this.height = Math.max(0, ...[...buttonViews.values()].map(({ y }) => y + PITCH.y));
    if (area === Area.right) this.width = BUTTON.width;
    if (area === Area.top) cityModel.topCount = ids.length;
    this.onArranged();
  }
}

function isShown({ moduleId, tmInfo }: MainButton): boolean {
  if (AppConfig.shenhe && HIDDEN_IN_REVIEW.has(moduleId)) return false;
  if (AppConfig.hideWxIosRmb && HIDDEN_WITHOUT_RECHARGE.has(moduleId)) return false;
  if (!tmInfo?.clkCallBack && !leadsSomewhere(moduleId)) return false;
  if (!(buttonTraits.get(moduleId)?.shows?.() ?? true)) return false;
  return ModuleOpenUtil.checkModuleOpenById(moduleId, false, true);
}
