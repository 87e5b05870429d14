import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { homeHasSorvoSignal } from '../../core/skills/home-skills';
import { SkillsFacade } from '../../core/skills/skills.facade';

/** A partner's grant is still on record, but the home no longer has the skill. For injection contexts. */
export function isSwitchedOffByPartner(): Signal<boolean> {
  const details = toSignal(inject(SkillsFacade).sorvoDetails$);
  const homeHasSorvo = homeHasSorvoSignal();
  return computed(() => details()?.source === 'PARTNER' && homeHasSorvo() === false);
}
