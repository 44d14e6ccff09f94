/**
 * What starting, stopping and the badge need from the features above the core. The shell provides them before the
 * first screen; each is a function that loads its feature when it is first called, so that the start stays light.
 */
export interface StartUpServices {
  queryAccountSettings(): Promise<unknown>;
  loadMyInterestedGames(): Promise<unknown>;
  getBattlePassPersonalInfo(): Promise<unknown>;
  getBlockList(): Promise<unknown>;
  loadChatConfig(): Promise<unknown>;
  validateResetPasswordToken(token: string): Promise<unknown>;
  logout(): Promise<void>;

  startPush(): Promise<unknown>;
  stopPush(): Promise<unknown>;
  setBadgeNumber(count: number): Promise<unknown>;
  updateBadgeNumber(): Promise<unknown>;
  updateNotificationUnreadCount(): Promise<unknown>;

  registerChat(): Promise<unknown>;
  unregisterChat(): Promise<unknown>;
  updateChatUnreadCount(): Promise<unknown>;

  startTranslation(): Promise<unknown>;
  setTranslationLanguage(locale: string): Promise<unknown>;
}

let provided: StartUpServices | null = null;

export function provideStartUpServices(services: StartUpServices): void {
  provided = services;
}

export function startUpServices(): StartUpServices {
  if (!provided) throw new Error('The start-up services are not provided yet.');
  return provided;
}
