import { lookForNewZone, zoneHere } from '../zones';

/** The phone lands in another time zone while the app runs. Its `Date` stays behind, as it does on Android. */
export function travelTo(timeZone: string): void {
  zoneHere();
  const options = { ...new Intl.DateTimeFormat().resolvedOptions(), timeZone };
  jest.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions').mockReturnValue(options);
  lookForNewZone();
}

export function stayHome(): void {
  jest.restoreAllMocks();
  lookForNewZone();
}
