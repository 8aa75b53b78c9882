import { registerRootComponent } from 'expo';
import { App } from './src/app/App';
import { registerStepsBackgroundTask } from './src/nutrition/shared/steps/backgroundTask';

registerRootComponent(App);
void registerStepsBackgroundTask();
