/*
 * Lists the pages for account, support and privacy, with the user's name, email and language
 * beside their rows, and offers to sign out. The user comes first from the token and then from the
 * account, and the groups are computed anew each time. If reading the account fails, the values
 * from the token stay. Opening a page and signing out each have a signal that marks them as
 * running.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, concat } from 'rxjs';
import { languageDisplayName, languageFromPath } from '../../base/languages';
import { NO_AUTH_TOKEN } from '../../base/start-mode';
import { AccountService } from '../../core/account/account.service';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { AppVersionComponent } from './app-version.component';

/**
 * The path serves twice: open appends it to the address of this tab, and isOpening compares it to
 * find the row that is busy.
 */
interface MoreGroup {
  header: string;
  rows: { path: string; icon: SymbolName; label: string; value?: string; hidden?: boolean }[];
}

/** The account, help, the small print, and the way out. */
@Component({
  selector: 'app-more',
  imports: [
    AppVersionComponent,
    ButtonComponent,
    ListComponent,
    ListItemComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './more.component.html',
  styles: `
    app-list {
      container: rows / inline-size;
    }
    [secondary-text] {
      overflow-wrap: anywhere;
    }
    @media (min-width: 750px) {
      button {
        align-self: center;
        min-width: 200px;
      }
    }
  `,
})
export class MoreComponent {
  private readonly account = inject(AccountService);
  private readonly signOutService = inject(SignOutService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly isWebView = inject(WebViewService).isWebView;

  /** The token knows the user at once, but not what has been changed since it was issued. */
  private readonly user = toSignal(
    concat(this.account.getCurrentResident(), this.account.getUser()).pipe(catchError(() => EMPTY)),
  );
  /**
   * Holds one path at a time, and undefined means that no row is marked as opening.
   */
  private readonly opening = signal<string | undefined>(undefined);

  protected readonly isOpening = (path: string) => this.opening() === path;
  protected readonly isSigningOut = signal(false);
  /**
   * A user whose name equals NO_AUTH_TOKEN is treated as no user, so that marker does not appear
   * as a name, and the email stays empty as well. The language comes from the address and not from
   * the account, so the row names the one in which the page runs. Data sharing is hidden outside a
   * web view.
   */
  protected readonly groups = computed((): MoreGroup[] => {
    const user = this.user()?.name === NO_AUTH_TOKEN ? undefined : this.user();
    return [
      {
        header: $localize`Account`,
        rows: [
          { path: 'name', icon: 'person', label: $localize`Name`, value: user?.name },
          { path: 'email', icon: 'email', label: $localize`Email`, value: user?.email },
          {
            path: 'language',
            icon: 'language',
            label: $localize`Language`,
            value: languageDisplayName(languageFromPath()),
          },
        ],
      },
      {
        header: $localize`Support`,
        rows: [
          { path: 'support', icon: 'lightbulb', label: $localize`Help Center` },
          { path: 'intercom', icon: 'chat', label: $localize`Chat with us` },
        ],
      },
      {
        header: $localize`Privacy and terms`,
        rows: [
          { path: 'data-sharing', icon: 'lock-closed', label: $localize`Data sharing`, hidden: !this.isWebView },
          { path: 'legal', icon: 'document', label: $localize`Legal` },
        ],
      },
    ];
  });

  /**
   * A second tap on the same row is ignored while its page is opening. The mark is removed after
   * success and failure alike, so a row whose navigation failed can be tapped again.
   */
  protected async open(path: string): Promise<void> {
    if (this.isOpening(path)) return;
    this.opening.set(path);
    await this.stackRouter
      .pushRouteIfActive([`${this.paths.morePath()}/${path}`])
      .finally(() => this.opening.set(undefined));
  }

  /**
   * The flag is reset only after a failure, so that the user can try again. After a success it
   * stays set.
   */
  protected async signOut(): Promise<void> {
    this.isSigningOut.set(true);
    // Without a stored token there is nobody left to sign out.
    await this.signOutService.signOut().catch(() => this.isSigningOut.set(false));
  }
}
