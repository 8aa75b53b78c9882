/*
 * Renders the page for trying notifications as one HTML string, with its data written into an
 * inline script. The script fills the two menus from users and examples, and choosing a kind
 * copies that example into the text area, where it can be edited. Both buttons use the edited
 * text: one leaves it in localStorage for the app, the other posts it with the chosen user.
 * Changing the user reloads the page, because the examples are built on the server for one user.
 */
import type { PushPayload } from '../../../src/core/notifications/payload';

/**
 * One entry of the user menu; the id is also what the page sends back in its query and in its POST
 * body.
 */
interface Choice {
  id: number;
  name: string;
}

const safeJson = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c');

/** Served beside the app too, where the browser lets it leave a tap for the app. */
export const notificationsPage = (users: Choice[], userId: number, examples: PushPayload[]): string => `<!doctype html>
<html lang="fr"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Notifications</title>
<style>
  * { box-sizing: border-box } body { max-width: 560px; margin: auto; padding: 16px; font: 16px/1.5 system-ui, sans-serif; color: #1a1d29 }
  label { display: block; margin: 12px 0 } select, textarea { display: block; width: 100%; padding: 8px; font: inherit }
  button { padding: 8px 16px; font: inherit }
</style>
<h1>Notifications</h1>
<label>Pour <select id="user"></select></label>
<label>Genre <select id="kind"></select></label>
<label>Contenu <textarea id="payload" rows="9" spellcheck="false"></textarea></label>
<button id="tap">Toucher dans ce navigateur</button> <button id="send">Envoyer au téléphone</button>
<p id="outcome" role="status"></p>
<script>
  const users = ${safeJson(users)}, examples = ${safeJson(examples)};
  const [user, kind, payload, outcome] = ['user', 'kind', 'payload', 'outcome'].map((id) => document.getElementById(id));
  for (const { id, name } of users) user.add(new Option(name + ' (' + id + ')', id, false, id === ${userId}));
  examples.forEach(({ type }, index) => kind.add(new Option(type, index)));
  const show = () => { payload.value = JSON.stringify(examples[kind.value], null, 2) };
  kind.onchange = show;
  show();
  user.onchange = () => { location.search = '?user=' + user.value };
  document.getElementById('tap').onclick = () => {
    localStorage.setItem('notification-tap', payload.value);
    outcome.textContent = 'L’application ouverte à côté y va ; fermée, elle ira à son prochain démarrage.';
  };
  document.getElementById('send').onclick = async () => {
    const body = JSON.stringify({ userId: Number(user.value), payload: JSON.parse(payload.value) });
    const headers = { 'Content-Type': 'application/json' };
    const answer = await fetch('/notifications', { method: 'POST', headers, body }).then((one) => one.json());
    outcome.textContent = { sent: 'Envoyée.', 'no phone': 'Ce compte n’a pas de téléphone.' }[answer.outcome] ?? 'Échec de l’envoi.';
  };
</script></html>`;
