import { anyRow } from './Sight.ts';

/** What the walk knows about one control. */
interface KnownControl {
  taps: number;
  /** Taps that should have led back to untried controls but didn't. */
  fruitlessTaps: number;
  /** The last visit in which the control refused a tap. */
  refusedIn: number | undefined;
  /** How many controls had been tried when this one was last tapped. */
  triedAtLastTap: number;
  /** The controls that first appeared after a tap on this one. */
  revealed: KnownControl[];
  /**
   * Shared by the same control in all rows of a list. `dull` counts the rows that were tapped since one of them last
   * revealed a new kind of control.
   */
  rows: { dull: number };
}

const MAX_FRUITLESS_TAPS = 2;
const MAX_DULL_ROWS = 5;

/** Remembers each control by its path, and which controls lead to others that were never tapped. */
export class Routes {
  private readonly controls = new Map<string, KnownControl>();
  private readonly rows = new Map<string, KnownControl['rows']>();
  private last: KnownControl | undefined;
  private tried = 0;
  private visit = 0;

  tapsOf(path: string): number {
    return this.controls.get(path)?.taps ?? 0;
  }

  tapped(path: string): void {
    const control = (this.last = this.controls.get(path));
    if (!control) return;
    if (!control.taps++) this.tried++;
    // If nothing new was tried since the last tap on this control, the walk is going in circles.
    else if (control.triedAtLastTap === this.tried) control.fruitlessTaps++;
    control.triedAtLastTap = this.tried;
  }

  /** A screen is opened anew, as it was before any tap. What has refused a tap gets another one. */
  begin(): void {
    this.visit++;
  }
  refused(path: string): void {
    const control = this.controls.get(path);
    if (control?.taps === 1) control.refusedIn = this.visit;
  }

  /** Tells the controls that can be tapped now, after the last tap if there was one. */
  arrived(paths: string[]): void {
    const { last } = this;
    this.last = undefined;
    const known = this.rows.size;
    for (const path of paths) {
      if (this.controls.has(path)) continue;
      const rows = this.rows.get(anyRow(path)) ?? { dull: 0 };
      const control = {
        taps: 0,
        fruitlessTaps: 0,
        refusedIn: undefined,
        triedAtLastTap: 0,
        revealed: [],
        rows,
      };
      this.rows.set(anyRow(path), rows);
      this.controls.set(path, control);
      last?.revealed.push(control);
    }
    if (!last) return;
    last.rows.dull = this.rows.size > known ? 0 : last.rows.dull + Number(last.taps === 1);
    const here = new Set(paths.map((path) => this.controls.get(path)));
    if (last.taps > 1 && !last.revealed.some((control) => here.has(control) && isWorthATap(control)))
      last.fruitlessTaps++;
  }

  knows(path: string): boolean {
    return this.controls.has(path);
  }
  isWorthATap(path: string): boolean {
    const control = this.controls.get(path);
    return !!control && (isWorthATap(control) || this.deservesAnotherTap(control));
  }
  private deservesAnotherTap({ taps, refusedIn }: KnownControl): boolean {
    return taps === 1 && refusedIn !== undefined && refusedIn < this.visit;
  }
}

function isWorthATap({ taps, fruitlessTaps, revealed, rows }: KnownControl): boolean {
  return taps ? fruitlessTaps < MAX_FRUITLESS_TAPS && revealed.some(isWorthATap) : rows.dull < MAX_DULL_ROWS;
}
