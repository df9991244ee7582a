import type { Role } from '../unit/Role.ts';

/** A small part of a unit that lives as long as it does. */
export class RolePlugin {
  constructor(readonly owner: Role) {}

  /** Lets go of what the plugin holds; the unit comes back from the pool with it. */
  destroy(): void {}
}
