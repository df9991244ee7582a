import { faultsOf } from './faults.ts';
import type { Findings } from './Findings.ts';
import { Sight } from './Sight.ts';

/** A fault of position counts only if it stays for this time, in which the inspector looks several times. */
const STAYS_MS = 1500;
const LOOKS = 3;
const MAX_VANISHED = 3;

/** Looks at the screen and notes what is wrong there. */
export class Inspector {
  /** How often a fault was gone again after a moment, by its key. */
  private readonly vanished = new Map<string, number>();
  /** Controls that were already found uncovered; see `faultsOf`. */
  private readonly uncovered = new Set<string>();
  private sight!: Sight;

  constructor(
    private readonly findings: Findings,
    private readonly pass: (ms: number) => Promise<void>,
  ) {}

  /**
   * Returns what is on the screen at the end. Moving parts may overlap others on their way, so a fault of position
   * counts only if it stays.
   */
  async look(): Promise<Sight> {
    const { findings, vanished } = this;
    const first = this.newFaults();
    for (const { key, text, box } of first) if (!box) findings.note(key, this.placed(text));
    let misplaced = first.filter(({ box }) => box);
    if (!misplaced.length) return this.sight;
    for (let i = 0; i < LOOKS; i++) {
      await this.pass(STAYS_MS / LOOKS);
      const now = new Set(this.newFaults().map(({ key, box }) => key + JSON.stringify(box)));
      misplaced = misplaced.filter(({ key, box }) => now.has(key + JSON.stringify(box)));
    }
    for (const { key, text } of misplaced) findings.note(key, this.placed(text));
    for (const key of new Set(first.map((fault) => fault.key)))
      vanished.set(key, (vanished.get(key) ?? 0) + 1);
    return this.sight;
  }

  private newFaults() {
    const { findings, vanished } = this;
    this.sight = new Sight();
    findings.screen = this.sight.name;
    return faultsOf(this.sight, this.uncovered).filter(
      ({ key }) => !findings.has(key) && (vanished.get(key) ?? 0) < MAX_VANISHED,
    );
  }
  private placed(text: string): string {
    return text.startsWith(`${this.sight.name}.`) ? text : `${this.sight.name}: ${text}`;
  }
}
