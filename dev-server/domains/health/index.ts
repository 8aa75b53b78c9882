import type { Domain, Service } from '../../service';
import { bloodAnalyses, BloodTests } from './bloodAnalyses';
import { compass } from './compass';
import { Declarations, deficiencies } from './deficiencies';
import { dietPlans } from './dietPlans';
import { foods } from './foodTable';
import { supplements } from './supplements';

/** Blood tests fill the declaration of deficiencies, which supplements and the doctor's report go by. */
function health(service: Service): void {
  const declarations = new Declarations();
  const tests = new BloodTests(service);
  bloodAnalyses(service, tests, declarations);
  deficiencies(service, declarations);
  supplements(service, declarations);
  foods(service, tests);
  compass(service);
  dietPlans(service);
}

export const healthDomains: Domain[] = [health];
