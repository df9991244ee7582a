import { lanTxt, readPictureCode, RichTextField, setEmojiRows } from '#pub';
import { commonNum, config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';

/** A small picture in texts: "#12#" shows the emoji with the id 12. */
export interface EmojiRow extends Row {
  readonly res: string;
  readonly width: number;
  readonly height: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    emoji: EmojiRow;
  }
}
setEmojiRows((id) => config.emoji?.get(id));

/** Posted with the id of the emoji that the player has picked. */
export const EMOJI_PICKED = 164;

const VIP_LEVEL = 1303;
const MAX_COMMON = 3;

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);
export const COMMON_EMOJIS: readonly number[] = range(1, 36);
export const VIP_EMOJIS: readonly number[] = range(37, 46);

export const emojiCode = (id: number): string => `#${id}#`;
export const emojiVipLevel = (): number => commonNum(VIP_LEVEL);
const mayUseVipEmojis = (): boolean => userModel.vipLv >= emojiVipLevel();

interface Code {
  readonly index: number;
  readonly isVip: boolean;
}
/** The codes in a text that are shown as pictures. */
function codesIn(text: string): Code[] {
  return [...text.matchAll(RichTextField.EMOJI_REG)]
    .filter(([, code]) => readPictureCode(code!))
    .map(({ index, 1: code }) => ({
      index,
      isVip: VIP_EMOJIS.includes(Number(code!.replace(/\[.*?\]/g, ''))),
    }));
}

/** If a text has VIP emojis that the player may not use yet, tells him and returns false. */
export function mayUseEmojisOf(text: string): boolean {
  if (mayUseVipEmojis() || !codesIn(text).some(({ isVip }) => isVip)) return true;
  ui.showMsg(`VIP${emojiVipLevel()}${lanTxt.k_869}`);
  return false;
}

/** Removes the emojis beyond the limit: a message can have a single VIP emoji, or three common ones. */
export function trimEmojis(text: string): string {
  const codes = codesIn(text);
  const vip = codes.find(({ isVip }) => isVip);
  const kept = vip ? [vip] : codes.slice(0, MAX_COMMON);
  const removed = new Set(codes.filter((code) => !kept.includes(code)).map(({ index }) => index));
  return text.replace(RichTextField.EMOJI_REG, (code: string, _inner: string, index: number) =>
    removed.has(index) ? '' : code,
  );
}
