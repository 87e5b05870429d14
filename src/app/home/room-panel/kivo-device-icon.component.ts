/*
 * Picks the outline icon for a device type and renders it through ngComponentOutlet. The type goes
 * through deviceIconType, whose result is the key into a fixed table of icon components. As the
 * icon is a computed signal, a new device type swaps the rendered component.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, Type, computed, input } from '@angular/core';
import { deviceIconType } from '../../core/devices/device-icon-type';
import { KivoIconBzLumo1OutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-bz-lumo1-outline.component';
import { KivoIconBzOutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-bz-outline.component';
import { KivoIconDqOutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-dq-outline.component';
import { KivoIconFzOutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-fz-outline.component';
import { KivoIconHnOutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-hn-outline.component';
import { KivoIconJtOutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-jt-outline.component';
import { KivoIconLqOutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-lq-outline.component';
import { KivoIconNvOutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-nv-outline.component';
import { KivoIconQnlLumo1OutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-qnl-lumo1-outline.component';
import { KivoIconQnlOutlineComponent } from '../../ui-kit/icons/inline/kivo-icon-qnl-outline.component';

/**
 * Undefined is part of the value type, so the compiler makes a lookup deal with keys that have no
 * entry. The keys ending in -lumo1 are entries of their own: a key that is missing here does not
 * fall back to its shorter form.
 */
const ICONS: Record<string, Type<unknown> | undefined> = {
  bz: KivoIconBzOutlineComponent,
  'bz-lumo1': KivoIconBzLumo1OutlineComponent,
  qnl: KivoIconQnlOutlineComponent,
  'qnl-lumo1': KivoIconQnlLumo1OutlineComponent,
  dq: KivoIconDqOutlineComponent,
  lq: KivoIconLqOutlineComponent,
  hn: KivoIconHnOutlineComponent,
  nv: KivoIconNvOutlineComponent,
  fz: KivoIconFzOutlineComponent,
  jt: KivoIconJtOutlineComponent,
};

/** The outline of a device's family; nothing for families without one. */
@Component({
  selector: 'app-kivo-device-icon',
  imports: [NgComponentOutlet],
  template: '<ng-container *ngComponentOutlet="icon()" />',
  host: { 'aria-hidden': 'true' },
})
export class KivoDeviceIconComponent {
  readonly deviceType = input.required<string>();
  /**
   * A key without an entry becomes null, for which the outlet renders no component.
   */
  protected readonly icon = computed(() => ICONS[deviceIconType(this.deviceType())] ?? null);
}
