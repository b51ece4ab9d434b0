/** A build for hosted Firebase, without any other setting */
process.env.EXPO_PUBLIC_FIREBASE = '{"projectId":"friends"}';

test('trackers that nobody has keys for are not offered', async () => {
  // Imported within the test, since imports at the top would run before the setting above is made.
  const { tileKind } = await import('./training/tileKinds');
  expect(['FITBIT', 'GARMIN', 'POLAR', 'RUNNING'].filter((key) => tileKind(key))).toEqual(['RUNNING']);
});

test('invitations lead to the browser app, which reads them', async () => {
  const { createShortLink, readLink } = await import('./backend/shortLinks');
  // The ampersand would split the query of an address if it weren't encoded, so reading the link
  // back proves that the name survives whole.
  const params = { teamId: 't1', teamName: 'Early & Birds' };
  const invitation = { identifier: 'shareLeagueLink', title: '', description: '', feature: 'share', params };
  const address = await createShortLink(invitation);
  expect(address).toMatch(/^http:\/\/localhost\/\?/);
  expect(await readLink(address)).toEqual(params);
});

test('classes, meditations and pages for people lie beside the app', async () => {
  const { besideApp } = await import('./core/outsideService');
  const { env } = await import('./core/env');
  // The language stays a placeholder in the setting; the address here is compared before anybody
  // fills it in.
  expect([besideApp('media/yoga'), env.links.faq]).toEqual([
    'http://localhost/media/yoga',
    'http://localhost/website/{languageCode}/faq',
  ]);
  expect(env.links.facebook).toBe('');
});
