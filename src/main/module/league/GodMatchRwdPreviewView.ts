/*
 * Finds the row of the league's place rewards that belongs to the player and shows all rows with
 * that one marked, scrolled to and blinking. getRwdRankIndex turns the weekday, the result times
 * of today's rounds and the player's last fight into a place number. The view looks for the row
 * whose range holds that number and gives each row a select flag, on which the render starts its
 * loopMgr timers.
 */
import { loopMgr } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { godMatchModel } from './GodMatchModel.ts';
import { Day } from './schedule.ts';
import { type LeagueRankRewardRow, placesOf } from './tables.ts';

const SCROLL_MS = 200;
/** The player's own row blinks for a moment. All times in milliseconds. */
const BLINK = { after: 400, every: 100, lasts: 1200 };
const GROUNDS = ['kfls_bg_jlyl_g_png', 'kfls_bg_jlyl_y_png', 'kfls_bg_jlyl_j_png'];
const GROUND = 'ns_bg_1j_sxd002_png';

/** The worst place that a player can still get after fighting in a round, by weekday and round. */
const TIERS: Readonly<Record<number, readonly number[]>> = {
  3: [64, 32],
  4: [16, 8],
  5: [8, 8],
  6: [8, 8],
  7: [8, 8, 2],
};
const UNPLACED = 65;
const tierOf = (fight: { readonly day: number; readonly group: number } | undefined): number | undefined =>
  fight && (TIERS[fight.day]?.[fight.group - 1] ?? UNPLACED);

/** The place that is certain for the player so far; `undefined` before his first fight. */
export function getRwdRankIndex(): number | undefined {
  const { weekIndex, ownRounds, hasFailOut, current } = godMatchModel;
  const last = godMatchModel.getFightVos().at(-1);
  const reached = tierOf(last);
  // A round that is missing counts as past, because its result time falls back to 0.
  const isAhead = (round: number): boolean =>
    svrTmModel.serverTime < (current?.roundMatch[round]?.resultTime ?? 0);
  if (weekIndex === Day.monday) return undefined;
  if (weekIndex === Day.tuesday) return UNPLACED;
  if (!ownRounds.length) return reached;
  if (weekIndex === Day.wednesday || weekIndex === Day.thursday) {
    // On Wednesday the pair is 64 and 32: 64 holds until round 1 has its result, and after that a
    // last fight in round 2 gives 32.
    const [first, second] = TIERS[weekIndex]!;
    if (isAhead(1)) return first;
    return last && (last.group === 1 ? first : second);
  }
  if (weekIndex !== Day.sunday) return reached;
  if (isAhead(2)) return 8;
  if (isAhead(3)) return last && (last.group === 3 ? 2 : 8);
  // After the final's result a player who isn't marked as out gets place 1. Otherwise a last fight
  // in round 3 gives 2 and an earlier one 8.
  return hasFailOut ? reached : 1;
}

/** The rewards of the league's places. The player's own row is marked. */
export class GodMatchRwdPreviewView extends View('GodMatchRwdPreviewSkin') {
  override onOpen(): void {
    const rows = config.leagueRankReward.list;
    const tier = getRwdRankIndex() ?? 0;
    const found = rows.findIndex((row) => {
      const [first, last] = placesOf(row);
      return first <= tier && tier <= last;
    });
    // When no range holds the tier, as can happen with the 0 used for no tier, the last row is
    // marked.
    const own = found < 0 ? rows.length - 1 : found;
    this.list.setDataArr(rows.map((data, i) => ({ data, select: i === own })));
    this.list.scrollToIndex(own, SCROLL_MS);
  }
}

interface Preview {
  readonly data: LeagueRankRewardRow;
  readonly select: boolean;
}

export class GodMatchRwdPreviewRender extends Row('GodMatchRwdPreviewRenderSkin')<Preview> {
  private blinksSince = 0;

  protected override dataChanged(): void {
    const { data, select } = this.data;
    const [first, last] = placesOf(data);
    this.txtRank.setRank(first === last ? first : `${first},${last}`);
    this.imgBg.source = GROUNDS[first - 1] ?? GROUND;
    this.rwdList.setDataArr(gridModel.getGridVoList(data.reward, false, false));
    // A row can get new data while an earlier blink is still running, so its timers are stopped
    // and the effect is hidden first.
    loopMgr.clearAll(this);
    this.eftImg.visible = false;
    if (select) loopMgr.once(this.beginBlinking, this, BLINK.after);
  }
  private beginBlinking(): void {
    this.blinksSince = svrTmModel.serverTime;
    loopMgr.loop(this.blink, this, BLINK.every);
  }
  private blink(): void {
    const isOver = svrTmModel.serverTime - this.blinksSince > BLINK.lasts;
    // Each tick flips the image; the first one past 1200 ms leaves it hidden, whichever state it
    // was in, and ends the loop.
    this.eftImg.visible = !isOver && !this.eftImg.visible;
    if (isOver) loopMgr.clearAll(this);
  }
}
