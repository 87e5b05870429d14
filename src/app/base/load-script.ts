interface ScriptPolicies {
  createPolicy(name: string, rules: { createScriptURL(url: string): string }): { createScriptURL(url: string): string };
}

let policy: ReturnType<ScriptPolicies['createPolicy']> | undefined;

/** Adds a script of an outside service to the page. The address comes from our own configuration, never from data. */
export function loadScript(url: string): HTMLScriptElement {
  // Browsers report each script address that comes without a policy.
  const { trustedTypes } = window as { trustedTypes?: ScriptPolicies };
  policy ??= trustedTypes?.createPolicy('kivo', { createScriptURL: (address) => address });
  const script = document.createElement('script');
  script.async = true;
  script.src = policy?.createScriptURL(url) ?? url;
  return document.head.appendChild(script);
}
