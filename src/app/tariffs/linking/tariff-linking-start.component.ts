/*
 * Takes the customer number, requests the e-mail and moves on to the page that confirms it. A
 * single state signal drives the page: undefined while idle, then LOADING, then SUCCESS or ERROR,
 * and the computed signals derive from it what is shown and allowed. The number itself is kept in
 * the shared flow, not here, so it outlives this component. Typing clears an error, and the end of
 * the navigation returns the page to idle.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { injectLeave } from '../../host/navigation/leave';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';
import { CompleteAccountLinkingErrorCase as ErrorCase, LinkingStepState } from './linking-results';
import { TariffLinkingApiService } from './tariff-linking-api.service';
import { TARIFF_LINKING_FLOW } from './tariff-linking-flow';

/** Asks for the supplier's customer number, to whose owner the backend then sends an e-mail. */
@Component({
  selector: 'app-tariff-linking-start',
  imports: [
    ButtonComponent,
    ExternalLinkDirective,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    MessagePageComponent,
  ],
  templateUrl: './tariff-linking-start.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    [role='alert'] {
      padding: 8px 16px 0;
      font: var(--kvd-text-caption);
      color: var(--color-error);
    }
  `,
})
export class TariffLinkingStartComponent {
  private readonly api = inject(TariffLinkingApiService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly flow = inject(TARIFF_LINKING_FLOW);
  protected readonly goBack = injectLeave();
  private readonly state = signal<LinkingStepState<{ obfuscatedEmailAddress: string }> | undefined>(undefined);

  protected readonly error = computed(() => {
    const state = this.state();
    return state?.type === 'ERROR' ? state.error : undefined;
  });
  /**
   * SUCCESS counts as busy too, so a second e-mail cannot be requested while the next page is
   * still opening.
   */
  protected readonly isBusy = computed(() => !!this.state() && !this.error());
  /**
   * A number of nothing but spaces does not count as entered.
   */
  protected readonly canStart = computed(() => !this.isBusy() && !!this.flow.customerNumber().trim());
  protected readonly kelbrixAccountIsAlreadyLinked = computed(
    () => this.error()?.errorCase === ErrorCase.KelbrixAccountAlreadyLinked,
  );
  /**
   * No code means that the request itself failed, for example with status 500, so trying again
   * makes sense. Codes other than KivoAccountAlreadyLinked, unknown ones included, get the last
   * text. The value is meaningful only while there is an error, as the first text also results
   * without one.
   */
  protected readonly errorMessage = computed(() => {
    const errorCase = this.error()?.errorCase;
    if (!errorCase) return $localize`The email could not be sent. Check your Internet connection and try again.`;
    return errorCase === ErrorCase.KivoAccountAlreadyLinked
      ? $localize`A customer number is already linked to your kivo⁠° account.`
      : $localize`This customer number could not be found. Compare it with your contract or your bill.`;
  });

  protected onInput(customerNumber: string): void {
    this.flow.customerNumber.set(customerNumber);
    // Only an error is cleared. Resetting LOADING here would let the user start a second request
    // by typing during the first.
    if (this.error()) this.state.set(undefined);
  }

  protected start(): void {
    if (!this.canStart()) return;
    this.state.set({ type: 'LOADING' });
    this.api
      .startAccountLinking(this.flow.customerNumber().trim(), this.flow.context)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((result) => {
        // A failure may be an empty object, so the test is for the property of the success and not
        // for an error code.
        if (!('obfuscatedCustomerEmail' in result)) return this.state.set({ type: 'ERROR', error: result });
        // The address is renamed here to the key that the next page reads from the navigation
        // state.
        const state = { obfuscatedEmailAddress: result.obfuscatedCustomerEmail };
        this.state.set({ type: 'SUCCESS', ...state });
        void this.stackRouter
          .pushRouteIfActive(['../email-sent'], { relativeTo: this.route, state })
          .finally(() => this.state.set(undefined));
      });
  }
}
