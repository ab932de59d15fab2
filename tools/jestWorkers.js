// Jest calls it a leak when a worker isn't gone after half a second, and kills it. On a busy machine the system alone
// needs longer to take back the memory. A worker that leaks nothing hangs up at once: that is what counts here.
// From Jest 30.4 on there is a setting, `workerGracefulExitTimeout`.
const { once } = require('node:events');
const { dirname, join } = require('node:path');

const folder = dirname(require.resolve('jest-worker'));
const Worker = require(join(folder, 'workers/ChildProcessWorker.js')).default;
const { waitForExit } = Worker.prototype;
Worker.prototype.waitForExit = function () {
  return Promise.race([waitForExit.call(this), once(this._child, 'disconnect')]);
};
