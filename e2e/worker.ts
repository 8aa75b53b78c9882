import { endRoads, walkRoad } from './harness';

process.on('message', ({ path, index }: { path: string; index: number }) => {
  void walkRoad(path, index).then((report) => process.send!(report));
});
process.on('disconnect', () => void endRoads().then(() => process.exit(0)));
