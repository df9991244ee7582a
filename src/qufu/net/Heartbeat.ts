import { loginNetSender, NetRsp } from '#pub';

const BEAT_MS = 5000;
/** Only after this many unanswered heartbeats can the connection count as lost. */
const MIN_SILENT_BEATS = 4;

/**
 * Tells the server that the client is there, for the whole game. It runs on the page's clock, which also ticks in the
 * background, where the frames stand still.
 *
 * A phone that changes its network often keeps a dead connection open for minutes, and everything that the player taps
 * is lost. So when a server that sends heartbeats regularly falls silent, the connection counts as lost.
 */
export class Heartbeat {
  private beating = false;
  /** Heartbeats that the client has sent since the server's last one. */
  private silentBeats = 0;
  /** The most heartbeats that the client has ever sent between two of the server's. */
  private longestSilence = 0;
  /** The server's heartbeats on this connection. */
  private serverBeats = 0;

  constructor(
    /** Whether the login has been answered. */
    private readonly online: () => boolean,
    private readonly lost: () => void,
  ) {
    NetRsp.ins.on(this);
  }

  n_1002(): void {
    if (this.serverBeats++) this.longestSilence = Math.max(this.longestSilence, this.silentBeats);
    this.silentBeats = 0;
    if (this.beating) return;
    this.beating = true;
    setInterval(() => this.sendHeart(), BEAT_MS);
  }

  /** Starts counting for a new connection. The longest silence so far is kept. */
  restart(): void {
    this.serverBeats = this.silentBeats = 0;
  }

  sendHeart(): void {
    if (!this.online()) return;
    if (this.serverBeats > 1 && this.silentBeats >= Math.max(MIN_SILENT_BEATS, 3 * this.longestSilence)) {
      this.restart();
      this.lost();
      return;
    }
    this.silentBeats++;
    loginNetSender.c_1001();
  }
}
