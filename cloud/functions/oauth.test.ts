import { sign } from './oauth';

test('requests are signed as the standard’s own example is', () => {
  const parameters = {
    oauth_consumer_key: 'dpf43f3p2l4k3l03',
    oauth_token: 'hh5s93j4hdidpola',
    oauth_signature_method: 'HMAC-SHA1',
    oauth_timestamp: '137131201',
    oauth_nonce: 'walatlh',
    oauth_verifier: 'hfdp7dh39dks9884',
  };
  const signature = sign('https://photos.example.net/token', parameters, 'kd94hf93k423kf44', 'hdhd0244k9j7ao03');
  expect(signature).toBe('gKgrFCywp7rO0OXSjdot/IHF7IU=');
});
