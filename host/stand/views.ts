// Opens views as the game does, for the gallery, the walk and `?open=`.
import { findClass } from '#engine';
import { Module } from '#core/jumps/modules';
import type { ViewClass } from '#core/views/ShowOpt';
import { isView, zev } from './parts.ts';

/** A view, and what the sources say about how it is opened. */
export interface ViewPlan {
  name: string;
  feature: string;
  /** The view belongs to no feature. Screens of all features are made of such views, and open them. */
  isCommon?: boolean;
  /** The view's parameters from `openings`. */
  params?: readonly unknown[] | undefined;
  /** The function of `ui` with which the code opens the view, if a call names the view. */
  openedBy?: 'show' | 'popup' | 'addTo' | undefined;
  /** The code opens the view without the hint "tap to close" below it. */
  hideCloseImg?: boolean;
  /** The view is a part of another one and makes no sense alone. */
  isPart?: boolean;
}

const classNamed = (name: string): ViewClass => findClass(name) as ViewClass;

/** Pages of results are shown in the scenes of their screens. */
const isResultPage = (name: string): boolean => 'arrangeScreen' in classNamed(name).prototype;

/** The modules whose page the view is, one for each tab on which they open. */
export function modulesOf(name: string): number[] {
  const { linkModel } = zev();
  const cls = classNamed(name);
  const byPlace = new Map<string, number>();
  for (const id of linkModel.moduleIdsOf(cls)) {
    const entry = linkModel.getEntry(id)!;
    if (!('openView' in entry) || linkModel.getPageClass(id) !== cls) continue;
    const place = `${linkModel.getViewClass(id) === cls} ${entry.link ?? 0} ${entry.childLink ?? 0}`;
    if (!byPlace.has(place)) byPlace.set(place, id);
  }
  return [...byPlace.values()];
}

const BOSS_TABS = [0, 1, 2, 3];
/**
 * Begins the festival that has this hall or panel, if it isn't running. The host then ends the one that was begun this
 * way before.
 */
export async function beginFestivalOf(name: string): Promise<void> {
  const { ActivityChecker, FestivalBossModuleIds, FestivalModuleIds, activityModel, linkModel } = zev();
  const cls = findClass(name);
  const halls = [Module.mergedServers, ...FestivalModuleIds, ...FestivalBossModuleIds];
  const own = halls.find((id) => linkModel.getViewClass(id) === cls);
  if (own ? activityModel.getShowList(own).length : tabOf(name)) return;
  const moduleId = own ?? halls.find(hasBossPanel) ?? (await hallOfPanel());
  if (moduleId) await fetch(`test/activity?hall=${moduleId}`);

  function hasBossPanel(hall: number): boolean {
    return BOSS_TABS.some((tab) => ActivityChecker.kindOf('FestivalBoss').tabs?.panel(hall, tab) === cls);
  }
  async function hallOfPanel(): Promise<number | undefined> {
    const answer = await fetch('test/activity');
    const { panels } = (await answer.json()) as { panels: { moduleId: number; key: string }[] };
    const found = panels.find(
      ({ moduleId: hall, key }) =>
        halls.includes(hall) && ActivityChecker.getPanelDefineByKey(key, hall) === cls,
    );
    return found?.moduleId;
  }
}

/** The tab with this panel, if an activity that uses it is running. */
export function tabOf(name: string) {
  const { activityModel, panelOf } = zev();
  const modules = new Set(activityModel.everything.map(({ moduleId }) => moduleId));
  const tabs = [...modules].flatMap((moduleId) => activityModel.getShowList(moduleId));
  return tabs.find((one) => panelOf(one).cls === findClass(name));
}
export const opensInHall = (name: string): boolean => !!tabOf(name);

/** Opens a panel in its hall. */
function openPanel(name: string): boolean {
  const { ActivityUtils, BackplaneView, Hall } = zev();
  const tab = tabOf(name);
  if (!tab) return false;
  ActivityUtils.linkActivity(tab.moduleId, tab.activityType, undefined, tab.sortId);
  // A hall may have several tabs of the same kind.
  const { moduelView } = BackplaneView.ins();
  if (moduelView instanceof Hall && moduelView.shown?.id !== tab.id) moduelView.showTab(tab.id);
  return true;
}

/** Opens a module in its hub or frame, and any other view in the frame or as a popup. */
export function openView(
  { name, params = [], openedBy, hideCloseImg = false }: Omit<ViewPlan, 'feature'>,
  moduleId?: number,
): void {
  const { ui, linkModel } = zev();
  if (openPanel(name)) return;
  moduleId ??= modulesOf(name)[0] ?? ui.moduleIdOf(classNamed(name), {});
  // If an offer isn't running, its view is opened directly.
  if (moduleId && linkModel.isRunning(moduleId) && linkModel.doLinkTo(moduleId, false, params)) return;
  const inFrame = moduleId
    ? (linkModel.getEntry(moduleId) as { openType?: number }).openType !== 1
    : openedBy === 'show';
  if (inFrame) ui.show(classNamed(name), { params: [...params] });
  else ui.popup(classNamed(name), { params: [...params], hideCloseImg });
}

/** Closes everything above the main screen, including question boxes. */
export function closeAll(): void {
  const { ui, PopupMaskContainer } = zev();
  for (const layer of [ui.tipLayer, ui.popLayer, ui.bottomLayer, ui.mainTipLayer, ui.mainLayer]) {
    for (const child of layer.children.slice()) if (child instanceof PopupMaskContainer) child.view?.close();
  }
  ui.closeAllPopup();
  ui.closeAllModule();
}

export interface FoundView extends ViewPlan {
  /** The view is a module's page. */
  isModule: boolean;
  /** A jump opens the view, as a page or as a hub. */
  isLinked: boolean;
}

/**
 * Whether the view can be opened by itself. All others are parts of views, or panels that only appear in their halls.
 */
export const opensAlone = ({ isLinked, isPart, openedBy, params }: FoundView): boolean =>
  isLinked || (!isPart && !!(openedBy ?? params));

/** The views among the classes. Modules and hubs come first, because they also show their pages. */
export function inOrderOfOpening(classes: ViewPlan[]): FoundView[] {
  const views = classes
    .filter(({ name }) => isView((findClass(name) as { prototype?: object } | undefined)?.prototype))
    .map((view) => ({
      ...view,
      isPart: view.isPart || isResultPage(view.name),
      isModule: modulesOf(view.name).length > 0,
      isLinked: zev().linkModel.moduleIdsOf(classNamed(view.name)).length > 0,
    }));
  const rank = ({ isModule, isLinked, openedBy, params }: FoundView): number =>
    [isModule, isLinked, openedBy === 'show', openedBy && !params, params, true].findIndex(Boolean);
  return views.sort((a, b) => rank(a) - rank(b));
}
