/** " @(09:05:07.042)", in local time. */
export function timeStamp(now = new Date()): string {
  const pad = (value: number, length = 2) => String(value).padStart(length, '0');
  const time = [now.getHours(), now.getMinutes(), now.getSeconds()].map((value) => pad(value)).join(':');
  // Milliseconds take three digits: 42 becomes "042", where the default width would leave "42".
  return ` @(${time}.${pad(now.getMilliseconds(), 3)})`;
}
