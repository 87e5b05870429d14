interface TrustedTypes {
  createPolicy(
    name: string,
    rules: { createScriptURL(address: string): string },
  ): { createScriptURL(address: string): string };
}

const policy = (window as { trustedTypes?: TrustedTypes }).trustedTypes?.createPolicy('kivo', {
  createScriptURL: (address) => address,
});

/** For scripts of outside services whose addresses stand in the configuration, never for any other address. */
export const trustedScriptAddress = (address: string): string => policy?.createScriptURL(address) ?? address;
