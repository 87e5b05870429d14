/** One address for every environment: the hosting side forwards it to the logging service. */
export const LOGGING_ENDPOINT = '/log/event';
