import { setReporter } from '#engine';
import type { FunctionVO } from '../event/FunctionVO.ts';
import { callPlt, hasPlt } from './bridge.ts';

/** The start-up object: it knows the log host and the account. Its script may be missing. */
interface StartUp {
  log?(report: { step: number; msg: string; type: number }): void;
  [param: string]: unknown;
}

interface LogPage {
  ud_sdk?: StartUp;
  /** The host page can stop step reports. */
  closeStepLog?: unknown;
}

const page = globalThis as LogPage;
const STEP = 1;
const ERROR = 3;
const GAME_ENTERED = 22;

/** Reports to the log host how far the player got and what went wrong. Nothing waits for an answer. */
export class ClientLog {
  static enterGameStep = false;
  /** Shows an error text to the player; set by the reconnect dialogs. */
  static showAlert?: (text: string, button?: FunctionVO) => void;

  static get ud_sdk(): StartUp | undefined {
    return page.ud_sdk;
  }

  static sendStep(step = 0, _description = ''): void {
    if (!this.ud_sdk || page.closeStepLog) return;
    if (step === GAME_ENTERED) this.enterGameStep = true;
    this.ud_sdk.log?.({ step, msg: '', type: STEP });
  }

  /** `button` is called when the player taps the dialog's button. Without it, the button may reload the page. */
  static sendError(text = '', show = false, button?: FunctionVO): void {
    this.ud_sdk?.log?.({ step: 0, msg: text, type: ERROR });
    if (!show) return;
    if (hasPlt('showErrorModal')) callPlt('showErrorModal', text);
    else this.showAlert?.(text, button);
  }

  /** Sets what later reports carry, for example the user name. */
  static setParam(key: string, value: unknown): void {
    if (this.ud_sdk) this.ud_sdk[key] = value;
  }

  /**
   * Errors in handlers are caught, so that the frame goes on. In the page they are thrown again separately: this way
   * the error handler of the start-up object gets each of them once.
   */
  static reportFaults(): void {
    setReporter((error, where) => {
      console.error(`fault in ${where}`);
      setTimeout(() => {
        throw error;
      });
    });
  }
}
