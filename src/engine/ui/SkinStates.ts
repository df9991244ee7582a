import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Group } from '../layout/Group.ts';
import { build, type KidPlan, type Owner, type SkinPlan } from './plan.ts';

interface Held {
  readonly target: Owner;
  readonly member: string;
  /** The value before a state changed it. */
  readonly base: unknown;
  value: unknown;
}

/** Switches a view between the states of its layout. */
export class SkinStates {
  private readonly held = new Map<string, Held>();
  private readonly added = new Map<KidPlan, DisplayObject>();
  /** The plan that each added part was last set from. States can share a part. */
  private readonly told = new Map<DisplayObject, KidPlan>();
  private shown: readonly KidPlan[] = [];

  constructor(
    private readonly owner: Group & Owner,
    private readonly plan: SkinPlan,
  ) {
    // Parts that only some states show are there from the start, so that code can fill them at any time.
    const byId = new Map<string, DisplayObject>();
    for (const { add } of plan.states.values()) {
      for (const kid of add) {
        const made = (kid.id && byId.get(kid.id)) || build(kid, owner);
        if (kid.id) byId.set(kid.id, made);
        this.added.set(kid, made);
        if (!this.told.has(made)) this.told.set(made, kid);
      }
    }
  }

  has(state: string): boolean {
    return this.plan.states.has(state);
  }

  /** Shows the state. If the layout doesn't have it, the layout is shown without changes. */
  enter(state: string): void {
    const next = this.plan.states.get(state);
    const values = new Map<string, [target: Owner, member: string, value: unknown]>();
    for (const { part, names, values: to } of next?.changes ?? []) {
      const target = (part ? this.owner[part] : this.owner) as Owner | undefined;
      if (target) names.forEach((member, i) => values.set(`${part}.${member}`, [target, member, to[i]]));
    }
    this.showAdded(next?.add ?? []);
    for (const [key, held] of this.held) {
      if (values.has(key)) continue;
      this.held.delete(key);
      // If the code has changed the value since, it isn't reset.
      if (Object.is(read(held.target, held.member), held.value)) held.target[held.member] = held.base;
    }
    for (const [key, [target, member, value]] of values) {
      const held = this.held.get(key);
      if (held) held.value = value;
      else this.held.set(key, { target, member, base: read(target, member), value });
      target[member] = value;
    }
  }

  private showAdded(next: readonly KidPlan[]): void {
    if (next === this.shown) return;
    const objects = next.map((kid) => this.added.get(kid)!);
    for (const kid of this.shown) {
      const old = this.added.get(kid)!;
      if (!objects.includes(old)) old.removeSelf();
    }
    next.forEach((kid, i) => {
      this.tell(objects[i]!, kid);
      this.owner.addChild(objects[i]!);
    });
    this.shown = next;
  }

  /**
   * Sets only the values that differ from the last state of this part, because the code may have changed the others.
   */
  private tell(part: DisplayObject, kid: KidPlan): void {
    const last = this.told.get(part)!;
    if (last === kid) return;
    this.told.set(part, kid);
    kid.names.forEach((name, i) => {
      const value = kid.values[i];
      if (!Object.is(value, last.values[last.names.indexOf(name)])) (part as unknown as Owner)[name] = value;
    });
  }
}

/** The value to go back to. A size that wasn't set is NaN, so that it is measured again. */
function read(target: Owner, member: string): unknown {
  if (member === 'width') return target.hasSetWidth ? target.width : NaN;
  if (member === 'height') return target.hasSetHeight ? target.height : NaN;
  return target[member];
}
