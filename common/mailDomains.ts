/** The corporate edition is open to addresses of these domains. */
export const mailDomains = (): string[] =>
  (process.env.EXPO_PUBLIC_MAIL_DOMAINS || 'halvero.example')
    .split(',')
    .map((domain: string) => domain.trim().toLowerCase());
