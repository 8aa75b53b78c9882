/*
 * Offers the wallet's routes by giving addRecordRoutes a store and two conversions: create turns a
 * request body into what is stored, and show turns that into what is sent.
 */
import type { WalletDocument } from '../../../../src/people/wallet/records';
import { choiceField, idField, optional, textField, trimmedField } from '../../../fields';
import { memberRoom } from '../../../membership';
import { addRecordRoutes, OwnedRecords } from '../../../ownedRecords';
import type { Service } from '../../../service';

/**
 * The room's type and title are not stored; show looks them up each time, so a renamed room
 * appears under its new name.
 */
type Stored = Pick<WalletDocument, 'id' | 'url' | 'label' | 'mime_type' | 'scope' | 'room_id'>;

/** Everybody's own papers; an uploaded file that is never added belongs to no list. */
export function wallet(service: Service): void {
  addRecordRoutes(service, '/wallet', new OwnedRecords<Stored>(service), {
    needs: 'user',
    one: 'document',
    many: 'documents',
    create(call) {
      // Decides whether roomId is read at all: 'room' needs a room that memberRoom accepts for the
      // caller, while 'permanent' stores null.
      const scope = choiceField(call.body, 'scope', ['permanent', 'room']);
      return {
        url: textField(call.body, 'url'),
        label: optional(trimmedField, call.body, 'label', 200),
        mime_type: textField(call.body, 'mimeType'),
        scope,
        room_id: scope === 'room' ? memberRoom(service, call, idField(call.body, 'roomId')).id : null,
      };
    },
    show(document): WalletDocument {
      // A document can outlast its room; both room fields are then null.
      const room = document.room_id === null ? undefined : service.world.rooms.get(document.room_id);
      return { ...document, room_context_type: room?.context_type ?? null, room_ref: room?.title ?? null };
    },
    canDelete: true,
  });
}
