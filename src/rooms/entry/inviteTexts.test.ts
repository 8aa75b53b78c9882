import type { InviteType } from '@/core/api/records/rooms';
import i18n from '@/i18n';
import { talkTo } from '@/platform/testing/settings';
import { inviteMessage } from './inviteTexts';

beforeAll(async () => {
  talkTo('https://service.test');
  await i18n.ready;
  await i18n.changeLanguage('fr');
});

const link = `https://service.test/join/AB12

(ou code AB12 dans l'appli, section "Rejoindre par code")`;

test.each<[InviteType, boolean, string]>([
  ['private', false, 'Rejoins-moi en prive sur Orvane avec ce code : AB12'],
  ['room', false, 'Rejoins Salle <B> sur Orvane avec ce code : AB12'],
  ['public', false, `Rejoins mon salon sur Orvane :\n${link}`],
  ['public', true, `Suis-moi sur Orvane :\n${link}`],
])('%s invite, to follow: %s', (invite_type, isFollow, message) => {
  const invite = { code: 'AB12', invite_type, expires_at: '' };
  expect(inviteMessage(i18n.t, invite, { isFollow, roomLabel: 'Salle <B>' })).toBe(message);
});
