/*
 * The pieces of a hub: pages that fill the module, above a bar of tabs at its foot. Its view is a hub of the module
 * table, see `linkModel.registerHub`.
 */

/** The size of a module that fills the screen. */
export const hubSize = { w: 640, h: 1143 } as const;

/** Where the tab's page stands. */
export const hubPages = { is: 'group', id: 'stackView', left: 0, right: 0, top: 0, bottom: 115, through: true } as const;

/** The strip under the tabs. */
export const hubGround = { is: 'image', id: 'bottomBg', src: 'common_101_png', left: 0, right: 0, bottom: 0, touch: false } as const;

/** The bar; its `kids` are the tabs. */
export const hubBar = { is: 'BottomBar', id: 'tabBtn', right: 5, bottom: 6, h: 100 } as const;

/** The same for a module of the main screen's own bar, beside the goddess who stands above that bar. */
export const mainHubBar = { ...hubBar, right: 92, bottom: 22 } as const;

/** One tab; with `moduleId` it finds its page, its lock, its picture and its red dot. They stand 102 apart. */
export const hubTab = { is: 'TabBtn', skin: 'TabBtn5Skin', w: 102, h: 100 } as const;
