import { ActivityStateType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';

/**
 * Works out the state of a row from what the server said and from what the player has, so that it can be claimed the
 * moment that he reaches its goal. Checkers hold nothing and may run any number of times.
 */
export class ActivityStateChecker {
  /** For kinds without one of their own. */
  static readonly ins = new ActivityStateChecker();

  execute(node: ActivityNode): void {
    node.state = node.serverState;
  }
}

export const canIf = (met: boolean): number => (met ? ActivityStateType.Can : ActivityStateType.No);

export const isClaimed = ({ serverState }: ActivityNode): boolean =>
  serverState >= ActivityStateType.Complete;
