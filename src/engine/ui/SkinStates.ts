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

/** Brings one view into the states of its layout and back out of them. */
export class SkinStates {
  private readonly held = new Map<string, Held>();
  private readonly added = new Map<KidPlan, DisplayObject>();
  /** The plan whose values each added part has now. */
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

  /** Shows the state; one that the layout doesn't have is the plain layout. */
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
      // A value that the code has changed meanwhile stays.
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

  /** Sets the values in which this state differs from the last one. All others stay, as the code may have changed them. */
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

/** A size only counts when it was set; the measured one must not be put back as a fixed one. */
function read(target: Owner, member: string): unknown {
  if (member === 'width') return target.hasSetWidth ? target.width : NaN;
  if (member === 'height') return target.hasSetHeight ? target.height : NaN;
  return target[member];
}
