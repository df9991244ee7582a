import { type DisplayObject, findClass, guard, type Point, type Scroller, TextInput } from '#engine';
import { app, observer } from '#pub';
import type { Player } from '#host/Player';
import type { Scene } from '#host/Content';
import { atPresent } from '#host/stand/atPresent';
import { allShown, classOf, isView, middleOf, PartNotFound, zev } from '#host/stand/parts';
import { playScene } from '#host/stand/scenes';
import {
  beginFestivalOf,
  closeAll,
  type FoundView,
  modulesOf,
  opensAlone,
  opensInHall,
  openView,
  type ViewPlan,
} from '#host/stand/views';
import { MARKUP_NAME } from '#host/world/robots';
import { PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import type { Visitor, Way, WayName } from '../ways.ts';
import type { Findings } from './Findings.ts';
import { Inspector } from './Inspector.ts';
import { Routes } from './Routes.ts';
import { anyRow, pathOf, setCommonParts, Sight, spotsOf } from './Sight.ts';

type Class = abstract new () => object;

/** A scene of the gallery: taps and messages that show what the walk wouldn't find by trying. */
export interface SceneOfView {
  name: string;
  view: ViewPlan;
  scene: Scene;
}

interface Control {
  display: DisplayObject;
  path: string;
  /** The path. In a question box also the control that has asked the question. */
  key: string;
  /**
   * A point where a finger reaches the control, if there is one. Finding it takes most of the walk's time, so read it
   * only if it is needed.
   */
  readonly spot: Point | undefined;
}

/** Times in ms: after a tap, until animations have ended, and until a screen that closes by itself has closed. */
const AFTER_TAP = 400;
const TO_REST = 1500;
const PATIENCE = 30_000;
const LONGEST_PLAY = 3_600_000;
/** The longest time until the player is in a play, which may have to find other players first. */
const ARRIVAL = 60_000;
/**
 * The walk ends when it has tried everything. These limits only stop it on a screen that always shows something new.
 */
const STEPS_A_VIEW = 60;
const MIN_STEPS = 400;
const MAX_ROUNDS = 10;
const MAX_PAGES = 4;

const CENTS = 100;
/** Popups for several goods, which close with a button so that a tap that misses a tab doesn't close them. */
const HAS_CLOSE_BUTTON = new Set(['ActivitySuperRechargeGiftView']);

const LOOKS_LIKE_EXIT = /close|back|cancel|btncal|exit|\(outside\)/i;
const isExit = ({ path }: Control): number => Number(LOOKS_LIKE_EXIT.test(path.slice(path.lastIndexOf('.'))));

/** Taps the control that it has tapped least, until it has tried all of them. It knows no screen by name. */
export class Walk {
  private readonly routes = new Routes();
  private readonly inspector: Inspector;
  /** Restores the player's state for this walk. For example, he may have resigned as the guild's leader. */
  renew = async (): Promise<void> => {};
  /** Attacks another player, once, if a fight has left the hero among others, as on the abyss's world maps. */
  private provoke: (() => void) | undefined;
  /** Keeps the hero fighting while the walk only watches. If he stood idle, the enemies might never defeat him. */
  private fight: (() => void) | undefined;
  private shownByPlay: readonly string[] = [];
  /** The views that the walk has seen. */
  private readonly reached = new Set<string>();
  /** By how many pages each list was scrolled. */
  private readonly scrolled = new Map<string, number>();
  /** Views whose controls this walk doesn't tap. */
  private readonly foreign: Set<string>;
  /** Views that the walk has opened as popups although the game may not. They may have no control that closes them. */
  private readonly overlays = new Set<string>();
  private readonly homePlay = zev().userModel.playsType;
  private readonly begunAt = Date.now();
  private sight = new Sight();
  private controls: Control[] = [];
  private lastTap = '';
  private steps = 0;

  constructor(
    private readonly findings: Findings,
    private readonly pass: (ms: number) => Promise<void>,
    classes: ViewPlan[],
    wanted: (view: ViewPlan) => boolean,
    /**
     * Milliseconds for which the walk watches a fight before it lets its time run out; 0 does so at once. Without a
     * value, the walk leaves the play when it has tried everything.
     */
    private fightTime = -Infinity,
  ) {
    this.inspector = new Inspector(findings, pass);
    const names = (views: ViewPlan[]) => new Set(views.map(({ name }) => name));
    setCommonParts(names(classes.filter(({ isCommon, isPart }) => isCommon && isPart)));
    // Question boxes and tips belong to every feature. The module frame's buttons lead to other features.
    this.foreign = names(
      classes.filter((view) => !wanted(view) && (!view.isCommon || view.name === 'BackplaneView')),
    );
  }

  /**
   * The last tap has ordered goods. If it was in a popup, this has to name the price and close with a tap beside it.
   */
  noteOrder(goodsId: number): void {
    const { host, name, texts } = this.sight;
    const { PopupMaskContainer, config } = zev();
    if (!(host instanceof PopupMaskContainer)) return;
    const price = config.recharge.get(goodsId)!.price / CENTS;
    const named = new RegExp(`(?<![\\d.])${price}(?![\\d.])`);
    if (!texts.some(({ display }) => named.test(display.text)))
      this.findings.note(`${name} price`, `${name} sells for ${price} and doesn't say so`);
    if (!host.closesOnTap && !HAS_CLOSE_BUTTON.has(name))
      this.findings.note(`${name} beside`, `${name} sells and doesn't close with a tap beside it`);
  }

  /** Enters a play, by its screen if it has one, and stays until it ends. */
  async play(name: keyof typeof Play, player: Player, account: string): Promise<void> {
    // Imported only now, because this file needs the main package to be loaded.
    const { attackPlayer, attackSomebody, fightAlone, ways } = await import('../ways.ts');
    const way = ways[name as WayName] as Way | undefined;
    await this.wait(TO_REST);
    if (!(await this.goInto(name, way, player, account))) return;
    // Views that have appeared since belong to the play, so their controls are tapped, too.
    const atHome = new Set(this.reached);
    await this.wait(TO_REST);
    for (const view of this.reached) if (!atHome.has(view)) this.foreign.delete(view);
    if (!way) attackSomebody();
    this.provoke = attackPlayer;
    this.fight = fightAlone;
    if (!this.fightTime) await this.endTime();
    await this.explore(MIN_STEPS);
    this.provoke = undefined;
    if (zev().userModel.playsType !== this.homePlay) await this.comeHome();
    this.shownByPlay = [...this.reached].filter((view) => !atHome.has(view));
    closeAll();
  }

  /** Returns false if the player doesn't arrive in the play. */
  private async goInto(
    name: keyof typeof Play,
    way: Way | undefined,
    player: Player,
    account: string,
  ): Promise<boolean> {
    this.findings.step(`the way into ${name}`);
    let isIn = false;
    observer.on(PLAY_CHANGED, (_: number, play: number) => (isIn ||= play === Play[name]), this);
    try {
      const button = await way?.(this.visitor(player, account));
      if (button) await this.touch(button);
      if (!way) await fetch(`test/player?account=${account}&play=${Play[name]}`);
    } catch (error) {
      this.findings.noteError([`No way into ${name}`, error]);
    }
    for (let waited = 0; !isIn && waited <= ARRIVAL; waited += AFTER_TAP) await this.pass(AFTER_TAP);
    observer.rmvByTar(this);
    if (!isIn) this.findings.noteError([`The way into ${name} leads nowhere`]);
    return isIn;
  }

  private visitor(player: Player, account: string): Visitor {
    return {
      player,
      account,
      pass: this.pass,
      tap: (button) => this.touch(button),
      find: async (name, fits = () => true) => {
        await this.pass(AFTER_TAP);
        const found = allShown().find((one) => classOf(one) === name && fits(one as never));
        if (!found) throw new Error(`There is no ${name} on the screen`);
        return found as never;
      },
      agree: async () => {
        await this.pass(AFTER_TAP);
        const box = allShown().find((one) => one instanceof zev().MsgBoxView);
        if (box) await this.touch(box.btnSure);
      },
    };
  }
  private async touch(button: DisplayObject): Promise<void> {
    await this.wait(TO_REST);
    const { x, y } = middleOf(button);
    app.stage.touch.tap(x, y);
    await this.pass(AFTER_TAP);
  }

  /** Walks from the main screen, then from each module and each view that no tap has led to. Returns a summary. */
  async run(views: FoundView[], whole: boolean, scenes: readonly SceneOfView[] = []): Promise<string> {
    await this.wait(TO_REST);
    await this.explore(Math.max(MIN_STEPS, STEPS_A_VIEW * views.length));
    const missed: string[] = [];
    for (const view of views) {
      const { name, isLinked } = view;
      const isReached = this.reached.has(name);
      // Modules are always opened, because a jump may show something else than a tap.
      if ((isReached && !isLinked) || !(await this.canEnter(view))) continue;
      if (!isReached && (whole || !isLinked)) missed.push(name);
      await this.enterAll(view);
    }
    for (const scene of scenes) await this.showScene(scene);
    return this.summary(views, missed);
  }

  private summary(views: readonly FoundView[], missed: readonly string[]): string {
    const unseen = this.unseenAmong(views);
    const openedDirectly = missed.filter((name) => this.reached.has(name));
    const told = (what: string, names: readonly string[]) =>
      names.length ? [`${what}: ${names.join(', ')}`] : [];
    return [
      `${this.steps} steps through ${views.length - unseen.length} of ${views.length} views`,
      ...told('The play has shown', this.shownByPlay),
      ...told('Opened directly, as no tap of this walk led to them', openedDirectly),
      ...told('Never seen', unseen),
    ].join('\n');
  }

  unseenAmong(views: readonly ViewPlan[]): string[] {
    const shown = [...this.reached].map((name) => findClass(name) as Class);
    return views
      .map(({ name }) => name)
      .filter((name) => {
        const cls = findClass(name) as Class;
        // A base class counts as seen with any view that extends it.
        return !shown.some((one) => one === cls || one.prototype instanceof cls);
      });
  }

  /**
   * Returns false if the module is locked or the view is part of another one. For a panel, its festival is begun first.
   */
  private async canEnter(view: FoundView): Promise<boolean> {
    const { name, isLinked } = view;
    if (opensAlone(view)) return !isLinked || !isLocked(name);
    await beginFestivalOf(name);
    await this.pass(AFTER_TAP);
    return opensInHall(name);
  }

  /** Opens a view by each of its modules. */
  private async enterAll(view: FoundView): Promise<void> {
    const { name, isLinked, isModule, openedBy } = view;
    if (!isLinked && (!openedBy || openedBy === 'addTo')) this.overlays.add(name);
    for (const moduleId of isModule ? modulesOf(name) : [undefined]) await this.enter(view, moduleId);
  }

  /** Opens a view and walks through it. If a jump leads away before everything was tried, opens it again. */
  private async enter(view: FoundView, moduleId: number | undefined): Promise<void> {
    for (let round = 0; round < MAX_ROUNDS; round++) {
      closeAll();
      await this.renew();
      await beginFestivalOf(view.name);
      await this.pass(AFTER_TAP);
      this.findings.forgetSteps();
      this.findings.screen = view.name;
      this.findings.step(`opening ${view.name}`);
      guard(openView, undefined, [view, moduleId], 'opening');
      this.routes.begin();
      await this.wait(AFTER_TAP);
      const untried = this.choose();
      await this.explore(MIN_STEPS);
      if (!untried) return;
    }
  }

  private async showScene({ name, view, scene }: SceneOfView): Promise<void> {
    closeAll();
    await this.renew();
    await beginFestivalOf(view.name);
    await this.wait(AFTER_TAP);
    this.findings.forgetSteps();
    this.findings.step(`the scene "${name}"`);
    try {
      for (const ms of playScene(view, atPresent(scene, this.begunAt))) await this.wait(ms);
    } catch (error) {
      // Earlier scenes may have changed the player. The gallery uses a new one for each, and checks their steps.
      if (!(error instanceof PartNotFound)) this.findings.noteError([error]);
    }
  }

  private async explore(mostSteps: number): Promise<void> {
    for (const end = this.steps + mostSteps; this.steps < end; this.steps++) {
      const control = this.choose();
      if (control && !isExit(control)) await this.tap(control);
      else if ((await this.scroll()) || (await this.watch())) continue;
      else if (control) await this.tap(control);
      else if (this.sight.view) await this.leave();
      else if (!(await this.comeHome())) return;
    }
  }

  /**
   * Watches a fight, and lets its time run out when it has been watched long enough. Returns false once the fight is
   * over.
   */
  private async watch(): Promise<boolean> {
    const isOver = zev().userModel.playsType === this.homePlay;
    if (this.fightTime < -PATIENCE || this.sight.view || isOver) return false;
    this.fight?.();
    const isUp = this.fightTime > 0 && this.fightTime <= TO_REST;
    this.fightTime -= TO_REST;
    if (isUp) await this.endTime();
    await this.wait(TO_REST);
    return true;
  }
  private async endTime(): Promise<void> {
    await fetch(`test/clock?ms=${LONGEST_PLAY}`);
  }

  private choose(): Control | undefined {
    const { routes } = this;
    const rank = (control: Control) => isExit(control) * 1e6 + routes.tapsOf(control.key) + Math.random();
    return this.controls
      .filter(({ path, key }) => !this.isForeign(path) && routes.isWorthATap(key))
      .map((control) => ({ control, rank: rank(control) }))
      .sort((a, b) => a.rank - b.rank)
      .find(({ control }) => control.spot)?.control;
  }
  private isForeign(path: string): boolean {
    return this.foreign.has(path.split('.', 1)[0]!);
  }

  private async tap({ display, path, key, spot }: Control): Promise<void> {
    this.findings.step(path);
    this.routes.tapped(key);
    if (key === path) this.lastTap = path;
    app.stage.touch.tap(spot!.x, spot!.y);
    if (display instanceof TextInput) display.type(MARKUP_NAME);
    await this.pass(AFTER_TAP);
    // Some tabs only open for what is selected first, and the walk may have selected something else.
    if (display instanceof zev().TabBtn && display.stage && !display.selected && !display.locked)
      this.routes.refused(key);
    await this.look();
  }

  /** Scrolls a list by one page, the last time to its end. Returns false when all lists are at their end. */
  private async scroll(): Promise<boolean> {
    for (const scroller of this.sight.scrollers) {
      const path = anyRow(pathOf(scroller));
      const pages = (this.scrolled.get(path) ?? 0) + 1;
      if (pages > MAX_PAGES || this.isForeign(path) || !turn(scroller, pages < MAX_PAGES ? 0.8 : 1000))
        continue;
      this.scrolled.set(path, pages);
      this.findings.step(`scrolling ${path}`);
      await this.pass(AFTER_TAP);
      await this.look();
      return true;
    }
    return false;
  }

  /** Leaves the screen as a player would: tries the controls that look like exits, then all others, then waits. */
  private async leave(): Promise<void> {
    const { view, name } = this.sight;
    const tried = new Set<string>();
    for (let waited = 0; waited < PATIENCE;) {
      if (!view!.stage) return;
      const next = this.controls
        .filter(({ path }) => !tried.has(anyRow(path)))
        .sort((a, b) => isExit(b) - isExit(a))
        .find(({ spot }) => spot);
      if (this.sight.view !== view) {
        // Leaving has opened a question, which is answered with yes.
        if (isView(this.sight.view)) this.sight.view.close(2);
        await this.wait(AFTER_TAP);
        waited += AFTER_TAP;
      } else if (next) {
        tried.add(anyRow(next.path));
        await this.tap(next);
      } else {
        tried.clear();
        await this.wait(PATIENCE / 6);
        waited += PATIENCE / 6;
      }
    }
    if (!view!.stage) return;
    if (!this.overlays.has(name))
      this.findings.note(
        `no way out ${name}`,
        `${name} has no way out: no control closes it, and it doesn't end by itself`,
      );
    if (isView(view)) view.close();
    await this.look();
  }

  /**
   * Waits for the end of a play, or leaves it. Returns false if the player is on the main screen already, or doesn't
   * get there.
   */
  private async comeHome(): Promise<boolean> {
    const { userModel, pressBack, ui, MainBottomView, MainFieldControlView } = zev();
    if (userModel.playsType !== this.homePlay) {
      this.provoke?.();
      this.provoke = undefined;
    }
    for (let waited = 0; waited < 2 * PATIENCE && userModel.playsType !== this.homePlay; waited += TO_REST) {
      if (waited >= PATIENCE) {
        const fromCity = allShown().find((one) => one instanceof MainFieldControlView);
        this.findings.step(fromCity ? 'the way out of the city' : 'the back key');
        if (fromCity) await this.touch(fromCity.btnBack);
        else pressBack(ui);
        await this.pass(AFTER_TAP);
        for (const question of ui.popups) question.close(2);
      }
      await this.wait(TO_REST);
      if (this.sight.view || this.choose()) return true;
    }
    const { playsType } = userModel;
    if (ui.getViewByName(MainBottomView)?.boxExit.isShown)
      this.findings.note(`no way home ${playsType}`, `The exit doesn't lead out of play ${playsType}`);
    return false;
  }

  private async wait(ms: number): Promise<void> {
    await this.pass(ms);
    await this.look();
  }

  /** Examines the screen: its faults, its views, and the controls that a finger can reach. */
  private async look(): Promise<void> {
    const sight = (this.sight = await this.inspector.look());
    const { routes } = this;
    const isNew = Number.isFinite(this.fightTime) && !this.reached.has(sight.name);
    for (const { display } of [...sight.onMap, ...sight.seen])
      if (isView(display)) this.reached.add(classOf(display));
    // The result of a fight appears step by step.
    if (isNew && this.reached.has(sight.name)) return this.wait(TO_REST);
    this.controls = [...sight.controls, ...sight.controlsOnMap].flatMap((seen) => {
      const { display } = seen;
      if (sight.host && !(sight.host as { contains?(inner: DisplayObject): boolean }).contains?.(display))
        return [];
      const path = pathOf(display);
      return [
        {
          display,
          path,
          key: sight.view instanceof zev().MsgBoxView ? `${path} ${this.lastTap}` : path,
          get spot() {
            return spotsOf(seen).find((point) => sight.controlAt(point) === display);
          },
        },
      ];
    });
    const matters = ({ key }: Control): boolean => !routes.knows(key) || routes.isWorthATap(key);
    routes.arrived(this.controls.filter((one) => matters(one) && one.spot).map(({ key }) => key));
  }
}

/** No jump can open the view yet. */
function isLocked(name: string): boolean {
  const { linkModel, ModuleOpenUtil } = zev();
  const ids = linkModel.moduleIdsOf(findClass(name) as never);
  return ids.every((id) => !ModuleOpenUtil.checkModuleOpenById(id));
}

/** Scrolls by this many times the visible size. Returns false at the end. */
function turn(scroller: Scroller, pages: number): boolean {
  const { viewport: content, width, height } = scroller;
  if (!content) return false;
  const h = Math.min(content.scrollH + pages * width, content.contentWidth - width);
  const v = Math.min(content.scrollV + pages * height, content.contentHeight - height);
  if (scroller.vertical !== 'off' && v > content.scrollV + 1) content.scrollV = v;
  else if (scroller.horizontal !== 'off' && h > content.scrollH + 1) content.scrollH = h;
  else return false;
  return true;
}
