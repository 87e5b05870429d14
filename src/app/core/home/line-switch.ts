import { DestroyRef, Injector, Type, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, switchMap, throwError } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { HomeFacade } from './home.facade';
import { IS_LINE_LUMO } from './is-line-lumo';
import { asHandled } from '../http/handled-failure';

/**
 * A service with one implementation for each product line. `api` is the one for the current home, and another one after
 * a switch to a home of the other line, so read it for every call.
 */
export abstract class LineSwitch<T> {
  private readonly injector = inject(Injector);
  private readonly reporting = inject(KibanaReportingService);
  private current?: T;

  protected constructor(
    private readonly name: string,
    lumo: Type<T>,
    classic: Type<T>,
  ) {
    inject(IS_LINE_LUMO)
      .pipe(takeUntilDestroyed(inject(DestroyRef)))
      .subscribe((isLumo) => (this.current = this.injector.get(isLumo ? lumo : classic)));
  }

  /** For what a page asks first, when the home may still be on its way. Without a home the request fails. */
  ask<R>(request: (api: T) => Observable<R>): Observable<R> {
    return this.injector
      .get(HomeFacade)
      .homeOrSecondFailure$.pipe(
        switchMap((home) => (home ? request(this.api) : throwError(() => asHandled(new Error('There is no home'))))),
      );
  }

  get api(): T {
    if (this.current) return this.current;
    const problem = `${this.name} not initialized`;
    this.reporting.reportAsError(problem);
    throw new Error(problem);
  }
}
