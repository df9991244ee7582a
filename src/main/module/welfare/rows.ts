import { config } from '#core/tables/config';
import type { WelfareRow } from './tables.ts';

/** The rows of a `welfType`, in the order of their table. */
export const welfareRows = (type: number): readonly WelfareRow[] =>
  config.welfare?.getCfgListByProp('type', type) ?? [];
