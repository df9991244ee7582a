import { loginNetSender, NetRsp } from '#pub';

const BEAT_MS = 5000;
/** Beats without a sign from a server that used to give one. */
const MOST_SILENT = 4;

/**
 * Tells the server that the client is there, for the whole game. It runs on the page's clock, which also ticks in the
 * background, where the frames stand still.
 *
 * A phone that changes its network often keeps a dead connection open for minutes, and everything that the player taps
 * is lost. So when a server that sends heartbeats regularly falls silent, the connection counts as lost.
 */
export class Heartbeat {
  private beating = false;
  /** Our own beats since the server's last one, and the most that lay between two of them. */
  private silent = 0;
  private longest = 0;
  private heard = 0;

  constructor(
    /** Whether the login has been answered. */
    private readonly online: () => boolean,
    private readonly lost: () => void,
  ) {
    NetRsp.ins.on(this);
  }

  n_1002(): void {
    if (this.heard++) this.longest = Math.max(this.longest, this.silent);
    this.silent = 0;
    if (this.beating) return;
    this.beating = true;
    setInterval(() => this.sendHeart(), BEAT_MS);
  }

  /** A new connection: what is known of the server's rhythm stays. */
  restart(): void {
    this.heard = this.silent = 0;
  }

  sendHeart(): void {
    if (!this.online()) return;
    if (this.heard > 1 && this.silent >= Math.max(MOST_SILENT, 3 * this.longest)) {
      this.restart();
      this.lost();
      return;
    }
    this.silent++;
    loginNetSender.c_1001();
  }
}
