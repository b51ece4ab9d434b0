import { isWebAddress } from './safeAddress';
import type { WebPageProps } from './WebPage.types';

export function WebPage({ href, onLoad, onError }: WebPageProps) {
  if (!isWebAddress(href)) return null;
  return (
    <iframe allowFullScreen src={href} title={href} onLoad={onLoad} onError={onError} style={{ flex: 1, border: 0 }} />
  );
}
