export const askTrackingPermission = async () => true;

void ({ askTrackingPermission } satisfies typeof import('./tracking'));
