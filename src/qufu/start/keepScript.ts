import { resources } from '#engine';

/**
 * Has the browser fetch a script ahead, without running it. It keeps the file for the moment when the page asks for it,
 * also while it is still on its way.
 */
export function keepScript(file: string, priority: number): Promise<unknown> {
  return resources.queue.add(() => fetchScript(file), priority).promise;
}

const fetchScript = (file: string): Promise<unknown> =>
  new Promise((done, fail) => {
    const link = document.createElement('link');
    // A browser without preloading would post neither of the events below.
    if (!link.relList?.supports?.('preload')) return done(undefined);
    // The request has to equal that of the page's own loader, or the file would be loaded twice.
    Object.assign(link, { rel: 'preload', as: 'script', crossOrigin: 'anonymous', href: `${file}?v=0` });
    link.onload = done;
    link.onerror = () => fail(new Error(`${file} could not be fetched`));
    document.head.append(link);
  });
