import { View } from '#core/views/View';

/** Says that the diamonds spent on an offer count for no activity. */
export class ActivityConsumeTipView extends View('ActivityConsumeTipSkin') {}
