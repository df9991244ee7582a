import { type DisplayObject, getTimer } from '#engine';
import type { FunctionVO } from '#pub';
import { linkModel } from '../jumps/LinkModel.ts';
import { moduleGroups } from '../jumps/moduleLinks.ts';
import { Registry } from '../Registry.ts';
import type { MenuRow } from '../tables/rows.ts';

/** Puts a button on the main screen. Comes with the module's id, and optionally the button's row and countdown. */
export const BUTTON_ADD = 20;
/** Removes the button with the module's id. */
export const BUTTON_REMOVE = 21;
/** The buttons have changed; the areas of the main screen are drawn again. */
export const BUTTONS_CHANGED = 22;
/** Sets the countdown under a button. Posted with the module's id and the countdown. */
export const BUTTON_TIME = 25;
/** Changes a button's picture and name. Posted with the module's id, the icon and the name. */
export const BUTTON_ICON = 28;

/** What stands under a button. */
export interface TmInfo {
  /** Seconds left; 0 for none. */
  tm: number;
  /** Shown when no countdown runs. */
  endStr?: string;
  /** At the end of the countdown. */
  callBack?: FunctionVO | null;
  /** What a tap does in place of opening the module. */
  clkCallBack?: FunctionVO | null;
}

/** A button as a feature or the table of modules has it. */
export interface MainButton {
  readonly moduleId: number;
  readonly cfg: MenuRow;
  readonly tmInfo?: TmInfo | undefined;
}

/** What is special about a module's button. */
export interface ButtonTraits {
  /** Whether the button shows while its module is open. */
  shows?(): boolean;
  /** Another picture than the module's own; "" where the effect is the picture. */
  icon?(): string | undefined;
  /** An animation that plays on the button. */
  readonly effect?: string;
  readonly effectScale?: number;
  /** The red dot's place, from the middle of the effect. */
  readonly redAt?: { readonly x: number; readonly y: number };
  /** A small display beside the button, such as a boss who has risen. Post `BUTTONS_CHANGED` when it changes. */
  tip?(): DisplayObject | null;
  /** False hides the button's countdown. */
  showsTime?(): boolean;
}

/**
 * Features register their buttons' traits: `buttonTraits.add(Module.newRoleRecharge, { effect: 'sc_btn', icon: () =>
 * '' })`.
 */
export const buttonTraits = new Registry<number, ButtonTraits>('Button of module');

/** A button that does nothing isn't shown: some modules are in the table, but not in this build. */
export const leadsSomewhere = (id: number): boolean =>
  !!linkModel.getEntry(id) ||
  !!moduleGroups[id]?.some(([module]) => linkModel.getEntry(module)) ||
  !!linkModel.superGifts?.isSuperGiftModule(id);

/** When each countdown ends, by its record: a button that is shown later needs the time that is left. */
const ends = new WeakMap<TmInfo, number>();
export function secondsLeft(info: TmInfo | undefined): number {
  if (!info?.tm) return 0;
  const now = getTimer();
  let end = ends.get(info);
  if (end === undefined) ends.set(info, (end = now + info.tm * 1000));
  return Math.max(0, (end - now) / 1000);
}
