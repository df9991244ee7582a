/**
 * Wraps the text in a blob and hands it to `msSaveBlob` where the browser has it, otherwise to a
 * temporary hidden link; without a `document` nothing happens.
 */
const TYPE = 'application/text';

/** Saves a text as a file on the tester's device. */
export function saveText(name: string, text: string): void {
  if (typeof document === 'undefined') return;
  const blob = new Blob([text], { type: TYPE });
  const own = globalThis.navigator as Navigator & { msSaveBlob?(blob: Blob, name: string): void };
  if (own.msSaveBlob) return own.msSaveBlob(blob, name);
  const link = document.createElement('a');
  link.href = URL.createObjectURL(blob);
  link.download = name;
  link.hidden = true;
  document.body.append(link);
  link.click();
  link.remove();
  URL.revokeObjectURL(link.href);
}
