import { isInternal, noteText, priorityColor, statusColor, statusKey } from './tickets';

test('values of the service find their words and colours, unknown ones stay harmless', () => {
  expect(['in_progress', 'waiting_contact', 'new'].map(statusKey)).toEqual([
    'helpdeskList.statusInProgress',
    'helpdeskList.statusWaitingContact',
    'helpdeskList.statusNew',
  ]);
  expect([statusColor('resolved'), statusColor('constructor'), priorityColor('toString')]).toEqual([
    '#10B981',
    '#6B7280',
    undefined,
  ]);
});

test('only the company’s own notes are shown, with whatever text they have', () => {
  const activity = [
    { channel: 'email', body: 'Bonjour' },
    { channel: '', event_type: 'status_changed' },
    { channel: 'internal_note', content: 'Rappeler' },
  ];
  expect(activity.filter(isInternal).map(noteText)).toEqual(['status_changed', 'Rappeler']);
});
