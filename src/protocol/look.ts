export {};

declare module './wire.ts' {
  interface Requests {
    /**
     * Shows (action 1) or hides (0) a weapon (part 0) or body (1) of an orange suit (kind 1), a red one (2) or a
     * fashion (3).
     */
    c_11454(part: int, action: int, kind: int, id: int): void;
  }

  interface Answers {
    /** What the player shows, each as kind and id; empty for the plain look. */
    n_11455: { clothInfo: int[]; weaponInfo: int[] };
  }
}
