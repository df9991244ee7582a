import { TreasureView } from './TreasureView.ts';

/** For plays without a page of their own: the rewards, under the line that came with the result. */
export class WinDefaultView extends TreasureView {}
