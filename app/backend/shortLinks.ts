import { browserApp, outsideService } from '../core/outsideService';
import { withTimeLimit } from '../core/withTimeLimit';

/** What a link into the app carries. With a team it invites into that team, whatever else it names. */
export type DeepLinkParams = {
  teamId?: string;
  teamName?: string;
  competitionId?: string;
  competitionName?: string;
  colorCode?: string;
  colorCode2?: string;
};

const PARAMS = ['teamId', 'teamName', 'competitionId', 'competitionName', 'colorCode', 'colorCode2'] as const;

type ShortLink = {
  /** "shareLeagueLink" or "shareCompetitionLink" */
  identifier: string;
  title: string;
  description: string;
  feature: string;
  params: DeepLinkParams;
};

const SECOND_TRY_MS = 3000;

const service = outsideService(process.env.EXPO_PUBLIC_LINK_SERVICE, 'links');
const key = process.env.EXPO_PUBLIC_LINK_SERVICE_KEY || 'local';

/** Gives the link's address, or fails. Without a service for links that lead phones into their app, it is the browser app's. */
export async function createShortLink({ identifier, title, description, feature, params }: ShortLink) {
  const inBrowser = browserApp && `${browserApp}/?${new URLSearchParams(params)}`;
  if (!service) return inBrowser;
  const { url } = await ask<{ url: string }>('/v1/url', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({
      branch_key: key,
      channel: 'RNApp',
      feature,
      data: {
        ...params,
        $canonical_identifier: identifier,
        $og_title: title,
        $og_description: description,
        ...(inBrowser && { $fallback_url: inBrowser }),
      },
    }),
  });
  return url;
}

/** The same with so many attempts; empty when there is none to be had. */
export async function tryShortLink(attempts: number, link: ShortLink): Promise<string> {
  try {
    return await createShortLink(link);
  } catch {
    return attempts > 1 ? tryShortLink(attempts - 1, link) : '';
  }
}

/** What the address with which the app was opened carries; undefined when it is none of our links. */
export async function readLink(address: string): Promise<DeepLinkParams | undefined> {
  const written = pickParams(Object.fromEntries(new URL(address).searchParams));
  if (written) return written;
  if (!service) return undefined;
  const isOurPage = address.startsWith(`${globalThis.location?.origin}/`);
  const isShortLink = address.startsWith(`${service}/`) || (address.startsWith('https:') && !isOurPage);
  if (!isShortLink) return undefined;
  const question = `/v1/url?${new URLSearchParams({ url: address, branch_key: key })}`;
  const look = () => ask<{ data: Record<string, unknown> }>(question);
  // A phone that has just woken up may still look for its network, and nobody opens the link for it again.
  const { data } = await look().catch(async (error) => {
    if (error.status < 500) throw error;
    await new Promise((resolve) => setTimeout(resolve, SECOND_TRY_MS));
    return look();
  });
  return pickParams(data);
}

/** In a browser the address stays, and a reload opens the link once more: until the member has arrived, it has to. */
export const forgetLink = () => globalThis.history?.replaceState(null, '', globalThis.location.pathname);

function pickParams(data: Record<string, unknown>): DeepLinkParams | undefined {
  const found = PARAMS.filter((name) => typeof data[name] === 'string' && data[name]);
  return found.length > 0 ? Object.fromEntries(found.map((name) => [name, data[name]])) : undefined;
}

async function ask<Answer>(path: string, request?: RequestInit): Promise<Answer> {
  return withTimeLimit(10_000, async (signal) => {
    const response = await fetch(service + path, { ...request, signal });
    const { ok, status } = response;
    if (!ok) throw Object.assign(new Error(`The link service answered ${status}`), { status });
    return response.json();
  });
}
