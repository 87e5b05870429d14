/*
 * Backs the page that switches adaptive heating on and off, and asks before it is switched off.
 * Switching on goes straight to the store, whereas switching off first raises `isAsking`, and the
 * store hears of it when `turnOff` runs.
 */
import { Component, inject, signal } from '@angular/core';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SkillPageComponent } from '../../../ui-kit/pages/skill-page.component';
import { AdaptiveHeatingStore } from './adaptive-heating.store';

/**
 * The store is provided here, so each opening of the page gets a new one, which is destroyed with
 * the page.
 */
@Component({
  selector: 'app-adaptive-heating-settings',
  imports: [ConfirmDialogComponent, ListComponent, SkillPageComponent, SwitchRowComponent],
  providers: [AdaptiveHeatingStore],
  templateUrl: './adaptive-heating-settings.component.html',
})
export class AdaptiveHeatingSettingsComponent {
  protected readonly store = inject(AdaptiveHeatingStore);
  protected readonly isAsking = signal(false);
  protected readonly resetWarning = $localize`Turning off Adaptive Heating will reset your devices to kivo⁠°’s default control algorithm. Once reactivated, kivo⁠° AI will begin relearning your home’s heating behavior from scratch.`;

  constructor() {
    this.store.load();
  }

  protected onSwitch(isOn: boolean): void {
    if (isOn) this.store.updateAdaptiveHeatingSettings(true);
    else this.isAsking.set(true);
  }

  protected turnOff(): void {
    // Acts only while the question is open. The flag is lowered right after, so a second call
    // sends nothing more.
    if (this.isAsking()) this.store.updateAdaptiveHeatingSettings(false);
    this.isAsking.set(false);
  }
}
