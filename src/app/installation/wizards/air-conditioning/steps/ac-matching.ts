import { IrRecognition } from '../../../../core/devices/frim-installation';

export enum AcMatchingState {
  Start,
  WaitSignal,
  NoSignal,
  KnownModel,
  UnknownModel,
  ContactSupport,
  AcSpecs,
}

export type MatchingOutcome = Exclude<IrRecognition['state'], 'LISTENING'>;

const TRIES_WITHOUT_SIGNAL = 3;
const TRIES_WITH_UNKNOWN_MODEL = 2;

/** Where the attempts so far lead; the last one is the newest. A garbled signal looks unknown, so it gets another try. */
export function stateAfter(outcomes: MatchingOutcome[]): AcMatchingState {
  const last = outcomes.at(-1);
  const times = outcomes.filter((outcome) => outcome === last).length;
  if (last === 'KNOWN_MODEL') return AcMatchingState.KnownModel;
  if (last === 'UNKNOWN_MODEL')
    return times < TRIES_WITH_UNKNOWN_MODEL ? AcMatchingState.UnknownModel : AcMatchingState.AcSpecs;
  return times < TRIES_WITHOUT_SIGNAL ? AcMatchingState.NoSignal : AcMatchingState.ContactSupport;
}
