/*
 * The skin of a log row comes whole from the shared `timeText` builder.
 */
import { timeText } from '#skin/common/controls/timeText';

export const WedFowerLogRenderSkin = timeText(524, 99);
