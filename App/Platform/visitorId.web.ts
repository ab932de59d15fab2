export const readVisitorId = async (): Promise<string> => '40000000000000000000000000000000000001';
