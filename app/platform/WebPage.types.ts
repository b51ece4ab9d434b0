/** Many sites forbid to be shown inside another page: in a browser, offer to open them in a new tab as well. */
export type WebPageProps = { href: string; onLoad?: () => void; onError?: () => void };
