/*
 * What keeps a player connected, as one table: where the connection stands, what happens, what follows. Nothing in
 * here touches sockets, timers or dialogs; `Connection` does what the table says.
 *
 * Two things hold whatever happens, and the tests drive it with every mixture of events to see that they do: the
 * player always has a way on (a spinner ends, a dialog's button leads somewhere), and there is never more than one
 * connection.
 */

/** Where the connection stands. */
export type Phase =
  /** The player is at the choice of the server. */
  | 'idle'
  /** A short pause before the next attempt. */
  | 'waiting'
  | 'connecting'
  /** Connected; the answer to the login is still to come. */
  | 'greeting'
  | 'online'
  /** Asks the server list whether the server is closed, before it tries to reconnect. */
  | 'checking'
  /** Lost in the background, where the player doesn't see it. */
  | 'asleep'
  /** A dialog is up, and only its button leads on. */
  | 'stopped';

export type Signal =
  /** The player enters a server. */
  | 'login'
  | 'open'
  | 'drop'
  /** The login was answered: the player is in. */
  | 'answer'
  /** The pause is over. */
  | 'again'
  /** The time for the whole reconnection is over. */
  | 'limit'
  /** The app came back to the foreground. */
  | 'wake'
  | 'serverOpen'
  | 'serverClosed'
  | 'serverUnknown'
  /** The server, or the page, ends it; `reason` says why. */
  | 'stop'
  /** The dialog's button. */
  | 'button';

/** The dialogs by what they say, see ReconnectType; the last two have texts of their own. */
export type Reason =
  | 'connect_more_error'
  | 'other_login'
  | 'server_close'
  | 'account_blocked'
  | 'reconnect_fail'
  | 'account_fcm'
  /** The server has another version than the running game. */
  | 'game_updated'
  /** New roles can't be made on this server. */
  | 'no_create'
  /** The server refused the login. */
  | 'refused';

/** What the player sees of an attempt: the spinner's type, or `silent` for no spinner. */
export const Attempt = { login: 0, visible: 2, silent: 3 } as const;

export interface Link {
  phase: Phase;
  attempt: number;
  /** The player has been let in once, so there is a game behind the dialogs. */
  entered: boolean;
  /** Reconnections that ran out of time, one after the other. */
  failures: number;
  reason?: Reason;
  /** When the signals `again` and `limit` come, on the page's clock; 0 for never. */
  again: number;
  limit: number;
}

/** The circumstances on which the table's rules depend. */
export interface Facts {
  now: number;
  /** The app is in the background. */
  paused: boolean;
  /** The app came back to the foreground a moment ago. */
  refocused: boolean;
  /** It is time to ask again whether the server is closed. */
  checkDue: boolean;
  connected: boolean;
  reason?: Reason;
}

/** The actions that follow: `connect` replaces any present connection, `greet` sends the login message. */
export type Act = 'connect' | 'close' | 'greet' | 'ask' | 'reload' | 'logOut';

type Change = Partial<Link> & { acts?: Act[] };
type Rule = (link: Link, facts: Facts) => Change;

/** Milliseconds for the first login, for a reconnection, and for one after a failure or a return to the app. */
export const loginErrorTime = 10_000;
export const reconnectErrorTime = 20_000;
export const reconnectErrorTime1 = 3000;
const LOGIN_PAUSE = 1000;
const RECONNECT_PAUSE = 300;
const CHECK_PAUSE = 1000;
const CHECK_TIME = 10_000;
/** How often a sleeping connection checks by itself whether the app is back: the event that wakes it could get lost. */
const SLEEP_PAUSE = 1000;

export const start: Link = {
  phase: 'idle',
  attempt: Attempt.login,
  entered: false,
  failures: 0,
  again: 0,
  limit: 0,
};

/** In the background the connection sleeps, so nothing is tried or given up there. */
const unlessPaused =
  (rule: Rule): Rule =>
  (link, facts) =>
    facts.paused ? { phase: 'asleep', again: facts.now + SLEEP_PAUSE, acts: ['close'] } : rule(link, facts);

const begin: Rule = (_, { now }) => ({
  phase: 'connecting',
  attempt: Attempt.login,
  limit: now + loginErrorTime,
  acts: ['connect'],
});

const resume: Rule = ({ limit, attempt, failures }, { now, refocused }) => {
  // A spinner that is visible stays until the end.
  const silent = refocused && !(limit && attempt === Attempt.visible);
  const end = now + (silent || failures ? reconnectErrorTime1 : reconnectErrorTime);
  return {
    phase: 'waiting',
    attempt: silent ? Attempt.silent : Attempt.visible,
    again: now + RECONNECT_PAUSE,
    // Another loss doesn't extend the time.
    limit: limit ? Math.min(limit, end) : end,
    acts: ['close'],
  };
};

const lost = unlessPaused((link, facts) => {
  const { now, refocused, checkDue } = facts;
  if (!link.entered) {
    const limit = link.limit || now + loginErrorTime;
    return { phase: 'waiting', attempt: Attempt.login, again: now + LOGIN_PAUSE, limit, acts: ['close'] };
  }
  if (!checkDue) return resume(link, facts);
  return {
    phase: 'checking',
    attempt: refocused ? Attempt.silent : Attempt.visible,
    limit: now + (refocused ? reconnectErrorTime1 : CHECK_TIME),
    acts: ['close', 'ask'],
  };
});

/** A connection from before the sleep may be dead unnoticed, so a new one is made, with a new time limit. */
const wake: Rule = (link, facts) => lost({ ...link, limit: 0 }, facts);

const connect = unlessPaused(() => ({ phase: 'connecting', acts: ['connect'] }));

const stop = (reason: Reason): Change => ({
  phase: 'stopped',
  reason,
  // A server that refused the login may let the player try another one.
  acts: reason === 'refused' ? [] : ['close'],
});

const giveUp = unlessPaused(({ phase, attempt, failures }, { now }) => {
  if (attempt === Attempt.silent) {
    // Until now the player didn't see that the game was reconnecting. From now on there is a spinner.
    const visible = { attempt: Attempt.visible, limit: now + reconnectErrorTime };
    if (phase === 'greeting') return visible;
    if (phase === 'checking') return { ...visible, limit: now + CHECK_TIME - reconnectErrorTime1 };
    return { ...visible, phase: 'connecting', acts: ['connect'] };
  }
  if (attempt === Attempt.login || phase === 'checking' || failures) return stop('connect_more_error');
  return { ...stop('reconnect_fail'), failures: failures + 1 };
});

const press: Rule = ({ reason, entered }, { now, connected }) => {
  if (reason === 'reconnect_fail') {
    const limit = now + reconnectErrorTime;
    return { phase: 'connecting', attempt: Attempt.visible, limit, acts: ['connect'] };
  }
  if (reason === 'account_fcm') return { acts: ['logOut'] };
  const choose = reason === 'no_create' || (reason === 'refused' && connected);
  return choose && !entered ? { phase: 'idle', acts: ['close'] } : { acts: ['reload'] };
};

const ended: Rule = (_, { reason }) => stop(reason!);

/** Signals that a phase doesn't list are ignored: a second tap, a late answer, the drop of a closed connection. */
const table: Record<Phase, Partial<Record<Signal, Rule>>> = {
  idle: { login: begin, stop: ended },
  waiting: { again: connect, limit: giveUp, wake, stop: ended },
  connecting: {
    open: () => ({ phase: 'greeting', acts: ['greet'] }),
    drop: lost,
    limit: giveUp,
    wake,
    stop: ended,
  },
  greeting: {
    answer: () => ({ phase: 'online', entered: true, failures: 0 }),
    drop: lost,
    limit: giveUp,
    wake,
    stop: ended,
  },
  online: { drop: lost, stop: ended },
  checking: {
    serverOpen: (link, facts) => resume({ ...link, limit: 0 }, facts),
    serverClosed: () => stop('server_close'),
    serverUnknown: (_, { now }) => ({ again: now + CHECK_PAUSE }),
    again: unlessPaused(() => ({ again: 0, acts: ['ask'] })),
    limit: giveUp,
    wake,
    stop: ended,
  },
  asleep: { wake: lost, again: lost, stop: ended },
  stopped: { button: press, stop: ended },
};

const hasLimit = (phase: Phase): boolean =>
  phase === 'waiting' || phase === 'connecting' || phase === 'greeting' || phase === 'checking';

export function step(link: Link, signal: Signal, facts: Facts): [Link, Act[]] {
  const rule = table[link.phase][signal];
  if (!rule) return [link, []];
  const { acts = [], ...change } = rule(link, facts);
  // The pause belongs to its phase, the limit to the whole reconnection.
  const next = { ...link, ...(change.phase ? { again: 0 } : {}), ...change };
  if (!hasLimit(next.phase)) next.limit = 0;
  return [next, acts];
}

/** The dialog (by its reason) or spinner (by its type) that covers the screen, if there is one. */
export function screenOf({ phase, attempt, reason }: Link): Reason | number | undefined {
  if (phase === 'stopped') return reason;
  return hasLimit(phase) && attempt !== Attempt.silent ? attempt : undefined;
}
