import { TestBed } from '@angular/core/testing';
import { totalOf } from './cost-simulator.service';
import { TemperatureSelectorComponent } from './temperature-selector.component';

const room = (costsInCentsDelta?: number, consumptionDelta?: number) => ({ costsInCentsDelta, consumptionDelta });

test.each([
  ['sums the rounded consumption', [room(-250, -5.4), room(-100, -2.4), room()], room(-350, -7)],
  ['leaves the costs unrounded', [room(0.25, 0.4), room(0.5, 0.4)], room(0.75, 0)],
  ['is absent while no room has both figures', [room(100), room(undefined, 2)], {}],
])('the total %s', (_, rooms, total) => {
  expect(totalOf(rooms)).toEqual(total);
});

test.each([
  [0.2, 0.1, 'Warmer', [0.3]],
  [-0.1, 0.1, 'Warmer', [0, 0.1]],
  [-0.2, 0.1, 'Cooler', [-0.3]],
  [0, 0.5, 'Warmer', []],
  [0, 0.5, 'Cooler', []],
])('between -0.3 and 0.3, from %s by %s, two quick clicks on "%s" give %j', (temperature, step, label, expected) => {
  const fixture = TestBed.createComponent(TemperatureSelectorComponent);
  for (const [name, value] of Object.entries({ temperature, step, min: -0.3, max: 0.3 }))
    fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const changes: number[] = [];
  fixture.componentInstance.temperature.subscribe((value) => changes.push(value));

  const button = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`[aria-label=${label}]`)!;
  button.click();
  button.click();

  expect(changes).toEqual(expected);
});
