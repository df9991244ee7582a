/** Two ways to do one thing, in milliseconds of JavaScript, measured in turns. */
export interface Comparison {
  ours: number;
  other: number;
  ratio: number;
}

type Run = (count: number) => void;

const TIMES = 120;
/** The page's clock counts in steps of 0.1 ms, so one measurement takes as many runs as fill this time. */
const MEASURED_MS = 4;

/** Runs go on counting, so that what they draw keeps moving. */
let count = 0;

function runFor(run: Run, runs: number): number {
  const start = performance.now();
  for (let i = 0; i < runs; i++) run(count + i);
  return performance.now() - start;
}

/** Only a tenth of the measurements is faster: what the code takes when nothing else runs, without lucky shots. */
const typical = (values: number[]): number => values.sort((a, b) => a - b)[Math.floor(values.length / 10)]!;

export async function compare(ours: Run, other: Run): Promise<Comparison> {
  // Meanwhile the browser compiles the code, so the first runs tell little.
  let runs = 64;
  while (Math.min(runFor(ours, runs), runFor(other, runs)) < MEASURED_MS) runs *= 2;
  const spent: [number[], number[]] = [[], []];
  for (let i = 0; i < TIMES; i++) {
    // Taking turns, so that whatever else the machine does hits both.
    spent[0].push(runFor(ours, runs) / runs);
    spent[1].push(runFor(other, runs) / runs);
    count += runs;
    await new Promise((done) => setTimeout(done, 0));
  }
  const [a, b] = [typical(spent[0]), typical(spent[1])];
  return { ours: a, other: b, ratio: a / b };
}
