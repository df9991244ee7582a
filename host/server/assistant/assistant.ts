/*
 * Holds the end time of a paid service and the player's settings for table entries, one per id.
 * Each request is answered with the whole state, even if it changed nothing, so the client need
 * not know why it failed.
 */
import type { AssistantSetting } from '#protocol/assistant';
import { SERVICE } from '../../content/assistant.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, DAY } from '../../world/clock.ts';
import { rowsById } from '../../world/tables.ts';
import { spend } from '../bag.ts';

const entries = rowsById('afkHelper');

/**
 * The late-game player has the service with everything switched off, because it would keep taking him out of his
 * screens.
 */
const stateOf = (player: Player) =>
  player.part('assistant', (isLateGame) => ({
    endTime: isLateGame ? clock.now + SERVICE.days * DAY : 0,
    settings: new Map<number, AssistantSetting>(),
  }));

function send(player: Player): void {
  const { endTime, settings } = stateOf(player);
  player.send(9702, { isOpen: Number(endTime > 0), endTime, settings: [...settings.values()] });
}

export const answers: ServerModule['answers'] = {
  c_9701: send,
  c_9703(player, id, isOpen, index) {
    if (entries.has(id)) stateOf(player).settings.set(id, { id, isOpen, index });
    send(player);
  },
  c_9704(player) {
    const state = stateOf(player);
    // Paying early loses nothing: with 2 days left, the new days are added to those 2. After the
    // end time has passed, they count from now.
    if (spend(player, SERVICE.price)) state.endTime = Math.max(clock.now, state.endTime) + SERVICE.days * DAY;
    send(player);
  },
};
