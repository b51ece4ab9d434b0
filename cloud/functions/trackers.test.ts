import { sign } from './trackers';

test('requests are signed as the standard’s own example is', () => {
  const parameters = {
    oauth_consumer_key: 'dpf43f3p2l4k3l03',
    oauth_signature_method: 'HMAC-SHA1',
    oauth_timestamp: '137131200',
    oauth_nonce: 'wIjqoxSdnTLp',
    oauth_callback: 'http://printer.example.com/ready',
  };
  const signature = sign('https://photos.example.net/initiate', parameters, 'kd94hf93k423kf44&');
  expect(signature).toBe('74KNZJeDHnMBp0EMJ9ZHt/XKycU=');
});
