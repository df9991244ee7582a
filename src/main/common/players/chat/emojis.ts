import { lanTxt, readPictureCode, RichTextField, setEmojiRows } from '#pub';
import { commonNum, config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';

/** A small picture in texts: "#12#" shows the one with the id 12. */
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

/** With the id of the emoji that the player has picked. */
export const EMOJI_PICKED = 164;

const VIP_LEVEL = 1303;
const MOST = 3;

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);
export const COMMON_EMOJIS: readonly number[] = range(1, 36);
export const VIP_EMOJIS: readonly number[] = range(37, 46);

export const emojiCode = (id: number): string => `#${id}#`;
export const emojiVipLevel = (): number => commonNum(VIP_LEVEL);
const mayUseVipEmojis = (): boolean => userModel.vipLv >= emojiVipLevel();

interface Code {
  readonly at: number;
  readonly isVip: boolean;
}
/** The codes in a text that show as pictures. */
function codesIn(text: string): Code[] {
  return [...text.matchAll(RichTextField.EMOJI_REG)]
    .filter(([, code]) => readPictureCode(code!))
    .map(({ index, 1: code }) => ({
      at: index,
      isVip: VIP_EMOJIS.includes(Number(code!.replace(/\[.*?\]/g, ''))),
    }));
}

/** False, and the player is told why, for a text with an emoji of the nobles that he may not use yet. */
export function passesVipGate(text: string): boolean {
  if (mayUseVipEmojis() || !codesIn(text).some(({ isVip }) => isVip)) return true;
  ui.showMsg(`VIP${emojiVipLevel()}${lanTxt.k_869}`);
  return false;
}

/** A line has one emoji of the nobles and no other, or up to three common ones. */
export function trimEmojis(text: string): string {
  const codes = codesIn(text);
  const vip = codes.find(({ isVip }) => isVip);
  const kept = new Set((vip ? [vip] : codes.slice(0, MOST)).map(({ at }) => at));
  const dropped = new Set(codes.map(({ at }) => at).filter((at) => !kept.has(at)));
  return text.replace(RichTextField.EMOJI_REG, (code: string, _inner: string, at: number) =>
    dropped.has(at) ? '' : code,
  );
}
