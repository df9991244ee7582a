import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';

/** Faults that a tester can switch on for an account. */
const scenarios = [
  /** No fault. */
  'open',
  /** The login's token counts as wrong. */
  'token',
  /** The game servers are closed, and the server list says so. */
  'closed',
  'blocked',
  /** Somebody else logs in with the account. */
  'elsewhere',
  /** A minor whose time is up. */
  'minor',
  /** The login is never answered. */
  'mute',
  /** Every connection breaks, and the server list can't be loaded. */
  'lost',
  /** Only the server list can't be loaded. */
  'nolist',
] as const;

export type Scenario = (typeof scenarios)[number];

const held = new Map<string, { scenario: Scenario; until: number }>();
const watchers: ((account: string, scenario: Scenario) => void)[] = [];

export function scenarioOf(account: string): Scenario {
  const { scenario, until } = held.get(account) ?? { scenario: 'open', until: 0 };
  return clock.now < until ? scenario : 'open';
}

/** Calls the function whenever the scenario of an account changes, so that the change takes effect at once. */
export function onScenario(watcher: (account: string, scenario: Scenario) => void): void {
  watchers.push(watcher);
}

/**
 * `test/scenario?account=ann&is=lost&ms=2000` sets an account's scenario for two seconds. Without `ms` it stays until
 * the next call.
 */
export const services: ServerModule['services'] = {
  'test/scenario': ({ query }) => {
    const account = query.get('account') ?? '';
    const scenario = scenarios.find((name) => name === query.get('is'));
    if (!account || !scenario) return 400;
    held.set(account, { scenario, until: clock.now + Number(query.get('ms') ?? Infinity) });
    for (const watcher of watchers) watcher(account, scenario);
    return { account, scenario };
  },
};
