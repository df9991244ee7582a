/*
 * Changes what one player gets from the host: lists vanish from messages, requests are turned
 * down, and invented messages arrive. Constructing it is enough to hook into the player's send
 * method and the registry's handlers, and the flags isSilent and refuses can then be switched at
 * any moment. The handlers log each request of this player once it is dealt with, and take empties
 * that log.
 */
import { NetWorkSystem } from '#pub';
import { endedOn, sendAll } from '#host/server/activity/Run';
import type { Player } from '#host/Player';
import { countOf } from '#host/server/bag';
import { refuse } from '#host/server/chat';
import { rowsOf } from '#host/world/tables';
import type { Asked, AwkwardHost } from '#test/walk/BadDays';
import { NetVO } from '../../src/pub/net/NetVO.ts';
import { everyFile, read } from '../gen/files.ts';
import type { Network } from './network.ts';

/** The kinds of fields in message layouts. */
const Kind = { int: 1, short: 3, text: 4, ints: 5, shorts: 6, record: 10, records: 11 } as const;
/** No table has a row of this id. */
const STRANGE = 32_001;
const NAMES_ROW = /(?:^i|I)ds?$/;
/** Notices of this type say why the server doesn't do what it was asked for. */
const REFUSAL = 6;
const NOTICE = '1024';
const MOST_DEPTH = 3;

/** What a made-up message has in it. */
type Filling = 'nothing' | 'empty lists' | 'strange things';

/** Makes the host of one player as awkward as a server can be. */
export class Whims implements AwkwardHost {
  /** From the login on. */
  isSilent = true;
  refuses = false;
  private requests: Asked[] = [];
  private readonly goods = rowsOf('item').map(({ id }) => id);

  constructor(
    private readonly player: Player,
    private readonly network: Network,
  ) {
    const { answers } = network.registry;
    const send = player.send.bind(player);
    player.send = (id, fields) =>
      send(id, this.isSilent && String(id) !== NOTICE ? this.leaveOut(fields, String(id)) : fields);
    const refusal = rowsOf('sysMSG').find(({ type, des }) => type === REFUSAL && !des.includes('{'))!.id;
    for (const [id, answer] of answers) {
      // A handler that throws leaves no entry in the log, because the request is recorded only
      // after the answer.
      answers.set(id, (asker, ...values) => {
        if (asker !== player) return answer(asker, ...values);
        const before = this.wealth;
        if (this.refuses) refuse(player, refusal);
        else answer(player, ...values);
        const { wealth } = this;
        this.requests.push({
          id,
          text: JSON.stringify([id, ...values]),
          paid: before.some((count, i) => wealth[i]! < count),
        });
      });
    }
  }

  take(): Asked[] {
    // Packets still on the wire are delivered first, so that their requests are part of this
    // batch. The splice then empties the log in place.
    this.network.deliver();
    return this.requests.splice(0);
  }
  sayAll(): void {
    this.player.sendState();
  }
  restartActivities(): void {
    endedOn(this.player).clear();
    sendAll(this.player);
  }

  private get wealth(): number[] {
    // With either flag set nothing is counted, and paid comes out false, because some() finds
    // nothing in an empty array.
    return this.refuses || this.isSilent ? [] : this.goods.map((id) => countOf(this.player, id));
  }

  /** Lists are empty, or not there at all where a layout allows that. */
  private leaveOut<T extends object>(record: T, type: string): T {
    const left = { ...record };
    for (const [name, kind, of] of NetWorkSystem.ins.getNetParmsByCmd(type) ?? []) {
      const value = Reflect.get(record, name) as object | null;
      // The order of the tests matters: kinds 10 and 11 are also above 4, so the last branch would
      // turn them into [], too. A record that is already null stays null.
      if (kind === Kind.records) Reflect.set(left, name, null);
      else if (kind === Kind.record) Reflect.set(left, name, value && this.leaveOut(value, of));
      else if (kind > Kind.text) Reflect.set(left, name, []);
    }
    return left;
  }

  talkNonsense(feature: string): void {
    const file = `src/protocol/${feature}.ts`;
    if (!everyFile('src/protocol').includes(file)) return;
    for (const filling of ['nothing', 'empty lists', 'strange things'] as const) {
      // The ids come from the text of the protocol file, where "n_123:" gives 123. The messages go
      // straight to the connection, past the replaced send, so isSilent doesn't empty them.
      // Without a connection nothing is sent.
      for (const [, id] of read(file).matchAll(/\bn_(\d+):/g))
        this.player.connection?.send([this.make(new NetVO(id!), id!, filling)]);
    }
  }
  /**
   * Fills the given object in place and returns it. A type without a layout leaves it unchanged.
   */
  private make<T extends object>(record: T, type: string, filling: Filling, depth = 0): T {
    for (const [name, kind, of] of NetWorkSystem.ins.getNetParmsByCmd(type) ?? [])
      Reflect.set(record, name, this.makeField(name, kind, of, filling, depth));
    return record;
  }
  private makeField(name: string, kind: number, of: string, filling: Filling, depth: number): unknown {
    const isStrange = filling === 'strange things';
    if (kind === Kind.text) return '';
    if (kind < Kind.text) {
      // For 'strange things' an int called itemId becomes 32001 and one called count becomes 1.
      // The other fillings give 0 for both.
      const isRow = NAMES_ROW.test(name) && (kind === Kind.int || kind === Kind.short);
      return isStrange ? (isRow ? STRANGE : 1) : 0;
    }
    if (kind < Kind.record) return isStrange && (kind === Kind.ints || kind === Kind.shorts) ? [STRANGE] : [];
    // Only here do 'nothing' and 'empty lists' differ: a list of records is null for the first and
    // [] for the second.
    if (!isStrange || depth === MOST_DEPTH) return kind === Kind.records && filling !== 'nothing' ? [] : null;
    const made = this.make({}, of, filling, depth + 1);
    return kind === Kind.record ? made : [made];
  }
}
