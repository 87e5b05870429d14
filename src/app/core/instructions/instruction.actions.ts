/*
 * Defines the store action that hands the whole loaded instruction list to the reducer.
 */
import { createActionGroup, props } from '@ngrx/store';
import { Instruction } from './instruction';

export const InstructionActions = createActionGroup({
  source: 'Instruction',
  events: { 'All Data Loaded': props<{ instructions: Instruction[] }>() },
});
