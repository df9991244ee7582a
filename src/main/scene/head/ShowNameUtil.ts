import type { Role } from '../unit/Role.ts';

/** The most monsters that show their names at once: more names would cover the field and each other. */
const MOST = 12;

/** Decides which of many monsters show their names. */
export class ShowNameUtil {
  private static only: ShowNameUtil | null = null;
  private readonly named = new Set<Role>();

  static ins(): ShowNameUtil {
    return (this.only ??= new ShowNameUtil());
  }

  /** Whether the name may be shown; bosses always have one. */
  checkShowName(unit: Role): boolean {
    return unit.isBoss || this.named.has(unit) || this.named.size < MOST;
  }
  /** The unit shows its name from now on. */
  updateAddName(unit: Role): void {
    if (!unit.isBoss) this.named.add(unit);
  }
  updateSubName(unit: Role): void {
    this.named.delete(unit);
  }
}
