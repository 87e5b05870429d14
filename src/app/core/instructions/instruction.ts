/** An installation instruction, stored as it arrives. */
export interface Instruction {
  id: string | number;
  [field: string]: unknown;
}
