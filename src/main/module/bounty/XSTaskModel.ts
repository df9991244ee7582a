import { observer } from '#pub';
import type { BountyHelp } from '#protocol/bounty';
import type { Msg } from '#protocol/wire';
import { BOUNTY_HELP_CHANGED } from '#common/events';
import { BaseModel } from '#core/BaseModel';

/** Who wants help against a bounty boss. */
export class XSTaskModel extends BaseModel {
  private helps: readonly BountyHelp[] = [];

  getXSHelpList(): readonly BountyHelp[] {
    return this.helps;
  }
  getXSHelpInfoByTm(createTime: number): BountyHelp | undefined {
    return this.helps.find((help) => help.createTime === createTime);
  }

  n_7909({ helps }: Msg<7909>): void {
    this.helps = helps ?? [];
    observer.post(BOUNTY_HELP_CHANGED);
  }
}

export const xsTaskModel = new XSTaskModel();
