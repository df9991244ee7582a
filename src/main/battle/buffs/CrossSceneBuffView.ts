import { View } from '#core/views/View';
import type { BuffCount, GuildSkillInfo } from './FamilySLBuffRender.ts';

/** A buff, or a guild's skill, described during a fight. `confirmed` runs when the player taps the button. */
export class CrossSceneBuffView extends View('CrossSceneBuffSkin') {
  private usualTitle = '';

  override onOpen(
    buff?: BuffCount | null,
    title?: string,
    confirmed?: (() => void) | null,
    guildSkill?: GuildSkillInfo,
  ): void {
    this.usualTitle ||= this.bgView.title;
    this.bgView.title = title || this.usualTitle;
    if (guildSkill) this.curBuff.setGuildSkillInfo(guildSkill);
    else if (buff) this.curBuff.setBuffInfo(buff);
    this.btnBuy.clk(() => {
      confirmed?.();
      this.close();
    }, this);
  }
}
