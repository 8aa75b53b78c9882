import type { InvoiceDocument } from '@/core/api/records/invoices';
import type { ZindoRoomHit } from './records';
import type { UserSearchResult } from '@/core/api/records/people';
import type { RoomRouteParams } from '@/core/navigation/routes';

export const nameOf = ({ id, display_name }: UserSearchResult): string => display_name || `Passager #${id}`;

export const roomDetail = ({ flight_date, creator_name }: ZindoRoomHit): string =>
  [flight_date, creator_name].filter(Boolean).join(' · ');

export const roomRoute = (hit: ZindoRoomHit): RoomRouteParams => ({
  roomId: hit.id,
  flightNumber: hit.flight_number,
  flightDate: hit.flight_date,
  endDate: hit.end_date,
  contextType: hit.context_type,
});

/** An amount of nothing is an amount. */
export const amountText = ({ total_ttc, currency }: Partial<InvoiceDocument>): string =>
  total_ttc === null || total_ttc === undefined ? '' : `${total_ttc} ${currency ?? ''}`.trim();

export const invoiceDetail = (invoice: InvoiceDocument): string =>
  [invoice.issue_date, amountText(invoice)].filter(Boolean).join(' · ');
