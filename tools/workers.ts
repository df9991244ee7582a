import { type ChildProcess, spawn } from 'node:child_process';

/** Does the jobs in their order, up to `atOnce` at the same time. */
export async function doAll<Job>(
  jobs: readonly Job[],
  atOnce: number,
  work: (job: Job) => Promise<void>,
): Promise<void> {
  const left = [...jobs];
  const worker = async (): Promise<void> => {
    for (let job = left.shift(); job !== undefined; job = left.shift()) await work(job);
  };
  await Promise.all(Array.from({ length: atOnce }, worker));
}

/**
 * Runs a task of `tools/run.mjs` in a process of its own, which prints to this one's output. `hear` gets what it reports
 * with `process.send`. Returns whether it has succeeded.
 */
export function runTask<Report>(args: string[], hear: (report: Report) => void, env = {}): Promise<boolean> {
  const task: ChildProcess = spawn(process.execPath, ['tools/run.mjs', ...args], {
    env: { ...process.env, ...env },
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
  });
  task.on('message', (report) => hear(report as Report));
  return new Promise((resolve) => task.on('close', (code) => resolve(code === 0)));
}
