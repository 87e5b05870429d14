/*
 * Supplies pages with the people of the home, loading and sending states, and navigation. The
 * users and invitations from PeopleFacade are joined with the current resident and shaped by
 * displayPeople into one signal. Subclasses derive their content from that signal and can decide
 * by overriding skipStore whether creation forces a request.
 */
import { Directive, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { combineLatest, map } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { PeopleFacade } from '../../core/people/people.facade';
import { UsersSettingsService } from '../../core/people/users-settings.service';
import { injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { displayPeople } from './people';

/** What all people pages share: the people of the home, and the ways between the pages. */
@Directive()
export abstract class PeoplePageBase {
  private readonly account = inject(AccountService);
  private readonly stackRouter = inject(StackRouter);
  private readonly listPath = inject(NavigationHelper).peopleSettingsPath();
  /**
   * Must stay above the fields that use it, since fields are initialised from top to bottom.
   */
  protected readonly peopleFacade = inject(PeopleFacade);
  protected readonly usersSettingsService = inject(UsersSettingsService);
  protected readonly goBack = injectLeave();

  /**
   * Undefined until both the lists and the resident have arrived. After that, a new value of
   * either one builds the people anew.
   */
  protected readonly people = toSignal(
    combineLatest([this.peopleFacade.loadData(this.skipStore()), this.account.getCurrentResident()]).pipe(
      map(([[users, invitations], { id, email }]) =>
        displayPeople(users, invitations, { id, email, isCustomerSupport: this.account.isCustomerSupport() }),
      ),
    ),
  );
  /**
   * Starts as true, so that failed does not report an error before loading has begun.
   */
  protected readonly loading = toSignal(this.peopleFacade.isLoading$, { initialValue: true });
  /**
   * requireSync makes toSignal throw unless isSending$ has a value on subscription; in return the
   * signal is never undefined.
   */
  protected readonly isSending = toSignal(this.usersSettingsService.isSending$, { requireSync: true });
  /**
   * Once people are known, a reload that fails does not turn this true.
   */
  protected readonly failed = computed(() => !this.people() && !this.loading());

  /** Whether the page asks the backend also when the lists are known. */
  protected skipStore(): boolean {
    return false;
  }

  protected reload(): void {
    this.peopleFacade.loadData(true);
  }

  /** The segments follow the path of the list. */
  protected navigateItem(...segments: (string | number)[]): void {
    // navigateItem('invites', 'abc') pushes the list path followed by these two segments.
    void this.stackRouter.pushRouteIfActive([this.listPath, ...segments]);
  }
}
