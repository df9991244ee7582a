import { loadScripts, loadSingleScript } from './scripts.ts';
import { pickRenderMode, scaleFactor } from './renderMode.ts';

/** One report to the log host. */
export interface Report {
  step?: number;
  msg?: string;
  /** 1 for a step of the start, 3 for an error. */
  type?: number;
}

export interface HttpRequest {
  httpUrl: string;
  /** GET unless given; anything but GET and POST sends nothing. */
  type?: string;
  /** Fields of a form. */
  data?: Record<string, unknown>;
}

/** What the engine needs to start; the shared library brings the function. */
interface Engine {
  startEngine(options: {
    renderMode: 'webgl' | 'canvas';
    audioType: number;
    scaleFactor: number;
    document: string;
  }): unknown;
}

const STEP_ERROR = 3;
/** Recent errors are remembered, so that an error that happens in every frame is reported once. */
const REMEMBERED_ERRORS = 3;

/** Removes the query from addresses, because it may hold the login token. A place in a script (`:120:7`) stays. */
const withoutQueries = (text: string): string =>
  text.replace(/(https?:\/\/[^\s"'()?]+)\?([^\s"'()]*)/g, (_, address: string, query: string) => {
    return address + /(:\d+)*$/.exec(query)![0];
  });

/**
 * The first script of the page, which the whole game knows as `ud_sdk`. It does what must work before the engine and
 * the shared library are loaded.
 */
export class StartUp {
  version = 'ver1.2';
  /** Address of the log host; nothing is reported without it, the token and the user. */
  loghost = '';
  token = '';
  username = '';
  logsign = '';
  logintime = '';
  platformId = '';
  /** Only the host page uses `loginTime` and `platform`. */
  loginTime = '';
  platform = '';

  loadScripts = loadScripts;
  loadSingleScript = loadSingleScript;
  private readonly errors: string[] = [];

  /** Adds the root to each relative address. The results go to `results`, or replace those in the list. */
  assetUrls(root?: string, urls?: string[], results: string[] | undefined = urls): string[] | undefined {
    if (!root || !urls || !results) return undefined;
    urls.forEach((url, i) => (results[i] = /^(http|\/\/)/.test(url) ? url : root + url));
    return results;
  }

  log(report?: Report): void {
    if (!report || !this.loghost || !this.token || !this.username) return;
    let msg = report.msg ?? '';
    if (report.type === STEP_ERROR) msg += ` ua=${navigator.userAgent.toLowerCase()}`;
    const fields: [string, unknown][] = [
      ['msg', withoutQueries(msg)],
      ['type', report.type],
      ['step', report.step],
      ['token', this.token],
      ['logsign', this.logsign],
      ['logintime', this.logintime],
      ['username', this.username],
      ['platformId', this.platformId],
    ];
    const query = fields.map(([name, value]) => `${name}=${encodeURIComponent(String(value ?? ''))}`);
    this.httpRequest({ httpUrl: `${this.loghost}?${query.join('&')}` });
  }

  httpRequest(request: HttpRequest, success?: (text: string) => void, failure?: () => void): void {
    if (typeof XMLHttpRequest === 'undefined') {
      console.error('你的浏览器不支持XMLHttp');
      failure?.();
      return;
    }
    const type = (request.type ?? 'GET').toUpperCase();
    if (type !== 'GET' && type !== 'POST') return;
    const http = new XMLHttpRequest();
    http.onreadystatechange = () => {
      if (http.readyState !== 4) return;
      if (http.status === 200) success?.(http.responseText);
      else failure?.();
    };
    http.open(type, request.httpUrl, true);
    if (type === 'GET') {
      http.send();
      return;
    }
    http.setRequestHeader('Content-type', 'application/x-www-form-urlencoded');
    const data = request.data ?? {};
    http.send(
      Object.keys(data)
        .map((name) => `${name}=${encodeURIComponent(String(data[name]))}`)
        .join('&'),
    );
  }

  /** Starts the engine, which makes the login package's document class. */
  startGame(): void {
    const { zev } = window as unknown as { zev?: Partial<Engine> };
    if (!zev?.startEngine) throw new Error('The shared library has not been loaded');
    zev.startEngine({
      renderMode: pickRenderMode(navigator.userAgent),
      audioType: 0,
      scaleFactor: scaleFactor(),
      document: 'QufuMain',
    });
  }

  /** The page's error handler. Reports every uncaught error, but the same one only once in a while. */
  onError(
    message: unknown,
    _source?: string,
    _line?: number,
    _column?: number,
    error?: { stack?: string },
  ): void {
    let text = String(message);
    if (error?.stack) {
      text = error.stack;
      const signature = /:\d+:\d+/.exec(text)?.[0] ?? text;
      if (this.errors.indexOf(signature) >= 0) return;
      this.errors.push(signature);
      if (this.errors.length > REMEMBERED_ERRORS) this.errors.shift();
    }
    this.log({ msg: text, type: STEP_ERROR, step: 0 });
  }
}
