import { digestText } from '../../base/values';

const ALPHABET = 'abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-._~';

export interface PkcePair {
  code_verifier: string;
  code_challenge: string;
}

export async function createPkcePair(length = 43): Promise<PkcePair> {
  if (length < 43 || length > 128) throw new Error(`Expected a length between 43 and 128. Received ${length}.`);
  const bytes = crypto.getRandomValues(new Uint8Array(length));
  const code_verifier = Array.from(bytes, (byte) => ALPHABET[byte % ALPHABET.length]).join('');
  return { code_verifier, code_challenge: await digestText(code_verifier) };
}
