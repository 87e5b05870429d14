import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { SkillsMap } from './skills';

export const SkillsActions = createActionGroup({
  source: 'Skills',
  events: {
    'Load Skills': emptyProps(),
    'Skills Loaded': props<{ skills: SkillsMap }>(),
    'Skills Load failed': emptyProps(),
  },
});
