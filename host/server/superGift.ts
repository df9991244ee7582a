import { type RequiteGiftRow, RequiteGiftType } from '#module/superGift/tables';
import { addPromotion } from '../activity/plans.ts';
import { sells } from '../activity/rules.ts';
import { addRules } from '../activity/Run.ts';
import { powerOf } from './player.ts';

const { Power } = RequiteGiftType;
const gift = (id: number, param: number, price: number, former: number, reward: string): RequiteGiftRow => ({
  id,
  type: Power,
  param,
  desc: '战力回馈礼包',
  cost: `1:${price}`,
  originalCost: `1:${former}`,
  limit: 1,
  reward,
});

addPromotion(
  {
    id: 2106,
    activityType: 'requiteGift',
    moduleId: 126,
    activityName: '回馈礼包',
    desc: '战力提升，超值礼包随之开启',
    icon: 'activity_btn_hklb',
    sortId: 10,
    startDay: 8,
    duration: 14,
  },
  {
    requiteGift: [
      gift(210_601, 1000, 98, 680, '1110:5,1003:50,1006:10,1007:10'),
      gift(210_602, 1_000_000, 198, 1280, '1110:10,1003:100,1006:20,1009:10'),
      gift(210_603, 20_000_000, 328, 2680, '1110:20,1006:50,1009:20,1005:2'),
      gift(210_604, 500_000_000, 648, 5980, '1110:50,1006:100,1009:50,1005:5'),
    ],
  },
);

addRules<RequiteGiftRow>(
  'requiteGift',
  sells(({ player }, { type, param }) => type === Power && powerOf(player) >= param),
);
