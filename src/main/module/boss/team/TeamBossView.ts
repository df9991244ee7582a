import { callPlt, hasPlt, loopMgr, netSender, onPlt } from '#pub';
import { View } from '#core/views/View';
import { GAME_SHOWN, teamBossModel } from '../TeamBossModel.ts';
import { ownFace, showFace } from './heads.ts';

const FLASH = { every: 120, toggles: 22 };

/** The player and his partner, or the way to invite one: a corner of the world bosses' page. */
export class TeamBossView extends View('TeamBossSkin') {
  private toggles = 0;
  /** One opening of the page asks once: the player may have refused. */
  private hasAskedProfile = false;

  override onOpen(): void {
    this.hasAskedProfile = false;
    for (const part of [this.grpJia, this.btnJia]) part.clk(() => teamBossModel.invite(), this);
    onPlt(GAME_SHOWN, this.updateMyHead, this);
  }
  override destroy(): void {
    this.clearAuthor();
  }

  setData(): void {
    const partner = teamBossModel.data?.surface;
    this.stopFlash();
    this.updateMyHead();
    showFace(this.otherHead, partner?.playerId ? partner : null);
    this.grpJia.visible = !this.otherHead.visible;
  }
  updateMyHead(): void {
    showFace(this.myHead, ownFace());
  }

  /** Asks the channel for the player's profile, which his partners see. */
  async setAuthor(): Promise<void> {
    if (this.hasAskedProfile || js_gameVars.authorUserInfo || !hasPlt('author')) return;
    this.hasAskedProfile = true;
    try {
      await callPlt('author', this);
    } catch {
      // The player doesn't share his profile, so others see his head from the game.
      return;
    }
    this.sendProfile();
  }
  private sendProfile(): void {
    const profile = js_gameVars.authorUserInfo;
    if (profile) netSender.c_10870(profile.avatarUrl ?? '', profile.nickName ?? '');
  }
  clearAuthor(): void {
    callPlt('destroyUserBtn');
  }

  /** Draws the eye to the partner's place. */
  twinking(): void {
    this.stopFlash();
    loopMgr.loop(this.flash, this, FLASH.every);
  }
  private flash(): void {
    this.imgTouch.visible = !this.imgTouch.visible;
    if (++this.toggles >= FLASH.toggles) this.stopFlash();
  }
  private stopFlash(): void {
    this.toggles = 0;
    this.imgTouch.visible = false;
    loopMgr.clear(this.flash, this);
  }
}
