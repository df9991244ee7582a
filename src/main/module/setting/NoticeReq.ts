import { AppConfig, httpGet, lanTxt } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';

type Answer = (type: number, notice: string | undefined) => void;

const MOST_TRIES = 5;
const PATH = 'common-services/KeyCache/getNotice.php';

function read(reply: string): string | undefined {
  try {
    const { data } = (JSON.parse(reply) ?? {}) as { data?: { context?: unknown } | null };
    return typeof data?.context === 'string' ? data.context : undefined;
  } catch {
    return undefined;
  }
}

/** Asks the studio's service for a notice. There is one for each kind, so that none is asked for twice at a time. */
export class NoticeReq {
  private static readonly byType = new Map<number, NoticeReq>();

  static req(type: number, callback: Answer, receiver?: unknown): void {
    let one = this.byType.get(type);
    if (!one) this.byType.set(type, (one = new NoticeReq(type)));
    one.failures = 0;
    one.ask(callback, receiver);
  }

  private failures = 0;
  private isAsking = false;
  private answer: Answer | undefined;

  private constructor(private readonly type: number) {}

  ask(callback: Answer, receiver: unknown): void {
    if (js_gameVars.debugger) {
      callback.call(receiver, this.type, lanTxt.k_1509);
      return;
    }
    this.answer = callback.bind(receiver);
    if (!this.isAsking) this.send();
  }

  private send(): void {
    this.isAsking = true;
    const { noticeUrl, platform, zoneid, channel } = js_gameVars;
    const query = {
      platform: Number(platform) || 0,
      serverId: Number(zoneid) || 0,
      type: this.type,
      channelId: channel || '-1',
      currentTime: Math.round(svrTmModel.serverTime / 1000),
    };
    const fields = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
    httpGet(
      `${noticeUrl || AppConfig.phpurl}${PATH}?${fields.join('&')}`,
      (reply: string) => this.end(read(reply)),
      this,
      () => (++this.failures < MOST_TRIES ? this.send() : this.end(undefined)),
      this,
    );
  }
  private end(notice: string | undefined): void {
    const { answer } = this;
    this.isAsking = false;
    this.answer = undefined;
    answer?.(this.type, notice);
  }
}
