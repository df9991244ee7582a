import type { Condition, CostSource, KVData } from '../items/costs.ts';
import type { Pair } from './config.ts';
import type { Row } from './Table.ts';

// Rows of the tables that the core itself reads. Every other table belongs to the feature that declares it.

export interface ItemRow extends Row {
  readonly name: string;
  /** 1 to 6. */
  readonly quality: number;
  /** 1 currency, 3 goddess item, 4 fashion, 5 title, 6 wing, 12 dress-up, 16 pet, 17 holy grace; 22 is never shown. */
  readonly itemType: number;
  /** Picture without its ending. */
  readonly icon: string;
  readonly describe: string;
  /** Picture of the badge in the corner. */
  readonly subscriptIcon?: string;
  /** Row of `useItem`; 0 for what can't be used. */
  readonly useType?: number;
  /** Most pieces in one cell of the bag. */
  readonly stack?: number;
  /** Modules where the item can be had, joined by commas. */
  readonly access?: string;
  /** Module where the item is used. */
  readonly useMenu?: number;
  /** What one piece costs in the quick-buy popup. */
  readonly price?: readonly Pair[];
  /** "$3" where the worth of the item grows with the stages passed: {0} of its description, and its contents. */
  readonly formula?: string;
  /** Size of the picture where it is shown large. */
  readonly scale?: number;
}

export interface UseItemRow extends Row {
  /** What has to hold before the item can be used. */
  readonly useType: number;
  readonly useParam?: number;
  readonly useParam1?: string;
  /** Milliseconds between two uses. */
  readonly useCD?: number;
  /** 2 the player chooses the rewards, 6 needs all god books, 8 contents stay unlisted, 10 a request of its own. */
  readonly open?: number;
  /** What a use gives. */
  readonly getParam?: CostSource;
  readonly getParamType?: number;
  /** A second reward, or a text that says which of the rewards the item stands for. */
  readonly getParam2?: CostSource;
  /** Most pieces in one use. */
  readonly useSingleNumber?: number;
}

/** A module: a feature that buttons, links and jumps open by its id. */
export interface MenuRow extends Row {
  readonly name: string;
  /** All of these have to hold. */
  readonly openParam?: readonly Condition[];
  /** When these hold, the player can preview the module although it is still locked. */
  readonly preview?: readonly Condition[];
  /** 1: switched off in this build. */
  readonly sign?: number;
  /** The main screen's area for its button; 0 for none. */
  readonly areaType?: number;
  readonly areaList?: number;
  readonly status?: number;
  readonly resIcon?: string;
  readonly title?: string;
  /** Rows of `taskFunction` to be done first, joined by commas. */
  readonly taskFunction?: string;
}

export interface PropertyRow extends Row {
  readonly key: string;
  readonly name: string;
  /** 1 for a percentage, stored in hundredths of a percent. */
  readonly type: number;
  /** Combat power of one point, as such and relative to the base power. */
  readonly pv: number;
  readonly ppv: number;
  /** 1 base attribute, 2 advanced. */
  readonly protype: number;
  /** 0: the attribute panels show it. */
  readonly display: number;
  readonly desc: string;
  readonly icon?: string;
}

/** A group of stages that are played on one map. */
export interface PortGroupRow extends Row {
  /** The play type. */
  readonly mapType: number;
  /** Map ids, each with the id of its set of points. */
  readonly mapId: readonly Pair[];
  /** The waves, in their order. */
  readonly portMonster?: readonly number[];
}

/** The name of a condition, and what is said about it. */
export interface OpenTypeRow extends Row {
  readonly key: string;
  readonly name: string;
  /** Row of `sysMSG`: {0} what is needed, {1} how much of it is missing. */
  readonly sysMSGId?: number;
  /** Module that helps to meet it. */
  readonly link?: number;
  /** Requirement text: {0} what is needed. */
  readonly tips?: string;
}

export interface FormulaRow extends Row {
  readonly expression: string;
}

/** A reward group: the key REWARD names it. */
export interface RaterRewardRow extends Row {
  readonly reward: readonly KVData[];
}

declare module './config.ts' {
  interface ConfigRows {
    item: ItemRow;
    useItem: UseItemRow;
    menu: MenuRow;
    propertytype: PropertyRow;
    portGroup: PortGroupRow;
    openType: OpenTypeRow;
    formula: FormulaRow;
    raterReward: RaterRewardRow;
  }
}
