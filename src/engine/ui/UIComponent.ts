import type { DisplayObject } from '../display/DisplayObject.ts';
import { greyFilter } from '../display/filters.ts';
import { guard, report } from '../event/guard.ts';
import { Group } from '../layout/Group.ts';
import { assign, fill, type KidPlan, type Owner, planOf, type SkinPlan } from './plan.ts';
import type { SkinData } from './skin.ts';
import { SkinStates } from './SkinStates.ts';

/**
 * A group that is built from a layout: the base of all controls, rows and views. As soon as `skinName` is set, the
 * layout's children are its children, and the named ones are also its members.
 */
export class UIComponent extends Group {
  private look: string | SkinData | null = null;
  private worn: SkinPlan | null = null;
  /** The children that came with the layout, and the former values of the members that it has set. */
  private dressing: DisplayObject[] = [];
  private bare: unknown[] = [];
  private states: SkinStates | null = null;
  /** Names of parts for which the class has setters. If a layout lacks such a part, the class makes it. */
  static readonly takenParts?: readonly string[];
  private stateNow = '';
  private stateWanted = '';
  private created = false;
  /** Whether it took touches before it was switched off. */
  private touchable = true;
  private skinW = NaN;
  private skinH = NaN;

  // ---- layout ----

  /** The layout, by name or as data. Another one can be put on at any time. */
  get skinName(): string | SkinData | null {
    return this.look;
  }
  set skinName(v: string | SkinData | null | undefined) {
    v ||= null;
    if (v === this.look) return;
    this.look = v;
    let next: SkinPlan | null = null;
    try {
      if (v) next = planOf(v);
    } catch (error) {
      report(error, 'layout');
    }
    if (this.worn) this.undress(this.worn);
    this.worn = next;
    if (next) this.dress(next);
    this.skinChanged();
    this.invalidateState();
  }

  private dress(plan: SkinPlan): void {
    const owner = this as unknown as Owner & this;
    checkNames(plan, owner);
    this.bare = plan.root.names.map((name) => owner[name]);
    assign(this, plan.root);
    this.dressing = fill(this, plan.data, plan.kids, owner);
    this.states = plan.states.size ? new SkinStates(owner, plan) : null;
    // A state that was set before the layout is applied now.
    this.stateNow = '';
  }

  private undress(plan: SkinPlan): void {
    this.states?.enter('');
    this.states = null;
    this.stateNow = '';
    for (const child of this.dressing) this.removeChild(child);
    this.dressing = [];
    forget(plan.kids, this as unknown as Owner);
    for (const { add } of plan.states.values()) forget(add, this as unknown as Owner);
    if (plan.data.layout || plan.data.auto) this.layout = null;
    assign(this, { names: plan.root.names, values: this.bare });
  }

  /** The layout's own size, which counts when no other one is set. */
  get skinWidth(): number {
    return this.skinW;
  }
  set skinWidth(v: number) {
    if (Object.is(v, this.skinW)) return;
    this.skinW = v;
    this.sizeChanged();
  }
  get skinHeight(): number {
    return this.skinH;
  }
  set skinHeight(v: number) {
    if (Object.is(v, this.skinH)) return;
    this.skinH = v;
    this.sizeChanged();
  }
  override get measuredWidth(): number {
    return this.skinW === this.skinW ? this.skinW : super.measuredWidth;
  }
  override get measuredHeight(): number {
    return this.skinH === this.skinH ? this.skinH : super.measuredHeight;
  }

  /** A part by its name, or by the beginning of its name and a number: `part<Label>('cost', 2)` is `cost2`. */
  part<T extends DisplayObject>(name: string, index?: number): T {
    return (this as unknown as Owner)[index === undefined ? name : name + index] as T;
  }

  // ---- hooks ----

  /** Runs after each change of the layout. Controls pass their text and icon to its parts here. */
  protected skinChanged(): void {}
  /** Runs once, before `childrenCreated`, for views that make children by code. */
  protected createChildren(): void {}
  /** Runs once, when the layout's parts exist and all constructors have run. */
  protected childrenCreated(): void {}

  /**
   * Runs the two hooks above, once. Code that needs a new component ready before it reaches the stage calls it, too.
   */
  partsMade(): void {
    if (this.created) return;
    this.created = true;
    guard(this.createChildren, this, [], 'createChildren');
    guard(this.childrenCreated, this, [], 'childrenCreated');
  }

  protected override onAdded(): void {
    super.onAdded();
    this.partsMade();
  }

  // ---- states ----

  /** The state that is shown; '' is the layout without changes. */
  get currentState(): string {
    return this.stateNow;
  }
  set currentState(v: string) {
    this.stateWanted = v;
    if (v && this.states && !this.states.has(v)) {
      report(new Error(`Layout ${this.worn!.name} has no state "${v}"`), 'layout');
    }
    this.invalidateState();
  }
  /** The state to show. Controls that have states of their own decide here. */
  getCurrentState(): string {
    return this.stateWanted;
  }
  hasState(state: string): boolean {
    return this.states?.has(state) ?? false;
  }
  /** Call it after changes that `getCurrentState` depends on. */
  invalidateState(): void {
    const next = this.getCurrentState();
    if (next === this.stateNow) return;
    this.stateNow = next;
    this.states?.enter(next);
  }

  /** Applies the current state again, after code has changed parts that belong to it. */
  protected keepState(): void {
    this.states?.enter(this.stateNow);
  }

  // ---- on and off ----

  /** A control that is off takes no touches, nor do its parts, and shows its disabled state. */
  get enabled(): boolean {
    return !this.switchedOff;
  }
  set enabled(v: boolean) {
    if (!v === this.switchedOff) return;
    this.switchedOff = !v;
    if (!v) this.touchable = this.touchEnabled;
    this.touchEnabled = v && this.touchable;
    this.invalidateState();
  }
  /** Switches it on or off; it is grey while it is off. */
  override setEnabled(enabled: boolean): void {
    this.filters = enabled ? null : [greyFilter()];
    this.enabled = enabled;
  }
  protected override takeTouches(): void {
    this.touchable = true;
    super.takeTouches();
  }
}

const checked = new WeakSet<SkinPlan>();
/** Reports parts whose names are already members of the class, because they would overwrite them. */
function checkNames(plan: SkinPlan, owner: Owner): void {
  if (checked.has(plan)) return;
  checked.add(plan);
  const { takenParts } = (owner as unknown as UIComponent).constructor as typeof UIComponent;
  const look = (kids: readonly KidPlan[]): void => {
    for (const { id, kids: inner } of kids) {
      if (id && id in owner && !takenParts?.includes(id))
        report(new Error(`Layout ${plan.name}: "${id}" is no name for a part`), 'layout');
      look(inner);
    }
  };
  look(plan.kids);
}

/** Removes the members that hold these parts. */
function forget(kids: readonly KidPlan[], owner: Owner): void {
  for (const kid of kids) {
    if (kid.id) delete owner[kid.id];
    forget(kid.kids, owner);
  }
}
