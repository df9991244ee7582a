import { NetRsp, Observer } from '#pub';

/** The models whose red keys are still to be declared. */
const models: BaseModel[] = [];

/**
 * The base of every feature's model: one instance, named after its class in lower camel case, with the feature's
 * state and its message handlers `n_<id>`. It is an event source of its own besides the bus.
 *
 * The constructor only registers. A model that needs others or a table waits for event 0 (the login data is
 * complete) or 1 (the tables are there).
 */
export class BaseModel extends Observer {
  constructor() {
    super();
    models.push(this);
    NetRsp.ins.on(this);
  }

  /** Declares the feature's red keys; the start calls it once. */
  bindRedCheck(): void {}
}

/** Lets all models that have been created declare their red keys. Called once, at the start. */
export function bindAllRedChecks(): void {
  for (const model of models.splice(0)) model.bindRedCheck();
}
