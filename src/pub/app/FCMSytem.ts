import { observer } from '../event/Observer.ts';
import { DateUtil } from '../time/DateUtil.ts';
import { REAL_NAME_DISCONNECTS, REAL_NAME_REPORTED } from '../event/packageEvents.ts';

interface Report {
  completeAuth?: number;
  isAdult?: number;
}

/** The page's script for the real-name check. */
interface Verifier {
  init?(uid: string | number, callback: (answer: Report & { code?: number }) => void): void;
  /** Birthday as eight digits, time in seconds. */
  userInfo?: { birthday?: string | number; completeTime?: number; pi?: string };
  /** Tells the player that the payment isn't allowed, or lets him verify himself first. */
  invalidUserPay?(): void;
}

type Post = (message: unknown, ...rest: unknown[]) => void;

interface Page {
  VqtSmz?: Verifier;
  postMessage?: Post;
}

const page = globalThis as unknown as Page;

const FcmState = { unverified: 0, minor: 1, free: 2 } as const;

/** The real-name state of the player: minors play and pay within limits that server and script enforce. */
export class FCMSytem {
  private static _ins?: FCMSytem;
  completeAuth?: number;
  isAdult?: number;
  birthday = '';
  createTime = '';
  pi = '';
  private readonly script = page.VqtSmz;
  private initialised = false;
  private state: number = FcmState.free;

  static get ins(): FCMSytem {
    return (this._ins ??= new FCMSytem());
  }

  constructor() {
    this.fcmState = FcmState.free;
  }

  get fcmState(): number {
    return this.state;
  }

  /** The host page and the derived settings read the state from the host settings. */
  set fcmState(state: number) {
    this.state = state;
    js_gameVars.fcmState = state;
  }

  /** Starts the check for the account, once. */
  init(uid: string | number): void {
    if (!js_gameVars.openFcmSys) return console.log('the real-name check is off');
    if (this.initialised) return;
    this.initialised = true;
    this.takeMessages();
    if (!this.script) return console.log('the real-name script is missing');
    this.script.init?.(uid, (answer) => {
      if (answer?.code !== 0) return;
      this.readUser();
      this.update(answer.completeAuth, answer.isAdult);
    });
  }

  /** `completeAuth` 0 is a finished verification, 1 and 2 are none; `isAdult` is 1 or 0. */
  update(completeAuth?: number, isAdult?: number): void {
    this.completeAuth = completeAuth;
    this.isAdult = isAdult;
    if (completeAuth === 0 && isAdult === 1) this.fcmState = FcmState.free;
    else if (completeAuth === 0 && isAdult === 0) this.fcmState = FcmState.minor;
    else if (completeAuth === 1 || completeAuth === 2) this.fcmState = FcmState.unverified;
    observer.post(REAL_NAME_REPORTED);
  }

  /** Gives a payment to the script instead of the channel. */
  payCheck(): void {
    this.script?.invalidUserPay?.();
  }

  /**
   * The real-name check's script reports by calling the page's `postMessage`. Messages that aren't for the game go to the
   * former `postMessage`.
   */
  private takeMessages(): void {
    const before = page.postMessage;
    page.postMessage = (message, ...rest) => {
      const { cmd, args } = (message ?? {}) as { cmd?: string; args?: Report & { userInfo?: Report } };
      if (cmd === 'vqtSmzUpdateState') {
        const report = args?.userInfo ?? args;
        this.readUser();
        this.update(report?.completeAuth, report?.isAdult);
      } else if (cmd === 'vqtSmzDisconnect') {
        observer.post(REAL_NAME_DISCONNECTS);
      } else if (message !== undefined) {
        before?.call(globalThis, message, ...rest);
      }
    };
  }

  private readUser(): void {
    const { birthday, completeTime, pi } = this.script?.userInfo ?? {};
    if (birthday) this.birthday = String(birthday).replace(/^(.{4})(..)(..).*$/, '$1-$2-$3');
    if (completeTime) this.createTime = DateUtil.getTimeStrYMDHM(completeTime * 1000, DateUtil.font_7);
    if (pi) this.pi = pi;
  }
}
