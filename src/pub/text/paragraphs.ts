/** The paragraphs of an agreement: services send a list of them, or one text with commas between them. */
export function paragraphsOf(reply: string): string[] {
  try {
    const list = JSON.parse(reply) as unknown;
    if (Array.isArray(list)) return list.map(String);
  } catch {
    // Plain text.
  }
  return reply.split(',');
}
