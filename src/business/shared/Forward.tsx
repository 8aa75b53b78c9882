export { Forward } from '@/core/ui/Forward';
