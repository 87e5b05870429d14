import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { quietSave } from '../../base/quiet-save';
import { AwayConfiguration } from '../../core/schedules/schedule';
import { SmartScheduleFacade } from '../../core/schedules/smart-schedule.facade';
import { onNavigationStart } from '../../host/navigation/on-navigation-start';

type Changes = Partial<AwayConfiguration>;

const QUIET_MS = 800;

/** The user's changes of the away settings, from the gesture until they are stored or refused. One for each page. */
@Injectable()
export class AwayDraft {
  private readonly facade = inject(SmartScheduleFacade);
  private readonly router = inject(Router);
  private readonly isUpdating = toSignal(this.facade.isUpdating$, { requireSync: true });
  private unsent: Changes = {};
  private readonly save = quietSave<Changes>({
    delayMs: QUIET_MS,
    onPress: 'keep',
    onDestroy: 'send',
    send: (changes) => {
      this.unsent = {};
      this.facade.updateAwayConfiguration(changes);
    },
  });
  private readonly isOpen = computed(() => this.save.waiting() || this.isUpdating());
  private readonly draft = linkedSignal<boolean, Changes>({
    source: this.isOpen,
    computation: (isOpen, previous) => (isOpen && previous?.value) || {},
  });

  readonly changes = this.draft.asReadonly();

  constructor() {
    // The next page may load another room before this one is gone.
    onNavigationStart(() => this.save.flush());
  }

  /** For wheels, which report every value on which they rest. */
  changeSoon(changes: Changes): void {
    this.unsent = { ...this.unsent, ...changes };
    this.save.release(this.unsent);
    this.draft.update((draft) => ({ ...draft, ...changes }));
    if (this.router.currentNavigation()) this.save.flush();
  }

  changeNow(changes: Changes): void {
    this.changeSoon(changes);
    this.save.flush();
  }
}
