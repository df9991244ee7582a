/*
 * Remembers which emoji hangs over which player in the scene and draws it as a bar above that
 * player's unit. Message 2418 fills or empties the map in `SceneEmojiModel`, and `EmojiBar` reads
 * its picture from that same map when its head part is set. A change of play wipes the map.
 */
import { UNIT_ADDED } from '#scene/events';
import { Img } from '#engine';
import { loopMgr, netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { emojiPicture } from '#common/battle/SceneEmojiChatView';
import { BaseModel } from '#core/BaseModel';
import { PLAY_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { commonNum } from '#core/tables/config';
import { BaseHead } from '#scene/head/BaseHead';
import { Head, headParts } from '#scene/head/RoleTitlePart';
import type { RoleInfo } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { BossCommon } from './ids.ts';

const SIDE = 64;

/** The emoji that players have thrown into the present scene, by their ids. */
export class SceneEmojiModel extends BaseModel {
  readonly _wordBossEmojiDic = new Map<number, number>();

  constructor() {
    super();
    observer.on(PLAY_CHANGED, this.clear, this);
    // The message can come before the player's unit is in the scene. The map keeps the emoji, and
    // the unit gets it here on arrival.
    observer.on(UNIT_ADDED, this.showOver, this);
  }

  n_2418({ playerId, id }: Msg<2418>): void {
    if (!id) return this.remove(playerId);
    // Only the player's own emoji is timed here. Those of others stay until a message without an
    // id or a change of play.
    if (playerId === userModel.playerid)
      loopMgr.once(this.handleClearMyEmoji, this, commonNum(BossCommon.emoji) * 1000);
    // The map must be filled first, since `showOver` and `EmojiBar.setData` both look the emoji up
    // in it.
    this._wordBossEmojiDic.set(playerId, id);
    this.showOver(playerId);
  }

  private showOver(playerId: number): void {
    if (this._wordBossEmojiDic.has(playerId)) map.units.getRole(playerId)?.showHead(Head.emoji);
  }
  private remove(playerId: number): void {
    this._wordBossEmojiDic.delete(playerId);
    map.units.getRole(playerId)?.hideHead(Head.emoji);
  }
  private handleClearMyEmoji(): void {
    this.remove(userModel.playerid);
    netSender.c_2417(0);
  }
  private clear(): void {
    // Otherwise the timer of the old play could remove an emoji thrown in the new one.
    loopMgr.clear(this.handleClearMyEmoji, this);
    for (const playerId of this._wordBossEmojiDic.keys()) this.remove(playerId);
  }
}

const sceneEmojiModel = new SceneEmojiModel();

/** The emoji over a player, above all else. */
export class EmojiBar extends BaseHead {
  readonly contentHeight = SIDE;
  readonly style = 99;
  private readonly face = this.addChild(
    Object.assign(new Img(), { x: -SIDE / 2, width: SIDE, height: SIDE }),
  );

  override setData(info: RoleInfo): void {
    super.setData(info);
    this.face.source = emojiPicture(sceneEmojiModel._wordBossEmojiDic.get(info.basicInfo.onlyId) ?? 0);
  }
}

headParts.add(Head.emoji, () => new EmojiBar());
