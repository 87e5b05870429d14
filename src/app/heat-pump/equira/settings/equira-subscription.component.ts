/*
 * Shows the state and dates of the home's Equira subscription, or offers its benefits when there
 * is neither the skill nor any details. The constructor asks the skills facade to load, and the
 * facade's details, loading and failure streams become signals that the template reads. Details
 * that are already there stay on screen during a reload and after a failed one, because the page
 * is told of a skeleton or a failure only while there are none.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormattedDatePipe } from '../../../base/time/formatted-date.pipe';
import { EquiraHpService } from '../../../core/equira/equira-hp.service';
import { SkillsFacade } from '../../../core/skills/skills.facade';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { EquiraBenefitsComponent } from './equira-benefits.component';

/** How the home holds Equira, and until when. */
@Component({
  selector: 'app-equira-subscription',
  imports: [EquiraBenefitsComponent, FormattedDatePipe, ListComponent, ListItemComponent, SettingsPageComponent],
  template: `
    <app-settings-page
      i18n-titleText
      titleText="Equira subscription"
      [loading]="isLoading()"
      [skeleton]="isLoading() && !details()"
      [failed]="hasFailed() && !details()"
      (retry)="skills.load()"
    >
      @if (hasSkill() || details()) {
        <section class="settings-section">
          <app-list>
            <app-list-item [role]="null">
              <span primary-text i18n>Status</span>
              <span item-data>{{ status() }}</span>
            </app-list-item>
            @if (details()?.startDate; as date) {
              <app-list-item [role]="null">
                <span primary-text i18n>Started on</span>
                <span item-data>{{ date | formattedDate: 'LL' }}</span>
              </app-list-item>
            }
            @if (details()?.expirationDate; as date) {
              <app-list-item [role]="null">
                @if (renews()) {
                  <span primary-text i18n>Renews on</span>
                } @else {
                  <span primary-text i18n>Ends on</span>
                }
                <span item-data>{{ date | formattedDate: 'LL' }}</span>
              </app-list-item>
            }
          </app-list>
          @if (renews()) {
            <p class="settings-hint" i18n>
              Whoever bought Equira can change or cancel it in the app store of their phone.
            </p>
          }
        </section>
        <app-equira-benefits />
      } @else {
        <p class="settings-text" i18n>This home has no Equira subscription.</p>
        <app-equira-benefits offers />
      }
    </app-settings-page>
  `,
})
export class EquiraSubscriptionComponent {
  protected readonly skills = inject(SkillsFacade);
  /**
   * Undefined until the stream has emitted, which the template treats like a home without the
   * skill.
   */
  protected readonly hasSkill = toSignal(inject(EquiraHpService).homeHasEquiraHpSkill$);
  protected readonly details = toSignal(this.skills.equiraDetails$);
  /**
   * With requireSync the stream has to emit as soon as it is subscribed to, or toSignal throws. In
   * return the signal is a boolean from the start and needs no case for undefined.
   */
  protected readonly isLoading = toSignal(this.skills.loading$, { requireSync: true });
  protected readonly hasFailed = toSignal(this.skills.loadingFailed$, { requireSync: true });

  /**
   * Decides how the expiration date is read: with ACTIVE it is labelled "Renews on" and the app
   * store hint appears, with any other status the same date is labelled "Ends on".
   */
  protected readonly renews = computed(() => this.details()?.status === 'ACTIVE');
  /**
   * The order matters: a free trial that was cancelled reads "Cancelled", not "Free trial".
   * "Active" is what remains, also when the home has the skill but no details have arrived.
   */
  protected readonly status = computed(() => {
    const { status, freeTrial, type } = this.details() ?? {};
    if (status === 'CANCELLED') return $localize`:State of a subscription:Cancelled`;
    if (freeTrial?.active || type === 'TRIAL') return $localize`:State of a subscription:Free trial`;
    return $localize`:State of a subscription:Active`;
  });

  constructor() {
    // Runs after the fields above have subscribed, so they see the loading state of this request.
    // The retry of the page makes the same call.
    this.skills.load();
  }
}
