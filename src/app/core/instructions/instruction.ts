export type InstructionType = 'DEFAULT' | 'BRIDGING' | 'TEMP_SENSOR' | 'RADIATOR_THERMOSTAT';

/** One set of installation instructions of one device. */
export interface Instruction {
  id: string;
  instructionType: InstructionType;
  /** The instruction has steps only when its status is "READY". */
  status: string;
  /** "YF_PRESENT" while yellow flags wait for support, "YF_RESOLVED" afterwards. */
  state: string;
  /** "IN_PROGRESS" once the user has begun the steps. */
  progress: string;
  system: { id: string | number } | null;
  boiler?: { id: string | number };
  device: { serialNo: string; deviceType: string };
}

/** Instructions for wiring, as opposed to those for mounting a device that has no wires. */
export const isForWiring = ({ instructionType }: Instruction): boolean =>
  instructionType === 'DEFAULT' || instructionType === 'BRIDGING';

export const mainInstruction = (instructions: readonly Instruction[] | undefined): Instruction | undefined =>
  instructions?.find(({ instructionType }) => instructionType !== 'BRIDGING');

export const bridgingInstruction = (instructions: readonly Instruction[] | undefined): Instruction | undefined =>
  instructions?.find(({ instructionType }) => instructionType === 'BRIDGING');
