/*
 * Reduces a subscription record to one state that says how the home came by it. The source decides
 * first, and the two sources that need more fields have a helper each. The service applies the
 * same mapping to the facade's stream for components that need the current state.
 */
import { Injectable, inject } from '@angular/core';
import { filter, map } from 'rxjs';
import { SorvoSkill } from '../../core/skills/skills';
import { SkillsFacade } from '../../core/skills/skills.facade';

export type AssistUiState =
  | 'SUBSCRIPTION_OWNER_ACTIVE'
  | 'SUBSCRIPTION_OWNER_CANCELLED'
  | 'SUBSCRIPTION_OWNER_FREE_TRIAL'
  | 'SUBSCRIPTION_MEMBER'
  | 'GRANT_OWNER_REVERSE_TRIAL'
  | 'GRANT_INCLUDED_IN_KIT'
  | 'GRANT_PARTNER';

function uiStateForSubscription({ status, freeTrial, fromRequestingUser }: SorvoSkill): AssistUiState {
  // Must come before the next test, which makes a member of everyone without an active plan of
  // their own. An owner whose status is undefined therefore ends up as SUBSCRIPTION_MEMBER.
  if (fromRequestingUser && status === 'CANCELLED') return 'SUBSCRIPTION_OWNER_CANCELLED';
  if (!fromRequestingUser || status !== 'ACTIVE') return 'SUBSCRIPTION_MEMBER';
  return freeTrial?.active ? 'SUBSCRIPTION_OWNER_FREE_TRIAL' : 'SUBSCRIPTION_OWNER_ACTIVE';
}

function uiStateForKivoManaged({ type }: SorvoSkill): AssistUiState | undefined {
  if (type === 'TRIAL') return 'GRANT_OWNER_REVERSE_TRIAL';
  return type === 'PRE_TAVRA_DEVICE' || type === 'KIVO_MANAGED' ? 'GRANT_INCLUDED_IN_KIT' : undefined;
}

/** How the home holds the subscription; nothing for a record of an unknown kind. */
export function getZvUiState(details: SorvoSkill): AssistUiState | undefined {
  switch (details.source) {
    case 'PURCHASE':
      return 'GRANT_INCLUDED_IN_KIT';
    case 'SUBSCRIPTION':
      return uiStateForSubscription(details);
    case 'PARTNER':
      return 'GRANT_PARTNER';
    case 'KIVO_MANAGED':
      return uiStateForKivoManaged(details);
  }
}

@Injectable()
export class AssistUiStateService {
  /**
   * Nothing is emitted for a missing record or an unknown kind, so subscribers keep the state they
   * had.
   */
  readonly zvUiState$ = inject(SkillsFacade).sorvoDetails$.pipe(
    map((details) => details && getZvUiState(details)),
    filter((state) => !!state),
  );
}
