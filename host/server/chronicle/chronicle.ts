import { CHIPS } from '../../content/chapters.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { rowsById } from '../../world/tables.ts';

const LATE_CHRONICLES = 3;

/** The chips of the player's active chronicles. */
export const chipsOf = (player: Player): { chips: number[] } =>
  player.part('chronicle', (isLateGame) => ({
    chips: Array.from({ length: isLateGame ? LATE_CHRONICLES * CHIPS : 0 }, (_, i) => i + 1),
  }));

/** The skill of the last active chronicle. The hero uses it against the bosses of stages. */
export function bonusSkillOf(player: Player): { id: number; level: number } | undefined {
  const row = rowsById('jigsaw').get(Math.max(...chipsOf(player).chips) - CHIPS + 1);
  const [id, level = 0] = row?.skillId.split(':').map(Number) ?? [];
  return id ? { id, level } : undefined;
}

export const entered: ServerModule['entered'] = (player) => player.send(5201, chipsOf(player));
