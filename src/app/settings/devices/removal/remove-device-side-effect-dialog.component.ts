/*
 * Looks up the side effects of a removal as soon as the serial number is set, shows them as
 * sentences and then lets the user confirm. The result of `check` has three forms that steer the
 * dialog: loading, a list of names, or null when the check failed. One button serves both cases,
 * repeating a failed check or sending the removal. The removal's result is reduced to true or
 * false for the inherited `remove`, which leaves the dialog open on false.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { catchError, map, of } from 'rxjs';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { DeviceRemovalService } from './device-removal.service';
import { RemovalDialog } from './removal-dialog';

/** Somebody else has removed the device, or an earlier attempt did and lost its answer. */
const ALREADY_GONE = 'DeviceNotFoundError';

/**
 * The keys are type names from the backend. `Partial` makes a lookup possibly undefined, which is
 * what lets a name without an entry fall back to the general sentence below.
 */
const SIDE_EFFECTS: Partial<Record<string, string>> = {
  RoomWillBeDeleted: $localize`It is the last device of its room, so the room and its schedule will be deleted.`,
  HeatingWillStop: $localize`It switches the heating on for one or more rooms. They will need another device for that.`,
  DevicesWillGoOffline: $localize`Your other devices reach the Internet through it, and will be offline without it.`,
};
const OTHER_SIDE_EFFECT = $localize`Other settings of your home depend on this device and will change.`;

/** Says what a removal would cause. Nothing can be removed until that is known. */
@Component({
  selector: 'app-remove-device-side-effect-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      i18n-titleText
      titleText="Remove device from home"
      [destructive]="!isUnchecked()"
      [confirmText]="confirmText()"
      [confirmDisabled]="check.isLoading()"
      [busy]="isLoading()"
      (confirmed)="confirm()"
      (cancelled)="canceled.emit()"
    >
      <div aria-live="polite">
        @if (check.isLoading()) {
          <p i18n>Checking what depends on this device…</p>
        } @else if (isUnchecked()) {
          <p i18n>We could not check what depends on this device. Nothing has been removed.</p>
        } @else {
          <p i18n>To use this device again, you will have to add it anew.</p>
          @for (text of sideEffects(); track text) {
            <p>
              <b>{{ text }}</b>
            </p>
          }
        }
        @if (isRefused()) {
          <p class="failure" i18n>The device could not be removed. Try again in a moment.</p>
        }
      </div>
    </app-confirm-dialog>
  `,
  styles: 'p + p { margin-top: 12px; } .failure { color: var(--color-error); }',
})
export class RemoveDeviceSideEffectDialogComponent extends RemovalDialog {
  private readonly removal = inject(DeviceRemovalService);

  readonly serialNumber = input.required<string>();

  /**
   * A device that is already gone gives an empty list, not null, so the user can still confirm and
   * get back to a fresh list. Any other error name gives null, as does a failed request:
   * `catchError` makes it a value, so the resource does not enter its error state.
   */
  protected readonly check = rxResource({
    params: () => this.serialNumber(),
    stream: ({ params }) =>
      this.removal.removeDeviceSideEffect(params).pipe(
        map(({ sideEffects, error }) => (error === ALREADY_GONE ? [] : (sideEffects ?? null))),
        catchError(() => of(null)),
      ),
  });
  /**
   * During the first load the value is undefined, which does not count as unchecked. A reload
   * keeps the old null until the new result arrives, which is why the template asks for
   * `isLoading` first.
   */
  protected readonly isUnchecked = computed(() => this.check.value() === null);
  protected readonly isRefused = signal(false);
  /**
   * The set merges equal sentences: two names without an entry show the general one once. It also
   * keeps the keys of `track text` unique.
   */
  protected readonly sideEffects = computed(
    () => new Set(this.check.value()?.map((name) => SIDE_EFFECTS[name] ?? OTHER_SIDE_EFFECT)),
  );
  protected readonly confirmText = computed(() =>
    this.isUnchecked() ? $localize`Try again` : $localize`Remove device`,
  );

  protected confirm(): void {
    if (this.isUnchecked()) return void this.check.reload();
    // Takes away the message of an earlier refusal before the next attempt.
    this.isRefused.set(false);
    const isGone$ = this.removal.removeDevice(this.serialNumber()).pipe(
      map(({ success, error }) => {
        // With `GraphQLError` this is true, so the stream gives false and the dialog stays with
        // its message. With `DeviceNotFoundError` it is false, and the removal counts as done.
        this.isRefused.set(!success && error !== ALREADY_GONE);
        return !this.isRefused();
      }),
    );
    void this.remove(isGone$);
  }
}
