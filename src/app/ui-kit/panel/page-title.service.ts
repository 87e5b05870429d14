import { DestroyRef, Injectable, effect, inject } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { ReplaySubject, filter } from 'rxjs';

export const DEFAULT_PAGE_TITLE = 'kivo°';

/** Names the document after what a panel shows, until the panel is gone. Until the name is known nothing changes. */
export function panelTitle(name: () => string | undefined): void {
  const documentTitle = inject(Title);
  effect(() => {
    const shown = name();
    if (shown) documentTitle.setTitle(`${DEFAULT_PAGE_TITLE} - ${shown}`);
  });
  inject(DestroyRef).onDestroy(() => documentTitle.setTitle(DEFAULT_PAGE_TITLE));
}

@Injectable({ providedIn: 'root' })
export class PageTitleService {
  private readonly documentTitle = inject(Title);
  private readonly titleSubject = new ReplaySubject<string | null>(1);

  set(title: string): void {
    this.titleSubject.next(title);
    this.documentTitle.setTitle(title);
  }

  unset(): void {
    this.titleSubject.next(null);
    this.documentTitle.setTitle(DEFAULT_PAGE_TITLE);
  }

  // Nothing uses what follows. It completes what is offered here.

  /** The title without its empty values. */
  readonly title$ = this.titleSubject.pipe(filter((title): title is string => !!title));
}
