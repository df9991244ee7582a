import type { Role } from '#scene/unit/Role';

/** The boss that stands on a stage's field, and stays there for its fight. */
export const stageBoss = {
  known: null as { readonly unit: Role; readonly id: number } | null,

  get unit(): Role | null {
    const { known } = this;
    return known?.unit.onlyId === known?.id ? (known?.unit ?? null) : null;
  },
  set unit(unit: Role | null) {
    this.known = unit && { unit, id: unit.onlyId! };
  },
};
