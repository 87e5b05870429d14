/**
 * Kinds of notice, whose values also end class names: `is-info`.
 */
export enum NotificationMessageType {
  Info = 'info',
  Warning = 'warning',
  Error = 'error',
  Success = 'success',
}
