// The channel adapter of the local host. Its script fills the page's namespace `plt`.
export {};
