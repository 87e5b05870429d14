import { Injectable, inject } from '@angular/core';
import { Observable, catchError, map, of } from 'rxjs';
import { AccountService } from '../../../core/account/account.service';
import { hasStatus } from '../../../core/http/has-status';
import { RestClient } from '../../../core/http/rest-client.service';
import { Instruction } from '../../../core/instructions/instruction';
import { CatalogueId } from './catalogue-system';
import { InstructionFlowStep, UserInput } from './instruction-flow-step';

/** Status 404 says that there is nothing to act on, which needs no dialog. */
const UNLESS_NOT_FOUND = { dialog: [404] };

const asInteger = (id: CatalogueId): number => parseInt(String(id), 10);
const orNull = <T>(request$: Observable<T>): Observable<T | null> => request$.pipe(catchError(() => of(null)));

/** The client of the instructions backend. Every call answers once and never fails: a failure opens the error dialog. */
@Injectable({ providedIn: 'root' })
export class WizoService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);

  getInstructions(serial: string): Observable<Instruction[] | null> {
    return orNull(this.rest.get<Instruction[]>('wizo', this.path(serial), { dialog: true }));
  }

  createOrUpdateInstructions(serial: string, systemId: CatalogueId) {
    return this.write(this.path(serial), { systemId: asInteger(systemId) });
  }

  createOrUpdateInstructionsWithBoiler(serial: string, systemId: CatalogueId, boilerId: CatalogueId) {
    return this.write(this.path(serial), { systemId: asInteger(systemId), boilerId: asInteger(boilerId) });
  }

  createOrUpdateTemperatureSensorInstructions(serial: string) {
    return this.write(this.path(serial, 'temperaturesensor'), {});
  }

  createOrUpdateRadiatorThermostInstructions(serial: string) {
    return this.write(this.path(serial, 'radiatorThermostat'), {});
  }

  createOrUpdateBridgingInstructions(serial: string, systemId: CatalogueId) {
    return this.write(this.path(serial, 'bridging'), { systemId: asInteger(systemId) });
  }

  /** Tells whether the device is without instructions now. */
  deleteInstructions(serial: string): Observable<boolean> {
    return this.rest.delete('wizo', this.path(serial), UNLESS_NOT_FOUND).pipe(
      map(() => true),
      catchError((error: unknown) => of(hasStatus(error, 404))),
    );
  }

  createCompatibilityReviewTicket(serial: string, instructionId: string): Observable<boolean> {
    return this.openTicket(this.path(serial, instructionId, 'compatibilityReviewTicket'));
  }

  createInstructionsRequestTicket(serial: string, instructionId: string): Observable<boolean> {
    return this.openTicket(this.path(serial, instructionId, 'instructionsRequestTicket'));
  }

  startInstructionFlow(serial: string, instructionId: string, locale: string, countryCode: string | undefined) {
    const path = this.path(serial, instructionId, 'flow');
    return orNull(this.rest.put<InstructionFlowStep>('wizo', path, { locale, countryCode }, UNLESS_NOT_FOUND));
  }

  getCurrentInstructionFlowStep(serial: string, instructionId: string, locale: string) {
    const path = this.path(serial, instructionId, 'flow', 'getCurrentStep');
    return orNull(this.rest.post<InstructionFlowStep>('wizo', path, { locale }, UNLESS_NOT_FOUND));
  }

  traverseInstructionFlowToNextStep(
    serial: string,
    instructionId: string,
    locale: string,
    userInput: UserInput,
  ): Observable<InstructionFlowStep | { failedToLoad: true } | null> {
    const path = this.path(serial, instructionId, 'flow', 'traverseToNextStep');
    return this.postOnce<InstructionFlowStep>(path, { locale, userInput }).pipe(
      catchError((error: unknown) => of(hasStatus(error, 404) ? null : { failedToLoad: true as const })),
    );
  }

  traverseInstructionFlowToPreviousStep(serial: string, instructionId: string, locale: string) {
    const path = this.path(serial, instructionId, 'flow', 'traverseToPreviousStep');
    return orNull(this.postOnce<InstructionFlowStep>(path, { locale }));
  }

  private path(serial: string, ...below: string[]): (string | number)[] {
    return ['v2', 'homes', this.account.homeId ?? 0, 'devices', serial, 'instructions', ...below];
  }

  private write(path: (string | number)[], body: object): Observable<Instruction | null> {
    return orNull(this.rest.put<Instruction>('wizo', path, body, { dialog: true }));
  }

  /** Tells whether support has got the request. */
  private openTicket(path: (string | number)[]): Observable<boolean> {
    return this.postOnce(path, {}).pipe(
      map(() => true),
      catchError(() => of(false)),
    );
  }

  /** Repeated after a lost answer, such a request would open a second ticket or skip a step. */
  private postOnce<T>(path: (string | number)[], body: object): Observable<T> {
    return this.rest.post<T>('wizo', path, body, { ...UNLESS_NOT_FOUND, creates: true });
  }
}
