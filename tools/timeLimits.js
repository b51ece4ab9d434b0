// These end a test that hangs. On a busy machine everything may take long, so nothing is measured by them.
exports.TEST_MS = 300_000;
/** For tests that have to build an app, or draw all of its screens */
exports.LONG_TEST_MS = 1_800_000;
/** What a test waits for at one time */
exports.STEP_MS = 120_000;
