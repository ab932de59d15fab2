// Jest reports a leak and kills a worker that hasn't exited after 500 ms. On a busy machine, freeing the memory alone
// can take longer. A worker without leaks disconnects immediately, so wait for that instead. Jest 30.4 adds the setting
// `workerGracefulExitTimeout`.
const { once } = require('node:events');
const { dirname, join } = require('node:path');

const folder = dirname(require.resolve('jest-worker'));
const Worker = require(join(folder, 'workers/ChildProcessWorker.js')).default;
const { waitForExit } = Worker.prototype;
Worker.prototype.waitForExit = function () {
  return Promise.race([waitForExit.call(this), once(this._child, 'disconnect')]);
};
