import { onTestFinished, vi } from 'vitest';
import { observer } from '#pub';
import type { BaseModel } from '#core/BaseModel';
import { RedMgr, redMgr } from '#core/red/RedMgr';

/**
 * The red keys of a model, declared anew. Keys read the columns of costs only when they are declared, so they don't
 * notice the tables of a test.
 */
export function redsOf(model: BaseModel): RedMgr {
  const reds = new RedMgr();
  reds.clientIsReady = () => true;
  const bindCheck = vi
    .spyOn(redMgr, 'bindCheck')
    .mockImplementation((...declared) => reds.bindCheck(...declared));
  model.bindRedCheck();
  bindCheck.mockRestore();
  onTestFinished(() => observer.rmvByTar(reds));
  return reds;
}
