/*
 * Adds the row to the settings menu that opens the list of rooms with their schedules.
 */
import { inject } from '@angular/core';
import { FeatureEntries } from '../core/features/feature-entries';
import { SettingsMenuRow, skillIcon } from '../core/settings-slots/settings-slots';
import { GoToNavigator } from '../host/navigation/go-to-navigator';

/**
 * The default argument calls inject, so the function must be called within an injection context.
 */
const smartSchedule = (goTo = inject(GoToNavigator)): SettingsMenuRow => ({
  id: 'smart-schedule',
  label: $localize`Smart Schedule`,
  icon: skillIcon('smart-schedule-skill-icon', 'smart-schedule icon'),
  open: () => goTo.smartScheduleSettings(),
});

export const scheduleEntries: FeatureEntries = { menu: [smartSchedule] };
