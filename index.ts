/*
 * Starts the app: background notifications and the step-counting task are registered first, then
 * App becomes the root component.
 */
import { registerRootComponent } from 'expo';
import { App } from './src/app/App';
import { registerBackgroundNotifications } from './src/core/notifications/appNotifications';
import { registerStepsBackgroundTask } from './src/nutrition/shared/steps/backgroundTask';

registerBackgroundNotifications();
void registerStepsBackgroundTask();
registerRootComponent(App);
