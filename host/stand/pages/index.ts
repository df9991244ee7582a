// Pages for the gallery with all states of the common controls. Parts named "pressed" are held down.
export * from './buttons.ts';
export * from './tabs.ts';
export * from './others.ts';
export * from './items.ts';
export * from './rewards.ts';
export * from './module.ts';
export * from './props.ts';
export * from './costs.ts';
export * from './badges.ts';
export * from './heads.ts';
