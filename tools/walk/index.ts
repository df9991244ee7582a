import { type Result, walkEverything } from './every.ts';
import type { Ground } from './Ground.ts';
import type { State } from './states.ts';

const valueOf = (args: string[], option: string): string | undefined =>
  args.find((arg) => arg.startsWith(`--${option}=`))?.slice(option.length + 3);

/**
 * Taps through the game without a browser and prints what it finds; with names only through these features or views,
 * with `--part=1,2/8` through the first two eighths of the features, with `--tall` on a tall phone, with
 * `--state=single,new` as these others, one after the other, and with `--bad` on days when nothing goes as it should
 * (`--brief` only looks at each screen then). It takes over this process's clock, chance and network. True when nothing
 * was found.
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
  const { Ground } = await import('./Ground.ts');
  const ground = await Ground.prepare(args.includes('--bad'));
  const isClean = await walkInTurn(ground, new Map(players.map((name) => [name, states[name]!])), args);
  await ground.close();
  process.disconnect?.();
  return isClean;
}

/** As each of the players, through each of the parts. */
async function walkInTurn(
  ground: Ground,
  players: ReadonlyMap<string, State>,
  args: string[],
): Promise<boolean> {
  const given = args.filter((arg) => !arg.startsWith('--'));
  const strange = ground.unknownAmong(given);
  if (strange.length) console.log(`not ok  there is no feature or view ${strange.join(', ')}`);
  let passed = !strange.length;
  const [chosen = '', parts] = valueOf(args, 'part')?.split('/') ?? [];
  // Views that the long walk hasn't seen yet: each state tries them, until one has shown them.
  let missing = valueOf(args, 'missing')?.split(',').filter(Boolean);
  for (const [player, state] of players) {
    for (const part of chosen.split(',').map(Number)) {
      const named = parts ? ground.features.filter((_, i) => i % Number(parts) === part - 1) : given;
      const { isClean, unseen, report } = await ground.walk({
        state,
        named: goalsOf(state, named, missing),
        phone: args.includes('--tall') ? 'tall' : 'short',
        trace: args.includes('--trace'),
        isBrief: args.includes('--brief'),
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
      // To the long walk.
      process.send?.({ player, part, isClean, unseen } satisfies Result);
    }
  }
  return passed;
}

/** The features and views that the walk goes through; none of them stands for the whole game. */
function goalsOf({ features = [], isWhole }: State, named: string[], missing?: string[]): string[] {
  if (!named.length && (isWhole || (!features.length && !missing))) return [];
  return [...(named.length ? named : features), ...(missing ?? [])];
}
