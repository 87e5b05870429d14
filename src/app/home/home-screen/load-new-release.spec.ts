/*
 * Checks when loadNewRelease() reloads the page after a file could not be loaded. start() puts in
 * fake timers, an empty session and a stubbed server page, and replaces the reload by a spy that
 * only counts. A test then causes a miss and lets the clock run past the ten seconds of rest.
 */
import { PendingTasks } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { lazy } from '../../base/lazy';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { ErrorDialogsService } from '../../core/http/dialogs/error-dialogs.service';
import { AppRequiredDialogComponent } from '../../ui-kit/dialog/app-required-dialog.component';
import { DialogService } from '../../ui-kit/dialog/dialog.service';
import { loadNewRelease } from './load-new-release';

const SECOND = 1000;
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * SECOND);

function start() {
  vi.useFakeTimers();
  sessionStorage.clear();
  let page = '<script src="main-release2.js">';
  vi.stubGlobal('fetch', async () => new Response(page));
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  TestBed.runInInjectionContext(loadNewRelease);
  return {
    // A failed import that runs through lazy() is what announces a missing file.
    miss: () => lazy(() => Promise.reject(new Error('gone')))().catch(() => undefined),
    serve: (text: string) => (page = text),
    reloads: () => reload.mock.calls.length,
  };
}

it('loads each release once, however often a file is missing', async () => {
  const { miss, serve, reloads } = start();
  const seen: number[] = [];
  // The same release again and a page that names none leave the count at 1. main-release1.js
  // differs from the release stored at the first reload, so it brings the second.
  for (const page of ['main-release2.js', 'main-release2.js', 'Bad gateway', 'main-release1.js']) {
    serve(page);
    await miss();
    await pass(15);
    seen.push(reloads());
  }
  expect(seen).toEqual([1, 1, 1, 2]);
});

it.each<[string, () => () => void]>([
  [
    'the user touches the page',
    () => {
      // A touch every 5 seconds restarts the rest of 10 seconds before it is over.
      const touching = setInterval(() => dispatchEvent(new Event('pointermove')), 5 * SECOND);
      return () => clearInterval(touching);
    },
  ],
  [
    'a panel is open',
    () => {
      const panel = document.createElement('div');
      panel.ariaModal = 'true';
      document.body.append(panel);
      return () => panel.remove();
    },
  ],
  [
    'a message is open',
    () => {
      const message = TestBed.inject(DialogService).open(AppRequiredDialogComponent);
      return () => message.close();
    },
  ],
  [
    'the user types in the frame of the support chat',
    () => {
      const frame = document.createElement('iframe');
      document.body.append(frame);
      frame.focus();
      return () => frame.remove();
    },
  ],
  ['a request is under way', () => TestBed.inject(PendingTasks).add()],
])('waits while %s', async (_, begin) => {
  const { miss, reloads } = start();
  const end = begin();
  await miss();
  await pass(60);
  expect(reloads()).toBe(0);
  end();
  await pass(15);
  expect(reloads()).toBe(1);
});

it('does not wait for somebody to press "Update"', async () => {
  const { miss, reloads } = start();
  // The check for open dialogs leaves out the one with the id update-required, so the reload comes
  // while it is showing.
  TestBed.inject(ErrorDialogsService).showUpdateRequired();
  await miss();
  await pass(15);
  expect(reloads()).toBe(1);
});
