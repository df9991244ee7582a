/*
 * Supplies the wording, finished badge and opening argument of the unlock task view.
 */
import type { Content } from '../Content.ts';

export const texts = { unlockTasksLeft: '请先完成全部任务' } as const;

export const pictures: Content['pictures'] = { unlock_bq_ywc_png: { text: '已完成' } };

export const openings: Content['openings'] = { UnlockTaskView: [139] };
