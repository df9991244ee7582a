import './builtIns.ts';
import { noteUnreadable } from './scripts.ts';
import { StartUp } from './StartUp.ts';

const page = window as unknown as { ud_sdk: StartUp };
page.ud_sdk = new StartUp();
window.onerror = (...event) => page.ud_sdk.onError(...event);
window.addEventListener('error', noteUnreadable);
// A promise that nobody waits for fails without an error event.
window.addEventListener('unhandledrejection', ({ reason }) => {
  page.ud_sdk.onError(reason, undefined, undefined, undefined, reason as { stack?: string });
});
