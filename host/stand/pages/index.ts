// The common controls with all their states, for the gallery. Parts named "pressed" are held down there.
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
