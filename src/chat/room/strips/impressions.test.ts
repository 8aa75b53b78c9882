import { impressionChips } from './impressions';

test('members count once for each thing they say, and the latest comes first', () => {
  const said = (category: string, user_id: number, minute: number) => ({
    category,
    user_id,
    created_at: `2030-01-01T10:${minute}:00Z`,
  });
  const impressions = [said('crowded', 1, 10), said('quiet', 3, 20), said('crowded', 2, 30), said('crowded', 1, 15), said('new', 1, 40)];
  expect(impressionChips(impressions)).toEqual([
    { category: 'crowded', count: 2, latestAt: '2030-01-01T10:30:00Z' },
    { category: 'quiet', count: 1, latestAt: '2030-01-01T10:20:00Z' },
  ]);
});
