/*
 * Gathers the answers and services of the feature modules into two maps when it is constructed,
 * and keeps the modules themselves as the list of features. Game looks an answer up by the command
 * of a message and hands the features to each new player.
 */
import type { Player } from './Player.ts';
import type { ServerModule, WebAnswer, WebRequest } from './Server.ts';

type Answer = (player: Player, ...fields: unknown[]) => void;
export type Service = (request: WebRequest) => WebAnswer | Promise<WebAnswer>;

/** All answers and services of the files in host/server/. */
export class Registry {
  readonly answers = new Map<string, Answer>();
  readonly services = new Map<string, Service>();
  readonly features: readonly ServerModule[];

  static async load(): Promise<Registry> {
    const { server } = (await import('../.gen/server.ts')) as { server: Record<string, ServerModule> };
    return new Registry(server);
  }

  constructor(modules: Record<string, ServerModule>) {
    this.features = Object.values(modules);
    for (const [file, { answers = {}, services = {} }] of Object.entries(modules)) {
      for (const [name, answer] of Object.entries(answers)) {
        // The key `c_1003` becomes `1003`, the form in which Game.dispatch asks for it.
        add(this.answers, name.replace('c_', ''), answer as Answer, file);
      }
      for (const [path, service] of Object.entries(services)) add(this.services, path, service, file);
    }
  }
}

function add<T>(table: Map<string, T>, key: string, value: T, file: string): void {
  // Without this, the module that comes later would silently replace the earlier one.
  if (table.has(key)) throw new Error(`host/server/${file}.ts: another file answers ${key} already`);
  table.set(key, value);
}
