import { randomUUID } from 'node:crypto';
import { availableParallelism } from 'node:os';
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { hashOf } from '../../tools/build/files.ts';
import type { Wanted } from './address.ts';
import type { Drawn, Job } from './jobs.ts';

interface Task {
  job: Job;
  resolve(drawn: Drawn): void;
  reject(error: Error): void;
}

/** A page sends all its first requests at once, but more threads than this would only slow each other down. */
const MAX_THREADS = 4;

const DAY = 86_400_000;

/** Deletes pictures of earlier versions of the drawing program, which nothing requests any more. */
export async function dropOldPictures(folder: string): Promise<void> {
  const names = await readdir(folder).catch(() => []);
  await Promise.all(
    names.map(async (name) => {
      const path = join(folder, name);
      // A recent file may belong to another host that runs another version.
      const { mtimeMs } = await stat(path).catch(() => ({ mtimeMs: Infinity }));
      if (Date.now() - mtimeMs > DAY) await rm(path, { recursive: true, force: true });
    }),
  );
}

/**
 * Draws in separate threads, so that the game server can answer meanwhile, and caches the results on disk. Their names
 * contain a hash of the drawing program, so outdated pictures are never used.
 */
export class Painter {
  private readonly workers: Worker[] = [];
  private readonly idle: Worker[] = [];
  private readonly waiting: Task[] = [];
  private readonly running = new Map<string, Promise<Drawn>>();

  constructor(
    private readonly folder: string,
    private readonly artHash: string,
  ) {}

  async draw({ job, file }: Wanted): Promise<Uint8Array | string> {
    const key = hashOf(JSON.stringify(job), this.artHash);
    const path = join(this.folder, `${key}.${file}`);
    try {
      return await readFile(path);
    } catch {
      // Not drawn yet.
    }
    let running = this.running.get(key);
    if (!running) {
      running = this.run(job).then((drawn) => this.store(key, drawn));
      this.running.set(key, running);
      running.then(
        () => this.running.delete(key),
        () => this.running.delete(key),
      );
    }
    const content = (await running)[file];
    if (content === undefined) throw new Error(`${JSON.stringify(job)} has no file ${file}`);
    return content;
  }

  async close(): Promise<void> {
    await Promise.all(this.workers.map((worker) => worker.terminate()));
  }

  /** Writes the files to a temporary folder and renames it, because other hosts may use the same cache. */
  private async store(key: string, drawn: Drawn): Promise<Drawn> {
    await mkdir(this.folder, { recursive: true });
    await Promise.all(
      Object.entries(drawn).map(async ([file, content]) => {
        const path = join(this.folder, `${key}.${file}`);
        const draft = `${path}.${randomUUID()}`;
        await writeFile(draft, content);
        await rename(draft, path);
      }),
    );
    return drawn;
  }

  private run(job: Job): Promise<Drawn> {
    return new Promise((resolve, reject) => {
      const task = { job, resolve, reject };
      // The overview comes first, because the map is empty without it.
      if (job.is === 'overview') this.waiting.unshift(task);
      else this.waiting.push(task);
      this.next();
    });
  }

  private next(): void {
    while (this.waiting.length) {
      const worker = this.idle.pop() ?? this.start();
      if (!worker) return;
      this.give(worker, this.waiting.shift()!);
    }
  }

  private start(): Worker | undefined {
    if (this.workers.length >= Math.min(MAX_THREADS, availableParallelism())) return undefined;
    const worker = new Worker(new URL('worker.mjs', import.meta.url));
    this.workers.push(worker);
    return worker;
  }

  private give(worker: Worker, task: Task): void {
    worker.removeAllListeners();
    worker.once('message', ({ drawn, error }: { drawn?: Drawn; error?: string }) => {
      if (drawn) task.resolve(drawn);
      else task.reject(new Error(error));
      this.idle.push(worker);
      this.next();
    });
    worker.once('error', (error) => {
      // The thread has ended. The next task starts a new one.
      this.workers.splice(this.workers.indexOf(worker), 1);
      task.reject(error as Error);
      this.next();
    });
    worker.postMessage({ job: task.job });
  }
}
