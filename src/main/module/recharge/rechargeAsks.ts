import { questions } from '#core/questions';
import { Registry } from '#core/Registry';
import type { ViewClass } from '#core/views/ShowOpt';

/** A page of the hot gifts. It is 640 wide, begins 37 below the screen's top and leaves the lowest 220 to the tabs. */
export interface HotPage {
  /** Tabs stand in this order; the packs have 10 to 30. */
  readonly order: number;
  readonly view: ViewClass;
  readonly icon: string;
  label(): string;
  /** The tab's red key, and what its check is told. */
  readonly red?: readonly [key: number, ...params: number[]];
  /** Asked when the hot gifts open; without it the page is always there. */
  shows?(): boolean;
  /** Runs before the page opens, and gives its parameters. */
  prepare?(): readonly unknown[] | void;
}

/** For features with an offer for money: `hotPages.add('rookieBuy', { order: 0, view: RookieView, ... })`. */
export const hotPages = new Registry<string, HotPage>('Page of the hot gifts');

/** What the hub wants to know of features, with the answer that holds while they are missing. */
export const rechargeAsks = {
  /** Server time at which the holy land's gift ends; 0 where there is none. */
  holyLandGiftEnd: (): number => 0,
};

export const answerRecharge = questions('recharge', rechargeAsks);
