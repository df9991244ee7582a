import { type Container, type DisplayObject, Group, type GroupProps, type KindOf } from '#engine';
import { FunctionVO, observer } from '#pub';
import type { Component } from '#core/views/Component';
import { CONDITIONS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { redKeyOf } from '#core/jumps/moduleLinks';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { RedBindings } from '#core/red/RedBindings';
import { redMgr } from '#core/red/RedMgr';
import { resolveClass } from '#core/views/classes';
import type { ShowOpt, ViewClass } from '#core/views/ShowOpt';
import { packTabs } from './packTabs.ts';
import { TabBtn } from './TabBtn.ts';

declare module '#engine' {
  interface Kinds {
    TabBar: KindOf<TabBar, GroupProps>;
  }
}

/** Posted by a bar, up through its parents, when another tab is selected. */
export const TAB_CHANGED = 70;

/** The view behind a tab. One of another feature is given by its name. */
export type PageClass = ViewClass | keyof ZevClasses | null | undefined;

/** Runs before a tab is selected; false refuses it, after telling the player why. */
export type TabCheck = FunctionVO | (() => unknown);

/**
 * A bar of tabs, and the pages behind them. The tabs are the bar's children in its layout, told apart by their `tag`;
 * a page is made when its tab is first selected and kept as long as the bar.
 */
export class TabBar extends Group {
  /** Returns the parameters for every page that opens: `tabBtn.pageParams = () => [this.goddessId]`. */
  pageParams: (() => ShowOpt['params']) | null = null;
  private stack: Container | null = null;
  private classes: readonly PageClass[] = [];
  private readonly pages = new Map<number, Component>();
  private page: Component | null = null;
  private selected = -1;
  private readonly checks = new Map<number, TabCheck>();
  private gap: number | undefined;
  private readonly reds = new RedBindings();

  /** The tabs in the order of the layout. */
  get items(): TabBtn[] {
    return this.children.filter((child) => child instanceof TabBtn);
  }
  get numElements(): number {
    return this.items.length;
  }
  /** The tab with this `tag`. */
  getTabBtn(index: number): TabBtn | undefined {
    return this.items.find((tab) => tab.tag === index);
  }

  /**
   * Starts the bar; called each time its view opens. A tab without a class shows the view of its module. `params` and
   * `childTab` are only for the page that opens now; `pageParams` is for all pages. With `pack` the visible tabs are
   * moved together, `offset` pixels apart unless it is 0.
   */
  init(
    classes: readonly PageClass[] | null = null,
    stack: Container | null = null,
    tab = 0,
    params?: ShowOpt['params'] | null,
    childTab?: number | null,
    offset = 0,
    pack = false,
  ): void {
    this.items.forEach((item, i) => {
      item.name = `TabItem${i + 1}`;
      item.clk(this.tapped, this);
    });
    observer.on(CONDITIONS_CHANGED, this.showLocks, this);
    this.showLocks();
    this.bindReds();
    this.classes = classes ?? [];
    this.stack = stack;
    this.gap = offset || undefined;
    if (pack) this.resetPositionByVisible();
    this.change(-1, false);
    if (tab < 0) return;
    if (!this.select(tab, { params: params ?? undefined, tab: childTab ?? undefined })) this.selectFirst();
  }

  /** For when the wanted tab is hidden or refused: selects the first one that opens. */
  private selectFirst(): void {
    const open = this.items.filter((item) => item.visible).sort((a, b) => a.tag - b.tag);
    open.some((item) => this.select(item.tag));
  }

  /** The selected tab's `tag`, -1 for none. */
  get selectIndex(): number {
    return this.selected;
  }
  set selectIndex(v: number) {
    if (v < 0) this.change(-1);
    else this.select(v);
  }

  /** The selected tab, then the one of the bar in its page, and so on. */
  get selectedPath(): readonly number[] {
    return [this.selected, ...(tabBarOf(this.page)?.selectedPath ?? [])];
  }
  /** Selects tabs again that were selected earlier, as far as they still open. */
  selectPath([tab = -1, ...inner]: readonly number[]): void {
    if (tab >= 0 && this.select(tab)) tabBarOf(this.page)?.selectPath(inner);
  }

  setCheckFun(index: number, check: TabCheck | null): void {
    if (check) this.checks.set(index, check);
    else this.checks.delete(index);
  }

  private tapped({ currentTarget }: { currentTarget: DisplayObject }): void {
    this.select((currentTarget as TabBtn).tag, undefined, true);
  }

  /** Tabs of modules that are still locked are grey; a tap on one tells what is missing. */
  private showLocks(): void {
    for (const item of this.items) item.locked = !ModuleOpenUtil.checkModuleOpenById(item.moduleId);
  }

  /** A tab carries the dot of its module, unless the view has given it another one. */
  private bindReds(): void {
    for (const item of this.items) {
      const key = redKeyOf(item.moduleId);
      if (key && !redMgr.isBound(item)) this.reds.bind(key, item, []);
    }
  }

  /** False when the tab can't be selected. */
  private select(index: number, opening?: ShowOpt, byPlayer = false): boolean {
    if (index === this.selected) return true;
    const tab = this.getTabBtn(index);
    if (!tab?.visible) return false;
    if (!ModuleOpenUtil.checkModuleOpenById(tab.moduleId, byPlayer)) return false;
    const check = this.checks.get(index);
    if (check && (check instanceof FunctionVO ? check.exec() : check()) === false) return false;
    this.change(index, true, opening);
    return true;
  }

  private change(index: number, tell = true, opening?: ShowOpt): void {
    if (index === this.selected) return;
    this.selected = index;
    for (const item of this.items) item.selected = item.tag === index;
    this.showPage(index, opening);
    if (tell) this.post(TAB_CHANGED, index, true);
  }

  private showPage(index: number, opening?: ShowOpt): void {
    this.dropPage();
    const { stack } = this;
    const page = this.classes[index] ?? linkModel.getPageClass(this.getTabBtn(index)?.moduleId ?? 0);
    if (!stack || !page) return;
    const cls = resolveClass<ViewClass>(page);
    let next = this.pages.get(index);
    if (!(next instanceof cls)) this.pages.set(index, (next = new cls()));
    // The page fills its place, like a module in the module frame.
    next.top = next.bottom = next.horizontalCenter = 0;
    // A page opens by itself when it reaches the stage.
    next.showOpt = {
      params: opening?.params?.length ? opening.params : this.pageParams?.(),
      tab: opening?.tab,
    };
    this.page = stack.addChild(next);
  }

  private dropPage(): void {
    const { page } = this;
    this.page = null;
    page?.removeSelf();
  }
  /**
   * Removes the page, too. Otherwise it would open by itself when the view comes back, before `init` has its
   * parameters.
   */
  protected override onRemoved(): void {
    super.onRemoved();
    observer.off(CONDITIONS_CHANGED, this.showLocks, this);
    this.reds.clear();
    this.dropPage();
  }

  /** How wide the visible tabs are together. */
  getTabBarWidth(): number {
    return this.items.reduce(
      (most, tab) => (tab.visible ? Math.max(most, tab.boxX + tab.width * tab.scaleX) : most),
      0,
    );
  }

  /** Closes up the tabs that are visible. */
  resetPositionByVisible(): void {
    packTabs(this.items, this.gap);
  }
}

/** The tabs of a view, if its layout has some. */
export function tabBarOf(view: Component | null): TabBar | undefined {
  const bar = view && 'tabBtn' in view ? view.tabBtn : undefined;
  return bar instanceof TabBar ? bar : undefined;
}
