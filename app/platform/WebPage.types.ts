/** Many sites forbid to be shown inside another page: in a browser, offer to open them in a new tab as well. */
export type WebPageProps = {
  href: string;
  /** On phones, the page forgets who has signed in there before: it may have been another member. */
  forgets?: boolean;
  onLoad?: () => void;
  onError?: () => void;
};
