import type { HealthSteps } from './healthSteps.types';

/** Loaded at first use: most users never turn it on. */
async function openRecord() {
  const health = await import('react-native-health-connect');
  const isThere = (await health.getSdkStatus()) === health.SdkAvailabilityStatus.SDK_AVAILABLE;
  return isThere && (await health.initialize()) ? health : null;
}

const holdsSteps = (permissions: unknown): boolean =>
  Array.isArray(permissions) && permissions.some(({ recordType }) => recordType === 'Steps');

export const healthSteps: HealthSteps = {
  async askPermission() {
    const health = await openRecord();
    if (!health) return false;
    const granted = await health.requestPermission([
      { accessType: 'read', recordType: 'Steps' },
      { accessType: 'read', recordType: 'BackgroundAccessPermission' },
    ]);
    return holdsSteps(granted);
  },
  async count(start, end) {
    const health = await openRecord();
    if (!health || !holdsSteps(await health.getGrantedPermissions())) return null;
    const { COUNT_TOTAL } = await health.aggregateRecord({
      recordType: 'Steps',
      timeRangeFilter: { operator: 'between', startTime: start.toISOString(), endTime: end.toISOString() },
    });
    return COUNT_TOTAL;
  },
};
