import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../../core/http/rest-client.service';
import { unlessGone } from '../../core/http/unless-gone';

export interface Invitation {
  home: {
    id?: number;
    name: string;
    address: { addressLine1: string; addressLine2?: string | null; city: string };
  };
  inviter: { name: string };
}

/** Invitations as the invited person sees them. */
@Injectable({ providedIn: 'root' })
export class InvitationApiService {
  private readonly rest = inject(RestClient);

  /** An invitation that is gone (404) opens no dialog. */
  loadInvitation(token: string): Observable<Invitation> {
    return this.rest.get('plexa', ['invitations', token], { dialog: [404] });
  }

  /** An invitation that is gone (404) opens no dialog. Its home may have taken the user in and the answer was lost. */
  acceptInvitation(token: string): Observable<{ id?: number } | null> {
    return this.rest.post('plexa', ['invitations', token, 'accept'], {}, { dialog: [404] });
  }

  rejectInvitation(token: string): Observable<unknown> {
    return this.rest.post('plexa', ['invitations', token, 'reject'], {}, { dialog: [404] }).pipe(unlessGone());
  }
}
