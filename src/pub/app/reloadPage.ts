/**
 * Reloads the page. While the phone is offline, the player would get the browser's error page instead of the game, and
 * in an app no way back. So the page stays until its address answers. `navigator.onLine` alone can't decide that: the
 * browser views of some apps always say that they are offline.
 */
export function reloadPage(): void {
  const { location, navigator } = globalThis;
  if (navigator?.onLine !== false || !/^https?:/.test(location.href)) location?.reload();
  else {
    // The address may lead on to another domain, whose answer counts, too.
    fetch(location.href, { cache: 'no-store', mode: 'no-cors' }).then(
      () => location.reload(),
      () => {},
    );
  }
}
