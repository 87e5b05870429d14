import { HomeAddress } from '../../core/home/home';

export type TariffLinkingContext = 'onboarding' | 'settings';

export enum CompleteAccountLinkingErrorCase {
  KelbrixAccountAlreadyLinked = 'KELBRIX_ACCOUNT_ALREADY_LINKED',
  KivoAccountAlreadyLinked = 'KIVO_ACCOUNT_ALREADY_LINKED',
  TokenUnreadable = 'TOKEN_UNREADABLE',
  TokenExpired = 'TOKEN_EXPIRED',
  TokenAccountMismatch = 'TOKEN_ACCOUNT_MISMATCH',
}

/** A refusal has its code, which may be one that we do not know. Any other failure has none. */
export interface LinkingFailure {
  errorCase?: CompleteAccountLinkingErrorCase;
  /** The masked address of the account that the refusal concerns. */
  obfuscatedKivoUserEmail?: string;
  httpError?: unknown;
}

export type StartAccountLinkingResult = { obfuscatedCustomerEmail: string } | LinkingFailure;
export type CompleteAccountLinkingResult = { tag: 'SUCCESS'; homeAddress?: HomeAddress | null } | LinkingFailure;

export type LinkingStepState<Success> =
  { type: 'LOADING' } | ({ type: 'SUCCESS' } & Success) | { type: 'ERROR'; error: LinkingFailure };
