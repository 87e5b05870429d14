const MASK = '***';

/** Fields and query parameters whose values must not reach a log line, a report or the screen. */
const SECRET =
  /^(code|state|\w*token|\w*password|passphrase|pin|authorization|auth_?(key|code)|(manual_?)?pairing_?code|matter_?onboarding_?payload|qr_?code|psk|secret|code_?verifier|passcode|ssid|mac_?address|latitude|longitude)$/i;

/** What follows one of these in a text: the token of an invitation or a session, or the code on a device's label. */
const SECRET_END = /(\/invit\w+s\/|\bBearer |[A-Z]{2}\d{10}(?:[/-]|%\w*2F)(?=\d{4}\b))[^/?#\s"'\\]+/g;
const EMAIL = /[^\s"'\\/?&=:,;()<>]{1,64}(@|%40)[\w-]+\.[\w.-]+/g;

const isSecret = (name: string): boolean => SECRET.test(name);

function maskAddress(text: string): string {
  return text.replace(/([?&#]|%3F|%26)([\w.-]+)(=|%3D)([^&#\s"'\\]*)/gi, (whole, before, name, equals, value) => {
    if (isSecret(name)) return before + name + equals + MASK;
    // A deep link carries an address of its own, percent-encoded.
    return /%3F|%26/i.test(value)
      ? before + name + equals + maskAddress(value.replace(/%26/gi, '&')).replace(/&/g, '%26')
      : whole;
  });
}

function maskText(text: string): string {
  const trimmed = text.trimStart();
  if (trimmed.startsWith('{') || trimmed.startsWith('[')) {
    try {
      return JSON.stringify(maskSecrets(JSON.parse(text)));
    } catch {
      // Not JSON after all.
    }
  }
  return maskAddress(text).replace(SECRET_END, `$1${MASK}`).replace(EMAIL, MASK);
}

/** The same value with its secrets replaced, also those inside nested JSON texts and addresses. */
export function maskSecrets<T>(value: T): T {
  if (typeof value === 'string') return maskText(value) as T;
  if (Array.isArray(value)) return value.map((item: unknown) => maskSecrets(item)) as T;
  if (!value || typeof value !== 'object' || Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, item]) => [
      name,
      isSecret(name) && (typeof item === 'string' || typeof item === 'number') ? MASK : maskSecrets<unknown>(item),
    ]),
  ) as T;
}
