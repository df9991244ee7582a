import { startHost } from '../host/main.ts';
import { build } from './build/index.ts';
import { writeSite } from './build/write.ts';

const port = Number(process.env['PORT'] || 8080);
const site = await build();
const host = await startHost(site, port, process.env['HOST'] || undefined);
console.log(`The game runs at ${host.address}`);
writeSite(site);

let stopping = false;
const stop = (): void => {
  if (stopping) return;
  stopping = true;
  void host.close().then(() => process.exit(0));
};
process.on('SIGTERM', stop);
process.on('SIGINT', stop);
// A signal to npm ends the shell between npm and this process, but never gets here.
const parent = process.ppid;
setInterval(() => {
  if (process.ppid !== parent) stop();
}, 200).unref();
