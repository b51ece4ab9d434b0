/**
 * Lets Testing Library's asynchronous helpers wait for STEP_MS before they give up.
 */
const { configure } = require('@testing-library/react');
const { STEP_MS } = require('./timeLimits');

configure({ asyncUtilTimeout: STEP_MS });
