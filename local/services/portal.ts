import { join } from 'node:path';
import express, { Router } from 'express';
import { html, page } from '../../cloud/hosting/page';

/** The portal of the company whose edition leads there: a plain page for each link, and the picture of each tile */
export function portal() {
  const router = Router();
  router.use('/tiles', express.static(join('cloud', 'hosting', 'portal', 'tiles'), { index: false, maxAge: '1d' }));
  router.get('/{*path}', ({ path }, response) => {
    const [subject = 'portal'] = path.split('/').filter(Boolean).slice(-1);
    const text = html`<p class="quiet">This page stands in for the company’s portal, where “${subject}” would open.</p>`;
    response.send(page('Company portal', text));
  });
  return router;
}
