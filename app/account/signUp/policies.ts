/** What a new member agrees to, as the server counts its documents. */
export const POLICIES = { privacyPolicyID: '1', memberTermsPolicyID: '3' } as const;
