import { questions } from '#core/questions';
import type { ChatInfo, ChatMsg } from '#protocol/chat';

/** What the player has chosen for his own lines: head, frame and bubble. */
export type ChatLook = Pick<ChatInfo, 'head' | 'headFrame' | 'chatFrame'>;
/** A player's partner, as his lines show him. */
export type Partner = Pick<
  ChatInfo,
  'blueDiamondInfo' | 'channelId' | 'familyOrder' | 'sex' | 'vipLv' | 'vipCard'
> &
  ChatLook & { readonly name: string; readonly level: number };

/** Questions of the chat to other features, with the answers that hold while those features are missing. */
export const chatAsks = {
  look: (): ChatLook => ({ head: 6, headFrame: 0, chatFrame: 0 }),
  /** The player's card: 1 month card, 2 supreme card, 3 both, 0 none. */
  vipCard: (): number => 0,
  partner: (): Partner | null => null,
  /** The player's post in his guild, 0 without one. */
  guildPost: (): number => 0,
  inGuild: (): boolean => false,
  guildPostName: (_post: number): string => '',
  /** The player's cross-server team room. Only players in the room see its calls. */
  teamRoom: (): { readonly fightIndex: number; readonly roomId: number } => ({ fightIndex: 0, roomId: 0 }),
  /** Whether a line is hidden from this player, such as one that only a wedding's guests see. */
  isHidden: (_line: ChatMsg): boolean => false,
  /** How many players can be blocked. */
  mostBlocked: (): number => 50,
  testPay: (): void => {},
};

/** For features: `answerChat({ inGuild: () => familyModel.id > 0 })`. */
export const answerChat = questions('chat', chatAsks);
