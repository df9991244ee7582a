import { Container, type DisplayObject, Ev, type Fn, getTimer, guard, Img, type EventType } from '#engine';
import { lanTxt, loopMgr, MovieClip, Observer, observer } from '#pub';
import { CONFIG_READY, configReady } from '../tables/config.ts';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '../events.ts';
import { costIds, itemIdsOf, type ItemSource } from './redItems.ts';
import type { LayoutOffset } from '../views/ShowOpt.ts';

/** Posted on the manager with the key after each re-check. */
export const RED_CHECKED = 783;
const DELAY = 200;
/** Milliseconds for which an answer is used again: some checks change with the clock, which no event announces. */
const FRESH = 1000;
const DOT = 'icn_yd_png';
/** Dots and clips come from pools: the next user must not find them tied to an edge. */
const UNTIED = { left: NaN, right: NaN, top: NaN, bottom: NaN, horizontalCenter: NaN, verticalCenter: NaN };

/** What makes a key be checked again: an event, [57, ...items] for changes of these items, or 57 for those of any. */
export type RedTrigger = EventType | readonly [typeof ITEMS_CHANGED, ...ItemSource[]];

/** A control, and how it shows its dot. */
export interface RedBinding {
  ctrl: DisplayObject;
  pos?: LayoutOffset & { scale?: number };
  /** Beside the control instead of inside it. */
  addToParent?: boolean;
  /** The control's own effect, or a clip, instead of a dot. */
  eff?: boolean | string;
}
export type RedTarget = DisplayObject | RedBinding;

interface Bound extends RedBinding {
  key: number;
  params: readonly unknown[];
  paramKey: string;
}

interface Key {
  /** A leaf's check, or none for a parent. */
  check?: Fn;
  owner?: unknown;
  children: readonly number[];
  parents: Set<number>;
  items: Set<number>;
  bound: Set<Bound>;
  /** The last known answer by parameters. */
  states: Map<string, Answer>;
}
interface Answer {
  readonly red: boolean;
  readonly at: number;
}

/** A control that shows a dot holds it under this name. */
interface Marked {
  RED_KEY?: DisplayObject | null;
  showEffect?: boolean;
}

/**
 * Red dots: models declare numbered keys with a check and what triggers it, views bind controls to keys. However many
 * events come at once, each key is checked only once, and a changed item only affects the keys that depend on it.
 */
export class RedMgr extends Observer {
  /** Below this level of the player no dots are shown. */
  redLevel = 1;
  /** The player's model replaces these two functions. */
  clientIsReady: () => boolean = () => false;
  playerLevel: () => number = () => Infinity;
  private readonly keys = new Map<number, Key>();
  /** The parents of each key, which can be declared before it. */
  private readonly parents = new Map<number, Set<number>>();
  private readonly byEvent = new Map<EventType, Set<number>>();
  private readonly byItem = new Map<number, Set<number>>();
  /** Keys that are checked again when any item changes, because they name none. */
  private readonly ofAnyItem = new Set<number>();
  private readonly byCtrl = new Map<DisplayObject, Bound>();
  private readonly due = new Set<number>();
  private waiting: (() => void)[] = [];
  private readonly dots: Img[] = [];

  /** Declares a key once: a leaf with its triggers and check, or a parent with its children. */
  bindCheck(key: number, list: readonly RedTrigger[] | readonly number[], check?: Fn, owner?: unknown): void {
    if (this.keys.has(key)) {
      console.error(lanTxt.k_1129, key);
      return;
    }
    if (!check && list.some((child) => typeof child !== 'number')) {
      console.error(lanTxt.k_1132, key);
      return;
    }
    const parents = this.parentsOf(key);
    const children = check ? [] : (list as readonly number[]);
    const states = new Map<string, Answer>();
    this.keys.set(key, { check, owner, children, parents, states, items: new Set(), bound: new Set() });
    for (const child of children) this.parentsOf(child).add(key);
    if (!check) return;
    const items: ItemSource[] = [];
    for (const trigger of list as readonly RedTrigger[]) {
      if (typeof trigger !== 'object') this.listen(trigger, key);
      else items.push(...(trigger.slice(1) as ItemSource[]));
    }
    if (items.length) this.setPointCost(key, [ITEMS_CHANGED, ...items], owner);
  }

  private parentsOf(key: number): Set<number> {
    let parents = this.parents.get(key);
    if (!parents) this.parents.set(key, (parents = new Set()));
    return parents;
  }

  private listen(event: EventType, key: number): void {
    if (event === ITEMS_CHANGED) {
      this.ofAnyItem.add(key);
      observer.on(ITEMS_CHANGED, this.itemsChanged, this);
      return;
    }
    let keys = this.byEvent.get(event);
    if (!keys) {
      this.byEvent.set(event, (keys = new Set()));
      observer.on(event, () => this.trigger(keys!), this);
    }
    keys.add(key);
  }

  /**
   * From now on the key is checked again when one of these items changes. Before the tables are there, this waits for
   * them.
   */
  setPointCost(key: number, list: readonly [number, ...ItemSource[]], owner?: unknown): void {
    const [event, ...sources] = list;
    if (event !== ITEMS_CHANGED) {
      console.warn(lanTxt.k_1137, key);
      return;
    }
    if (!configReady()) {
      if (!this.waiting.length) observer.once(CONFIG_READY, this.tablesReady, this);
      this.waiting.push(() => this.setPointCost(key, list, owner));
      return;
    }
    const ids = new Set(sources.flatMap((source) => itemIdsOf(source, owner)));
    if (!ids.size) {
      console.warn(lanTxt.k_1137, key);
      return;
    }
    this.ofAnyItem.delete(key);
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
    observer.on(CURRENCY_CHANGED, this.countChanged, this);
    const record = this.keys.get(key);
    for (const id of record?.items ?? []) this.byItem.get(id)?.delete(key);
    if (record) record.items = ids;
    for (const id of ids) {
      const keys = this.byItem.get(id);
      if (keys) keys.add(key);
      else this.byItem.set(id, new Set([key]));
    }
  }
  private tablesReady(): void {
    const { waiting } = this;
    this.waiting = [];
    for (const run of waiting) run();
  }

  getCostIds(value: unknown, into: number[] = []): number[] {
    return costIds(value, into);
  }

  // ---- checks ----

  private itemsChanged(changed: readonly number[]): void {
    this.trigger(this.ofAnyItem);
    for (const id of changed ?? []) this.countChanged(id);
  }
  /** Currencies are named among the items of a cost, but the account counts them. */
  private countChanged(id: number): void {
    const keys = this.byItem.get(id);
    if (keys) this.trigger(keys);
  }

  private trigger(keys: Iterable<number>): void {
    if (!this.clientIsReady()) return;
    for (const key of keys) {
      if (!this.due.size) loopMgr.once(this.checkDue, this, DELAY);
      // Cleared at each event, because a view may have asked for the state since the last one.
      this.clearRed(key);
      this.due.add(key);
    }
  }
  private checkDue(): void {
    const keys = [...this.due];
    this.due.clear();
    this.recheck(keys);
  }

  /** Once the client is ready every key is checked for the first time. */
  checkAll(): void {
    this.recheck([...this.keys.keys()].filter((key) => this.keys.get(key)!.check));
  }

  /** Drops what is known of the key, and of its parents unless another child keeps them red. */
  clearRed(key: number): void {
    const record = this.keys.get(key);
    if (!record?.states.size) return;
    if (record.children.some((child) => this.isKnownRed(child))) return;
    record.states.clear();
    for (const parent of record.parents) this.clearRed(parent);
  }
  private isKnownRed(key: number): boolean {
    for (const { red } of this.keys.get(key)?.states.values() ?? []) if (red) return true;
    return false;
  }

  /** Checks the key again and redraws its controls, then those of its parents. */
  resetRed(key: number): void {
    this.recheck([key]);
  }
  /** Each key once, however many of its children changed: children first. */
  private recheck(keys: readonly number[]): void {
    const level = new Set(keys);
    for (const key of level) {
      const record = this.keys.get(key);
      if (!record) continue;
      record.states.clear();
      // A parent behind several children comes after the last of them.
      for (const parent of record.parents) {
        level.delete(parent);
        level.add(parent);
      }
    }
    for (const key of level) {
      for (const bound of this.keys.get(key)?.bound ?? []) this.show(bound);
      this.post(RED_CHECKED, key);
    }
  }

  /** Whether the key is red, for these parameters. One answer serves all who ask at about the same time. */
  getKeyState(key: number, ...params: unknown[]): boolean {
    const record = this.keys.get(key);
    if (!record) return false;
    const args = argsOf(params);
    const paramKey = args.join(',');
    const known = record.states.get(paramKey);
    if (known && getTimer() - known.at < FRESH) return known.red;
    const red = record.check
      ? !!guard(record.check, record.owner, args, `red key ${key}`)
      : record.children.some((child) => this.getKeyState(child, ...args));
    // Before the client is ready checks see half the data, and no trigger would drop the answer.
    if (this.clientIsReady()) record.states.set(paramKey, { red, at: getTimer() });
    // Controls that were marked earlier, and those of the parents, follow.
    if (known && known.red !== red) this.trigger([key]);
    return red;
  }

  // ---- controls ----

  bindCtrl(key: number, target: RedTarget, ...params: unknown[]): void {
    const record = this.keys.get(key);
    if (!record) return;
    const args = argsOf(params);
    if (args.some((p) => typeof p === 'object')) {
      console.error(lanTxt.k_1149, key);
      return;
    }
    const binding: RedBinding = 'ctrl' in target ? target : { ctrl: target };
    const { ctrl, eff, pos } = binding;
    const paramKey = args.join(',');
    const old = this.byCtrl.get(ctrl);
    // Views bind anew whenever they redraw: an effect that is on shouldn't jump back to its start.
    if (eff && old?.key === key && old.paramKey === paramKey && old.eff === eff && old.pos === pos)
      return this.show(old);
    if (old) this.rmvCtrl(old.key, ctrl);
    const bound: Bound = { ...binding, key, params: args, paramKey };
    record.bound.add(bound);
    this.byCtrl.set(ctrl, bound);
    ctrl.on(Ev.ADDED, this.stageChanged, this);
    ctrl.on(Ev.REMOVED, this.stageChanged, this);
    this.show(bound);
  }

  isBound(ctrl: DisplayObject): boolean {
    return this.byCtrl.has(ctrl);
  }

  rmvCtrl(key: number, ctrl: DisplayObject): void {
    const bound = this.byCtrl.get(ctrl);
    if (bound?.key !== key) return;
    this.byCtrl.delete(ctrl);
    this.keys.get(key)?.bound.delete(bound);
    ctrl.off(Ev.ADDED, this.stageChanged, this);
    ctrl.off(Ev.REMOVED, this.stageChanged, this);
    this.mark(bound, false);
  }

  private stageChanged({ target }: { target: DisplayObject }): void {
    const bound = this.byCtrl.get(target);
    if (bound) this.show(bound);
  }

  private show(bound: Bound): void {
    const seen = bound.ctrl.stage !== null && this.playerLevel() >= this.redLevel;
    this.mark(bound, seen && this.getKeyState(bound.key, ...bound.params));
  }

  private mark({ ctrl, eff, pos, addToParent }: Bound, red: boolean): void {
    const marked = ctrl as Marked;
    if (typeof eff === 'boolean') {
      if ('showEffect' in ctrl) marked.showEffect = red;
      else console.error('红点', ctrl, '类型暂不支持设置eff=Boolean类型');
      return;
    }
    if (red === !!marked.RED_KEY) return;
    if (!red) {
      const dot = marked.RED_KEY!;
      marked.RED_KEY = null;
      Object.assign(dot, UNTIED);
      if (dot instanceof MovieClip) return dot.recoverMc();
      dot.removeSelf();
      this.dots.push(dot as Img);
      return;
    }
    const dot = eff ? glow(eff, ctrl) : this.newDot(pos);
    if (pos) Object.assign(dot, pos);
    marked.RED_KEY = dot;
    if (ctrl instanceof Container && !addToParent) ctrl.addChild(dot);
    else ctrl.parent?.addChild(dot);
  }

  /** Puts the dot into the upper right corner, along each axis for which `pos` gives no place. */
  private newDot(pos: LayoutOffset = {}): Img {
    const dot = this.dots.pop() ?? new Img(DOT);
    dot.touchEnabled = false;
    if ((pos.x ?? pos.left ?? pos.horizontalCenter) === undefined) dot.right = 0;
    if ((pos.y ?? pos.bottom ?? pos.verticalCenter) === undefined) dot.top = 0;
    return Object.assign(dot, { width: 20, height: 20, scale: 1 });
  }
}

/** The parameters of a key's check: single ones or lists, without those that are missing. */
const argsOf = (params: readonly unknown[]): unknown[] =>
  params.flat().filter((param) => param !== null && param !== undefined);

function glow(key: string, ctrl: DisplayObject): MovieClip {
  const clip = MovieClip.get(true);
  clip.touchEnabled = clip.touchChildren = false;
  clip.play(key, 0);
  clip.x = ctrl.width / 2;
  clip.y = ctrl.height / 2;
  return clip;
}

export const redMgr = new RedMgr();
