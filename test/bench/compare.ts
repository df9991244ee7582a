/** Two ways to do one thing, in milliseconds of JavaScript, measured in turns. */
export interface Comparison {
  ours: number;
  other: number;
  ratio: number;
}

type Run = (count: number) => void;

const TIMES = 60;
/** The page's clock counts in steps of 0.1 ms, so one measurement takes as many runs as fill this time. */
const MEASURED_MS = 4;

function runFor(run: Run, from: number, runs: number): number {
  const start = performance.now();
  for (let i = 0; i < runs; i++) run(from + i);
  return performance.now() - start;
}

/** A quarter of the measurements is faster: what the code takes on a quiet machine, without the lucky shots. */
const typical = (values: number[]): number => values.sort((a, b) => a - b)[values.length >> 2]!;

export async function compare(ours: Run, other: Run): Promise<Comparison> {
  // The first runs let the browser compile the code, and tell how long one takes.
  const warmUp = [ours, other].map((run) => runFor(run, 0, 200) && runFor(run, 200, 100) / 100);
  const runs = Math.ceil(MEASURED_MS / Math.max(0.01, Math.min(...warmUp)));
  const spent: [number[], number[]] = [[], []];
  for (let i = 0; i < TIMES; i++) {
    // Taking turns, so that whatever else the machine does hits both.
    spent[0].push(runFor(ours, 300 + i * runs, runs) / runs);
    spent[1].push(runFor(other, 300 + i * runs, runs) / runs);
    await new Promise((done) => setTimeout(done, 0));
  }
  const [a, b] = [typical(spent[0]), typical(spent[1])];
  return { ours: a, other: b, ratio: a / b };
}
