import { observer, StringUtil } from '#pub';
import { config, tableOf } from '#core/tables/config';
import { View } from '#core/views/View';
import { asks } from '../asks.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { CAMP_BATTLE_ENTERED } from '../events.ts';

const BAR = 172;
/** The kind of battle in which each camp has bosses of its own. */
const OWN_BOSSES = 3;
/** The kind of battle with three great bosses; all others have two. */
const THREE_GREAT = 2;
/** For great bosses, then for all others. */
const COLORS = [0xf65c20, 0xff0c0c] as const;
const KINDS = ['pt', 'lz'] as const;

/** A boss in the battle of two camps: camp and rank tell its frame. */
export class BossTitleHpBarView extends View('BossTitleHpBarSkin') {
  private info: RoleInfo | null = null;
  private full = false;

  override onOpen(): void {
    observer.on(CAMP_BATTLE_ENTERED, this.refresh, this);
  }
  private refresh(): void {
    if (this.info) this.setData(this.info, this.full);
  }

  /** With `full` also name and head, which only change with the boss. */
  setData(info: RoleInfo, full = false): void {
    this.info = info;
    this.full = full;
    const { id, hp, maxhp } = info.basicInfo;
    const row = config.monster?.get(id);
    if (full) {
      this.txtMonsName.text = row?.name;
      this.imgIcon.source = row ? `body_head_${row.res}_png` : null;
    }
    if (asks.campBattle().kind) this.showRank(info.basicInfo);
    this.imgBar.width = maxhp > 0 ? BAR * Math.min(1, Math.max(0, hp / maxhp)) : 0;
    this.txtHp.text = `${StringUtil.getDigitString(hp)}/${StringUtil.getDigitString(maxhp)}`;
  }

  private showRank({ id, campId }: RoleInfo['basicInfo']): void {
    const { kind } = asks.campBattle();
    const row = tableOf('battlefield')?.getCfgByProp('battleId', kind);
    const list = kind !== OWN_BOSSES ? 'bossId0' : campId === 1 ? 'bossId1' : 'bossId2';
    const place = String(row?.[list] ?? '')
      .split(',')
      .indexOf(String(id));
    const rank = place <= (kind === THREE_GREAT ? 2 : 1) ? 0 : 1;
    const [frame, pattern] = campId === 1 ? ['fb', 'ss'] : ['ss', 'fb'];
    this.txtMonsName.textColor = COLORS[rank];
    this.imgKuang.source = `ltBoss_${frame}_${KINDS[rank]}01_png`;
    this.imgHuawen.source = `ltBoss_${pattern}_${KINDS[rank]}02_png`;
  }
}
