import type { NetVO } from '#pub';
import { type AnswerId, type Fields, Player } from '#host/Player';
import { roleOf } from '#host/server/login';

/** A second player on the host, without a client. `got(1060)` returns the messages with that id that he was sent. */
export function guest(name: string, level: number) {
  const player = new Player(`${name}.1.1`);
  Object.assign(roleOf(player), { name, level });
  const sent: NetVO[] = [];
  player.connection = { send: (messages) => void sent.push(...messages), close: () => {} };
  const got = <Id extends AnswerId>(id: Id) =>
    sent.filter(({ command }) => command === String(id)) as unknown as Fields<Id>[];
  return { player, got };
}
