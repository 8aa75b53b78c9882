import { numberField, optional } from './fields';
import { Refusal, type AccountNeeded, type Call, type Service } from './service';

const MAX_PAGE = 200;

/** Records that belong to somebody: a user, or the company of that user. */
export class OwnedRecords<Kept extends { id: number }> {
  private readonly kept = new Map<number, Kept[]>();

  /** `seed` fills the list of an owner who is seen for the first time. */
  constructor(
    private readonly service: Service,
    private readonly seed: (ownerId: number) => Omit<Kept, 'id'>[] = () => [],
  ) {}

  of(ownerId: number): readonly Kept[] {
    return this.listOf(ownerId);
  }

  /** Refuses an id that is nobody's or somebody else's. */
  find(ownerId: number, id: unknown): Kept {
    const found = this.listOf(ownerId).find((one) => one.id === Number(id));
    if (!found) throw new Refusal(404, 'Introuvable');
    return found;
  }

  add(ownerId: number, fields: Omit<Kept, 'id'>): Kept {
    const record = this.withId(fields);
    this.listOf(ownerId).push(record);
    return record;
  }

  remove(ownerId: number, id: unknown): Kept {
    const record = this.find(ownerId, id);
    const list = this.listOf(ownerId);
    list.splice(list.indexOf(record), 1);
    return record;
  }

  private listOf(ownerId: number): Kept[] {
    const known = this.kept.get(ownerId);
    if (known) return known;
    const list = this.seed(ownerId).map((fields) => this.withId(fields));
    this.kept.set(ownerId, list);
    return list;
  }

  private withId(fields: Omit<Kept, 'id'>): Kept {
    return { ...fields, id: this.service.world.nextId() } as Kept;
  }
}

interface RecordRoutes<Kept> {
  /** Whose token opens them: a user's, or that of a company's back office. */
  needs: Exclude<AccountNeeded, 'nobody'>;
  /** The names under which one record and many are sent. */
  one: string;
  many: string;
  /** A record as it is sent; as it is kept when not given. */
  show?: (record: Kept, call: Call) => unknown;
  /** Which records the query asks for. */
  matches?: (record: Kept, query: URLSearchParams) => boolean;
  /** Makes a new record of the body. Without it there is no route to create one; the same holds for `change`. */
  create?: (call: Call) => Omit<Kept, 'id'>;
  change?: (call: Call, record: Kept) => Partial<Kept>;
  changeMethod?: 'PATCH' | 'PUT';
  canDelete?: boolean;
}

/** List (by `limit` and `offset` where they are sent), one, create, change and delete, each for the owner alone. */
export function addRecordRoutes<Kept extends { id: number }>(
  service: Service,
  path: string,
  records: OwnedRecords<Kept>,
  routes: RecordRoutes<NoInfer<Kept>>,
): void {
  const { needs, one, many, create, change } = routes;
  const show = routes.show ?? ((record: Kept): unknown => record);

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
