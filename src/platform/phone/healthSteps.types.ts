/** Steps that other apps and watches have written into the phone's health record. */
export interface HealthSteps {
  /** False when there is no such record, or when the user refuses. */
  askPermission(): Promise<boolean>;
  /** Null where nothing may be read. */
  count(start: Date, end: Date): Promise<number | null>;
}
