/** A finding is reported with this many of the last steps. */
const TRAIL = 8;
const STACK_LINES = 4;

function describe(part: unknown): string {
  if (!(part instanceof Error)) return String(part);
  const places = (part.stack ?? '').match(/(?:src|host|test)\/[\w/]+\.ts:\d+/g) ?? [];
  return `${String(part)}\n        at ${places.slice(0, STACK_LINES).join(' < ')}`;
}

/** The faults that a walk has found, each reported once, with the steps before it. */
export class Findings {
  /** The name of the topmost view. */
  screen = 'the start';
  private readonly found = new Map<string, string>();
  private trail: string[] = [];

  constructor(private readonly trace?: (text: string) => void) {}

  get texts(): string[] {
    return [...this.found.values()];
  }
  has(key: string): boolean {
    return this.found.has(key);
  }

  step(text: string): void {
    this.trace?.(`${this.screen}: ${text}`);
    this.trail = [...this.trail.slice(1 - TRAIL), text];
  }
  /** Call this when the next steps don't depend on the previous ones. */
  forgetSteps(): void {
    this.trail = [];
  }

  note(key: string, text: string): void {
    if (this.found.has(key)) return;
    const told = `not ok  ${text}\n        after ${this.trail.join(' > ') || 'no tap'}`;
    this.found.set(key, told);
    this.trace?.(told);
  }
  noteError(parts: unknown[]): void {
    const text = parts.map(describe).join(': ');
    this.note(text.replace(/\d{5,}/g, ''), `${this.screen}: ${text}`);
  }
}
