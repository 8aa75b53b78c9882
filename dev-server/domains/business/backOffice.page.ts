/**
 * Builds two standalone HTML pages as strings: a back office that tries out the session handed
 * over by the app, and a foreign page that reports whether it can see that session. The back
 * office reads a token and an account from session storage and shows the company only if the
 * separately stored id matches the account's. It then lists pending leave requests, and each
 * button sends a PATCH to the attendance routes before its row changes. A refused list replaces
 * the company's name with a message. The same foreign page is reached by a link and inside a
 * frame.
 */
const style = `
  body { margin: 0; padding: 16px; font: 16px/1.5 system-ui, sans-serif; color: #1a1d29; background: #f5f8fc }
  h1 { font-size: 22px } section { margin: 16px 0; padding: 16px; border-radius: 12px; background: white }
  a { display: block; padding: 8px 0; color: #2f80ed } button { margin-inline-end: 8px; padding: 8px 12px }
  iframe { width: 100%; height: 90px; border: 1px solid #e2e8f0; border-radius: 8px }`;

const page = (title: string, body: string) =>
  `<!doctype html><html lang="fr"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title><style>${style}</style>${body}</html>`;

/** Signed in by what the app leaves in the page's session storage, and by nothing else. */
export const backOfficePage = (title: string, serviceUrl: string) =>
  page(
    title,
    `<h1>${title}</h1>
    <section id="session">Non connecté</section>
    <section id="leaves" hidden><h2>Demandes de congé</h2></section>
    <section>
      <a href="mini-apps/erp">ERP</a><a href="mini-apps/attendance">Présences</a>
      <a id="elsewhere">Une page étrangère</a><a href="mailto:aide@lumen.example">Écrire à l’aide</a>
      <iframe id="inside" title="Une page étrangère dans la page"></iframe>
    </section>
    <script>
      const service = ${JSON.stringify(serviceUrl)};
      const token = sessionStorage.getItem('orvane_admin_token');
      const admin = JSON.parse(sessionStorage.getItem('orvane_admin_info') || 'null');
      for (const link of document.querySelectorAll('a[href^="mini-apps"]')) {
        link.href = location.pathname.replace(/(back-office).*/, '$1/') + link.getAttribute('href');
      }
      const foreign = new URL('/elsewhere', service);
      foreign.hostname = foreign.hostname === 'localhost' ? '127.0.0.1' : 'localhost';
      elsewhere.href = inside.src = foreign.href;

      const ask = async (method, path, body) => {
        const headers = { Authorization: 'Bearer ' + token, 'Content-Type': 'application/json' };
        const answer = await fetch(service + '/admin/mini-apps/attendance/' + path, { method, headers, body: JSON.stringify(body) });
        return answer.ok ? answer.json() : Promise.reject(new Error(answer.status));
      };
      const add = (parent, tag, text) => parent.appendChild(Object.assign(document.createElement(tag), { textContent: text }));
      const show = (found) => {
        leaves.hidden = false;
        for (const leave of found.filter(({ status }) => status === 'pending')) {
          const row = add(leaves, 'p', leave.member_name + ', ' + leave.from_date + ' → ' + leave.to_date + ' ');
          for (const [text, status] of [['Approuver', 'approved'], ['Refuser', 'rejected']]) {
            add(row, 'button', text).onclick = async () => {
              await ask('PATCH', 'leave-requests/' + leave.id, { status });
              row.textContent = leave.member_name + ' : ' + (status === 'approved' ? 'approuvé' : 'refusé');
            };
          }
        }
      };
      if (token && admin && sessionStorage.getItem('orvane_admin_id') === String(admin.id)) {
        session.textContent = 'Connecté : ' + admin.company_name;
        ask('GET', 'leave-requests').then(({ leaves }) => show(leaves), () => (session.textContent = 'Session refusée'));
      }
    </script>`,
  );

/** Stands on another origin and says what it can see of the company's session. */
export const foreignPage = page(
  'Ailleurs',
  `<p id="seen"></p><script>
    const keys = () => { try { return Object.keys(sessionStorage); } catch { return []; } };
    document.getElementById('seen').textContent = keys().some((key) => key.startsWith('orvane_admin'))
      ? 'Session visible !' : 'Aucune session ici';
  </script>`,
);
