import { getTimer, report, ticker } from '#engine';
import { ClientLog } from '../app/ClientLog.ts';
import '../app/gameVars.ts';
import { loopMgr } from '../time/LoopMgr.ts';
import { earlyMessages, LOGIN_DATA_END } from './EarlyMessages.ts';
import { NetRsp } from './NetRsp.ts';
import type { NetVO } from './NetVO.ts';
import { readServerPacket, writeClientPacket } from './packets.ts';
import { SocketBase } from './SocketBase.ts';

const SLOW_MS = 2;
const MAX_SLOW_REPORTS = 10;

/** Turns messages into packets and back. Each received message is handled before the next one is decoded. */
export class BytesSocket extends SocketBase {
  /** Counted while the host page's `socketNum` is on. */
  static sendCount = 0;
  static receiveCount = 0;
  /** The frame in which each message id was last sent. */
  private readonly _frameMap = new Map<string, number>();
  /** Ids whose faulty bodies have been reported. */
  private readonly _brokenIds = new Set<number>();
  private _errorLogSendNum = 0;
  private _initCmdReady = false;

  send(message: NetVO): void {
    const id = message.command;
    // In the background there are no frames, but the heartbeat still sends.
    if (this._frameMap.get(id) === loopMgr.curFrame && !ticker.stalled) {
      const warning = `同一帧发送相同消息：${id}`;
      console.warn(warning);
      ClientLog.sendError(warning);
    }
    this._frameMap.set(id, loopMgr.curFrame);
    let packet: Uint8Array;
    try {
      packet = writeClientPacket(message);
    } catch (error) {
      // A message that can't be written completely isn't sent at all.
      return report(error, `sending message ${id}`);
    }
    this.sendByte(packet);
    if (!js_gameVars.socketNum) return;
    BytesSocket.sendCount++;
    if (js_gameVars.openSocketNum) console.log(`send：${id}_${getTimer()}`);
  }

  override receive(packet: ArrayBuffer): void {
    let reported = false;
    readServerPacket(packet, {
      keep: (id, messages, count) => earlyMessages.keep(id, messages, count, this),
      message: (message, ms) => {
        if (js_gameVars.openSocketNum) this.trace(message.command, ms, packet.byteLength);
        if (js_gameVars.socketLog) {
          console.log(`收到消息： ${message.command}  json: ${JSON.stringify(message)}`);
        }
        NetRsp.ins.post(message);
        if (js_gameVars.socketNum) BytesSocket.receiveCount++;
      },
      broken: (id, reason) => {
        if (reported || this._brokenIds.has(id)) return;
        reported = true;
        this._brokenIds.add(id);
        const text = `socket decode error, cmd:${id} len:${packet.byteLength} ${reason}`;
        console.error(text);
        ClientLog.sendError(text);
      },
    });
  }

  private trace(id: string, ms: number, length: number): void {
    if (id === LOGIN_DATA_END) this._initCmdReady = true;
    if (ms >= SLOW_MS) {
      const warning = `socket decode too long, time:${Math.round(ms)} cmd:${id} len:${length}`;
      console.warn(warning);
      if (this._initCmdReady && this._errorLogSendNum < MAX_SLOW_REPORTS) {
        this._errorLogSendNum++;
        ClientLog.sendError(warning);
      }
    }
    if (js_gameVars.socketNum) console.log(`receive：${id}_${length}_${getTimer()}`);
  }
}
