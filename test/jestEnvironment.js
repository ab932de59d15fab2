const ReactNativeEnvironment = require(require('jest-expo/jest-preset').testEnvironment);

/** Explains failed tests, tells React when a test is over, and cancels the timers that are left after the last one. */
module.exports = class extends ReactNativeEnvironment {
  constructor(...args) {
    super(...args);
    const { setTimeout } = this.global;
    this.timers = new Set();
    this.global.setTimeout = (...timerArgs) => {
      const timer = setTimeout(...timerArgs);
      this.timers.add(timer);
      return timer;
    };
  }

  /** Jest would print an error if one of the timers then loaded a module. */
  teardown() {
    for (const timer of this.timers) clearTimeout(timer);
    return super.teardown();
  }

  handleTestEvent({ name, test }) {
    // Updates between the end of a test and the removal of its components don't need `act`.
    if (name === 'test_fn_start') this.global.IS_REACT_ACT_ENVIRONMENT = true;
    if (name === 'test_fn_success' || name === 'test_fn_failure') this.global.IS_REACT_ACT_ENVIRONMENT = false;

    // The app catches the error of a request without a mock, so the test would only miss the result.
    const { requestsWithoutMock } = this.global;
    if (name === 'test_done' && test.errors.length > 0 && requestsWithoutMock?.size > 0)
      test.errors.push({ message: [...requestsWithoutMock].join('\n') });
    if (name === 'test_done') requestsWithoutMock?.clear();
  }
};
