/**
 * Reloads the page once its address answers. Otherwise the player could get the browser's error page instead of the
 * game, and in an app no way back. `navigator.onLine` can't tell: it is true on a Wi-Fi without internet, and the browser
 * views of some apps always say that they are offline.
 */
export function reloadPage(): void {
  const { location } = globalThis;
  if (!/^https?:/.test(location?.href)) {
    location?.reload();
    return;
  }
  // Browsers open only six connections to a server. Downloads that hang would keep the request waiting.
  stop();
  // A redirect counts as an answer. Following it could fail, because it may lead to another domain.
  fetch(location.href, { cache: 'no-store', redirect: 'manual' }).then(
    ({ status }) => {
      // The error page of a gateway ("502") has no way back, either.
      if (status < 500) location.reload();
    },
    () => {},
  );
}
