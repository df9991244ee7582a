import type { Img } from '../display/Img.ts';
import type { Group } from '../layout/Group.ts';
import type { BitmapLabel } from '../text/BitmapLabel.ts';
import type { Label } from '../text/Label.ts';
import type { Gradients } from '../text/style.ts';
import type { TextLink } from '../text/TextLink.ts';
import type { Button } from './Button.ts';
import type { CheckBox } from './CheckBox.ts';
import type { ColorRect } from './ColorRect.ts';
import type { List } from './List.ts';
import type { HSlider } from './HSlider.ts';
import type { FillDirection, ProgressBar } from './ProgressBar.ts';
import type { Scroller, ScrollPolicy } from './Scroller.ts';
import type { TextInput } from './TextInput.ts';
import type { ViewStack } from './ViewStack.ts';

// Filled by the index of the source tree: every class and every layout by its name.
declare global {
  interface ZevClasses {}
  interface ZevSkins {}
}

export type SkinName = keyof ZevSkins;
export type ClassName = keyof ZevClasses;

// ---- what a layout can say about a child; the names are short because they are written ten thousand times ----

export interface PlaceProps {
  /** The member of the view that holds this part. */
  readonly id?: string;
  readonly x?: number;
  readonly y?: number;
  readonly w?: number;
  readonly h?: number;
  /** Distances from the edges of what it lies in; two opposite ones stretch it. */
  readonly left?: number;
  readonly right?: number;
  readonly top?: number;
  readonly bottom?: number;
  /** Distances from the middle. */
  readonly cx?: number;
  readonly cy?: number;
  /** Sizes in percent. */
  readonly pw?: number;
  readonly ph?: number;
  readonly minW?: number;
  readonly maxW?: number;
  readonly minH?: number;
  readonly maxH?: number;
  /** The point of the own box that x and y place and that scale and rotation turn about. */
  readonly ax?: number;
  readonly ay?: number;
  readonly scale?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly rotation?: number;
  readonly alpha?: number;
  readonly visible?: boolean;
  readonly name?: string;
  readonly z?: number;
  /** Whether the part takes touches. */
  readonly touch?: boolean;
}

export interface ImageProps extends PlaceProps {
  readonly src?: string;
  /** The part of the picture that stretches, in its own pixels: x, y, width, height. */
  readonly grid?: readonly [x: number, y: number, w: number, h: number];
  readonly color?: number;
  readonly pixelHit?: boolean;
}

export interface RectProps extends PlaceProps {
  readonly color?: number;
}

export interface TextProps extends PlaceProps {
  readonly text?: string;
  readonly size?: number;
  readonly color?: number;
  readonly bold?: boolean;
  readonly italic?: boolean;
  readonly underline?: boolean;
  readonly font?: string;
  /** Colours from top to bottom of the letters, in place of a single one. */
  readonly gradients?: Gradients;
  readonly stroke?: number;
  readonly strokeColor?: number;
  readonly lineSpacing?: number;
  readonly letterSpacing?: number;
  readonly align?: 'left' | 'center' | 'right';
  readonly valign?: 'top' | 'middle' | 'bottom';
  /** Keeps words of letters whole where the text wraps. */
  readonly wrap?: boolean;
  readonly multiline?: boolean;
}

export interface BitmapTextProps extends PlaceProps {
  readonly text?: string;
  readonly font?: string;
  readonly letterSpacing?: number;
  readonly align?: 'left' | 'center' | 'right';
  readonly valign?: 'top' | 'middle' | 'bottom';
}

/** How a group places its children; without a layout, by their edges and middles. */
export interface LayoutProps {
  readonly layout?: 'row' | 'column' | 'tile';
  /** Pixels between the children; tiles take one value for each direction: across, down. */
  readonly gap?: number | readonly [across: number, down: number];
  /** All around, or top, right, bottom, left. */
  readonly padding?: number | readonly [top: number, right: number, bottom: number, left: number];
  readonly align?: 'left' | 'center' | 'right' | 'justify';
  readonly valign?: 'top' | 'middle' | 'bottom' | 'justify';
  /** Tiles: how many in a line, and the size of a cell; as many as fit, and the largest child's, unless given. */
  readonly columns?: number;
  readonly rows?: number;
  readonly cellW?: number;
  readonly cellH?: number;
}

/** The properties that groups share with whole layouts. */
export interface BoxProps extends LayoutProps {
  readonly kids?: readonly Kid[];
  /** Puts children that have no place of their own one below the other, so that none covers another. */
  readonly auto?: boolean;
  readonly touchKids?: boolean;
  /** Lets touches through where no child is. */
  readonly through?: boolean;
}

export interface GroupProps extends PlaceProps, BoxProps {}

/** The properties of all controls and views. */
export interface ComponentProps extends PlaceProps {
  /** A layout by name, or one that is written out in place. */
  readonly skin?: SkinName | SkinData;
  readonly state?: string;
  readonly label?: string;
  readonly icon?: string;
  readonly fontSize?: number;
  readonly enabled?: boolean;
  readonly selected?: boolean;
  /** A number for the code, such as a tab's place in its bar. */
  readonly tag?: number;
  readonly touchKids?: boolean;
}

export interface ListProps extends PlaceProps, LayoutProps {
  /** The rows' layout. */
  readonly row?: SkinName | SkinData;
  /** The rows' class. */
  readonly rowClass?: ClassName;
  /** Makes rows only for what is seen, for lists of hundreds. */
  readonly virtual?: boolean;
}

/** A scroller's only child is the group or list that it scrolls. */
export interface ScrollerProps extends PlaceProps {
  readonly kids: readonly [Kid];
  readonly horizontal?: ScrollPolicy;
  readonly vertical?: ScrollPolicy;
  readonly bounce?: boolean;
  readonly horizontalBar?: SkinName | SkinData;
  readonly verticalBar?: SkinName | SkinData;
}

export interface InputProps extends PlaceProps {
  readonly skin?: SkinName | SkinData;
  readonly text?: string;
  readonly prompt?: string;
  readonly maxChars?: number;
  readonly digits?: boolean;
  readonly multiline?: boolean;
  readonly lineBreaks?: boolean;
  readonly size?: number;
  readonly color?: number;
  readonly enabled?: boolean;
}

export interface BarProps extends PlaceProps {
  readonly skin?: SkinName | SkinData;
  readonly value?: number;
  readonly maximum?: number;
  readonly direction?: FillDirection;
}

export interface SliderProps extends PlaceProps {
  readonly skin?: SkinName | SkinData;
  readonly value?: number;
  readonly minimum?: number;
  readonly maximum?: number;
  readonly snap?: number;
}

// ---- kinds ----

/** A kind of child: the class that it makes and what a layout can say about it. */
export interface KindOf<C, P extends PlaceProps> {
  of: C;
  props: P;
}

/**
 * Every class of the client can stand in a layout by its name. If layouts may set members that the class adds, their
 * names are declared beside the class:
 *
 *     declare module '#engine' { interface Kinds { StarsView: Kind<StarsView, 'count' | 'gap'> } }
 *
 * The types of these members aren't checked. They would have to come from the class, which itself gets members from its
 * layout, and the compiler would go in circles.
 */
export type Kind<C, Own extends string = never, P extends PlaceProps = ComponentProps> = KindOf<
  C,
  P & { readonly [K in Own]?: string | number | boolean | object }
>;

export interface Kinds {
  group: KindOf<Group, GroupProps>;
  image: KindOf<Img, ImageProps>;
  rect: KindOf<ColorRect, RectProps>;
  label: KindOf<Label, TextProps>;
  textLink: KindOf<TextLink, TextProps>;
  bitmapLabel: KindOf<BitmapLabel, BitmapTextProps>;
  button: KindOf<Button, ComponentProps>;
  checkBox: KindOf<CheckBox, ComponentProps>;
  list: KindOf<List, ListProps>;
  scroller: KindOf<Scroller, ScrollerProps>;
  viewStack: KindOf<ViewStack, PlaceProps>;
  progressBar: KindOf<ProgressBar, BarProps>;
  slider: KindOf<HSlider, SliderProps>;
  input: KindOf<TextInput, InputProps>;
}

type Merged<T> = { [P in keyof T]: T[P] };
/**
 * Merged, because among a hundred object types the compiler finds a child's kind by `is`; it would try intersections
 * one after the other.
 */
type KidOf<K extends keyof Kinds> = Merged<{ readonly is: K } & Kinds[K]['props']>;
interface ClassKid extends ComponentProps {
  readonly is: Exclude<ClassName, keyof Kinds>;
}
export type Kid = { [K in keyof Kinds]: KidOf<K> }[keyof Kinds] | ClassKid;

// ---- layouts ----

type Merge<T> = Omit<T, 'id' | 'kids' | 'auto' | keyof LayoutProps>;
/** The properties of a part that a state can change. How a group places its children isn't among them. */
export interface PartChange
  extends Merge<ImageProps>, Merge<TextProps>, Merge<GroupProps>, Merge<ComponentProps>, Merge<ListProps> {
  readonly align?: TextProps['align'];
  readonly valign?: TextProps['valign'];
}

/**
 * The changes of a state, which are undone at its end: other properties for parts, by their names, and for the whole
 * (`root`), and additional children (`add`).
 */
export interface StateData {
  readonly add?: readonly Kid[];
  readonly root?: PartChange;
  readonly [part: string]: PartChange | readonly Kid[] | undefined;
}

/** A layout: pure data, so that it can be checked, drawn from and packed without running anything. */
export interface SkinData extends BoxProps {
  readonly w?: number;
  readonly h?: number;
  readonly minW?: number;
  readonly maxW?: number;
  readonly minH?: number;
  readonly maxH?: number;
  readonly touch?: boolean;
  readonly states?: { readonly [state: string]: StateData };
  readonly kids: readonly Kid[];
}

// ---- the parts of a layout, as members of the view that wears it ----

type Deep<T> = T extends readonly (infer U)[] ? (U extends { kids: infer C } ? U | Deep<C> : U) : never;
type Added<S> = S extends { states: infer T }
  ? { [N in keyof T]: T[N] extends { add: infer A } ? Deep<A> : never }[keyof T]
  : never;
type ClassOf<K> = K extends keyof Kinds
  ? Kinds[K]['of']
  : K extends ClassName
    ? ZevClasses[K] extends { prototype: infer C }
      ? C
      : never
    : never;

/** A list whose layout names the class of its rows takes only items that those can show. */
type ListOf<R> = R extends { prototype: infer C }
  ? { rowAt(index: number): C | undefined } & List<C extends { data: infer T } ? T : unknown>
  : never;
type PartOf<N> = N extends { is: 'list'; rowClass: infer R extends ClassName }
  ? ListOf<ZevClasses[R]>
  : N extends { is: infer K }
    ? ClassOf<K>
    : never;

/** The named parts of a layout: `interface MsgBoxView extends Parts<typeof MsgBoxSkin> {}`. */
export type Parts<S> = S extends { kids: infer C }
  ? { [N in Extract<Deep<C> | Added<S>, { id: string }> as N['id']]: PartOf<N> }
  : never;

/** The same by the layout's name: `interface MsgBoxView extends PartsOf<'MsgBoxSkin'> {}`. */
export type PartsOf<N extends SkinName> = Parts<ZevSkins[N]>;
