import { guard, type Fn } from '#engine';

export type ResponseKind = 'text' | 'json' | 'arraybuffer';

const TIMEOUT_MS = 10_000;

/** A value as text for addresses and forms: records and lists become JSON. */
export const plainText = (value: unknown): string =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value ?? '');

/**
 * One request, to be used once. Exactly one of the callbacks runs: `callBack` with the body and the address, or
 * `errorCallBack` with the reason: the network, the time limit or an answer other than 2xx.
 */
export class HttpRequest {
  static readonly GET = 'GET';
  static readonly POST = 'POST';

  type: string = HttpRequest.GET;
  callBack?: Fn | null;
  callThis?: unknown;
  errorCallBack?: Fn | null;
  errorThis?: unknown;

  /** `data` is the form of a POST. */
  send(
    url: string,
    data?: object | null,
    responseType: ResponseKind = 'text',
    headers?: Record<string, string> | null,
  ): void {
    const options: RequestInit = { method: this.type, headers: headers ?? {} };
    if (this.type === HttpRequest.POST) {
      const fields = Object.entries(data ?? {}).map(([key, value]) => [key, plainText(value)]);
      options.body = new URLSearchParams(fields);
    }
    // The query may hold the login token, and faults are logged.
    const service = url.split('?')[0]!;
    load(url, options, responseType).then(
      (body) => this.callBack && guard(this.callBack, this.callThis, [body, url], `answer of ${service}`),
      (error: unknown) => {
        if (this.errorCallBack)
          guard(this.errorCallBack, this.errorThis, [String(error)], `failure of ${service}`);
      },
    );
  }
}

async function load(url: string, options: RequestInit, kind: ResponseKind): Promise<unknown> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), TIMEOUT_MS);
  try {
    const answer = await fetch(url, { ...options, signal: abort.signal });
    if (!answer.ok) throw new Error(`the server answered ${answer.status}`);
    if (kind === 'json') return (await answer.json()) as unknown;
    return await (kind === 'text' ? answer.text() : answer.arrayBuffer());
  } catch (error) {
    throw abort.signal.aborted ? new Error(`no answer within ${TIMEOUT_MS} ms`) : error;
  } finally {
    clearTimeout(timer);
  }
}
