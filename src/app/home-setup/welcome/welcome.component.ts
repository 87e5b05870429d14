/*
 * Greets the resident and leads to the sibling pages for naming a home or joining one. Where the
 * user came from is worked out once during construction, and that answer decides both the kind of
 * left button and whether leave() goes back or signs out.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationExtras, Router } from '@angular/router';
import { NO_AUTH_TOKEN } from '../../base/start-mode';
import { AccountService } from '../../core/account/account.service';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { ThemedImageDirective } from '../../ui-kit/media/themed-image.directive';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';

/** Create a home or join one. */
@Component({
  selector: 'app-welcome',
  imports: [ButtonComponent, MessagePageComponent, ThemedImageDirective],
  templateUrl: './welcome.component.html',
})
export class WelcomeComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly signOutService = inject(SignOutService);
  private readonly paths = inject(NavigationHelper);
  /**
   * Has to follow the router and paths fields, which the method reads, and precede leftButton,
   * which depends on the result.
   */
  private readonly selectionAddress = this.findSelectionAddress();

  private readonly resident = toSignal(inject(AccountService).getCurrentResident());
  protected readonly heading = computed(() => {
    const name = this.resident()?.name;
    // A name equal to NO_AUTH_TOKEN is a marker and no real name, so it gets the plain greeting,
    // as a missing name does.
    return name && name !== NO_AUTH_TOKEN ? $localize`Welcome ${name}:NAME:!` : $localize`Welcome!`;
  });
  protected readonly leftButton = this.selectionAddress ? 'BACK' : 'CLOSE';

  protected leave(): void {
    if (this.selectionAddress) void this.router.navigateByUrl(this.selectionAddress);
    else void this.signOutService.signOut();
  }

  protected open(page: 'home-name' | 'join-home', extras?: NavigationExtras): void {
    void this.router.navigate(['..', page], { relativeTo: this.route, ...extras });
  }

  /** Set when the user came from the asset selection. */
  private findSelectionAddress(): string | undefined {
    const previous = this.router.currentNavigation()?.previousNavigation;
    // finalUrl is absent until a navigation has its redirects applied, hence the fallback.
    const address = previous && this.router.serializeUrl(previous.finalUrl ?? previous.extractedUrl);
    // The query is cut off for the comparison alone; the returned address keeps it, so going back
    // restores the page with its parameters.
    return address?.split('?', 1)[0].endsWith(this.paths.homeSetupPath('asset-selection')) ? address : undefined;
  }
}
