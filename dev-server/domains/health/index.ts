import type { Domain } from '../../service';
import { Declarations, deficiencies } from './deficiencies';
import { dietPlans } from './dietPlans';
import { supplements } from './supplements';

/** Blood tests fill the declaration of deficiencies, which supplements and the doctor's report go by. */
function health(service: Parameters<Domain>[0]): void {
  const declarations = new Declarations();
  dietPlans(service);
  deficiencies(service, declarations);
  supplements(service, declarations);
}

export const healthDomains: Domain[] = [health];
