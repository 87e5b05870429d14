import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';
import { HomeSlotComponent } from './home-slot.component';

@Component({ template: 'the tile' })
class TileComponent {}

it('asks again for a tile whose code could not be fetched', async () => {
  vi.useFakeTimers();
  const load = vi.fn(async () => TileComponent).mockRejectedValueOnce(new Error('offline'));
  const entry: HomeSlotEntry = { id: 'tile', visible: signal(true), load };
  const fixture = TestBed.createComponent(HomeSlotComponent);
  fixture.componentRef.setInput('entry', entry);
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(1000);
  expect(fixture.nativeElement.textContent).toBe('');
  await vi.advanceTimersByTimeAsync(15_000);
  fixture.detectChanges();
  expect(fixture.nativeElement.textContent).toBe('the tile');
});
