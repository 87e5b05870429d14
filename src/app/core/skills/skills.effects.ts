import { Injectable, inject } from '@angular/core';
import { requestEffect } from '../store/request-effect';
import { LanuService } from './lanu.service';
import { SkillsActions } from './skills.actions';

@Injectable()
export class SkillsEffects {
  private readonly lanuService = inject(LanuService);

  readonly loadSkills$ = requestEffect({
    on: SkillsActions.loadSkills,
    call: () => this.lanuService.getSkills(),
    done: (skills) => SkillsActions.skillsLoaded({ skills }),
    failed: () => SkillsActions.skillsLoadFailed(),
  });
}
