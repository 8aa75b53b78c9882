import { startService } from '.';

startService({ port: Number(process.env.ORVANE_PORT || 4000), host: '0.0.0.0', lively: true }).then(
  () => {
    // Whoever else is using it should not notice one person's fault.
    process.on('uncaughtException', (failure) => console.error(failure));
    process.send?.('ready');
  },
  (error: Error) => {
    console.error(`The development server did not start: ${error.message}`);
    process.exit(1);
  },
);
