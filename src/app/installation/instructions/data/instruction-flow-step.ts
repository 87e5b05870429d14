export type InstructionInputWidget = 'ImageButtons' | 'CheckBox' | 'Buttons' | 'DropdownList' | 'FreeText';

export interface DevicePropertyState {
  type: 'success' | 'inProgress';
  values: string[];
  text: string;
}

/** All texts but the labels are markdown. The backend may send further kinds. */
export type InstructionStepContent =
  | { contentType: 'Text'; text: string }
  | { contentType: 'Picture'; pictureURL: string }
  | {
      contentType: 'UserInput';
      inputKey: string;
      widget: InstructionInputWidget;
      explanation?: string;
      labelByValue: { value: string; label: string }[];
      imageByValue?: { value: string; imageURL: string }[];
    }
  | { contentType: 'Alert'; type?: { name: 'warn' | 'info' }; alert: string }
  | { contentType: 'ConnectionPanel'; notConnectedText: string; connectedText: string }
  | { contentType: 'DevicePropertyPanel'; deviceProperty: string; states: DevicePropertyState[] };

type InstructionStepContentType = InstructionStepContent['contentType'];
export type Block<Kind extends InstructionStepContentType> = Extract<InstructionStepContent, { contentType: Kind }>;

/** One step of an instruction, as the backend leads through it. */
export interface InstructionFlowStep {
  description: string;
  subSteps: { contents: InstructionStepContent[] }[];
  isFirstStep?: boolean;
  isLastStep?: boolean;
}

/** The answers of one step, by the `inputKey` of their questions. */
export type UserInput = Record<string, string>;

export interface StepAnswers {
  /** The content of the step, by which it is known again. */
  step: string;
  userInput: UserInput;
}
