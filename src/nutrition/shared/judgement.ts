/** How a value is judged, on every nutrition page alike. */
export const judgementColors = { good: '#22c55e', fair: '#f59e0b', poor: '#ef4444', unknown: '#9ca3af' } as const;
