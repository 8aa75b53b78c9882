import { numberField, optional } from './fields';
import { Refusal, type AccountNeeded, type Call, type Service } from './service';

const MAX_PAGE = 200;

/** Records that belong to somebody: a user, or the company of that user. */
export class OwnedRecords<Stored extends { id: number }> {
  private readonly stored = new Map<number, Stored[]>();

  /** `seed` fills the list of an owner who is seen for the first time. */
  constructor(
    private readonly service: Service,
    private readonly seed: (ownerId: number) => Omit<Stored, 'id'>[] = () => [],
  ) {}

  of(ownerId: number): readonly Stored[] {
    return this.listOf(ownerId);
  }

  /** Refuses an id that is nobody's or somebody else's. */
  find(ownerId: number, id: unknown): Stored {
    const found = this.listOf(ownerId).find((one) => one.id === Number(id));
    if (!found) throw new Refusal(404, 'Introuvable');
    return found;
  }

  add(ownerId: number, fields: Omit<Stored, 'id'>): Stored {
    const record = this.withId(fields);
    this.listOf(ownerId).push(record);
    return record;
  }

  remove(ownerId: number, id: unknown): Stored {
    const record = this.find(ownerId, id);
    const list = this.listOf(ownerId);
    list.splice(list.indexOf(record), 1);
    return record;
  }

  private listOf(ownerId: number): Stored[] {
    const known = this.stored.get(ownerId);
    if (known) return known;
    const list = this.seed(ownerId).map((fields) => this.withId(fields));
    this.stored.set(ownerId, list);
    return list;
  }

  private withId(fields: Omit<Stored, 'id'>): Stored {
    return { ...fields, id: this.service.world.nextId() } as Stored;
  }
}

interface RecordRoutes<Stored> {
  /** Whose token opens them: a user's, or that of a company's back office. */
  needs: Exclude<AccountNeeded, 'nobody'>;
  /** The names under which one record and many are sent. */
  one: string;
  many: string;
  /** A record as it is sent; as it is stored when not given. */
  show?: (record: Stored, call: Call) => unknown;
  /** Which records the query asks for. */
  matches?: (record: Stored, query: URLSearchParams) => boolean;
  /** Makes a new record of the body. Without it there is no route to create one; the same holds for `change`. */
  create?: (call: Call) => Omit<Stored, 'id'>;
  change?: (call: Call, record: Stored) => Partial<Stored>;
  changeMethod?: 'PATCH' | 'PUT';
  canDelete?: boolean;
}

/** List (by `limit` and `offset` where they are sent), one, create, change and delete, each for the owner alone. */
export function addRecordRoutes<Stored extends { id: number }>(
  service: Service,
  path: string,
  records: OwnedRecords<Stored>,
  routes: RecordRoutes<NoInfer<Stored>>,
): void {
  const { needs, one, many, create, change } = routes;
  const show = routes.show ?? ((record: Stored): unknown => record);

  service.route('GET', path, needs, (call) => {
    const { matches } = routes;
    const found = records.of(call.userId).filter((record) => !matches || matches(record, call.query));
    const offset = optional(numberField, call.query, 'offset', 0) ?? 0;
    const limit = optional(numberField, call.query, 'limit', 1) ?? MAX_PAGE;
    const page = found.slice(offset, offset + Math.min(limit, MAX_PAGE));
    return { [many]: page.map((record) => show(record, call)), total: found.length };
  });
  service.route('GET', `${path}/:id`, needs, (call) => ({
    [one]: show(records.find(call.userId, call.params.id), call),
  }));
  if (create) {
    service.route('POST', path, needs, (call) => ({ [one]: show(records.add(call.userId, create(call)), call) }));
  }
  if (change) {
    service.route(routes.changeMethod ?? 'PATCH', `${path}/:id`, needs, (call) => {
      const record = records.find(call.userId, call.params.id);
      return { [one]: show(Object.assign(record, change(call, record)), call) };
    });
  }
  if (routes.canDelete) {
    service.route('DELETE', `${path}/:id`, needs, (call) => {
      records.remove(call.userId, call.params.id);
      return {};
    });
  }
}
