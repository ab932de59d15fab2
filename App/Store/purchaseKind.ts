/** Kind of the current purchase, and whether it is for a new number. The vetting and the available plans depend on it. */
export interface PurchaseKind {
  kind: 'phone' | 'router' | 'plan' | 'sim';
  isNewNumber: boolean;
}

/** Payload of `beginPurchase`, which several slices handle. */
export const purchasePayload = (purchase: PurchaseKind) => ({ purchase });
