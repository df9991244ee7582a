import { timeText } from '#skin/common/timeText';

export const WedFowerLogRenderSkin = timeText(524, 99);
