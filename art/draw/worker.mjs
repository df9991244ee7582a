// A thread of the drawing program. Threads don't inherit the TypeScript loader, so it is registered here.
import { parentPort } from 'node:worker_threads';
import { register } from 'tsx/esm/api';

register();
const { runJob } = await import('./jobs.ts');

parentPort.on('message', async ({ job }) => {
  try {
    parentPort.postMessage({ drawn: await runJob(job) });
  } catch (error) {
    parentPort.postMessage({ error: String(error?.stack ?? error) });
  }
});
