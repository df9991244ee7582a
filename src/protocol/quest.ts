export {};

declare module './wire.ts' {
  interface Requests {
    /** The talk with the task's NPC is over. */
    c_1305(npcId: int): void;
    /** Monsters of the task have fallen, by their row of `portMonster`. */
    c_1306(portMonsterId: int, count: int): void;
    /** The client has finished the show or action that belongs to the task. */
    c_1308(taskId: int): void;
  }

  interface Answers {
    /** The current task of the main quest: at login and after each change. */
    n_1304: {
      taskId: int;
      progress: long;
      /** 1 running, 2 done. */
      status: byte;
      /** No task will follow. */
      isEnd: byte;
      /** The stage group of the novice map that the quest has come to. */
      groupId: int;
      relicTime: long;
    };
    /** The goddess who goes with a newcomer: at login, and when he has chosen her. */
    n_1307: { goddessId: int; fromNpc: byte };
  }
}
