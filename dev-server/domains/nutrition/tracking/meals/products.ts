/*
 * Looks a product up by its code in the seeded map and answers with the whole record or only the
 * fields asked for.
 */
import type { Service } from '../../../../service';
import { products as known } from './products.seed';

/** Stands in for the public food database, in that database's own form. */
export function products(service: Service): void {
  service.route('GET', '/api/v2/product/:file', 'nobody', ({ params, query }) => {
    const code = params.file!.replace(/\.json$/, '');
    const product = known.get(code);
    // An unknown code is an ordinary answer with status 0, not a Refusal.
    if (!product) return { code, status: 0, status_verbose: 'product not found' };
    const wanted = query.get('fields')?.split(',') ?? Object.keys(product);
    const fields = Object.entries(product).filter(([name]) => wanted.includes(name));
    return { code, status: 1, status_verbose: 'product found', product: Object.fromEntries(fields) };
  });
}
