import { observer } from '#pub';
import { expect, test, vi } from 'vitest';
import '#battle/anger/AngryBarView';
import { useGame } from '#test/game';
import { MAP_READY } from '#core/events';
import { Play } from '#core/play/playTypes';
import { LAYER, ui } from '#core/views/UIMgr';
import { GodOutFightView } from '#module/lineUp/GodOutFightView';
import { MainView } from './MainView.ts';

// A global `wx` marks the mini game. Parts of the client look for it as soon as they are loaded.
vi.hoisted(() => Object.assign(globalThis, { wx: { getOpenDataContext: () => ({}) } }));

const game = useGame(import.meta.dirname);
/** The upper right corner that the app's own buttons take on the narrowest phone. */
const APP = { left: 446, bottom: 68 };

test.each([Play.stage, Play.city])('in play %i nothing lies under the buttons of the app', (battleType) => {
  game.unlock();
  const { topView, boxBtn } = ui.addTo(MainView, null, LAYER.main);
  game.player.send(1052, { portId: 0, battleType });
  observer.post(MAP_READY);
  const { btnGold, btnMoney, imgGodBg2, imgStreng, boxExp, btnHome, btnBack } = topView;
  const parts = { btnGold, btnMoney, imgGodBg2, imgStreng, boxExp, btnHome, btnBack };
  const covered = Object.entries(parts).filter(([, part]) => {
    const { x, y } = part.localToGlobal(part.width, 0);
    return part.visible && x > APP.left && y < APP.bottom;
  });
  expect(covered.map(([name]) => name)).toEqual([]);
  // The module buttons stand below the taller bar.
  expect(boxBtn.localToGlobal(0, 0).y).toBeGreaterThan(imgStreng.localToGlobal(0, imgStreng.height).y);
  game.tap(imgGodBg2);
  expect(ui.getViewByName(GodOutFightView)?.stage).toBeTruthy();
  ui.closeAllPopup();
});
