/*
 * Checks when the permission question is put again: the switch must be on and no earlier question
 * noted. The system's dialog is replaced by a counting mock.
 */
import { secureStorage } from '@/platform/secureStorage';
import { completeHealthPermission, requestHealthPermission, setHealthSourceEnabled } from './healthSource';

/**
 * Jest lifts the mock factory above the imports, so the factory reaches this function through an
 * arrow that looks it up when called.
 */
const mockAsk = jest.fn(async () => true);
jest.mock('@/platform/phone/healthSteps', () => ({ healthSteps: { askPermission: () => mockAsk() } }));

beforeEach(async () => {
  mockAsk.mockClear();
  await secureStorage.deleteItem('health_source_asked');
});

test('who had the health record switched on already is asked once for what is new', async () => {
  await setHealthSourceEnabled(false);
  await completeHealthPermission();
  expect(mockAsk).not.toHaveBeenCalled();
  await setHealthSourceEnabled(true);
  await completeHealthPermission();
  await completeHealthPermission();
  expect(mockAsk).toHaveBeenCalledTimes(1);
});

test('who has just switched it on is not asked again', async () => {
  // Notes the question in storage before asking, which is why the later completion stays quiet.
  await requestHealthPermission();
  await setHealthSourceEnabled(true);
  await completeHealthPermission();
  expect(mockAsk).toHaveBeenCalledTimes(1);
});
