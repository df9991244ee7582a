import type { Role } from '../unit/Role.ts';

/** A small part of a unit that lives as long as it does. */
export class RolePlugin {
  constructor(readonly owner: Role) {}

  /** Releases what the plugin holds. The plugin itself stays with the unit, which is used again later. */
  destroy(): void {}
}
