/*
 * Serves the trial page and sends what it posts. GET picks a user, builds that user's examples and
 * renders them; POST takes the edited payload and hands it to the push sender, whose outcome goes
 * back for the page to put into words.
 */
import type { PushPayload } from '../../../src/core/notifications/payload';
import { idField, textField } from '../../fields';
import { answered, type Service } from '../../service';
import { exampleNotifications } from './examples';
import { notificationsPage } from './notifications.page';
import { pushesOf } from './pushes';

/** A page for trying what each kind of notification opens. */
export function notifications(service: Service): void {
  const { world } = service;

  service.route('GET', '/notifications', 'nobody', ({ query, response }) => {
    // Whoever has just signed up is the one who tries it.
    const users = [...world.users.values()].toReversed();
    // A missing query value becomes Number(null), which is 0, and an unknown id finds nobody; both
    // fall back to the first of the reversed list.
    const userId = users.find(({ id }) => id === Number(query.get('user')))?.id ?? users[0]!.id;
    const choices = users.map(({ id, display_name }) => ({ id, name: display_name }));
    // no-store makes a reload fetch the page again, with the users and examples as they are now.
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' });
    response.end(notificationsPage(choices, userId, exampleNotifications(service, userId)));
    // The response has been written by hand, and this value is returned in place of a body.
    return answered;
  });

  service.route('POST', '/notifications', 'nobody', async ({ body }) => {
    // A missing payload spreads to nothing, and the empty object gives textField something to read
    // the type from.
    const payload = { ...body.payload, type: textField(body.payload ?? {}, 'type') } as PushPayload;
    return { outcome: await pushesOf(service).send(idField(body, 'userId'), payload) };
  });
}
