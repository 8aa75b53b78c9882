import type { Domain } from '../../service';
import { business } from './business';

export const companyDomains: Domain[] = [business];
