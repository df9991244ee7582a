import { Module } from './modules.ts';
import type { SkinName } from '#engine';
import { AppConfig, lanTxt } from '#pub';
import { BaseModel } from '../BaseModel.ts';
import { classNameOf, resolveClass } from '../views/classes.ts';
import type { Component } from '../views/Component.ts';
import type { GridVo } from '../items/GridModel.ts';
import { tipViewOf } from '../items/itemTips.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import {
  buttonRedKeys,
  keysWithModule,
  moduleGroups,
  skillGroup,
  SKILLS_KEY,
  SUPER_GIFT_KEY,
} from './moduleLinks.ts';
import { moduleTabs } from './moduleTabs.ts';
import { openByName } from '../views/openNamed.ts';
import { redMgr } from '../red/RedMgr.ts';
import { Registry } from '../Registry.ts';
import type { ShowOpt, ViewClass } from '../views/ShowOpt.ts';
import { LAYER, type Layer, ui } from '../views/UIMgr.ts';

/** How a module opens: its view, or what is done instead. */
export type ModuleEntry =
  | {
      /** The class or its name. */
      readonly openView: ViewClass | keyof ZevClasses;
      /** 1 opens it as a popup, anything else in the module frame. */
      readonly openType?: number;
      /** Further options of each opening, such as that no tap outside closes it. */
      readonly showOpt?: ShowOpt;
      /** The tab that is selected first, and the tab within its page. */
      readonly link?: number;
      readonly childLink?: number;
    }
  | { readonly fun: (...params: unknown[]) => unknown };

/** Screens without a module id of their own that other features open; the owner says how. */
export type Jump =
  | 'activityCheapShop'
  | 'activityKingFight'
  | 'bagMingwen'
  | 'firstSnowGift'
  | 'guild'
  | 'kingFight'
  | 'monthBuyGift'
  | 'springSunGift'
  | 'willStreng';

/** Gift bags have modules that come and go; their model opens them. */
interface SuperGifts {
  isSuperGiftModule(moduleId: number): boolean;
  /** Opens the gift bag of a module. Returns false if the player doesn't have it. */
  open(moduleId: number): boolean;
}

/**
 * Opens any module by its id. A feature registers its modules where it defines them:
 *
 *     linkModel.register(Module.marriage, { openView: MarriageView, link: 1 });
 *
 * A view whose tabs are modules of their own is a hub: it registers its layout, which has their ids, and the module
 * of each tab registers the page as if it stood alone.
 *
 *     linkModel.registerHub(CollectionView, 'CollectionSkin');
 */
export class LinkModel extends BaseModel {
  private readonly moduleInfos = new Registry<number, ModuleEntry>('Module');
  private readonly hubTabs = new Registry<number, ModuleEntry>('Tab of module');
  private readonly idsOfView = new Map<unknown, number[]>();
  /** For modules of limited time: whether their activity or offer is running. */
  readonly linkChecks = new Registry<number, () => boolean>('Check of jumps to module');
  /** Called when an unlocked module opens. True when something else was shown in place of its view. */
  readonly detours = new Registry<number, () => boolean>('Detour of module');
  readonly jumps = new Registry<Jump, (...params: unknown[]) => unknown>('Jump');
  /** Returns false, and tells the player why, if a gift must unlock the module first. */
  checkGiftOpen: (moduleId: number) => boolean = () => true;
  superGifts: SuperGifts | null = null;
  /** Counts the jumps. Whoever waits to open a module can tell from it whether the player has gone elsewhere since. */
  jumpCount = 0;
  /** A jump is opening its view, for which popups close. */
  isJumping = false;

  constructor() {
    super();
    ui.moduleIdOf = (cls, showOpt) => this.moduleIdOf(cls, showOpt);
  }

  register(moduleId: number, entry: ModuleEntry): void {
    this.moduleInfos.add(moduleId, entry);
    if ('openView' in entry) this.belongsTo(entry.openView, moduleId);
  }
  /**
   * `childLinks` is for tabs whose page is a hub, too. By the tab's module, it names the tab inside that a jump
   * selects.
   */
  registerHub(hub: ViewClass, layout: SkinName, childLinks: Readonly<Record<number, number>> = {}): void {
    for (const [moduleId, link] of moduleTabs(layout))
      this.registerTab(hub, moduleId, link, childLinks[moduleId]);
  }
  /** Registers one tab of a hub whose tabs don't stand in its layout. */
  registerTab(hub: ViewClass, moduleId: number, link: number, childLink?: number): void {
    this.hubTabs.add(moduleId, { openView: hub, link, childLink });
    this.belongsTo(hub, moduleId);
  }
  private belongsTo(view: unknown, moduleId: number): void {
    const ids = this.idsOfView.get(view);
    if (ids) ids.push(moduleId);
    else this.idsOfView.set(view, [moduleId]);
  }

  // ---- what is known of a module ----

  getEntry(moduleId: number): ModuleEntry | undefined {
    return this.hubTabs.get(moduleId) ?? this.moduleInfos.get(moduleId);
  }
  /** The view that a jump to the module opens. */
  getViewClass(moduleId: number): ViewClass | undefined {
    return viewOf(this.getEntry(moduleId));
  }
  /** What a hub shows on the module's tab. */
  getPageClass(moduleId: number): ViewClass | undefined {
    return viewOf(this.moduleInfos.get(moduleId));
  }
  /** The modules that a view shows, as their page or their hub. */
  moduleIdsOf(cls: ViewClass): number[] {
    return [...(this.idsOfView.get(cls) ?? []), ...(this.idsOfView.get(classNameOf(cls)) ?? [])];
  }
  /** The module whose tab the view opens on. A view can have several modules. */
  private moduleIdOf(cls: ViewClass, { tab = 0 }: ShowOpt): number {
    const ids = this.moduleIdsOf(cls);
    const onTab = ids.find((id) => {
      const entry = this.getEntry(id)!;
      return 'openView' in entry && (entry.link ?? 0) === tab;
    });
    return onTab ?? ids[0] ?? 0;
  }

  /** False while the activity or offer behind a module isn't running. */
  isRunning(moduleId: number): boolean {
    return this.linkChecks.get(moduleId)?.() ?? true;
  }
  /** Whether a jump to a module of limited time is possible now; to any other it always is. Nothing is shown. */
  checkCanLinkByModuleId(moduleId: number): boolean {
    const check = this.linkChecks.get(moduleId);
    return !check || (ModuleOpenUtil.checkModuleOpenById(moduleId) && check());
  }

  // ---- jumps ----

  /**
   * Opens a module, or tells the player why it is locked or that its activity isn't running. True when it did. `params`
   * reach the view's `onOpen`, or the function that stands for the module.
   */
  doLinkTo(
    moduleId: number,
    isReCall = false,
    params: readonly unknown[] = [],
    tab?: number,
    childTab?: number,
  ): boolean {
    if (!this.checkGiftOpen(moduleId)) return false;
    const entry = this.getEntry(moduleId);
    if (!entry) return !!this.superGifts?.isSuperGiftModule(moduleId) && this.superGifts.open(moduleId);
    if (!('fun' in entry) && !ModuleOpenUtil.checkModuleOpenById(moduleId, true, true)) return false;
    if (!this.isRunning(moduleId)) {
      ui.showMsg(lanTxt.k_384);
      return false;
    }
    this.jumpCount++;
    if ('fun' in entry) {
      entry.fun(...params);
      return true;
    }
    if (this.detours.get(moduleId)?.()) return true;
    const { openView, openType, link = 0, childLink = 0 } = entry;
    const cls = resolveClass<ViewClass>(openView);
    const showOpt: ShowOpt = { ...entry.showOpt, params, tab: tab || link, childTab: childTab || childLink };
    // A module that is open already only turns to the tab, and the popups over it would hide that.
    this.isJumping = true;
    try {
      if (openType !== 1 && ui.getViewByName(cls)?.stage) ui.closeAllPopup();
      if (openType === 1) ui.popup<Component>(cls, showOpt as never);
      else ui.show<Component>(cls, { ...showOpt, isReCall } as never);
    } finally {
      this.isJumping = false;
    }
    return true;
  }

  /** A button of the main screen: the first of its modules that is open and red, else the first that is open. */
  linkModuleByRed(mainId: number, isReCall = false): boolean {
    const group =
      mainId === Module.skill && redMgr.getKeyState(SKILLS_KEY) ? skillGroup : moduleGroups[mainId];
    if (!group) return this.doLinkTo(mainId, isReCall);
    const open = group.filter(([id]) => ModuleOpenUtil.checkModuleOpenById(id));
    const [target = mainId] = open.find(([, key]) => redMgr.getKeyState(key)) ?? open[0] ?? [];
    return this.doLinkTo(target, isReCall);
  }

  /** The red key of a module's button on the main screen, 0 for none, and the parameters for its check. */
  bindMainButtonRed(moduleId: number): { key: number; params?: number[] } {
    if (this.superGifts?.isSuperGiftModule(moduleId)) return { key: SUPER_GIFT_KEY, params: [moduleId] };
    const key = buttonRedKeys[moduleId] ?? 0;
    return keysWithModule.includes(moduleId) ? { key, params: [moduleId] } : { key };
  }

  /** Describes an item. With `canUse` the player may use it from there. */
  linkItemTips(vo: GridVo | null | undefined, canUse = false, layer: Layer = LAYER.popup): void {
    if (vo) openByName(tipViewOf(vo, canUse), { params: [vo, canUse] }, layer);
  }

  linkToRmbView(): void {
    this.doLinkTo(Module.recharge);
  }
  linkToVip(params?: readonly unknown[]): void {
    this.doLinkTo(Module.vip, false, params);
  }
  linkToCrossBossView(): void {
    this.doLinkTo(Module.crossBoss);
  }
  linkToEscortDragon(): void {
    this.doLinkTo(Module.escort);
  }
  linkToActivitySpeedTurn(): void {
    this.doLinkTo(Module.speedTurn);
  }
  /** The guild war of the present season; there is none in store review. */
  linkToKingFight(): void {
    if (!AppConfig.shenhe) this.jumps.get('kingFight')?.();
  }
  linkToActivityKingFight = (): unknown => this.jumps.get('activityKingFight')?.();
  linkToActivityCheapShop = (): unknown => this.jumps.get('activityCheapShop')?.();
  linkToMonthBuyGiftActivity = (): unknown => this.jumps.get('monthBuyGift')?.();
  linkToActivitySpringSunGift = (): unknown => this.jumps.get('springSunGift')?.();
  linkToActivityFirstSnowGift = (): unknown => this.jumps.get('firstSnowGift')?.();
  linkToWillStreng = (): unknown => this.jumps.get('willStreng')?.();
  linkToBagMingwen = (): unknown => this.jumps.get('bagMingwen')?.();
  showGuildView = (): unknown => this.jumps.get('guild')?.();
}

const viewOf = (entry?: ModuleEntry): ViewClass | undefined =>
  entry && 'openView' in entry ? resolveClass<ViewClass>(entry.openView) : undefined;

export const linkModel = new LinkModel();
