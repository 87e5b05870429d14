/*
 * Compares what is typed with the contact address and, on a match, runs two steps in order: the
 * home is deleted, then the user is signed out. One flag guards both steps against a second start.
 * A failure in either ends in the error modal and leaves the dialog ready for another try.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { firstValueFrom } from 'rxjs';
import { HomeDetails } from '../../core/home/home';
import { HomeService } from '../../core/home/home.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';

/** Deletes the home once the user has typed its contact address, and signs out, because the token still names the home. */
@Component({
  selector: 'app-delete-home-dialog',
  imports: [ConfirmDialogComponent, FormFieldComponent, FormFieldInputDirective, FormsModule],
  templateUrl: './delete-home-dialog.component.html',
  styles: 'app-form-field { margin-top: 16px; text-align: start; overflow-wrap: anywhere; }',
})
export class DeleteHomeDialogComponent {
  private readonly homeService = inject(HomeService);
  private readonly signOutService = inject(SignOutService);
  private readonly errorModal = inject(ErrorModalService);

  readonly homeDetails = input.required<HomeDetails>();
  readonly closeDialog = output();

  protected readonly email = computed(() => this.homeDetails().contactDetails.email ?? '');
  protected readonly typed = signal('');
  /**
   * The comparison is exact, so another case or a trailing blank keeps the deletion locked.
   */
  protected readonly isConfirmed = computed(() => this.typed() === this.email());
  protected readonly isDeleting = signal(false);

  protected async deleteHome(): Promise<void> {
    // The check is repeated here, so the method does not depend on the state of a button.
    if (!this.isConfirmed() || this.isDeleting()) return;
    this.isDeleting.set(true);
    try {
      // The await keeps the order: a failed deletion throws, and the user stays signed in.
      await firstValueFrom(this.homeService.deleteHome());
      await this.signOutService.signOut({ hasLeftHome: true });
    } catch (error) {
      // Cleared on failure alone. After success it stays set, so the deletion cannot be started
      // again while the user is being signed out.
      this.isDeleting.set(false);
      this.errorModal.showHttpErrorModal(error);
    }
  }
}
