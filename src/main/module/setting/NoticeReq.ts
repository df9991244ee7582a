/*
 * Fetches a notice of one type over HTTP and passes its text, or undefined, to a callback. `req`
 * finds or makes the request object for the type, `start` stores the callback and sends unless an
 * answer is still due, and `end` hands over the result. Only failed requests are repeated; a reply
 * without a readable notice ends at once.
 */
import { AppConfig, httpGet, lanTxt } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';

type Answer = (type: number, notice: string | undefined) => void;

const MAX_TRIES = 5;
const PATH = 'common-services/KeyCache/getNotice.php';

/** The notice in a reply of the service, or undefined if there is none. */
function read(reply: string): string | undefined {
  try {
    const { data } = (JSON.parse(reply) ?? {}) as { data?: { context?: unknown } | null };
    return typeof data?.context === 'string' ? data.context : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Requests notices from the notice service. Each kind of notice has one object, so that it is not requested twice at
 * once.
 */
export class NoticeReq {
  private static readonly byType = new Map<number, NoticeReq>();

  static req(type: number, callback: Answer, receiver?: unknown): void {
    let request = this.byType.get(type);
    if (!request) this.byType.set(type, (request = new NoticeReq(type)));
    // A new call gets the full number of tries again, even while a request is running.
    request.failures = 0;
    request.start(callback, receiver);
  }

  private failures = 0;
  private isWaiting = false;
  private answer: Answer | undefined;

  private constructor(private readonly type: number) {}

  start(callback: Answer, receiver: unknown): void {
    if (js_gameVars.debugger) {
      callback.call(receiver, this.type, lanTxt.k_1509);
      return;
    }
    // A request that is already running answers only the latest caller.
    this.answer = callback.bind(receiver);
    if (!this.isWaiting) this.send();
  }

  private send(): void {
    this.isWaiting = true;
    const { noticeUrl, platform, zoneid, channel } = js_gameVars;
    const query = {
      platform: Number(platform) || 0,
      serverId: Number(zoneid) || 0,
      type: this.type,
      channelId: channel || '-1',
      currentTime: Math.round(svrTmModel.serverTime / 1000),
    };
    const fields = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
    // Failures 1 to 4 send again at once, and the fifth ends with undefined.
    httpGet(
      `${noticeUrl || AppConfig.phpurl}${PATH}?${fields.join('&')}`,
      (reply: string) => this.end(read(reply)),
      this,
      () => (++this.failures < MAX_TRIES ? this.send() : this.end(undefined)),
      this,
    );
  }
  private end(notice: string | undefined): void {
    const { answer } = this;
    // The state is reset before the callback runs, so that the callback can request the same type
    // again.
    this.isWaiting = false;
    this.answer = undefined;
    answer?.(this.type, notice);
  }
}
