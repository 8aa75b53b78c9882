/** Nothing else imports this file: a browser, which runs no background task, never fetches what it needs. */
export { syncSteps as countInBackground } from './steps';
