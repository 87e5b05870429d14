import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NO_AUTH_TOKEN } from '../../base/values';
import { AccountService } from '../../core/account/account.service';
import { SignOutService } from '../../core/sign-in/sign-out.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { SingleViewComponent } from '../../ui-kit/panel/single-view.component';

/** The "more" tab: who is signed in, and the way out. */
@Component({
  selector: 'app-more',
  imports: [ButtonComponent, PanelBodyComponent, PanelComponent, PanelHeaderComponent, SingleViewComponent],
  templateUrl: './more.component.html',
  styleUrl: './more.component.css',
})
export class MoreComponent {
  private readonly signOutService = inject(SignOutService);
  protected readonly resident = toSignal(inject(AccountService).getCurrentResident());
  protected readonly NO_AUTH_TOKEN = NO_AUTH_TOKEN;
  protected readonly isSigningOut = signal(false);

  protected async signOut(): Promise<void> {
    this.isSigningOut.set(true);
    // Without a stored token there is nobody left to sign out.
    await this.signOutService.signOut().catch(() => this.isSigningOut.set(false));
  }
}
