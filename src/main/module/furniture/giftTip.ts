import { littleTipKinds } from '#core/mainScreen/littleTips';
import { openNamed } from '#core/views/openNamed';
import { GIFT_TIP, REQUEST_NOTICE, wedRoom } from '#module/house/WedRoomModel';

interface GiftNews {
  /** `GIFT_TIP` for a gift, or `REQUEST_NOTICE`. */
  readonly type: number;
}

/** The tip on the main screen for a gift or a request of the partner. */
littleTipKinds.add(GIFT_TIP, {
  icon: 'xwhy_btn_lwts_png',
  key: ({ type }: GiftNews) => type,
  open({ type }: GiftNews) {
    const { giftAskRequest, giftLogs } = wedRoom;
    const about = type === REQUEST_NOTICE ? giftAskRequest[0] : giftLogs.at(-1);
    openNamed('WedGiftMainView', { params: [about, type] });
  },
});
