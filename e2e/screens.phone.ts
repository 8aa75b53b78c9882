import { companyOwner } from './company';
import { actAs, road, type PhoneOptions, type Scene } from './harness';
import { companyStops, tourStops } from './tourStops';

type Stop = keyof typeof tourStops;

const FAILURE = 'Une erreur est survenue.';
const REGULAR = 1;
const COMPANY = 100;
const COACH = 18;
const coachStops: readonly Stop[] = ['NutritionCoachBioEdit'];
/** These open another screen in their place. */
const leadsTo: { [Name in Stop]?: string } = { BusinessCabinetHome: 'Room' };

async function visitor({ service }: Scene, name: Stop): Promise<PhoneOptions> {
  const isCompanys = name in companyStops;
  const userId = isCompanys ? COMPANY : coachStops.includes(name) ? COACH : REGULAR;
  const screen = { name, params: tourStops[name]!(service, userId) as object };
  if (isCompanys) return companyOwner(service, screen);
  const session = await actAs(service, userId);
  return { session, storage: { orvane_biometric_skipped: 'true' }, ...(name !== 'Rooms' && { screen }) };
}

const chosen = process.env.ORVANE_SCREENS?.split(' ');

for (const name of Object.keys(tourStops) as Stop[]) {
  if (chosen && !chosen.includes(name)) continue;
  road(name, async (scene) => {
    const phone = await scene.phone(await visitor(scene, name));
    const seen = (await phone.settle()).join(' | ');
    if (phone.faults.length > 0) throw new Error(phone.faults.join('\n'));
    if (seen.includes(FAILURE)) throw new Error(`The screen shows its failure: ${seen}`);
    const place = await phone.place();
    if (place !== (leadsTo[name] ?? name)) throw new Error(`${place} is open in its place: ${seen}`);
    return seen;
  });
}
