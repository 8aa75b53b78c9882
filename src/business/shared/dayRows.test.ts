import { daySections } from './dayRows';

const t = (key: string, values?: object) => (values ? `${key} ${JSON.stringify(values)}` : key);

test('each list shows what its records have, and an empty one is left out', () => {
  const sections = daySections(
    {
      currency: 'ILS',
      meetings: [
        { id: 1, title: 'Visite', start_time: '09:30:00', end_time: '10:15:00', contact_name: '', location: 'Lyon' },
        { id: 2, title: 'Appel', start_time: '11:00' },
      ],
      tasks: [{ id: 3, type: 'fax', title: 'Relancer', deal_title: 'Toiture', assignee: null }],
      deals_closing: [
        { id: 4, title: 'Nul', amount: 0 },
        { id: 5, title: 'Texte', amount: '2500.00' },
      ],
      tickets: [{ id: 6, subject: 'Panne', priority: 'vip' }],
      envelopes: [],
    },
    'EUR',
    t,
    'fr',
  );
  expect(sections.map(({ key, rows }) => [key, rows.map((row) => ({ ...row, id: undefined }))])).toEqual([
    [
      'meetings',
      [
        { title: 'Visite', detail: 'Lyon', time: '09:30 – 10:15' },
        { title: 'Appel', detail: undefined, time: '11:00' },
      ],
    ],
    ['tasks', [{ title: '• Relancer', detail: 'Toiture', time: undefined }]],
    [
      'deals',
      [
        { title: 'Nul', detail: '', badge: undefined },
        { title: 'Texte', detail: '', badge: { text: '2.5k ILS', color: '#d97706' } },
      ],
    ],
    ['tickets', [{ title: 'Panne', detail: undefined, badge: { text: 'vip', color: '#6b7280' } }]],
  ]);
});
