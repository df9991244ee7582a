import { request } from '#pub';
import type { WelfareRow } from './tables.ts';
import { welfareModel } from './WelfareModel.ts';

/** Signs the day of this row. */
export function sign({ id }: WelfareRow): void {
  if (request(4303).c_4306(id)) welfareModel.renderIdx = id;
}
