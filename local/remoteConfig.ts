/*
 * Answers the remote configuration request of whatever project the path names with one fixed
 * template, in which each entry of `values` becomes a parameter with a default value and no
 * conditions.
 */
import { Router } from 'express';

/** As the console of the hosted project would set them */
const values = {
  StartScreen: 'Image',
  RegisterScreenExplanation: 'NoExplanation',
  ZorvaChallenge: 'false',
  LoadFromLocal: 'false',
};

export function remoteConfig() {
  const parameters = Object.entries(values).map(([key, value]) => [key, { defaultValue: { value } }]);
  const template = { parameters: Object.fromEntries(parameters), conditions: [], parameterGroups: {} };
  return Router().get('/v1/projects/:project/remoteConfig', (_request, response) => {
    response.set('etag', 'local').json(template);
  });
}
