const MIN_LENGTH = 2;
export const MAX_ROOM_NAME_LENGTH = 40;

/** Blanks around the name do not count, or a room could lose its name. */
export const isRoomName = (typed: string): boolean =>
  typed.trim().length >= MIN_LENGTH && typed.length <= MAX_ROOM_NAME_LENGTH;
