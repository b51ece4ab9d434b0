/*
 * Browsers get null here, so callers render no such button.
 */
import type { AppleSignInButton as Type } from './AppleSignInButton.types';

export const AppleSignInButton: Type = null;
