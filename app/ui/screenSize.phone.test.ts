/**
 * Checks the size measured on phones. `screenSize` is measured when its module loads, so each case
 * sets the dimensions first and then loads the module afresh in an isolated registry.
 */
const upright = { width: 400, height: 800 };
const turned = { width: 800, height: 400 };

test.each([
  ['in front', { screen: upright, window: upright }, upright],
  ['below a film that fills the turned display', { screen: turned, window: { width: 752, height: 400 } }, upright],
  ['in the upper part of a split display', { screen: upright, window: { width: 400, height: 350 } }, { height: 350 }],
])('an app that is started %s is as wide as the phone is when held upright', (_where, shown, size) => {
  jest.isolateModules(() => {
    require('react-native').Dimensions.set(shown);
    expect(require('./screenSize').screenSize).toMatchObject({ width: 400, ...size });
  });
});
