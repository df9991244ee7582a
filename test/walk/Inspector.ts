import { faultsOf } from './faults.ts';
import type { Findings } from './Findings.ts';
import { Sight } from './Sight.ts';

/** Milliseconds for which a part has to stay where it is wrong, and how often the inspector looks in that time. */
const TO_REST = 1500;
const LOOKS = 3;
const MOST_PASSING = 3;

/** Looks at the screen and notes what is wrong there. */
export class Inspector {
  /** How often a fault has turned out to be something that was passing by. */
  private readonly passing = new Map<string, number>();
  /** Controls that nothing covers, as `faultsOf` notes them. */
  private readonly judged = new Set<string>();
  private sight!: Sight;

  constructor(
    private readonly findings: Findings,
    private readonly pass: (ms: number) => Promise<void>,
  ) {}

  /**
   * Returns what is seen in the end. A fault of place counts only when it stays where it is: what moves may well be
   * caught twice on its way.
   */
  async look(): Promise<Sight> {
    const { findings, passing } = this;
    const first = this.newFaults();
    for (const { key, text, box } of first) if (!box) findings.note(key, this.placed(text));
    let misplaced = first.filter(({ box }) => box);
    if (!misplaced.length) return this.sight;
    for (let i = 0; i < LOOKS; i++) {
      await this.pass(TO_REST / LOOKS);
      const now = new Set(this.newFaults().map(({ key, box }) => key + JSON.stringify(box)));
      misplaced = misplaced.filter(({ key, box }) => now.has(key + JSON.stringify(box)));
    }
    for (const { key, text } of misplaced) findings.note(key, this.placed(text));
    for (const key of new Set(first.map((fault) => fault.key))) passing.set(key, (passing.get(key) ?? 0) + 1);
    return this.sight;
  }

  private newFaults() {
    const { findings, passing } = this;
    this.sight = new Sight();
    findings.screen = this.sight.name;
    return faultsOf(this.sight, this.judged).filter(
      ({ key }) => !findings.has(key) && (passing.get(key) ?? 0) < MOST_PASSING,
    );
  }
  private placed(text: string): string {
    return text.startsWith(`${this.sight.name}.`) ? text : `${this.sight.name}: ${text}`;
  }
}
