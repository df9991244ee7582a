import { Registry } from '#core/Registry';
import type { CostSource } from '#core/items/costs';
import type { ActivityPanelClass } from './ActivityBasePanel.ts';
import type { ActivityKey } from './ActivityType.ts';
import { ActivityStateChecker } from './checkers/ActivityStateChecker.ts';
import { standardCheckers } from './checkers/standardCheckers.ts';
import type { DataActivity } from './records/DataActivity.ts';
import type { ActivityContent, RowState } from './records/rows.ts';

/** What a kind of activity does in its own way. Everything is optional: rows then simply have the server's states. */
export interface ActivityKind<A extends DataActivity = DataActivity> {
  /** The class of the activities' records. */
  readonly data?: new (id: number) => A;
  /** Sets the states of the rows. */
  readonly checker?: ActivityStateChecker<A['children'][number]>;
  /** The events, out of `CARE_EVENTS`, after which the checker runs again. */
  readonly careEvts?: readonly number[];
  /** Reads content of a form of its own. May return the states of the rows. */
  read?(activity: A, content: ActivityContent): readonly RowState[] | void;
  /** Decides whether the tab has a red dot. Without it, the tab has one while a row can be claimed. */
  readonly red?: { check(activity: A): boolean };
  /** The rewards of a request, if they aren't the row's `reward`. A popup shows them with the server's answer. */
  gains?(node: A['children'][number], op: number, kind: number): CostSource;
  /** After each login the tab is red until it has been opened. */
  readonly careLoginHandle?: boolean;
  /** A condition for the tab, besides the activity's time. */
  visible?(activity: A): boolean;
  /** The panel for this type. See `addPanel` for other keys. */
  readonly panel?: ActivityPanelClass;
  /** Runs shortly after the server has sent the activity, once the player is on the main screen. */
  arrived?(activity: A): void;
  /** Runs when the hall opens on the activity's tab, which has this index. */
  hallOpened?(activity: A, index: number): void;
  /** For a kind with several tabs in its hall. Their records only differ in `sortId`. */
  readonly tabs?: {
    expand(list: DataActivity[]): DataActivity[];
    panel(moduleId: number, sortId: number): ActivityPanelClass | undefined;
    /** Undefined for a tab without a red dot. */
    redKey(sortId: number): number | undefined;
  };
}

type Keys = ActivityKey | readonly ActivityKey[];

/** The kinds of activities and their panels. Features add theirs when their files load. */
export class ActivityChecker {
  private static readonly kinds = new Map<string, ActivityKind>();
  private static readonly panels = new Registry<string, ActivityPanelClass>('Activity panel');
  private static started = false;

  /** Registers the kinds with fixed checkers. */
  static start(): void {
    if (this.started) return;
    this.started = true;
    for (const [keys, kind] of standardCheckers) this.addKind(keys, kind);
  }

  /** `ActivityChecker.addKind('DiyGift', { data: DataDiyGift, read: setDiyGift, panel: ActivityDiyGiftView })` */
  static addKind<A extends DataActivity>(keys: Keys, { panel, ...rest }: ActivityKind<A>): void {
    const all = typeof keys === 'string' ? [keys] : keys;
    for (const [member, value] of Object.entries(rest))
      this.register(all, value, member as keyof ActivityKind);
    if (panel) for (const key of all) this.addPanel(key, panel);
  }
  /** Several features may register members of one kind, but each member only once. */
  static register(keys: readonly ActivityKey[], value: unknown, member: keyof ActivityKind): void {
    for (const key of keys) {
      const kind = this.kindOf(key);
      if (member in kind) throw new Error(`The ${member} of the activities ${key} is registered twice`);
      this.kinds.set(key, { ...kind, [member]: value });
    }
  }
  /** `key` is a type, or the `uiType` of a promotion. With a module, the panel is only used in that hall. */
  static addPanel(key: string, panel: ActivityPanelClass, moduleId?: number): void {
    this.panels.add(moduleId === undefined ? key : `${key}_${moduleId}`, panel);
  }

  static kindOf(key: string): ActivityKind {
    return this.kinds.get(key) ?? {};
  }
  static getPanelDefineByKey(key: string, moduleId: number): ActivityPanelClass | undefined {
    return this.panels.get(`${key}_${moduleId}`) ?? this.panels.get(key);
  }
  static getDataCls(key: string): ActivityKind['data'] {
    return this.kindOf(key).data;
  }
  static getCheckerByKey(key: string): ActivityStateChecker {
    return this.kindOf(key).checker ?? ActivityStateChecker.ins;
  }
  static getCareEvtsByKey(key: string): readonly number[] {
    return this.kindOf(key).careEvts ?? [];
  }
  static getRedCheckerByKey(key: string): ActivityKind['red'] {
    return this.kindOf(key).red;
  }
  static getVisibleByKey(key: string): ((activity: DataActivity) => boolean) | undefined {
    const kind = this.kindOf(key);
    return kind.visible?.bind(kind);
  }
}
