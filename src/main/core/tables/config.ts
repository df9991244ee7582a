import { MCCacheMgr, observer, qufuLanTxt } from '#pub';
import { Table, type Row } from './Table.ts';

/**
 * The rows' types by table name. The feature that owns a table declares it:
 *
 *     declare module '#core/tables/config' { interface ConfigRows { goddess: GoddessRow } }
 */
export interface ConfigRows {
  common: CommonRow;
  /** Constants of the plays across servers. */
  crossCommon: CommonRow;
  sysMSG: SysMsgRow;
}

/** A global constant; always a text, to be converted by its reader. */
export interface CommonRow extends Row {
  readonly value: string;
}
export interface SysMsgRow extends Row {
  readonly des: string;
  readonly type: number;
}

export type Config = { readonly [N in keyof ConfigRows]: Table<ConfigRows[N] & Row> };

/** A cost or a gain as tables hold it: the id of an item or attribute, and the amount. */
export interface Pair {
  readonly key: number;
  readonly value: number;
}

const emptyTable = new Table([]);

/**
 * All tables by name; available from event 1 on. The prototype returns an empty table for every name that isn't in the
 * packed file.
 */
export const config = Object.create(
  new Proxy(
    {},
    { get: (_, name) => (typeof name === 'string' && !(name in Object.prototype) ? emptyTable : undefined) },
  ),
) as Config;

/** The tables are there: posted once. */
export const CONFIG_READY = 1;

let isReady = false;
export const configReady = (): boolean => isReady;

/** A table by a name that is only known at run time; `undefined` if the packed file doesn't have it. */
export const tableOf = (name: string): Table<Row & Record<string, unknown>> | undefined =>
  Object.hasOwn(config, name)
    ? (config as unknown as Record<string, Table<Row & Record<string, unknown>>>)[name]
    : undefined;

/** A global constant, "" when there is none. */
export const common = (id: number): string => config.common.get(id)?.value ?? '';
export const commonNum = (id: number): number => Number(common(id)) || 0;

/** The packed file: all tables as JSON, each a list of rows, and a record of the build. */
export interface Packed {
  build?: { time: string; address: string };
  tables: Record<string, Row[]>;
}

/** The login package leaves its generator of names in the namespace. */
interface NameMaker {
  randNameCfg?: { getName(sex: number, limit: boolean): string };
}
/** Used while an action's animation isn't loaded. */
const DEFAULT_ACTION_MS = 600;

/** Answers a few questions that concern the tables as a whole, or several of them. */
export const confMgr = {
  cfgVer: { time: '', address: '' },

  /** A random name for a robot; sex 1 is a woman. */
  getName(sex: number): string {
    const { randNameCfg } = (globalThis as { zev?: NameMaker }).zev ?? {};
    return randNameCfg?.getName(sex, true) ?? qufuLanTxt.k_91;
  },

  /** How high a body stands at scale 1; 0 when that isn't known. */
  getBodyHeight(bodyResId: number | string): number {
    return Number(tableOf('resBody')?.get(bodyResId)?.['height']) || 0;
  },

  /** How long an action's animation plays, in milliseconds. */
  getActSumTm(url: string, ..._options: unknown[]): number {
    const clip = MCCacheMgr.ins.getMcData(url);
    return clip?.len ? (clip.len / clip.speed) * 1000 : DEFAULT_ACTION_MS;
  },
};

export function setConfig({ tables, build }: Packed): void {
  for (const [name, rows] of Object.entries(tables)) Object.assign(config, { [name]: new Table(rows) });
  if (build) confMgr.cfgVer = build;
  isReady = true;
  observer.post(CONFIG_READY);
}
