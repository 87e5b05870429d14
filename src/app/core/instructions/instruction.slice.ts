/*
 * Keeps the loaded instructions in the store and selects them, as a list or one by its id. A load
 * replaces the list as a whole.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { Instruction } from './instruction';
import { InstructionActions } from './instruction.actions';

export interface InstructionSlice {
  /** Absent until loaded. */
  instructions?: Instruction[];
}

export const instructionReducer = createReducer<InstructionSlice>(
  {},
  on(InstructionActions.allDataLoaded, (_, { instructions }): InstructionSlice => ({ instructions })),
);

export const selectInstructions = createSelector(
  createFeatureSelector<InstructionSlice>('instruction'),
  ({ instructions }) => instructions,
);
/**
 * Builds a new selector with its own memo on each call. It gives undefined before the load as well
 * as for an unknown id.
 */
export const selectInstructionById = (instructionId: Instruction['id']) =>
  createSelector(selectInstructions, (instructions) => instructions?.find(({ id }) => id === instructionId));
