import { ApiError } from '@/core/api/ApiError';
import { reconnectErrorKey } from './reconnectError';

test.each([
  [new ApiError('Identifiants invalides', 400), 'errorInvalidCredentials'],
  [new ApiError('Erreur 401', 401), 'errorInvalidCredentials'],
  [new ApiError('no_linked_account', 409), 'errorNoLinkedAccount'],
  [new ApiError('Introuvable', 404), 'errorNoLinkedAccount'],
  [new ApiError('Impossible de joindre le serveur (url=http://localhost:4010/x404)', 0), 'errorGeneric'],
  ['thrown text', 'errorGeneric'],
])('%s', (failure, key) => expect(reconnectErrorKey(failure)).toBe(`business.reconnectPro.${key}`));
