const { availableParallelism, loadavg } = require('node:os');

/** Whether tests wait long before they fail: in CI, and on a busy machine. It doesn't slow down passing tests. */
exports.isPatient = Boolean(process.env.CI) || loadavg()[0] > availableParallelism();
