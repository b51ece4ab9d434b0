import type { Locator, Page } from 'playwright-core';

export const button = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true });
export const field = (page: Page, name: string) => page.getByPlaceholder(name, { exact: true });
export const isHome = (page: Page) => page.getByRole('tab', { name: 'Team' }).waitFor();

export async function enterAddress(page: Page, mail: string) {
  await button(page, 'Start now').click();
  await field(page, 'Email address').fill(mail);
  await button(page, 'Next').click();
}

/** Makes an account. The member is called like the part of the address before the "@". */
export async function register(page: Page, mail: string, password: string) {
  await enterAddress(page, mail);
  await field(page, 'Password').fill(password);
  await field(page, 'Confirm password').fill(password);
  await button(page, 'Register now').click();
  await button(page, 'fit').click();
  await button(page, 'Next').click();
  await isHome(page);
}

export async function signIn(page: Page, mail: string, password: string) {
  await enterAddress(page, mail);
  await field(page, 'Password').fill(password);
  await button(page, 'Login').click();
}
