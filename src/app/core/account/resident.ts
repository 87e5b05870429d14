/*
 * Decodes an access token into an immutable description of its user. The private constructor
 * leaves two ways to build one, with a home or without.
 */
import { jwtDecode } from 'jwt-decode';
import { NO_AUTH_TOKEN } from '../../base/start-mode';
import { TokenPayload, TokenStorageService } from '../sign-in/token-storage.service';

/** The signed-in user as the access token describes it. */
export class Resident {
  private constructor(
    readonly id: string,
    readonly email: string,
    readonly homeId: number | undefined,
    readonly name: string,
  ) {}

  static noHome(id: string, email: string, name: string): Resident {
    return new Resident(id, email, undefined, name);
  }

  static withHome(id: string, email: string, homeId: number, name: string): Resident {
    return new Resident(id, email, homeId, name);
  }

  get hasHomeId(): boolean {
    return this.homeId !== undefined;
  }
}

/**
 * The no-auth marker is answered before the decoding and serves as id, email and name alike. Other
 * text that is not a JWT makes jwtDecode throw. Missing claims become empty strings, and a home id
 * of 0 counts as no home.
 */
export function extractResidentFromToken(accessToken: string): Resident {
  if (accessToken === NO_AUTH_TOKEN) return Resident.noHome(NO_AUTH_TOKEN, NO_AUTH_TOKEN, NO_AUTH_TOKEN);
  const { sub = '', email = '', name = '', kivo_homes } = jwtDecode<TokenPayload>(accessToken);
  const homeId = TokenStorageService.extractHomeId(kivo_homes);
  return homeId ? Resident.withHome(sub, email, homeId, name) : Resident.noHome(sub, email, name);
}
