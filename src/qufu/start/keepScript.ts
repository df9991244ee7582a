import { resources } from '#engine';

/**
 * Lets the browser download a script without running it. The browser uses that download when the page asks for the
 * script, even if it isn't finished.
 */
export function keepScript(file: string, priority: number): Promise<unknown> {
  return resources.queue.add(() => fetchScript(file), priority).promise;
}

const fetchScript = (file: string): Promise<unknown> =>
  new Promise((done, fail) => {
    const link = document.createElement('link');
    // Without preloading the browser would post neither of the events below.
    if (!link.relList?.supports?.('preload')) return done(undefined);
    // The request has to equal that of the page's own loader, or the file would be loaded twice.
    Object.assign(link, { rel: 'preload', as: 'script', crossOrigin: 'anonymous', href: `${file}?v=0` });
    link.onload = done;
    link.onerror = () => fail(new Error(`${file} could not be fetched`));
    document.head.append(link);
  });
