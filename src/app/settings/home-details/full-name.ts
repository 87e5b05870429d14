/** A person's name has two words at least. */
export const FULL_NAME_PATTERN = '[^\\s]+\\s+[^\\s]+.*';
