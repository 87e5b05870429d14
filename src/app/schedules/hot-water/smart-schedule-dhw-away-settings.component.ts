/*
 * Loads, shows and changes whether hot water stays on in away mode. The loaded answer lands in
 * stored, which ends the skeleton and feeds the switch. A choice on the switch is written through
 * serverValue, which can call loadStored again to reload. A failed load sets hasFailed, and the
 * page then offers a retry.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, tap } from 'rxjs';
import { serverValue } from '../../base/server-value';
import { DhwApiService } from '../../core/hot-water/dhw-api.service';
import { DhwStateRefreshService } from '../../core/hot-water/dhw-state.refresher';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { PageContentComponent } from '../../ui-kit/pages/page-content.component';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';

/** Whether water is heated while nobody is at home. */
@Component({
  selector: 'app-smart-schedule-dhw-away-settings',
  imports: [ListComponent, PageContentComponent, SwitchRowComponent],
  template: `
    <app-page-content [skeleton]="stored() === undefined" [failed]="hasFailed()" (retry)="load()">
      <section class="settings-section">
        <h2 class="settings-header" i18n>Away Settings</h2>
        <app-list [elevationLevel]="1">
          <app-switch-row i18n-label label="Hot Water" [isOn]="isOn.shown()" (isOnChange)="isOn.choose($event)" />
        </app-list>
        <p class="settings-hint" i18n>These settings are active when kivo&#8288;° is in Away Mode.</p>
      </section>
    </app-page-content>
  `,
  host: { style: 'display: flex; flex: 1 0 auto; flex-direction: column' },
})
export class SmartScheduleDhwAwaySettingsComponent {
  private readonly api = inject(DhwApiService);
  private readonly tileRefresher = inject(DhwStateRefreshService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Undefined means not loaded yet and is kept apart from false, since the skeleton depends on it.
   */
  protected readonly stored = signal<boolean | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  /**
   * An unloaded value reads as off, which the skeleton covers. The tile refresh sits in the tap,
   * so it runs when the write has been answered and is skipped when the write fails.
   */
  protected readonly isOn = serverValue(
    () => !!this.stored(),
    (isOn) => this.api.setDhwAwayConfig(isOn ? 'ON' : 'OFF').pipe(tap(() => this.tileRefresher.refreshSoon())),
    { reload: () => this.loadStored() },
  );

  constructor() {
    this.load();
  }

  /**
   * Clears the earlier failure first, so a retry does not keep showing it. The value needs no
   * handler because loadStored puts it into stored. The DestroyRef is passed explicitly because a
   * retry runs outside the injection context.
   */
  protected load(): void {
    this.hasFailed.set(false);
    this.loadStored()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ error: () => this.hasFailed.set(true) });
  }

  /**
   * Returns the request without subscribing or catching errors, so load and the reload of
   * serverValue each deal with failure themselves.
   */
  private loadStored(): Observable<unknown> {
    return this.api.getDhwAwayConfig().pipe(tap((power) => this.stored.set(power === 'ON')));
  }
}
