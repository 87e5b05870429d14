export enum InfoBoxType {
  Info = 'info',
  Warning = 'warning',
  Checkbox = 'checkbox',
  Success = 'success',
  Loading = 'loading',
}
