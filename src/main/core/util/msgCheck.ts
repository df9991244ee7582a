import { callPlt } from '#pub';

/** What the text is for. */
export const TextKind = { chat: 5, name: 6 } as const;

/**
 * Whether a text that the player typed may be shown to others: 1 for yes. Rejects if the channel's check can't be
 * reached; then the server decides.
 */
export async function msgCheck(text: string, kind: number): Promise<number> {
  if (!js_gameVars.msgCheck) return 1;
  const verdict = await callPlt('msgCheck', text, kind);
  if (verdict === undefined) throw new Error('This channel checks no texts');
  return Number(verdict);
}
