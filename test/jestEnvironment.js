const ReactNativeEnvironment = require(require('jest-expo/jest-preset').testEnvironment);

/** Explains failed tests, and tells React when a test is over. */
module.exports = class extends ReactNativeEnvironment {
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
