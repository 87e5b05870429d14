/*
 * Takes the stored invitation token, loads the invitation behind it and lets the resident accept
 * it, reject it or change account. The status starts at 'loading' and ends at one of the other
 * values, while isBusy adds the waits of later steps. Accepting hands an observable of the joined
 * home's id to the setup service instead of subscribing here. A successful accept or reject
 * removes the stored token, and so does a 404 that shows the invitation is gone.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EMPTY, Observable, catchError, finalize, map, of, switchMap, tap, throwError } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { HomeFacade } from '../../core/home/home.facade';
import { HomeService } from '../../core/home/home.service';
import { pendingInvitation } from '../../core/stored-items/pending-invitation';
import { TariffLinkingHomeSetupService } from '../../core/home-setup/tariff-linking-home-setup.service';
import { hasStatus } from '../../core/http/has-status';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { ThemedImageDirective } from '../../ui-kit/media/themed-image.directive';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { Invitation, InvitationApiService } from './invitation-api.service';
import { JoinHomeDescriptionComponent, JoinHomeState } from './join-home-description.component';
import { JoinHomeInvalidInvitationComponent } from './join-home-invalid-invitation.component';
import { JoinHomeNoInvitationComponent } from './join-home-no-invitation.component';

/** Leads into the home of somebody who has sent an invitation, or tells how to get one. */
@Component({
  selector: 'app-join-home',
  imports: [
    ButtonComponent,
    JoinHomeDescriptionComponent,
    JoinHomeInvalidInvitationComponent,
    JoinHomeNoInvitationComponent,
    MessagePageComponent,
    SkeletonBoneComponent,
    ThemedImageDirective,
  ],
  templateUrl: './join-home.component.html',
})
export class JoinHomeComponent {
  private readonly invitations = inject(InvitationApiService);
  private readonly homes = inject(HomeService);
  private readonly homeSetupService = inject(TariffLinkingHomeSetupService);
  private readonly goTo = inject(GoToNavigator);
  private readonly stackRouter = inject(StackRouter);
  private readonly router = inject(Router);
  private readonly signOutService = inject(SignOutService);
  /**
   * Read once at construction. Removing the stored item later leaves this copy in place, so
   * changeAccount() can still put the token into its link.
   */
  private readonly token = pendingInvitation.get();
  /**
   * The router knows its current navigation just while one is running, so this has to be read
   * during construction. It also has to stand after the router field, which it uses.
   */
  private readonly isFirstPage = !this.router.currentNavigation()?.previousNavigation;
  /**
   * Stays undefined until an accept has gone through. After that, another accept() goes on with
   * this id instead of spending the token a second time.
   */
  private acceptedHomeId?: number;

  protected readonly isDark = toSignal(inject(ColorThemeService).isDark$, { initialValue: false });
  protected readonly resident = toSignal(inject(AccountService).getCurrentResident());
  protected readonly currentHome = toSignal(inject(HomeFacade).home$);

  protected readonly status = signal<'loading' | 'invited' | 'gone' | 'none' | 'failed'>('loading');
  protected readonly invitation = signal<Invitation | undefined>(undefined);
  private readonly isSending = signal(false);
  protected readonly isBusy = computed(
    () => this.status() === 'loading' || this.isSending() || this.homeSetupService.isEntering(),
  );

  /**
   * A resident of home 5 with an invitation to home 5 gets 'already-joined', with one to home 8
   * 'joined-different-home'. Until the invitation is loaded, a resident with a home counts as
   * being in a different one.
   */
  protected readonly state = computed((): JoinHomeState => {
    const homeId = this.resident()?.homeId;
    if (!homeId) return 'new';
    return homeId === this.invitation()?.home.id ? 'already-joined' : 'joined-different-home';
  });

  /** The invitation may be for somebody else who uses this browser. A phone belongs to one person. */
  protected readonly canChangeAccount = !inject(IS_WEBVIEW);

  constructor() {
    this.load();
  }

  protected load(): void {
    if (!this.token) return this.status.set('none');
    this.status.set('loading');
    // finalize runs after the subscriber's callbacks, so a status that is still 'loading' means
    // neither 'invited' nor 'gone' was set. A 404 has become 'gone' by then, while a 500 ends as
    // 'failed'.
    this.invitations
      .loadInvitation(this.token)
      .pipe(finalize(() => this.status() === 'loading' && this.status.set('failed')))
      .subscribe({
        next: (invitation) => {
          this.invitation.set(invitation);
          this.status.set('invited');
        },
        error: (error: unknown) => {
          if (hasStatus(error, 404)) this.forget();
        },
      });
  }

  protected accept(): void {
    const home = this.invitation()?.home;
    if (!home || !this.token) return;
    // catchError stands before tap so that an id recovered after a lost answer is remembered and
    // clears the stored token just like a direct reply. The check compares with undefined because
    // the id can fall back to 0, which is falsy.
    const accepted$ =
      this.acceptedHomeId === undefined
        ? this.invitations.acceptInvitation(this.token).pipe(
            map((reply) => reply?.id ?? home.id ?? 0),
            catchError((error: unknown) => this.findJoinedHome(error)),
            tap((id) => {
              this.acceptedHomeId = id;
              pendingInvitation.remove();
            }),
          )
        : of(this.acceptedHomeId);
    this.homeSetupService.enter(accepted$, this.state() === 'joined-different-home');
  }

  /** An invitation that is gone may have been accepted by an earlier try whose answer was lost. */
  private findJoinedHome(error: unknown): Observable<number> {
    // Errors other than 404 say nothing about the invitation, so they are passed on and the token
    // stays for another try.
    if (!hasStatus(error, 404)) return throwError(() => error);
    return this.homes.findOwnHomeId().pipe(
      switchMap((id) => {
        // A home that differs from the one the resident is known to have proves that the earlier
        // try worked. With resident home 5, an answer of 8 goes on as joined, while 5 or no id
        // means the invitation is gone and the stream ends without a value.
        if (id && id !== this.resident()?.homeId) return of(id);
        this.forget();
        return EMPTY;
      }),
    );
  }

  private forget(): void {
    pendingInvitation.remove();
    this.status.set('gone');
  }

  protected reject(): void {
    this.isSending.set(true);
    // A failed rejection keeps both the token and the page, and finalize frees the buttons again
    // for another try.
    this.invitations
      .rejectInvitation(this.token!)
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({
        next: () => {
          pendingInvitation.remove();
          this.leave();
        },
        error: () => undefined,
      });
  }

  protected changeAccount(): void {
    this.isSending.set(true);
    // The token goes back into the address so that the link handed to the sign-out carries the
    // invitation by itself.
    const invitation = this.router.createUrlTree(['/home-setup/join-home'], { queryParams: { token: this.token } });
    void this.signOutService.signOut({ nextPage: this.router.serializeUrl(invitation) });
  }

  protected goBack(): void {
    // Without an earlier page in the app there is nothing to step back to, so the user is led
    // onward instead.
    if (this.isFirstPage) this.leave();
    else this.stackRouter.historyBack('join-home.component');
  }

  protected leave(): void {
    // replaceUrl takes this page out of the browser history, so Back does not return to a settled
    // invitation.
    if (this.resident()?.hasHomeId) void this.goTo.home({ replaceUrl: true });
    else void this.goTo.homeSetup({ replaceUrl: true });
  }
}
