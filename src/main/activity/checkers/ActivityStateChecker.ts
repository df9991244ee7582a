import { ActivityStateType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';

/**
 * Sets the state of a row from the server's state and from what the player has, so that he can claim it as soon as he
 * reaches the goal. Checkers have no state of their own, and may run any number of times.
 */
export class ActivityStateChecker<N extends ActivityNode = ActivityNode> {
  /** For kinds without a checker of their own. */
  static readonly ins = new ActivityStateChecker();

  execute(node: N): void {
    node.state = node.serverState;
  }
}

export const canIf = (met: boolean): number => (met ? ActivityStateType.Can : ActivityStateType.No);

export const isClaimed = ({ serverState }: ActivityNode): boolean =>
  serverState >= ActivityStateType.Complete;
