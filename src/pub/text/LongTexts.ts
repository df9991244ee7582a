import { getTimer } from '#engine';
import { observer } from '../event/Observer.ts';
import { httpStrPhpGet } from '../http/http.ts';
import { STRID } from './escape.ts';

const REF_LENGTH = 11;
const REFERENCE = new RegExp(`${STRID}[\\w-]{${REF_LENGTH - STRID.length}}`);

/**
 * A template that refers to a long text is followed by its parameters: `TXT_PARAMS` before the first one, `PARAM_DIV`
 * between them. They are filled in when the long text is loaded.
 */
export const TXT_PARAMS = '\u0001';
export const PARAM_DIV = '\u0002';

/** Posted with a label's hash code, the text and the time of its request when a long text has arrived. */
export const TXT_EVENT_CHANGE = 'longText';

/** What a label keeps while its long text is loading. */
export interface LongTextUse {
  /** The reference, 11 characters long. */
  reference: string;
  /** The whole text that contains the reference. */
  around: string;
  params: string[];
}

/**
 * Long texts such as dialogues and rules aren't in the tables. Each is a file that is loaded when the text is first
 * shown.
 */
export class LongTexts {
  private readonly store = new Map<string, { msg: string; tm: number }>();
  private readonly pending = new Map<string, Promise<string>>();

  /** Where the reference begins, or -1. */
  indexIn(text: string): number {
    return text.search(REFERENCE);
  }

  /** Splits a text with a reference into its parts. Returns nothing if the text has none. */
  parse(text: string): LongTextUse | undefined {
    const [around = '', params] = text.split(TXT_PARAMS);
    const reference = REFERENCE.exec(around)?.[0];
    return reference ? { reference, around, params: params?.split(PARAM_DIV) ?? [] } : undefined;
  }

  /** The complete text, made with the loaded long text. */
  apply({ reference, around, params }: LongTextUse, msg: string): string {
    const text = around.replace(reference, () => msg);
    return params.reduce((whole, param, i) => whole.split(`{${i}}`).join(param), text);
  }

  /**
   * The text if it is loaded. Otherwise it is requested, and `TXT_EVENT_CHANGE` is posted later, after a failure too.
   */
  ask(reference: string, hashCode: number, setTm: number): string | undefined {
    const id = reference.slice(STRID.length);
    const known = this.store.get(id);
    if (!known) {
      void this.fetch(id, hashCode, setTm).then((msg) =>
        observer.post(TXT_EVENT_CHANGE, hashCode, msg, setTm),
      );
    }
    return known?.msg;
  }

  /** The text itself, or the long text that it refers to; '' if that can't be loaded. */
  async get(text: string): Promise<string> {
    const use = this.parse(text);
    if (!use) return text;
    const id = use.reference.slice(STRID.length);
    return this.apply(use, this.store.get(id)?.msg ?? (await this.fetch(id, 0, 0)));
  }

  /** Requests a text once for all labels that wait for it. After a failure the next label requests it again. */
  private fetch(id: string, hashCode: number, setTm: number): Promise<string> {
    let request = this.pending.get(id);
    if (!request) {
      request = new Promise<string>((resolve) => {
        const arrived = (msg: string): void => {
          this.store.set(id, { msg, tm: getTimer() });
          resolve(msg);
        };
        httpStrPhpGet(id, hashCode, setTm, arrived, null, () => resolve(''));
      }).finally(() => this.pending.delete(id));
      this.pending.set(id, request);
    }
    return request;
  }
}

export const longTexts = new LongTexts();
