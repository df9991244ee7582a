import { goddessModel } from '#module/goddess/GoddessModel';

/** Selects the next or the previous goddess of `godList`; after the last one comes the first. */
export function stepGoddess(by: 1 | -1): void {
  const { godList: rows, godSelectId } = goddessModel;
  const at = rows.findIndex(({ id }) => id === godSelectId) + by;
  goddessModel.godSelectId = rows.at(at % rows.length)?.id ?? godSelectId;
}
