/*
 * Builds the gallery page for rewards: cells in each mark, figures by item id, and the shared skin
 * pieces with plain inputs.
 */
import { banner, caption, rowGround, well } from '#skin/common/pieces';
import { pageOf, sample } from './flow.ts';

/**
 * Spreading `caption` into a new object adds the text and position without changing the shared
 * piece.
 */
const row = (w: number, h: number) =>
  sample(w, h, { is: 'group', w, h, kids: [rowGround, { ...caption, text: '累计登录7天', x: 20, cy: 0 }] });

/**
 * The cells hold the same item, so only the mark makes them differ. The figure ids stand in the
 * order of their heading, from 3301 for the goddess to 1025 for the rest.
 */
export const RewardsPage = pageOf({
  'RewardCell: plain, locked, ready, claimed': ['plain', 'locked', 'ready', 'claimed'].map((mark) =>
    sample(90, 108, { is: 'RewardCell', data: { item: '1025:3', mark } }),
  ),
  'RewardFigure: goddess, wing, fashion, weapon, other': [3301, 3101, 3201, 3202, 1025].map((item) =>
    sample(190, 230, {
      is: 'group',
      kids: [
        { ...well, w: 190, h: 230 },
        { is: 'RewardFigure', w: 190, h: 230, calls: { show: [item] } },
      ],
    }),
  ),
  'banner, rowGround, input': [
    sample(608, 176, banner('sample_banner_png', '限时礼包', '活动期间每日限购，\n零点刷新')),
    row(380, 104),
    row(200, 60),
    sample(290, 48, { is: 'input', w: 290, h: 48, prompt: '请输入名字' }),
    sample(290, 90, {
      is: 'input',
      w: 290,
      h: 90,
      multiline: true,
      text: '欢迎加入公会，每晚八点一起挑战首领。',
    }),
  ],
});
