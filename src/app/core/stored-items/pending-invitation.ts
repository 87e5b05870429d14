import { asText, storedItem } from '../../base/stored-item';

/** The token that the link of an invitation names, until the invitation is answered. */
export const pendingInvitation = storedItem('session', 'pendingInvitation', asText);
