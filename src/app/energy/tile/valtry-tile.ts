/*
 * Describes the home screen tile that leads to Valtry or to the savings report. Its label follows
 * two live signals, while a press leaves the decision to the navigation service.
 */
import { computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { DemoTile, HomeTile } from '../../core/home-slots/home-slots';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { ValtryNavigationService } from '../valtry-navigation.service';

const load = async () => (await import('./valtry-and-savings-widget.component')).ValtryAndSavingsWidgetComponent;

/**
 * Must be called in an injection context, since it injects services and creates signals from
 * streams.
 */
export function valtryTile(): HomeTile {
  const home = toSignal(inject(HomeFacade).home$);
  const hasReadings = toSignal(inject(PublicTariffAPI).canAccessEnergyReadings$);
  const navigation = inject(ValtryNavigationService);
  return {
    id: 'valtry',
    visible: signal(true),
    load,
    inputs: computed(() => ({ isValtry: !!(home()?.isValtryEligible || hasReadings()) })),
    open: () => void navigation.pushValtryOrEnergySavingsRoute(),
  };
}

export const valtryDemoTile: DemoTile = { id: 'valtry', load, inputs: { isValtry: true } };
