import { Registry } from '#core/Registry';
import type { CostSource } from '#core/items/costs';
import type { ActivityPanelClass } from './ActivityBasePanel.ts';
import type { ActivityKey } from './ActivityType.ts';
import { ActivityStateChecker } from './checkers/ActivityStateChecker.ts';
import { standardCheckers } from './checkers/standardCheckers.ts';
import type { ActivityNode } from './records/ActivityNode.ts';
import type { DataActivity } from './records/DataActivity.ts';
import type { ActivityContent, RowState } from './records/rows.ts';

/** What is special about a kind of activity. Without any of it, its rows show the states that the server gives them. */
export interface ActivityKind<A extends DataActivity = DataActivity> {
  /** The class of its record. */
  readonly data?: new (id: number) => A;
  /** Works out the states of its rows. */
  readonly checker?: ActivityStateChecker;
  /** The events among `CARE_EVENTS` after which the checker works the states out anew. */
  readonly careEvts?: readonly number[];
  /** Reads the server's content where that has a form of its own; may give the states of the rows. */
  read?(activity: A, content: ActivityContent): readonly RowState[] | void;
  /** In place of "a row can be claimed". */
  readonly red?: { check(activity: A): boolean };
  /** What a request for a row brings, where that isn't the row's `reward`. The client shows it with the server's answer. */
  gains?(node: ActivityNode, op: number, kind: number): CostSource;
  /** After each login the tab is red until it has been opened. */
  readonly careLoginHandle?: boolean;
  /** A condition for its tab, besides the activity's time. */
  visible?(activity: A): boolean;
  /** The panel for this type. `ActivityChecker.addPanel` registers panels for other keys. */
  readonly panel?: ActivityPanelClass;
  /** A list of the server has named it, and the player has had a moment on the main screen. */
  arrived?(activity: A): void;
  /** The hall has opened on its tab, which has this place. */
  hallOpened?(activity: A, index: number): void;
  /** For a kind that stands in a hall as several tabs, told apart by their `sortId`. */
  readonly tabs?: {
    expand(list: DataActivity[]): DataActivity[];
    panel(moduleId: number, sortId: number): ActivityPanelClass | undefined;
    /** None for a tab without a dot. */
    redKey(sortId: number): number | undefined;
  };
}

type Keys = ActivityKey | readonly ActivityKey[];

/** The kinds of activities and their panels. Features add theirs when their files load. */
export class ActivityChecker {
  private static readonly kinds = new Map<string, ActivityKind>();
  private static readonly panels = new Registry<string, ActivityPanelClass>('Activity panel');
  private static started = false;

  /** Brings in the kinds whose checkers are settled. */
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
  /** Several features may tell of one kind, but each thing only once. */
  static register(keys: readonly ActivityKey[], value: unknown, member: keyof ActivityKind): void {
    for (const key of keys) {
      const kind = this.kindOf(key);
      if (member in kind) throw new Error(`The ${member} of the activities ${key} is registered twice`);
      this.kinds.set(key, { ...kind, [member]: value });
    }
  }
  /** Under a type or a promotion's `uiType`; with a module only for that hall. */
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
