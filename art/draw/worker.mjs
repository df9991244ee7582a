// A thread of the drawing program. It registers the TypeScript loader, which a thread doesn't inherit.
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
