/*
 * Puts itself between one player and the host, so that a walk meets replies without lists, refused
 * requests and made-up messages. The constructor replaces the player's send method and wraps the
 * request handlers of the network's registry; from then on two public flags decide, message by
 * message and request by request, what happens. Handled requests pile up until takeRequests hands
 * them over. Made-up messages are built from the same field layouts that guide the emptying of
 * real ones.
 */
import { NetWorkSystem } from '#pub';
import { endedOn, sendAll } from '#host/server/activity/Run';
import type { Player } from '#host/Player';
import { countOf } from '#host/server/bag';
import { refuse } from '#host/server/chat';
import { rowsOf } from '#host/world/tables';
import type { ReceivedRequest, FaultyHostControls } from '#test/walk/BadConditions';
import { NetVO } from '../../src/pub/net/NetVO.ts';
import { everyFile, read } from '../gen/files.ts';
import type { Network } from './network.ts';

/** The kinds of fields in message layouts. */
const Kind = { int: 1, short: 3, text: 4, ints: 5, shorts: 6, record: 10, records: 11 } as const;
/** An id that no table has. */
const UNKNOWN_ID = 32_001;
const NAMES_ROW = /(?:^i|I)ds?$/;
/** Notices of this type tell the player why the server refuses a request. */
const REFUSAL = 6;
const NOTICE = '1024';
const MAX_DEPTH = 3;

/** What a made-up message contains. */
type Filling = 'nothing' | 'empty lists' | 'unknown ids';

/** Makes the host misbehave towards one player. */
export class FaultyHost implements FaultyHostControls {
  /** True from the start, so that the login has empty lists, too. */
  sendsEmptyLists = true;
  refusesAll = false;
  private requests: ReceivedRequest[] = [];
  private readonly goods = rowsOf('item').map(({ id }) => id);

  constructor(
    private readonly player: Player,
    private readonly network: Network,
  ) {
    const { answers } = network.registry;
    // Bound before the replacement below, so that the new send reaches the original one instead of
    // calling itself.
    const send = player.send.bind(player);
    player.send = (id, fields) =>
      send(
        id,
        this.sendsEmptyLists && String(id) !== NOTICE ? this.withoutContent(fields, String(id)) : fields,
      );
    // Takes the first refusal whose text has no brace, as refuse gets only the id and no values to
    // fill in. Without such a row the constructor throws.
    const refusal = rowsOf('sysMSG').find(({ type, des }) => type === REFUSAL && !des.includes('{'))!.id;
    for (const [id, answer] of answers) {
      // The registry serves all walks of the process, so the wrappers of successive players stack
      // up, and each one passes the requests of others on unchanged. Setting an existing key adds
      // no entry, so the loop over this same map ends.
      answers.set(id, (asker, ...values) => {
        if (asker !== player) return answer(asker, ...values);
        const before = this.wealth;
        if (this.refusesAll) refuse(player, refusal);
        else answer(player, ...values);
        // Counted again after the answer: goods that go from [5, 2] to [5, 1] make paid true,
        // while gains alone leave it false.
        const { wealth } = this;
        this.requests.push({
          id,
          text: JSON.stringify([id, ...values]),
          paid: before.some((count, i) => wealth[i]! < count),
        });
      });
    }
  }

  takeRequests(): ReceivedRequest[] {
    this.network.deliver();
    return this.requests.splice(0);
  }
  sendStateAgain(): void {
    this.player.sendState();
  }
  restartActivities(): void {
    endedOn(this.player).clear();
    sendAll(this.player);
  }

  private get wealth(): number[] {
    return this.refusesAll || this.sendsEmptyLists ? [] : this.goods.map((id) => countOf(this.player, id));
  }

  /** Empties all lists, or replaces them by null if their layout allows that. */
  private withoutContent<T extends object>(record: T, type: string): T {
    // The shallow copy leaves the sender's record intact. Numbers and texts are kept as they are.
    const left = { ...record };
    for (const [name, kind, of] of NetWorkSystem.ins.getNetParmsByCmd(type) ?? []) {
      const value = Reflect.get(record, name) as object | null;
      if (kind === Kind.records) Reflect.set(left, name, null);
      else if (kind === Kind.record) Reflect.set(left, name, value && this.withoutContent(value, of));
      else if (kind > Kind.text) Reflect.set(left, name, []);
    }
    return left;
  }

  sendMadeUpMessages(feature: string): void {
    const file = `src/protocol/${feature}.ts`;
    if (!everyFile('src/protocol').includes(file)) return;
    for (const filling of ['nothing', 'empty lists', 'unknown ids'] as const) {
      for (const [, id] of read(file).matchAll(/\bn_(\d+):/g))
        this.player.connection?.send([this.make(new NetVO(id!), id!, filling)]);
    }
  }
  private make<T extends object>(record: T, type: string, filling: Filling, depth = 0): T {
    for (const [name, kind, of] of NetWorkSystem.ins.getNetParmsByCmd(type) ?? [])
      Reflect.set(record, name, this.makeField(name, kind, of, filling, depth));
    return record;
  }
  private makeField(name: string, kind: number, of: string, filling: Filling, depth: number): unknown {
    const isUnknown = filling === 'unknown ids';
    if (kind === Kind.text) return '';
    if (kind < Kind.text) {
      const isRow = NAMES_ROW.test(name) && (kind === Kind.int || kind === Kind.short);
      return isUnknown ? (isRow ? UNKNOWN_ID : 1) : 0;
    }
    if (kind < Kind.record)
      return isUnknown && (kind === Kind.ints || kind === Kind.shorts) ? [UNKNOWN_ID] : [];
    // The depth limit ends layouts that contain themselves. The message is at depth 0 and records
    // are filled down to depth 3; there a nested record becomes null and a list of records [].
    if (!isUnknown || depth === MAX_DEPTH) return kind === Kind.records && filling !== 'nothing' ? [] : null;
    const made = this.make({}, of, filling, depth + 1);
    return kind === Kind.record ? made : [made];
  }
}
