import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { SkillsMap, sorvoSkillOf } from './skills';
import { SkillsActions } from './skills.actions';

export interface SkillsSlice {
  skills: SkillsMap | null;
  loading: boolean;
  loadingFailed: boolean;
  /** True from the start of the first load. */
  hasLoadedOnce: boolean;
}

export const skillsFeature = createFeature({
  name: 'skills',
  reducer: createReducer<SkillsSlice>(
    { skills: null, loading: false, loadingFailed: false, hasLoadedOnce: false },
    ...busyFlag<SkillsSlice>('loading', {
      on: [SkillsActions.loadSkills],
      off: [SkillsActions.skillsLoaded, SkillsActions.skillsLoadFailed],
    }),
    ...busyFlag<SkillsSlice>('loadingFailed', {
      on: [SkillsActions.skillsLoadFailed],
      off: [SkillsActions.loadSkills],
    }),
    on(SkillsActions.loadSkills, (state): SkillsSlice => ({ ...state, hasLoadedOnce: true })),
    on(SkillsActions.skillsLoaded, (state, { skills }): SkillsSlice => ({ ...state, skills })),
  ),
});

export const selectSorvoSkill = createSelector(skillsFeature.selectSkills, sorvoSkillOf);
export const selectEquiraSkill = createSelector(skillsFeature.selectSkills, (skills) => skills?.EQUIRA_HP?.[0]);
