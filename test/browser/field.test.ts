import { expect, test } from 'vitest';
import type { Player } from '#scene/unit/Player';
import type { map } from '#scene/world';
import { openGame } from './page.ts';

interface World {
  Game_Main_Status?: string;
  zev: {
    myPlayer: Player;
    map: typeof map;
    fightMgr: { pause(): void };
    ui: { closeAllModule(): void; closeAllPopup(): void };
  };
}

test('a player who has logged in walks through the world by tapping', async () => {
  const { page } = await openGame('?stand=1', 'webgl', 0.5);
  await page.waitForFunction(() => (window as unknown as World).Game_Main_Status === 'stand');
  const place = () =>
    page.evaluate(() => {
      const { x, y, avatar, isMove } = (window as unknown as World).zev.myPlayer;
      return { x, y, isMove, drawn: avatar.bodyPart!.maxFrame };
    });
  await expect.poll(async () => (await place()).drawn, { timeout: 30_000 }).toBeGreaterThan(0);
  // Stops the hero, who would otherwise attack monsters. A monster below the finger would take the tap.
  await page.evaluate(() => {
    const { fightMgr, myPlayer, map } = (window as unknown as World).zev;
    fightMgr.pause();
    myPlayer.stopMove();
    for (const unit of map.units.getAllMapObject()) {
      if (unit !== myPlayer && unit.avatar) unit.avatar.visible = false;
    }
  });
  const from = await place();
  // The road continues to the left of the hero. Offers can open at any moment and would take the tap.
  await expect
    .poll(
      async () => {
        const { x, isMove } = await place();
        if (!isMove && x === from.x) {
          await page.evaluate(() => {
            const { ui } = (window as unknown as World).zev;
            ui.closeAllModule();
            ui.closeAllPopup();
          });
          await page.touchscreen.tap(70, 500);
        }
        return x;
      },
      { timeout: 30_000, interval: 500 },
    )
    .toBeLessThan(from.x - 60);
  await expect.poll(async () => (await place()).isMove, { timeout: 30_000 }).toBe(false);
});
