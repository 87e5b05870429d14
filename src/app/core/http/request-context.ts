import { HttpContextToken } from '@angular/common/http';

/** Set on a POST that must not happen twice, such as one that creates something: it is not repeated after a lost answer. */
export const CREATES = new HttpContextToken(() => false);
