/*
 * Checks that messages lose addresses' keys, mail addresses, quoted texts and pictures, while
 * harmless ones stay as they are.
 */
import { withoutSecrets } from './withoutSecrets';

test.each([
  ['https://files.example/o/run.zip?alt=media&token=key answered 403', 'https://files.example/o/run.zip answered 403'],
  ['Refused: pulsaro://open#access_token=key', 'Refused: pulsaro://open'],
  ['Nobody is called ann.lee+run@pulsaro.example here', 'Nobody is called …@… here'],
  [`Unexpected token 'M', "My door is "open""... is not valid JSON`, `Unexpected token 'M', "…"... is not valid JSON`],
  ['No such file: data:image/jpeg;base64,/9j/4AAQ', 'No such file: data:…'],
  ["Cannot read properties of undefined (reading 'name')", "Cannot read properties of undefined (reading 'name')"],
])('“%s” is reported as “%s”', (message, reported) => {
  // The message also sits in an array within the object, so nested values must be cleaned too, and
  // a number has to pass unchanged.
  expect(withoutSecrets({ error: message, paths: [message], count: 1 })).toEqual({
    error: reported,
    paths: [reported],
    count: 1,
  });
});
