/** Set for tests, walks and the gallery: some sample players type markup, which has to show as they typed it. */
const hasMarkup = !!process.env['SAMPLE_MARKUP'];

/** What a sample player has typed. Whoever just plays on the local server meets it without its markup. */
export const typed = (text: string): string => (hasMarkup ? text : text.replaceAll(/<[^>]*>/g, ''));
