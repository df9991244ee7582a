/*
 * Opens the game with parameters in its address and checks which of them it accepts. Then it uses
 * the same page to check the stage's height in a low viewport and the message about a request
 * without an answer. `until` waits for each result.
 */
import { expect, test } from 'vitest';
import { openGame } from './page.ts';
import { PlayerPage } from './PlayerPage.ts';

test('the address brings a late-game player and sets switches, but no place to load from', async () => {
  const address = '?stand=1&profile=late&closeEnterNew=7&cdnUrl=http://elsewhere.invalid/&websocketPort=1';
  const { page } = await openGame(address, 'canvas', 0.5);
  const player = new PlayerPage(page);
  await player.until(`window.Game_Main_Status === 'stand'`);
  const seen = '[zev.userModel.level, js_gameVars.closeEnterNew, js_gameVars.cdnUrl]';
  // The switch arrives as text, while `cdnUrl` remains the page's own origin despite the address.
  expect(await player.read(seen)).toEqual([100, '7', `${new URL(page.url()).origin}/`]);

  // A browser's bars may leave a low page, but the screens need the height.
  await page.setViewportSize({ width: 360, height: 560 });
  await player.until('zev.app.stageHeight >= 1136');

  // No feature answers this request.
  await player.read('zev.netSender.socket.send(new zev.NetVO(32000))');
  await player.until(`document.querySelector('#toast:not([hidden])')?.textContent.includes('32000')`);
});
