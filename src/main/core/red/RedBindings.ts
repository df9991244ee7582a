import type { DisplayObject } from '#engine';
import { redMgr, type RedTarget } from './RedMgr.ts';

export type { RedTarget } from './RedMgr.ts';

/** The red dots that a view or row has bound. They end when it leaves the stage. */
export class RedBindings {
  private readonly keys = new Map<DisplayObject, number>();

  /** Without a key the control loses the one that it had. */
  bind(key: number | undefined, target: RedTarget, params: unknown[]): void {
    const ctrl = 'ctrl' in target ? target.ctrl : target;
    if (key !== this.keys.get(ctrl)) this.drop(ctrl);
    if (!key) return;
    redMgr.bindCtrl(key, target, ...params);
    this.keys.set(ctrl, key);
  }

  drop(ctrl: DisplayObject): void {
    const key = this.keys.get(ctrl);
    if (key === undefined) return;
    this.keys.delete(ctrl);
    redMgr.rmvCtrl(key, ctrl);
  }

  clear(): void {
    for (const [ctrl, key] of this.keys) redMgr.rmvCtrl(key, ctrl);
    this.keys.clear();
  }
}
