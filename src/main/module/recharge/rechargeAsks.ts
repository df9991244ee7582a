import { questions } from '#core/questions';
import { Registry } from '#core/Registry';
import type { ViewClass } from '#core/views/ShowOpt';

/** A page of the hot gifts. It is 640 wide, starts 37 below the top of the screen and ends 220 above its bottom. */
export interface HotPage {
  /** The page's position among the tabs. This feature's own pages have 10, 20 and 30. */
  readonly order: number;
  readonly view: ViewClass;
  readonly icon: string;
  label(): string;
  /** The key of the tab's red dot, and the parameters of its check. */
  readonly red?: readonly [key: number, ...params: number[]];
  /** Whether the page has a tab, asked when the hot gifts open. Without this function it always has one. */
  shows?(): boolean;
  /** Runs before the page opens, and returns its parameters. */
  prepare?(): readonly unknown[] | void;
}

/** Features with paid offers add their pages: `hotPages.add('rookieBuy', { order: 0, view: RookieView, ... })`. */
export const hotPages = new Registry<string, HotPage>('Page of the hot gifts');

/** Questions that the hub asks other features, with the answers that hold while a feature is missing. */
export const rechargeAsks = {
  /** Server time at which the holy land's gift ends; 0 where there is none. */
  holyLandGiftEnd: (): number => 0,
};

export const answerRecharge = questions('recharge', rechargeAsks);
