/**
 * A press that moves less than this is a tap, and one that moves further drags. Fingertips roll up to 10 pixels, and a
 * mouse slips. Browsers send no click after 15.
 */
export const TAP_PX = 12;
