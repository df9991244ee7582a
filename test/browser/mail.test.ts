import { expect, test } from 'vitest';
import { openGame, tapPart } from './page.ts';

test('a new player opens his mail and taps its attachments into the bag', async () => {
  const { page } = await openGame('?open=MailView');
  const potions = () => page.evaluate<number>('zev.itemModel.getCountById(1001)');
  await tapPart(page, 'MailView', 'list_mail.rowAt(0)');
  await page.waitForFunction(`zev.ui.getViewByName('MailContainView')?.stage`);
  const before = await potions();
  await tapPart(page, 'MailContainView', 'btn_getReward');
  await page.waitForFunction(`zev.ui.getViewByName('MailContainView').btn_getReward.label === '已领取'`);
  expect((await potions()) - before).toBe(5);
});
