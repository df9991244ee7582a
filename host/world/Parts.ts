import { clock } from './clock.ts';

/** The features' states by their names, each made when it is first asked for. */
export class Parts {
  private readonly lasting = new Map<string, object>();
  private readonly ofToday = new Map<string, object>();
  private today = 0;

  get<T extends object>(name: string, make: () => T): T {
    return take(this.lasting, name, make);
  }

  daily<T extends object>(name: string, make: () => T): T {
    if (this.today !== clock.midnight()) this.ofToday.clear();
    this.today = clock.midnight();
    return take(this.ofToday, name, make);
  }
}

function take<T extends object>(parts: Map<string, object>, name: string, make: () => T): T {
  let part = parts.get(name);
  if (!part) parts.set(name, (part = make()));
  return part as T;
}
