import { View } from '#core/views/View';

/** Warns that diamonds spent on an offer don't count for activities. */
export class ActivityConsumeTipView extends View('ActivityConsumeTipSkin') {}
