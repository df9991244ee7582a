import type { DisplayObject } from '../display/DisplayObject.ts';
import { report } from '../event/guard.ts';
import { Group } from '../layout/Group.ts';
import type { Layout } from '../layout/Layout.ts';
import { HorizontalLayout, VerticalLayout } from '../layout/rows.ts';
import { TileLayout } from '../layout/TileLayout.ts';
import { AutoLayout } from './AutoLayout.ts';
import { classOf, type DisplayClass, namesOf } from './kinds.ts';
import type { BoxProps, Kid, LayoutProps, SkinData } from './skin.ts';
import { getSkin } from './skins.ts';

/** Members and their values. Two arrays, because every object of every screen goes through them and that is faster. */
export interface Values {
  readonly names: string[];
  readonly values: unknown[];
}

/** One child of a layout, with everything about it looked up. */
export interface KidPlan extends Values {
  readonly cls: DisplayClass;
  readonly id: string | undefined;
  readonly box: BoxProps | null;
  readonly kids: readonly KidPlan[];
  /** Whether the layout gives the child no coordinates, so that `AutoLayout` places it. */
  readonly loose: boolean;
}

export interface StatePlan {
  /** Other values for a part; for the view itself if `part` is empty. */
  readonly changes: readonly (Values & { readonly part: string })[];
  readonly add: readonly KidPlan[];
}

export interface SkinPlan {
  /** The layout's name in error messages. */
  readonly name: string;
  readonly data: SkinData;
  readonly root: Values;
  readonly kids: readonly KidPlan[];
  readonly states: ReadonlyMap<string, StatePlan>;
}

/** The view that gets the named parts as members. */
export type Owner = Record<string, unknown>;

// Properties that aren't members of the object: they are for its layout, or say how it is built.
const ELSEWHERE = new Set([
  'is',
  'id',
  'kids',
  'auto',
  'layout',
  'gap',
  'padding',
  'columns',
  'rows',
  'cellW',
  'cellH',
]);
const LAYOUT_ALIGNS = new Set(['align', 'valign']);
const ROOT_ONLY = new Set(['states', ...LAYOUT_ALIGNS]);
/** The size of a layout is the default size of its view. */
const ROOT = { ...namesOf(Group), w: 'skinWidth', h: 'skinHeight' };
const PLACES = ['x', 'y', 'left', 'right', 'top', 'bottom', 'cx', 'cy'] as const;

const plans = new WeakMap<SkinData, SkinPlan>();
/** Whether the layout that `planOf` is reading names an unknown class. */
let missing = false;

/** Prepares a layout for building. Each layout is prepared once, however many views use it. */
export function planOf(skin: string | SkinData): SkinPlan {
  const data = typeof skin === 'string' ? getSkin(skin) : skin;
  let plan = plans.get(data);
  if (!plan) {
    const name = typeof skin === 'string' ? skin : 'written in place';
    missing = false;
    const kids = data.kids.map((kid) => planKid(kid, name));
    plan = { name, data, root: valuesOf(data, ROOT, ROOT_ONLY), kids, states: planStates(data, kids, name) };
    // A class that is missing now may come with a package that is loaded later.
    if (!missing) plans.set(data, plan);
  }
  return plan;
}

function planStates(data: SkinData, kids: readonly KidPlan[], name: string): Map<string, StatePlan> {
  const states = new Map<string, StatePlan>();
  if (!data.states) return states;
  const parts = new Map<string, DisplayClass>();
  const collect = (list: readonly KidPlan[]): void => {
    for (const kid of list) {
      if (kid.id) parts.set(kid.id, kid.cls);
      collect(kid.kids);
    }
  };
  collect(kids);
  for (const state in data.states) {
    const { add = [], ...others } = data.states[state]!;
    const added = add.map((kid) => planKid(kid, name));
    collect(added);
    const changes: (Values & { part: string })[] = [];
    for (const part in others) {
      const cls = parts.get(part);
      if (part === 'root') changes.push({ part: '', ...valuesOf(others.root!, ROOT) });
      else if (cls) changes.push({ part, ...valuesOf(others[part]!, namesOf(cls)) });
      else report(new Error(`Layout ${name}, state ${state}: there is no part "${part}"`), 'layout');
    }
    states.set(state, { changes, add: added });
  }
  return states;
}

function planKid(kid: Kid, skin: string): KidPlan {
  const cls = classFor(kid, skin);
  const box = kid as BoxProps;
  const { kids = [] } = box;
  return {
    ...valuesOf(kid, namesOf(cls), box.layout ? LAYOUT_ALIGNS : null),
    cls,
    id: kid.id,
    box: box.layout || box.auto || box.kids ? box : null,
    kids: kids.map((child) => planKid(child, skin)),
    loose: PLACES.every((key) => kid[key] === undefined),
  };
}

/** An unknown class becomes an empty group, so that the rest of the screen still works. */
function classFor(kid: Kid, skin: string): DisplayClass {
  try {
    return classOf(kid.is);
  } catch (error) {
    missing = true;
    report(
      new Error(`Layout ${skin}${kid.id ? `, part ${kid.id}` : ''}: ${(error as Error).message}`),
      'layout',
    );
    return Group;
  }
}

function valuesOf(
  data: object,
  members: Readonly<Record<string, string>>,
  without: ReadonlySet<string> | null = null,
): Values {
  const names: string[] = [];
  const values: unknown[] = [];
  for (const key in data) {
    const value = (data as Record<string, unknown>)[key];
    if (value === undefined || ELSEWHERE.has(key) || without?.has(key)) continue;
    names.push(members[key] ?? key);
    values.push(value);
  }
  return { names, values };
}

export function assign(target: object, { names, values }: Values): void {
  for (let i = 0; i < names.length; i++) (target as Owner)[names[i]!] = values[i];
}

/** Makes the child with all below it. Its values are set before it has a parent, so nothing is laid out in vain. */
export function build(plan: KidPlan, owner: Owner): DisplayObject {
  const made = new plan.cls();
  if (plan.id) owner[plan.id] = made;
  if (plan.box) fill(made as Group, plan.box, plan.kids, owner);
  assign(made, plan);
  (made as { partsMade?(): void }).partsMade?.();
  return made;
}

/** Gives a group its layout and its children. */
export function fill(group: Group, box: BoxProps, kids: readonly KidPlan[], owner: Owner): DisplayObject[] {
  const layout = layoutOf(box);
  if (layout) group.layout = layout;
  return kids.map((kid, i) => {
    const child = build(kid, owner);
    if (kid.loose && layout instanceof AutoLayout) layout.stack(child);
    return group.addChildAt(child, i);
  });
}

export function layoutOf(p: LayoutProps & { auto?: boolean }): Layout | null {
  if (!p.layout) return p.auto ? new AutoLayout() : null;
  const { gap, padding } = p;
  const layout =
    p.layout === 'tile'
      ? new TileLayout()
      : p.layout === 'row'
        ? new HorizontalLayout()
        : new VerticalLayout();
  if (typeof gap === 'number') layout.gap = gap;
  else if (gap && layout instanceof TileLayout) [layout.horizontalGap, layout.verticalGap] = gap;
  if (typeof padding === 'number') layout.padding = padding;
  else if (padding) {
    [layout.paddingTop, layout.paddingRight, layout.paddingBottom, layout.paddingLeft] = padding;
  }
  if (p.align) layout.horizontalAlign = p.align;
  if (p.valign) layout.verticalAlign = p.valign;
  if (layout instanceof TileLayout) {
    if (p.columns) layout.requestedColumnCount = p.columns;
    if (p.rows) layout.requestedRowCount = p.rows;
    if (p.cellW) layout.columnWidth = p.cellW;
    if (p.cellH) layout.rowHeight = p.cellH;
  }
  return layout;
}
