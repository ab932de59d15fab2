/** Adds "https://" to addresses such as "www.example.ro", because phones can't open them otherwise. */
export const completeAddress = (address: string) => address.trim().replace(/^www\./i, 'https://$&');
