import { fetchAuthSession, getCurrentUser, signInWithRedirect } from '@aws-amplify/auth';
import { cognitoUserPoolsTokenProvider } from '@aws-amplify/auth/cognito';
import '@aws-amplify/auth/enable-oauth-listener';
import { Amplify, ResourcesConfig } from '@aws-amplify/core';

/** The support staff's user pool. Loaded with the support page only. */
export function configure(settings: unknown): void {
  const resources = settings as ResourcesConfig;
  // Without a provider the client stores the tokens of a sign-in and never finds them again.
  cognitoUserPoolsTokenProvider.setAuthConfig(resources.Auth!);
  Amplify.configure(resources, { Auth: { tokenProvider: cognitoUserPoolsTokenProvider } });
}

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
