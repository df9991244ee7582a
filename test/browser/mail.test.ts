/*
 * Takes the reward of the first mail and compares the count of item 1014 before and after; the
 * second reading waits for the button's label to change, and exactly 5 must be added.
 */
import { expect, test } from 'vitest';
import { PlayerPage } from './PlayerPage.ts';
import { openGame } from './page.ts';

test('a new player opens his mail and taps its attachments into the bag', async () => {
  const { page } = await openGame('?open=MailView', 'webgl', 1);
  const player = new PlayerPage(page);
  const flowers = () => player.read<number>('zev.itemModel.getCountById(1014)');
  await player.tap('MailView.list_mail.children.0');
  const before = await flowers();
  await player.tap('MailContainView.btn_getReward');
  await player.until(`zev.ui.getViewByName('MailContainView').btn_getReward.label === '已领取'`);
  expect((await flowers()) - before).toBe(5);
});
