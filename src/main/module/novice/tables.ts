import type { Row } from '#core/tables/Table';

/** What the card of a module that has just opened says. */
export interface ModuleOpenRow extends Row {
  /** 1 a module; 2 a level of the road of grace, whose row is `menuId`. */
  readonly type: number;
  readonly menuId: number;
  readonly res: string | number;
  readonly desc: string;
  /** The control of the main screen that the icon flies to, mostly by its module. */
  readonly mainUI: number;
}
export const CardType = { module: 1, growth: 2 } as const;

declare module '#scene/unit/rows' {
  interface NewGodRow {
    readonly skeletonRes?: string;
    readonly voice?: string;
    /** Pairs of id and level. */
    readonly skill?: string;
    /** Pictures without their endings: the goddess's head, and two lines about her. */
    readonly headPortraitRes?: string;
    readonly introduce1?: string;
    readonly introduce2?: string;
  }
}
declare module '#core/tables/config' {
  interface ConfigRows {
    moduleOpen: ModuleOpenRow;
  }
}
