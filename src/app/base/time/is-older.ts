/**
 * Whether a moment lies further back than that. One that lies as far ahead counts too: the device's clock has been set
 * back since, and nothing must wait until it has caught up.
 */
export const isOlder = (moment: number | undefined, ms: number): boolean => Math.abs(Date.now() - (moment ?? 0)) > ms;
