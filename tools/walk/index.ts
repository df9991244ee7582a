import { walkEverything } from './every.ts';

const valueOf = (args: string[], option: string): string | undefined =>
  args.find((arg) => arg.startsWith(`--${option}=`))?.slice(option.length + 3);

/**
 * Taps through the game without a browser and prints what it finds; with names only through these features or views,
 * with `--tall` on a tall phone, with `--state=single,new` as these others, one after the other, and with `--bad` on
 * days when nothing goes as it should (`--brief` only looks at each screen then). It takes over this process's clock,
 * chance and network. True when nothing was found.
 */
export async function runWalk(args: string[]): Promise<boolean> {
  if (args.includes('--every')) return walkEverything();
  const { states } = await import('./states.ts');
  const names = (valueOf(args, 'state') ?? 'late').split(',');
  const unknown = names.filter((name) => !states[name]);
  if (unknown.length) {
    console.log(`not ok  there is no state ${unknown.join(', ')}, only ${Object.keys(states).join(', ')}`);
    return false;
  }
  const named = args.filter((arg) => !arg.startsWith('--'));
  // Views that the long walk hasn't seen yet: each state tries them, until one has shown them.
  let missing = valueOf(args, 'missing')?.split(',').filter(Boolean);
  let unseen: readonly string[] = [];
  const { Ground } = await import('./Ground.ts');
  const ground = await Ground.prepare(args.includes('--bad'));
  const strange = ground.unknownAmong(named);
  if (strange.length) console.log(`not ok  there is no feature or view ${strange.join(', ')}`);
  let passed = !strange.length;
  for (const name of names) {
    const state = states[name]!;
    const own = named.length ? named : (state.features ?? []);
    const isWhole = !named.length && (state.isWhole || (!own.length && !missing));
    const wanted = [...own, ...(missing ?? [])];
    if (!isWhole && !wanted.length) continue;
    if (names.length > 1) console.log(`== ${name}`);
    const walked = await ground.walk({
      state,
      // Without names it is the whole game.
      named: isWhole ? [] : wanted,
      phone: args.includes('--tall') ? 'tall' : 'short',
      trace: args.includes('--trace'),
      isBrief: args.includes('--brief'),
    });
    passed &&= walked.isClean;
    ({ unseen } = walked);
    missing = missing?.filter((view) => unseen.includes(view));
  }
  await ground.close();
  // To the long walk.
  process.send?.(missing ?? unseen);
  process.disconnect?.();
  return passed;
}
