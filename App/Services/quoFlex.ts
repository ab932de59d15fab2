/** A Flex subscriber: one line of the customer's is paid for by card each month. */
export const isQuoFlexUserCheck = (role?: { isPrimeSubscriber?: string }) => role?.isPrimeSubscriber === 'true';
