import type { Fn } from '#engine';
import { objPool } from '../time/ObjPool.ts';

const MAX_IDLE = 20;

/** A callback with its receiver and arguments, from the pool. Don't use it after `recycle`. */
export class FunctionVO {
  fun: Fn | null;
  thisObject: unknown;
  param: unknown[];

  constructor(fun: Fn | null = null, thisObject: unknown = null, ...param: unknown[]) {
    this.fun = fun;
    this.thisObject = thisObject;
    this.param = param;
  }

  static create(fun: Fn | null = null, thisObject: unknown = null, ...param: unknown[]): FunctionVO {
    return Object.assign(FunctionVO.pop(), { fun, thisObject, param });
  }

  static pop(): FunctionVO {
    return objPool.pop<FunctionVO>(FunctionVO);
  }

  /** Calls the function. If arguments are given, they replace the bound ones, for later calls too. */
  exec(...args: unknown[]): unknown {
    if (!this.fun) return undefined;
    if (args.length) this.param = args;
    return this.fun.apply(this.thisObject, this.param);
  }

  /** Calls the function with these arguments only. */
  execParam(...args: unknown[]): unknown {
    return this.fun?.apply(this.thisObject, args);
  }

  reset(): void {
    this.fun = this.thisObject = null;
    this.param = [];
  }

  recycle(exec = false): void {
    if (exec) this.exec();
    this.reset();
    objPool.push(this, MAX_IDLE);
  }
}
