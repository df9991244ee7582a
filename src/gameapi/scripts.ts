/** Waiting time before each further try of a script, in milliseconds. */
const RETRIES = [500, 1500, 3000];
/**
 * How long a try may take before the player can reload the page. The load goes on meanwhile. On a slow line the main
 * package takes minutes, and a reload throws away what has arrived. With a shorter time, a player who reloads would
 * never get in.
 */
const PATIENCE_MS = 300_000;

const failedText = '加载失败，请检查网络后重试';
const againText = '重新加载';

/** The address of the last file that the browser couldn't read as a script. */
let unreadable = '';

/** Listens to the page's errors. The browser reports those of a script before the script's `load` event. */
export function noteUnreadable({ error, filename }: ErrorEvent): void {
  // The stack names the file if the script has begun to run and then throws a syntax error, for instance for bad JSON.
  if (error instanceof SyntaxError && (error.stack ?? '').indexOf(filename) < 0) unreadable = filename;
}

/**
 * Whether the file of a loaded script is empty. The browser's measurement isn't enough: iPhones give a size of 0 for
 * every file from the cache. So the file itself is read, which is cached by now.
 */
async function isEmpty(address: string): Promise<boolean> {
  const timing = performance.getEntriesByName(address).pop() as PerformanceResourceTiming | undefined;
  // Servers of another domain may forbid measurements. Then all of them are 0.
  if (!timing?.responseStart || timing.decodedBodySize !== 0) return false;
  try {
    const response = await fetch(address, { cache: 'force-cache' });
    // If the cache has lost the file, the network answers, perhaps with an error and no content.
    return response.ok && !(await response.blob()).size;
  } catch {
    return false;
  }
}

/**
 * Loads a script file. A failed load is tried again a few times. After that the player gets a button that reloads the
 * page. A file that is empty or isn't a script counts as failed, too: some networks answer with a page of their own, or
 * with half the file.
 */
export function loadSingleScript(source: string, callback?: () => void): void {
  const hasQuery = source.indexOf('?') >= 0;
  let address = hasQuery ? source : `${source}?v=0`;
  let tries = 0;
  let offer: HTMLElement | undefined;
  const load = (): void => {
    const script = document.createElement('script');
    const timer = setTimeout(() => (offer ??= offerReload()), PATIENCE_MS);
    const retry = (): void => {
      clearTimeout(timer);
      script.remove();
      const delay = RETRIES[tries++];
      if (delay === undefined) offer ??= offerReload();
      else setTimeout(load, delay);
    };
    const check = async (): Promise<void> => {
      if (script.src === unreadable) unreadable = '';
      else if (!(await isEmpty(script.src))) {
        clearTimeout(timer);
        offer?.remove();
        return callback?.();
      }
      // The browser may have cached the spoilt file.
      if (!hasQuery) address = `${source}?v=${Date.now()}`;
      retry();
    };
    script.type = 'text/javascript';
    script.crossOrigin = 'anonymous';
    script.onload = () => void check();
    script.onerror = retry;
    script.src = address;
    document.body.appendChild(script);
  };
  load();
}

/** Loads script files strictly one after another. */
export function loadScripts(list?: string[], done?: () => void, progress?: (loaded: number) => void): void {
  if (!list?.length) return;
  const loadNext = (loaded: number): void => {
    loadSingleScript(list[loaded]!, () => {
      progress?.(loaded + 1);
      if (loaded + 1 === list.length) done?.();
      else loadNext(loaded + 1);
    });
  };
  loadNext(0);
}

/** Covers the page with a button that reloads it. */
function offerReload(): HTMLElement {
  const cover = document.createElement('div');
  cover.style.cssText =
    'position:fixed;left:0;top:0;right:0;bottom:0;z-index:99;background:rgba(8,4,22,.8);color:#fef3d3;' +
    'font:18px/1.6 sans-serif;text-align:center;padding-top:40vh';
  const button = document.createElement('button');
  button.textContent = againText;
  button.style.cssText =
    'display:block;margin:20px auto;padding:10px 36px;font:bold 18px sans-serif;color:#f8f2d4;' +
    'background:linear-gradient(#ffcb6b,#e88a24 50%,#b4570f);border:2px solid #ffdb84;border-radius:9px';
  button.onclick = reloadPage;
  cover.appendChild(document.createTextNode(failedText));
  cover.appendChild(button);
  document.body.appendChild(cover);
  return cover;
}

/** Does the same as `reloadPage` of the shared library, which may not be there yet. */
function reloadPage(): void {
  if (!/^https?:/.test(location.href)) {
    location.reload();
    return;
  }
  stop();
  fetch(location.href, { cache: 'no-store', redirect: 'manual' }).then(
    ({ status }) => {
      if (status < 500) location.reload();
    },
    () => {},
  );
}
