import { HttpContextToken } from '@angular/common/http';

/** Set on a POST that creates something: after a lost answer it is not repeated, or there might be two. */
export const CREATES = new HttpContextToken(() => false);
