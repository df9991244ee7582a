import { getTimer } from '#engine';
import { observer } from '../event/Observer.ts';
import { httpStrPhpGet } from '../http/http.ts';

/** Begins a reference to a long text. The id follows, 11 characters in all. */
export const STRID = '@txt:';
const REF_LENGTH = 11;
const REFERENCE = new RegExp(`${STRID}[\\w-]{${REF_LENGTH - STRID.length}}`);

/** Separates a template that refers to a long text from its parameters, which are filled in when that text is loaded. */
export const TXT_PARAMS = '\u0001';
export const PARAM_DIV = '\u0002';

/** Posted with a label's hash code, the text and the time of its request when a long text has arrived. */
export const TXT_EVENT_CHANGE = 'longText';

/** What a label keeps while its long text is loading. */
export interface LongTextUse {
  /** The 11 characters. */
  reference: string;
  /** The text around it, the reference included. */
  around: string;
  params: string[];
}

/** Texts too long for the tables (dialogues, rules): each is a file of its own, fetched when it is first shown. */
export class LongTexts {
  private readonly store = new Map<string, { msg: string; tm: number }>();
  private readonly pending = new Map<string, Promise<string>>();

  /** Where the reference begins, or -1. */
  indexIn(text: string): number {
    return text.search(REFERENCE);
  }

  /** Takes a text with a reference apart; nothing for any other text. */
  parse(text: string): LongTextUse | undefined {
    const [around = '', params] = text.split(TXT_PARAMS);
    const reference = REFERENCE.exec(around)?.[0];
    return reference ? { reference, around, params: params?.split(PARAM_DIV) ?? [] } : undefined;
  }

  /** The whole text, once the long one is there. */
  apply({ reference, around, params }: LongTextUse, msg: string): string {
    const text = around.replace(reference, () => msg);
    return params.reduce((whole, param, i) => whole.split(`{${i}}`).join(param), text);
  }

  /** The text when it is there already. Otherwise it is fetched, and the event follows, also after a failure. */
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

  /** The text itself, or the long one that it refers to; empty when that can't be had. */
  async get(text: string): Promise<string> {
    const use = this.parse(text);
    if (!use) return text;
    const id = use.reference.slice(STRID.length);
    return this.apply(use, this.store.get(id)?.msg ?? (await this.fetch(id, 0, 0)));
  }

  /** One request serves all labels that wait for it. After a failure the next label asks again. */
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
