import type { Changes } from './firebase';

type Noted = true | { [key: string]: Noted } | null;

/** A member's record notes where else they have said something, which has to go with their account. */
export const noteElsewhere = (uid: string, place: string): Changes => ({ [`users/${uid}/elsewhere/${place}`]: true });

/** All places that `users/<uid>/elsewhere` notes */
export const placesIn = (noted: Noted, place = ''): string[] =>
  noted === true
    ? [place]
    : Object.entries(noted ?? {}).flatMap(([key, inner]) => placesIn(inner, place ? `${place}/${key}` : key));
