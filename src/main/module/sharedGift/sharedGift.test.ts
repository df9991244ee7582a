/*
 * Follows shared gifts from the host's message to the guild chat, the bar over the field and the
 * gift's window. Most tests begin with a gift from a guild mate, made by the host, and then tap,
 * let frames pass or send further messages by hand. The results are read from the chat lines, the
 * toasts and the place of the bar.
 */
import { expect, test, vi } from 'vitest';
import type { SharedGift } from '#protocol/sharedGift';
import { netSender } from '#pub';
import { testSetters } from '#host/server/player';
import { useGame } from '#test/game';
import { type SystemTips, SystemTipsView } from '#common/notices/SystemTipsView';
import { quickOffers } from '#core/items/QuickOffers';
import { followTextLink } from '#core/jumps/textLinks';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { Channel, chatModel } from '#module/chat/ChatModel';
import { RedPacketTipView } from '#module/redPacket/RedPacketTipView';
import { BigRGiftChatView } from './BigRGiftChatView.ts';
import { bigRGiftModel } from './BigRGiftModel.ts';
import { BigRGiftView } from './BigRGiftView.ts';
import { GiftType, Operate } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['guild', 'redPacket'] });

/**
 * As long as a gift of type `amount` lasts, so a gift shared this long ago is at its very end.
 */
const HOUR = 3_600_000;
/**
 * Keeps only the guild lines that carry the gift link, so other chat doesn't disturb the counts.
 */
const lines = () =>
  chatModel.linesOf(Channel.guild).flatMap(({ chat }) => (chat?.msg.includes('bigrgift') ? chat.msg : []));
const hasBar = () => !!ui.getViewByName(BigRGiftChatView)?.stage;
const claimsBy = (...ids: number[]) => ids.map((id) => ({ id, name: '', rewards: null }));
/**
 * Lets the host share a gift and gives the message and the bar 50 ms to arrive. It then returns
 * the first gift that can be claimed.
 */
function mateShares(): SharedGift {
  testSetters['sharedGift']!(game.player, GiftType.amount);
  game.frames(50);
  return bigRGiftModel.getOneCanGetGift()!.info;
}
function announce(operate: number, type: number, giftVo: SharedGift): void {
  game.player.send(11_601, { operate, type, giftVo });
  game.frames(50);
}

test("a mate's gift is claimed through its link, once; then its line is grey and the bar gone", () => {
  mateShares();
  expect([hasBar(), lines()]).toEqual([true, [expect.stringContaining('fllb1_png')]]);
  // Cuts the target out of the line's own markup, so the link is tested exactly as the chat holds
  // it.
  followTextLink(/event:([^']+)/.exec(lines()[0]!)![1]!);
  const view = ui.getViewByName(BigRGiftView)!;
  game.tap(view.btnGet);
  game.tap(view.btnGet);
  expect([view.list.itemCount, game.toasts.at(-1)]).toEqual([2, '你已领取过该礼包']);
  expect([hasBar(), lines()]).toEqual([false, [expect.stringContaining('fllb_png')]]);
});

test('the bar makes room for a tip that has fallen onto the main screen, and comes back to its place', () => {
  mateShares();
  const bar = ui.getViewByName(BigRGiftChatView)!;
  const usual = bar.y;
  const packet = ui.addTo(RedPacketTipView, {}, LAYER.mainTip);
  game.frames(2000);
  // y grows downwards, so the foot of the bar must be at or above the top of the tip.
  expect(bar.y + bar.height).toBeLessThanOrEqual(packet.y);
  packet.close();
  game.frames(50);
  expect(bar.y).toBe(usual);
});

test('the bar hides while an offer to use an item pushes the quest into its place', () => {
  mateShares();
  const bar = ui.getViewByName(BigRGiftChatView)!;
  vi.spyOn(quickOffers, 'canShow').mockReturnValue(true);
  quickOffers.offer('QuickItemView', LAYER.tip, () => [{ itemId: 1101, lastUseTime: 0 }, 1], vi.fn());
  game.frames(1000);
  expect({ isOffered: quickOffers.isAnyOpen, hasBar: bar.visible }).toEqual({
    isOffered: true,
    hasBar: false,
  });
  // Long enough for the offer to go away by itself.
  game.frames(6000);
  expect({ isOffered: quickOffers.isAnyOpen, hasBar: bar.visible }).toEqual({
    isOffered: false,
    hasBar: true,
  });
});

test('a gift that only the server knows to be expired is refused with a notice', () => {
  // Sends the request directly, past the model's own check, so that the refusal has to come from
  // the host.
  netSender.c_11602(GiftType.amount, userModel.playerid, 1);
  const [notice] = ui.getViewByName(SystemTipsView)!.children as SystemTips[];
  expect(notice!.lblMsg.text).toBe('礼包已过期');
});

test('of several reasons against a claim the first one is shown', () => {
  const gift = mateShares();
  const all = claimsBy(1, 2, 3, 4, 5, 6, 7, 8, 9, 10);
  const lastMoment = svrTmModel.serverTime - HOUR;
  const check = (more: Partial<SharedGift>) =>
    bigRGiftModel.checkCanGet(GiftType.amount, { ...gift, ...more }, true);
  // The gift ends exactly at the server's time, which still counts as open.
  expect(check({ time: lastMoment })).toBe(true);
  // Uses up the limit first, so the checks below, except the last, have several reasons at once.
  // The first gift is claimed, long over and at the limit, and only `claimed` may show. The next
  // is over by 1 ms and has no shares left. The third is empty, and for the last only the limit
  // remains.
  game.player.send(11_600, { rewardTimes: [{ type: GiftType.amount, times: 5 }], giftInfo: null });
  check({ time: 0, rewardInfo: claimsBy(userModel.playerid) });
  check({ time: lastMoment - 1, rewardInfo: all });
  check({ rewardInfo: all });
  check({});
  expect(game.toasts).toEqual([
    '你已领取过该礼包',
    '礼包已过期',
    '礼包已被抢完',
    '今日豪气充值礼包的领取次数已达上限',
  ]);
});

test('a gift of the own guild has one line, with the name as typed, until it is withdrawn', () => {
  // A name with a tag shows whether the line escapes it.
  const gift = { ...mateShares(), name: '<b>x' };
  announce(Operate.added, GiftType.stage, gift);
  announce(Operate.added, GiftType.stage, gift);
  announce(Operate.added, GiftType.item, { ...gift, familyId: 7 });
  // Leaves out the line of the mate's first gift. The repeated message and the gift of guild 7
  // must have added nothing.
  expect(lines().slice(1)).toEqual([expect.stringMatching(/^&lt;b&gt;x.*#6eb84a/)]);
  announce(Operate.withdrawn, GiftType.stage, gift);
  expect(lines()).toHaveLength(1);
});

test('nobody celebrates a job stage that he has not reached', () => {
  for (let i = 0; i < 60; i++) testSetters['sharedGift']!(game.player, GiftType.stage);
  game.frames(50);
  // Without any line the next check would pass for nothing.
  expect(lines().length).toBeGreaterThan(0);
  expect(lines().join()).not.toContain('完成了0阶');
});

test('each line turns grey when its own time is over', () => {
  const gift = mateShares();
  // Moves the time of sharing back so that 2000 and 5000 ms are left. The times differ, so the
  // gifts have keys and lines of their own.
  for (const left of [2000, 5000])
    announce(Operate.added, GiftType.amount, { ...gift, time: gift.time - HOUR + left });
  const open = () => lines().map((line) => line.includes('fllb1'));
  // After 2500 ms only the second line is over, and after 5500 ms the third as well; the first has
  // most of its hour left. One timer has to serve both ends.
  game.frames(2500);
  expect(open()).toEqual([true, false, true]);
  game.frames(3000);
  expect(open()).toEqual([true, false, false]);
});
