/** Two ways to do the same thing, in milliseconds of JavaScript. */
export interface Comparison {
  ours: number;
  other: number;
  ratio: number;
}

type Run = (count: number) => void;

const TIMES = 120;
/** The page's clock has a resolution of 0.1 ms, so a measurement repeats the run until this time is filled. */
const MEASURED_MS = 4;

/** The number of runs so far. It goes up for both sides, so that what they draw keeps moving. */
let count = 0;

function runFor(run: Run, runs: number): number {
  const start = performance.now();
  for (let i = 0; i < runs; i++) run(count + i);
  return performance.now() - start;
}

/** The fastest tenth shows what the code takes when nothing else runs. The minimum would be a matter of luck. */
const typical = (values: number[]): number => values.sort((a, b) => a - b)[Math.floor(values.length / 10)]!;

export const median = (values: number[]): number => values.sort((a, b) => a - b)[values.length >> 1]!;

export async function compare(ours: Run, other: Run): Promise<Comparison> {
  // These first runs also let the browser compile the code.
  let runs = 64;
  while (Math.min(runFor(ours, runs), runFor(other, runs)) < MEASURED_MS) runs *= 2;
  const spent: [number[], number[]] = [[], []];
  for (let i = 0; i < TIMES; i++) {
    // The sides take turns, so that other load on the machine affects both.
    spent[0].push(runFor(ours, runs) / runs);
    spent[1].push(runFor(other, runs) / runs);
    count += runs;
    await new Promise((done) => setTimeout(done, 0));
  }
  const [a, b] = [typical(spent[0]), typical(spent[1])];
  return { ours: a, other: b, ratio: a / b };
}
