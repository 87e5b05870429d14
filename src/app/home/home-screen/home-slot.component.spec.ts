/*
 * Checks that a home slot recovers when the first attempt to load its tile fails, using fake
 * timers to pass the waiting time.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';
import { HomeSlotComponent } from './home-slot.component';

@Component({ template: 'the tile' })
class TileComponent {}

it('asks again for a tile whose code could not be fetched, and is no button before it has a name', async () => {
  vi.useFakeTimers();
  // Only the first call is rejected; later calls deliver the tile.
  const load = vi.fn(async () => TileComponent).mockRejectedValueOnce(new Error('offline'));
  const open = vi.fn();
  const entry: HomeSlotEntry = { id: 'tile', visible: signal(true), load, open };
  const fixture = TestBed.createComponent(HomeSlotComponent);
  fixture.componentRef.setInput('entry', entry);
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(1000);
  const button = (): HTMLElement | null => fixture.nativeElement.querySelector('button');
  // With no tile there is no text to name a button.
  expect(button()).toBeNull();
  // By 16 seconds in all, the slot must have tried again.
  await vi.advanceTimersByTimeAsync(15_000);
  fixture.detectChanges();
  expect(button()?.textContent).toBe('the tile');
  button()?.click();
  expect(open).toHaveBeenCalledOnce();
});
