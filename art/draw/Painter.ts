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

/** The first requests of a page come all at once; more threads than that only wait for each other. */
const MOST_THREADS = 4;

const DAY = 86_400_000;

/** Pictures of earlier drawing programs, which nobody asks for any more. */
export async function dropOldPictures(folder: string): Promise<void> {
  const names = await readdir(folder).catch(() => []);
  await Promise.all(
    names.map(async (name) => {
      const path = join(folder, name);
      // Another host may have finished drawing it just now: then it has another name.
      const { mtimeMs } = await stat(path).catch(() => ({ mtimeMs: Infinity }));
      if (Date.now() - mtimeMs > DAY) await rm(path, { recursive: true, force: true });
    }),
  );
}

/**
 * Draws in threads of its own, so that the game server answers meanwhile, and keeps what was drawn on disk. The
 * names there change with the drawing program, so nothing old is ever shown.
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

  /** Each file appears whole: a second host may use the same folder, even one of the same process. */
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
      // Without its ground a map is empty; whoever stands on it can follow.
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
    if (this.workers.length >= Math.min(MOST_THREADS, availableParallelism())) return undefined;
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
      // The thread is gone; the next task starts another.
      this.workers.splice(this.workers.indexOf(worker), 1);
      task.reject(error as Error);
      this.next();
    });
    worker.postMessage({ job: task.job });
  }
}
