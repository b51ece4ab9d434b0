// Programs that the tests use beside Node. Run as a program, this installs those that are missing.
const { spawnSync } = require('node:child_process');
const { existsSync } = require('node:fs');
const { chromium } = require('playwright-core');

const existing = (...paths) => paths.find((path) => existsSync(path));

const findBrowser = () => existing('/usr/bin/chromium', '/usr/bin/google-chrome', chromium.executablePath());

/** Android's own tool that puts resources together, and the resources of the system. Only Debian has them ready. */
function findLinker() {
  const [aapt2, system] = ['/usr/bin/aapt2', '/usr/share/android-framework-res/framework-res.apk'].map((path) =>
    existing(path),
  );
  return aapt2 && system && { aapt2, system };
}

const run = (command) => spawnSync(command, { shell: true, stdio: 'inherit' }).status === 0;

function installMissing() {
  const missing = [...(findBrowser() ? [] : ['chromium']), ...(findLinker() ? [] : ['aapt', 'android-framework-res'])];
  if (missing.length > 0 && process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing programs for the tests …');
    run(`apt-get update -qq && apt-get install -y -qq ${missing.join(' ')} >/dev/null`);
  }
  if (!findBrowser() && !run('node node_modules/playwright-core/cli.js install chromium')) process.exitCode = 1;
  if (!findLinker())
    console.warn(
      'NOT CHECKED on this computer: whether Android’s resources fit together. That needs Debian’s packages aapt and android-framework-res.',
    );
}

if (require.main === module) installMissing();

module.exports = { findBrowser, findLinker };
