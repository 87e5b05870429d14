import { fetchAuthSession, getCurrentUser, signInWithRedirect } from '@aws-amplify/auth';
import '@aws-amplify/auth/enable-oauth-listener';
import { Amplify, ResourcesConfig } from '@aws-amplify/core';

/** The support staff's user pool. Loaded with the support page only. */
export const configure = (settings: unknown): void => Amplify.configure(settings as ResourcesConfig);

export const isSignedIn = (): Promise<boolean> =>
  getCurrentUser().then(
    () => true,
    () => false,
  );

export const signIn = (): Promise<void> => signInWithRedirect({ provider: 'Google' });

export async function accessToken(): Promise<string> {
  const { tokens } = await fetchAuthSession();
  if (!tokens) throw new Error('The support sign-in gave no token');
  return tokens.accessToken.toString();
}
