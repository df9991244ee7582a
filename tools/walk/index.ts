import { type Result, walkEverything } from './every.ts';
import type { BuiltGame } from './BuiltGame.ts';
import type { State } from './states.ts';

const valueOf = (args: string[], option: string): string | undefined =>
  args.find((arg) => arg.startsWith(`--${option}=`))?.slice(option.length + 3);

/**
 * Taps through the game without a browser and prints what is broken. Names limit it to these features or views.
 * `--part=1,2/8` walks through the first two eighths of the features, `--tall` uses the tall phone,
 * `--state=single,new` plays as these players, one after the other, `--bad` tests bad conditions, and with `--brief`
 * only looks at each screen then. A walk replaces the clock, the random numbers and the network of this process.
 * Returns true if nothing was found.
 */
export async function runWalk(args: string[]): Promise<boolean> {
  if (args.includes('--every')) {
    return walkEverything(args.includes('--anew'), Number(valueOf(args, 'at-once')) || undefined);
  }
  const { states } = await import('./states.ts');
  const players = (valueOf(args, 'state') ?? 'late').split(',');
  const unknown = players.filter((name) => !states[name]);
  if (unknown.length) {
    console.log(`not ok  there is no state ${unknown.join(', ')}, only ${Object.keys(states).join(', ')}`);
    return false;
  }
  const { BuiltGame } = await import('./BuiltGame.ts');
  const game = await BuiltGame.prepare(args.includes('--bad'));
  const isClean = await walkInTurn(game, new Map(players.map((name) => [name, states[name]!])), args);
  await game.close();
  process.disconnect?.();
  return isClean;
}

/** Walks as each of the players through each of the parts. */
async function walkInTurn(
  game: BuiltGame,
  players: ReadonlyMap<string, State>,
  args: string[],
): Promise<boolean> {
  const given = args.filter((arg) => !arg.startsWith('--'));
  const unknown = game.unknownAmong(given);
  if (unknown.length) console.log(`not ok  there is no feature or view ${unknown.join(', ')}`);
  let passed = !unknown.length;
  const [chosen = '', parts] = valueOf(args, 'part')?.split('/') ?? [];
  // Views that the long walk hasn't seen yet. Each state looks for them, until one has shown them.
  let missing = valueOf(args, 'missing')?.split(',').filter(Boolean);
  const rounds = chosen
    .split(',')
    .map(Number)
    // A client reads its tables only once, so the condition without tables needs a client of its own.
    .flatMap((part) =>
      (args.includes('--bad') ? [true, false] : [true]).map((hasTables) => ({ part, hasTables })),
    );
  for (const [player, state] of players) {
    for (const { part, hasTables } of rounds) {
      const named = parts ? game.features.filter((_, i) => i % Number(parts) === part - 1) : given;
      const { isClean, unseen, report } = await game.walk({
        state,
        named: goalsOf(state, named, missing),
        phone: args.includes('--tall') ? 'tall' : 'short',
        trace: args.includes('--trace'),
        isBrief: args.includes('--brief'),
        hasTables,
      });
      passed &&= isClean;
      const title = [
        player,
        part && `${part}/${parts}`,
        args.includes('--tall') && 'tall',
        process.env['SEED'],
      ];
      console.log([`== ${title.filter(Boolean).join(' ')}`, ...report].join('\n'));
      missing = missing?.filter((view) => unseen.includes(view));
      // Reports the result to the long walk, if it has started this process.
      process.send?.({ player, part, isClean, unseen } satisfies Result);
    }
  }
  return passed;
}

/** The features and views that the walk goes through. An empty list means the whole game. */
function goalsOf({ features = [], isWhole }: State, named: string[], missing?: string[]): string[] {
  if (!named.length && (isWhole || (!features.length && !missing))) return [];
  return [...(named.length ? named : features), ...(missing ?? [])];
}
