import { join } from 'node:path';
import { dropOldPictures } from '#art/draw/Painter';
import { startHost } from '#host/main';
import { build } from './build/index.ts';
import { writeSite } from './build/write.ts';
import { root } from './gen/files.ts';

const port = Number(process.env['PORT'] || 8080);
const site = await build();
const host = await startHost(site, port, process.env['HOST'] || undefined).catch(
  (error: { code?: string }) => {
    if (error.code !== 'EADDRINUSE') throw error;
    console.error(`Port ${port} is taken. Choose another one, or any free one: PORT=0 npm start`);
    process.exit(1);
  },
);
console.log(`The game runs at ${host.address}`);
console.log(`A late-game player, with everything unlocked: ${host.address}?profile=late`);
writeSite(site);
await dropOldPictures(join(root, 'dist/art'));

let stopping = false;
const stop = (): void => {
  if (stopping) return;
  stopping = true;
  void host.close().then(() => process.exit(0));
};
process.on('SIGTERM', stop);
process.on('SIGINT', stop);
// When npm gets a signal, it ends the shell between itself and this process, and the signal doesn't arrive here. So
// watch the parent process.
const parent = process.ppid;
setInterval(() => {
  if (process.ppid !== parent) stop();
}, 200).unref();
