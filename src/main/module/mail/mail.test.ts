/*
 * Plays the mail views against the test game's server: buttons are tapped, then requests, toasts,
 * labels and the bag are checked. The tests rely on the mails of the test account, 1 to 5 in this
 * order, where 1 and 2 have attachments and 3 has none; the login 'late' adds mail 6, which
 * belongs to an activity. Each test expects these mails in their first state, so mail 1 can be
 * claimed in several of them.
 */
import { Ev, getTimer } from '#engine';
import { observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { postMail } from '#host/server/mail';
import { useGame } from '#test/game';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { msgModel } from '#common/notices/MsgModel';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { STATE_AGAIN } from '#core/events';
import { config } from '#core/tables/config';
import { equipModel } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { MailContainView } from './MailContainView.ts';
import { MAIL_GIFT_RED, MAIL_RED, mailModel } from './MailModel.ts';
import { MailView } from './MailView.ts';

const game = useGame(import.meta.dirname, { also: ['chat'] });

const mails = () => mailModel.getMailArr()!;
/**
 * The view gets the model's own record, which update() changes in place, so it sees a later claim.
 */
const open = (id: number) => ui.popup(MailContainView, { params: [mails().find((mail) => mail.id === id)!] });

test('a tapped mail is read, and its attachments come to the bag once', () => {
  const { list_mail } = ui.popup(MailView);
  // Drops what was sent so far, such as the list's own c_1902, so that the last check sees just
  // the requests of the taps.
  game.sent.length = 0;
  game.tap(list_mail.rowAt(0)!);
  const view = ui.getViewByName(MailContainView)!;
  const { btn_getReward } = view;
  const flowers = itemModel.getCountById(1014);
  expect([view.currentState, btn_getReward.label, btn_getReward.showEffect]).toEqual(['gifts', '领取', true]);
  game.tap(btn_getReward);
  expect(itemModel.getCountById(1014) - flowers).toBe(5);
  expect(ui.getViewByName(RewardTipsView)?.lstRwd.itemCount).toBe(mails()[0]!.fj!.length);
  expect([btn_getReward.label, btn_getReward.showEffect]).toEqual(['已领取', false]);
  game.tap(btn_getReward);
  open(1);
  // One request for reading and one for claiming: neither the second tap on the button nor opening
  // the mail again may send anything.
  expect(game.sent).toEqual([
    ['c_1904', 1],
    ['c_1906', 1],
  ]);
});

test('what a mail has brought is also shown if the answer was lost with the connection', () => {
  const { btn_getReward } = open(1);
  // The reward view lists its items as pairs of key and value, so the attachments are brought into
  // this shape.
  const gains = mails()[0]!.fj!.map(({ id, count }) => ({ key: Number(id), value: count }));
  const reconnect = (meanwhile: () => void): void => {
    // Taken before the connection breaks, so that whatever meanwhile() brings falls after it.
    const lostSince = getTimer();
    game.reconnect(() => {
      meanwhile();
      msgModel.n_1004();
    });
    observer.post(STATE_AGAIN, lostSince);
  };
  reconnect(() => game.tap(btn_getReward));
  const shown = ui.getViewByName(RewardTipsView)!;
  expect(shown.lstRwd.dataProvider!.source).toEqual(expect.arrayContaining(gains));
  expect(btn_getReward.label).toBe('已领取');
  // What comes without a request, such as the income of a night, has a report of its own.
  shown.close();
  game.frames(10_000);
  reconnect(() => game.hold(1014, 500));
  // The stage is empty both if there is no such view and if the closed one is still found by its
  // name.
  expect(ui.getViewByName(RewardTipsView)?.stage).toBeFalsy();
});

test('a mail with attachments is kept, one without them can be deleted', () => {
  game.tap(open(2).btn_delMail);
  expect(game.toasts).toEqual(['请先领取附件再删除邮件']);
  const plain = open(3);
  expect([plain.currentState, plain.btn_getReward.visible]).toEqual(['plain', false]);
  game.tap(plain.btn_delMail);
  // The deletion takes the mail out of the model and its open view off the stage.
  expect([mails().map(({ id }) => id), plain.stage]).toEqual([[1, 2, 4, 5], null]);
});

test('mails of activities come first and are never deleted', async () => {
  game.login('late');
  expect(open(6).btn_delMail.visible).toBe(false);
  const { list_mail, btn_oneKeyDel } = ui.popup(MailView);
  // How many there are of activities depends on which ones run.
  const ids = list_mail.dataProvider!.source.map(({ id }) => id);
  // The view's order is checked here, not the model's: 6 leads, and the five ordinary mails end
  // the list however many activity mails stand before them.
  expect([ids[0], ids.slice(-5)]).toEqual([6, [1, 2, 3, 4, 5]]);
  game.tap(btn_oneKeyDel);
  await game.answer(true);
  expect(mails()).toHaveLength(ids.length - 1);
  // Mail 6 has been opened too, but deleteRead leaves out special mails, and it passes over 1 to 4
  // as unread.
  expect(game.sent.at(-1)).toEqual(['c_1911', [5]]);
});

test('the link in the mail of an activity leads to the page of this activity', () => {
  game.login('late');
  const { text, activityId } = config.mail.get(mails().find(({ id }) => id === 6)!.configId)!;
  // The link's target is what stands between "event:" and the next quote in the row's text.
  // Posting it on the label takes the place of a tap on the link.
  open(6).lbl_contain.post(Ev.LINK, /event:([^']+)/.exec(text)![1]);
  expect((BackplaneView.ins().moduelView as Hall).shown!.id).toBe(activityId);
});

test('the list says that it is empty, and then has nothing to delete', () => {
  const { img_noneMail, btn_oneKeyDel } = ui.popup(MailView);
  expect(img_noneMail.visible).toBe(false);
  // The model turns null into an empty array, which the view must show as empty and not as still
  // loading.
  game.player.send(1903, { mails: null });
  expect(img_noneMail.visible).toBe(true);
  // Without mails deleteRead shows its message before asking anything, so no answer has to be
  // given here.
  game.tap(btn_oneKeyDel);
  expect(game.toasts).toEqual(['当前没有可删除的邮件']);
});

test('equipment can only be claimed if the bag has a free cell for each piece', () => {
  const fits = (count: number, isGet = 0, id = config.equip.list[0]!.id) => {
    const piece = { bType: 0, id, count, extraParam: 0 };
    return mailModel.checkBagEnough({ ...mails()[0]!, isGet, fj: [piece] }, true);
  };
  vi.spyOn(equipModel, 'getEquipsCount').mockReturnValue(8);
  vi.spyOn(itemModel, 'getCountById').mockReturnValue(10);
  // With 8 pieces counted in the bag, 2 more fit and 3 don't. The same 3 pass if the mail is
  // already claimed, since hasGift drops it, or if the item is no equipment. Just the one refusal
  // makes a toast.
  expect([fits(2), fits(3), fits(3, 1), fits(3, 0, 1003)]).toEqual([true, false, true, true]);
  expect(game.toasts).toHaveLength(1);
});

test("a player's name in a mail shows as he typed it", () => {
  const message = '<u>ab送来了贺礼';
  postMail(game.player, { title: '新婚贺礼', message });
  // The name begins like a markup tag, which must come out as plain characters. The new mail is
  // expected at the front of the list.
  expect(open(mails()[0]!.id).lbl_contain.text.trim()).toBe(message);
});

test('the player is told when there is nothing to claim or to delete', async () => {
  const { btn_oneKeyGet, btn_oneKeyDel } = ui.popup(MailView);
  const tips = vi.spyOn(msgModel, 'showSystemTips');
  for (let i = 0; i < 2; i++) game.tap(btn_oneKeyGet);
  // The first round still finds something to claim and to delete; the second finds nothing, so
  // four taps give two notices.
  for (let i = 0; i < 2; i++) {
    game.tap(btn_oneKeyDel);
    await game.answer(true);
  }
  const said = tips.mock.calls.map(([{ notice }]) => msgModel.noticeText(notice!));
  expect(said).toEqual(['没有可领取的附件', '没有可删除的邮件']);
});

test('the red dots disappear when everything is claimed and read', () => {
  const reds = () => [MAIL_RED, MAIL_GIFT_RED].map((key) => redMgr.getKeyState(key));
  game.tap(ui.popup(MailView).btn_oneKeyGet);
  game.frames(300);
  // Claiming everything leaves mails unread, so the joint key stays red while the gift key goes
  // out. Opening each mail then clears the rest.
  expect(reds()).toEqual([true, false]);
  for (const { id } of mails()) open(id);
  game.frames(300);
  expect(reds()).toEqual([false, false]);
});

test('an open mail shows its claim after a new list of all mails has come', () => {
  const { btn_getReward } = open(1);
  // Replaces the model's whole array while the view is open; the claim that follows must still
  // reach its button.
  game.player.send(1903, { mails: [...mails()] });
  game.tap(btn_getReward);
  expect(btn_getReward.label).toBe('已领取');
});
