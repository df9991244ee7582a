import { registerSkins, resources, type Fn } from '#engine';
import { ClientLog } from '../app/ClientLog.ts';
import { loopMgr } from '../time/LoopMgr.ts';

type Layouts = Record<string, unknown>;

/**
 * Loads a package of screen layouts. If it is a script, it has already run and left its layouts in `zevLayouts`; every
 * other package is a JSON file.
 */
export class ThemeAdapter {
  /**
   * Calls back in a later frame. The client can't go on without its layouts, so after a failure the player is told to
   * log in again.
   */
  getTheme(url: string, success: Fn, error?: Fn | null, receiver?: unknown): void {
    const done = (layouts: Layouts): void => {
      registerSkins(layouts);
      loopMgr.doNextFrame(() => success.call(receiver, layouts), this);
    };
    const page = globalThis as { zevLayouts?: Layouts };
    const { zevLayouts } = page;
    if (zevLayouts) {
      // The next package has layouts of its own.
      delete page.zevLayouts;
      done(zevLayouts);
      return;
    }
    resources.load<Layouts>(url, { type: 'json', priority: 0 }).then(
      (layouts) => {
        done(layouts);
        // The layouts are registered, so the file isn't needed any more.
        resources.destroy(url);
      },
      () => {
        ClientLog.sendError('加载失败，请重新登录', true);
        error?.call(receiver);
      },
    );
  }
}
