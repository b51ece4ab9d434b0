/** The corporate edition is open to addresses of these domains. */
export const mailDomains = (): string[] =>
  (process.env.EXPO_PUBLIC_MAIL_DOMAINS || 'halvero.example')
    .split(',')
    .map((domain: string) => domain.trim().toLowerCase());

/** What functions and access rules ask for; undefined in the edition for everybody. */
export const companyDomains = () =>
  process.env.EDITION === 'halvero' || process.env.EXPO_PUBLIC_MAIL_DOMAINS ? mailDomains() : undefined;

export const isAddressOf = (domains: readonly string[], address = '') =>
  domains.some((domain) => address.toLowerCase().endsWith(`@${domain}`));
