/*
 * Stores the language chosen for the account and then loads the same page under that language's
 * address. The form starts with the account's locale, and a successful save leads to the reload
 * through the saved callback. When the account already holds the selected language but the address
 * shows another, the button skips the request and only reloads.
 */
import { Component, computed, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { map } from 'rxjs';
import { rememberLanguage } from '../../base/cookies';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { Language, languageDisplayName, languageFromPath } from '../../base/languages';
import { AccountService } from '../../core/account/account.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { editForm } from '../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { InFormDirective } from '../../ui-kit/select/in-form.directive';
import { OptionComponent } from '../../ui-kit/select/option.component';
import { SelectComponent } from '../../ui-kit/select/select.component';
import { inLanguage } from './in-language';
import { storedUser } from './stored-user';

/** Each language is a build of its own, so a change ends with loading the page anew. */
@Component({
  selector: 'app-change-account-language',
  imports: [
    ButtonComponent,
    ListComponent,
    ListItemComponent,
    OptionComponent,
    ReactiveFormsModule,
    InFormDirective,
    SelectComponent,
    SettingsPageComponent,
  ],
  template: `
    <app-settings-page i18n-titleText titleText="Language" [loading]="user.isLoading() || form.busy()">
      <app-list>
        <app-list-item [role]="null" [loading]="!form.value() && user.isLoading()">
          <span primary-text i18n>Change Language</span>
          <app-select item-data i18n-label label="Language" [formControl]="form.control">
            @for (language of languages; track language.value) {
              <app-option [value]="language.value">{{ language.label }}</app-option>
            }
          </app-select>
        </app-list-item>
      </app-list>
      <button
        footer
        kivoButton
        type="button"
        i18n
        [disabled]="user.isLoading() || !(form.canSave() || isShownInOtherLanguage())"
        (click)="save()"
      >
        Save
      </button>
    </app-settings-page>
  `,
})
export class ChangeAccountLanguageComponent {
  private readonly account = inject(AccountService);
  private readonly errorModal = inject(ErrorModalService);

  protected readonly user = storedUser();
  protected readonly languages = Object.values(Language).map((value) => ({ value, label: languageDisplayName(value) }));
  /**
   * Null stands for a locale that has not arrived yet. The required validator makes the control
   * invalid for that time, and the non-null assertion in save relies on it.
   */
  protected readonly form = editForm({
    control: new FormControl<Language | null>(null, Validators.required),
    source$: this.user.user$.pipe(map(({ locale }) => locale)),
    save: (locale) =>
      this.account.updateAccountDetails({ locale: locale! }).pipe(
        this.errorModal.httpErrorModal(),
        map(() => true),
      ),
    // The callback reads the form only when it is called. At this point the form field is still
    // being assigned and could not be used.
    saved: () => this.reloadInChosenLanguage(),
  });
  /** The account has the chosen language already, but the page was opened in another one. */
  protected readonly isShownInOtherLanguage = computed(
    () => this.form.pristine() && !this.form.busy() && !!this.form.value() && this.form.value() !== languageFromPath(),
  );

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }

  /**
   * Suppose the account holds language A and the page runs in B. With an untouched form the first
   * branch reloads in A without a request. Once the user picks C, the form is no longer pristine,
   * so the account is updated first and the reload follows from the saved callback.
   */
  protected save(): void {
    if (this.isShownInOtherLanguage()) this.reloadInChosenLanguage();
    else this.form.save();
  }

  /**
   * The choice is remembered before the reload, because the reload leaves this page. Both ways
   * into this method have a language in the form: one checks for it, the other has just saved it.
   */
  private reloadInChosenLanguage(): void {
    // The origin is left out because inLanguage matches from the start of the path. For language
    // B, /A/main?x=1#y becomes /B/main?x=1#y, and /archive/v2/A/main becomes /archive/v2/B/main,
    // so page, query and fragment survive the change.
    const address = location.pathname + location.search + location.hash;
    const language = this.form.value()!;
    rememberLanguage(language);
    ReloadService.hrefReload('LANGUAGE_CHANGE', inLanguage(address, language));
  }
}
