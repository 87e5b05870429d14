import { HttpContextToken } from '@angular/common/http';

/** Set on a POST that must not happen twice, such as one that creates something: it is not repeated after a lost answer. */
export const CREATES = new HttpContextToken(() => false);

/** Set on a POST that only asks for something, and so fails as soon as a GET does. */
export const READS = new HttpContextToken(() => false);

/** After so many minutes without an answer a request fails. */
export const LONGEST_MINUTES = new HttpContextToken(() => 1);

/** Without a body, an answer to this request is a failure. */
export const NEVER_EMPTY = new HttpContextToken(() => false);
