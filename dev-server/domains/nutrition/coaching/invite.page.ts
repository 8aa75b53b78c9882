/*
 * Builds the two small HTML pages of the invitation link: the choice of coach and the
 * confirmation. The form has no action, so it posts back to the address it was opened from, and
 * the pressed button sends the coach's id as "coach".
 */
import type { CoachProfile } from '../../../../src/nutrition/coaching/records';
import { escaped } from '../../../page';

/**
 * Inserts title and content unchanged, so names have to go through escaped beforehand, as both
 * callers do.
 */
const page = (title: string, content: string): string => `<!doctype html>
<html lang="fr"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{max-width:480px;margin:auto;padding:24px;font:17px sans-serif}button{display:block;width:100%;margin:8px 0;padding:12px;font:inherit}</style>
<h1>${title}</h1>${content}</html>`;

/** Whom the client has sent the link to is for the visitor to say. */
export const invitePage = (client: string, coaches: readonly CoachProfile[]): string =>
  page(
    'Invitation de coach',
    `<p>${escaped(client)} vous invite à suivre sa nutrition. Accepter en tant que :</p>
<form method="post" enctype="multipart/form-data">${coaches
      .map(({ user_id, display_name }) => `<button name="coach" value="${user_id}">${escaped(display_name ?? '')}</button>`)
      .join('')}</form>`,
  );

export const acceptedPage = ({ display_name }: CoachProfile): string =>
  page('Invitation acceptée', `<p>${escaped(display_name ?? '')} est maintenant le coach.</p>`);
