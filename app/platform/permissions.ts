import type { Rationale } from 'react-native';

/** Whether the app may save a file where other apps find it. Only older Android versions ask. */
export async function askToSaveFiles(_rationale: Rationale): Promise<boolean> {
  return true;
}
