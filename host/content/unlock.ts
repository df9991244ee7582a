import type { TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import type { Content } from '../Content.ts';

const [HAND_IN, DO] = [1, 2];
const [GOLD, STAGES] = [2, 10];

/** This module asks for gold and for two stages, until its feature brings rows of the same ids. */
const taskFunction = [91].flatMap((module): TaskFunctionRow[] => [
  {
    id: module * 1000 + 1,
    module,
    taskType: HAND_IN,
    target: GOLD,
    param: 50_000,
    taskTitle: '筹备资金',
    taskTxt: '提交金币',
    moduleID: STAGES,
    reward: [{ key: 1, value: 100 }],
  },
  {
    id: module * 1000 + 2,
    module,
    taskType: DO,
    param: 2,
    taskTitle: '证明实力',
    taskTxt: '击败关卡首领',
    moduleID: STAGES,
  },
]);

export const fallbacks: Content['fallbacks'] = { taskFunction };

export const texts = { unlockTasksLeft: '请先完成全部任务' } as const;

export const pictures: Content['pictures'] = { unlock_bq_ywc_png: { text: '已完成' } };

export const openings: Content['openings'] = { UnlockTaskView: [139] };
