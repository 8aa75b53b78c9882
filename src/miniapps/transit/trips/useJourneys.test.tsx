import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { renewWhatIsInView } from '@/core/hooks/useLoaded';
import type { DirectTrip, TransitItinerary } from '../records';
import { transitApi } from '../transitApi';
import { useJourneys } from './useJourneys';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={{ user: { id: 7 }, token: 'user' } as AuthContextValue}>{children}</AuthContext>
);

const [first, second] = [{ departure_sec: 1 }, { departure_sec: 2 }] as DirectTrip[];
const search = { origin: { lat: 1, lon: 2 }, destination: { lat: 3, lon: 4 }, departureAt: 5, trainsAllowed: true };

test.each([
  ['a direct one', () => Promise.resolve({ trips: [first!, second!] })],
  ['one with changes, where no direct one could be looked for', () => Promise.reject(new Error('No line'))],
])('the ride under way is still the same when the phone comes out of the pocket: %s', async (_, answer) => {
  jest.spyOn(transitApi, 'tripsBetween').mockResolvedValue({ trips: [second!] }).mockImplementationOnce(answer);
  jest.spyOn(transitApi, 'routeDirections').mockResolvedValue({ itineraries: [{ kind: 'walk' } as TransitItinerary] });
  const { result } = renderHook(() => useJourneys(search), { wrapper });
  const rideUnderWay = () => {
    const { hasNoDirectTrip, withChanges, direct, underway } = result.current;
    return (hasNoDirectTrip ? withChanges.data : direct.data?.trips)?.[underway!];
  };
  await act(async () => {});
  act(() => result.current.show({ underway: 0 }));
  const ride = rideUnderWay();
  expect(ride).toBeDefined();
  await act(async () => renewWhatIsInView());
  expect(rideUnderWay()).toBe(ride);
});
