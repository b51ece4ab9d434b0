import type { TeamMember } from './records';

/** Who left keeps an entry, so that others learn of it. A phone that doesn't know may have put the name back there. */
export const isMember = (entry: TeamMember | null | undefined): entry is TeamMember & { name: string } =>
  !!entry?.name && !entry.left;
