/** The paragraphs of an agreement. Services send a JSON list, or one text with commas between the paragraphs. */
export function paragraphsOf(reply: string): string[] {
  try {
    const list = JSON.parse(reply) as unknown;
    if (Array.isArray(list)) return list.map(String);
  } catch {
    // Plain text.
  }
  return reply.split(',');
}
