import { observer } from '#pub';
import { MAIN_VIEW_READY } from '#core/events';
import { textLinks } from '#core/jumps/textLinks';
import { LAYER, ui } from '#core/views/UIMgr';
import { BigRGiftChatView } from './BigRGiftChatView.ts';
import { bigRGiftModel } from './BigRGiftModel.ts';
import { BigRGiftView } from './BigRGiftView.ts';
import { SHARED_GIFTS_CHANGED } from './events.ts';
import { GIFT_LINK } from './giftTexts.ts';

/** Opens the bar when there is a gift to claim. The open bar switches to the next gift by itself. */
function checkGiftTip(): void {
  const gift = bigRGiftModel.getOneCanGetGift();
  if (!gift || ui.getViewByName(BigRGiftChatView)?.stage) return;
  const bar = ui.addTo(BigRGiftChatView, { params: [gift.type, gift.info.id, gift.info.time] }, LAYER.main);
  // Below the main screen's buttons, because a reminder beside one of them can reach down to the bar.
  ui.mainLayer.setChildIndex(bar, 0);
}

observer.on(SHARED_GIFTS_CHANGED, checkGiftTip);
observer.on(MAIN_VIEW_READY, checkGiftTip);
textLinks.add(GIFT_LINK, (type, senderId, time) =>
  ui.popup(BigRGiftView, { params: [type, senderId, time] }),
);
