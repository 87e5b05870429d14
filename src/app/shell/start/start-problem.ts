import { ReloadService } from '../../base/diagnostics/reload.service';

/**
 * Stands in place of the first page when there is none. Plain elements, because even the application may be missing.
 * The phone app has no way of its own to reload a page.
 */
export function startProblem(text: string): HTMLElement {
  const note = document.createElement('div');
  note.className = 'start-problem';
  note.setAttribute('role', 'alert');
  const message = document.createElement('p');
  message.textContent = text;
  const retry = document.createElement('button');
  retry.type = 'button';
  retry.className = 'c-btn c-btn--primary';
  retry.textContent = $localize`Try again`;
  retry.addEventListener('click', () => ReloadService.reload('START_PROBLEM'));
  note.append(message, retry);
  return note;
}

export const couldNotStart = (): HTMLElement =>
  startProblem($localize`The app could not start. Reload the page in a moment.`);
