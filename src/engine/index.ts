export * from './event/guard.ts';
export * from './event/Listeners.ts';
export * from './event/Dispatcher.ts';
export * from './time/Ticker.ts';
