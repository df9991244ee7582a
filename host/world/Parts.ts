import { clock } from './clock.ts';

/** The features' states by their names, each made when it is first asked for. */
export class Parts {
  private readonly lasting = new Map<string, object>();
  private readonly ofToday = new Map<string, { readonly day: number; readonly part: object }>();

  get<T extends object>(name: string, make: () => T): T {
    let part = this.lasting.get(name);
    if (!part) this.lasting.set(name, (part = make()));
    return part as T;
  }

  /** Like `get`, but made anew each day, this long after midnight. `make` learns whether this is the first day. */
  daily<T extends object>(name: string, make: (isFirstDay: boolean) => T, start = 0): T {
    const day = clock.dayFrom(start);
    const known = this.ofToday.get(name);
    if (known?.day === day) return known.part as T;
    const part = make(!known);
    this.ofToday.set(name, { day, part });
    return part;
  }
}
