import { useEffect, useEffectEvent } from 'react';
import { isWebAddress } from './safeAddress';
import type { WebPageProps } from './WebPage.types';

export function WebPage({ href, onLoad, onError }: WebPageProps) {
  const fail = useEffectEvent(() => onError?.());
  useEffect(() => {
    // A frame doesn't tell whether it shows the page or what the browser says in its place.
    if (isWebAddress(href)) fetch(href, { method: 'HEAD', mode: 'no-cors' }).catch(fail);
  }, [href]);
  if (!isWebAddress(href)) return null;
  return <iframe allowFullScreen src={href} title={href} onLoad={onLoad} style={{ flex: 1, border: 0 }} />;
}
