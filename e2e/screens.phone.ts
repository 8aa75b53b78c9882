import type { RouteName, Routes } from '../src/core/navigation/routes';
import { companyOwner } from './company';
import { actAs, road, type PhoneOptions, type Scene } from './harness';
import type { Phone } from './phone/Phone';
import { companyStops, tourStops, type TourStop } from './tourStops';

const FAILURE = 'Une erreur est survenue.';
/** So many screens are opened one after the other; starting the app takes longer than most of them. */
const AT_ONCE = 12;

/** Opened from a list, by the words on one of its rows. */
const details = {
  HelpdeskTicket: ['HelpdeskList', 'Facture en double'],
  InvoiceDetailPro: ['InvoicesList', 'Péage A7, chantier Vienne'],
  ErpDocumentDetail: ['ErpDocuments', 'Paul Meynier'],
  SequenceDetail: ['Sequences', 'Bienvenue'],
  ArticleDetail: ['ArticlesList', 'Suspension « Loire »'],
  AlbumViewer: ['Photos', 'Anniversaire'],
  LiveTranslateDetail: ['LiveTranslateHistory', 'Où est la gare ?'],
} satisfies { [Name in RouteName]?: readonly [list: TourStop, row: string] };

const signedOut = { Welcome: undefined, Login: undefined, LoginOtherDevice: undefined, ForgotPassword: undefined };
const company = {
  BusinessUnlock: undefined,
  InvoicesCamera: undefined,
  ErpWebView: undefined,
  CeeWebView: undefined,
  MprWebView: undefined,
  TradingWebView: undefined,
};

/** What the tour leaves out, with its parameters. Every route has to be here or there. */
const others: { [Name in Exclude<RouteName, TourStop | keyof typeof details>]: Routes[Name] } = {
  ...signedOut,
  ...company,
  InvoiceDetail: { invoice: { issuer_name: 'Bois du Rhône', invoice_number: 'F-12', status: 'integrated' } },
  AppCamera: undefined,
  NutritionProgram: { programId: 1 },
};

/** These open another screen in their place. */
const leadsTo: { [Name in RouteName]?: RouteName } = { BusinessCabinetHome: 'Room', BusinessUnlock: 'BusinessApps' };

/** Who opens the screens, and what their phone holds. */
const visitors = {
  nobody: async () => ({}),
  person: ({ service }) => signedIn(service, 1),
  coach: ({ service }) => signedIn(service, 18),
  company: ({ service }) => companyOwner(service, { name: 'BusinessApps', params: {} }),
} satisfies Record<string, (scene: Scene) => Promise<PhoneOptions>>;
type Visitor = keyof typeof visitors;
const ids = { nobody: 0, person: 1, coach: 18, company: 100 };

async function signedIn(service: Scene['service'], userId: number): Promise<PhoneOptions> {
  const session = await actAs(service, userId);
  await fetch(`${service.url}/translate/conversations`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${session.token}` },
    body: JSON.stringify({
      myLanguage: 'fr',
      theirLanguage: 'en',
      entries: [{ speaker: 'me', originalText: 'Où est la gare ?', translatedText: 'Where is the station?', targetLanguage: 'en' }],
    }),
  });
  return { session, storage: { orvane_biometric_skipped: 'true' } };
}

const has = <Table extends object>(table: Table, name: PropertyKey): name is keyof Table => Object.hasOwn(table, name);

function visitorOf(name: RouteName): Visitor {
  if (has(signedOut, name)) return 'nobody';
  if (name === 'NutritionCoachBioEdit') return 'coach';
  const first = has(details, name) ? details[name][0] : name;
  return has(companyStops, first) || has(company, first) ? 'company' : 'person';
}

/** What it says above the first screen, whose texts are these. */
async function open(phone: Phone, { service }: Scene, home: string[], name: RouteName): Promise<string> {
  const [first, row] = has(details, name) ? details[name] : [name];
  await phone.open(first, (has(others, first) ? others[first] : tourStops[first]!(service, ids[visitorOf(name)])) as object);
  if (row) {
    await phone.see(row);
    await phone.press(row);
  }
  const texts = await phone.settle();
  const seen = texts.slice(texts.findIndex((text, index) => text !== home[index])).join(' | ');
  if (phone.faults.length > 0) throw new Error(phone.faults.splice(0).join('\n'));
  if (seen.includes(FAILURE)) throw new Error(`The screen shows its failure: ${seen}`);
  const place = await phone.place();
  if (place !== (leadsTo[name] ?? name)) throw new Error(`${place} is open in its place: ${seen}`);
  return seen;
}

/** What these say is printed; without them every screen is opened, and only faults are told. */
const asked = process.env.ORVANE_SCREENS;
const chosen = asked === 'all' ? undefined : asked?.split(' ');
const all = Object.keys({ ...tourStops, ...details, ...others }) as RouteName[];
const names = all.filter((name) => !chosen || chosen.includes(name));

for (const name of chosen ?? []) {
  if (has(others, name) || has(details, name) || has(tourStops, name)) continue;
  road(name, () => Promise.reject(new Error('No screen has this name.')));
}

for (const visitor of Object.keys(visitors) as Visitor[]) {
  const own = names.filter((name) => visitorOf(name) === visitor);
  for (let start = 0; start < own.length; start += AT_ONCE) {
    const group = own.slice(start, start + AT_ONCE);
    road(group.join(', '), async ({ scene }) => {
      const phone = await scene.phone(await visitors[visitor](scene));
      const home = await phone.settle();
      const said: string[] = [];
      const lost: string[] = [];
      for (const name of group) {
        await open(phone, scene, home, name).then(
          (seen) => said.push(`${name}: ${seen}`),
          (error: Error) => lost.push(`${name}: ${error.message}`),
        );
      }
      if (lost.length > 0) throw new Error(lost.join('\n\n'));
      if (asked) console.log(said.join('\n'));
    });
  }
}
